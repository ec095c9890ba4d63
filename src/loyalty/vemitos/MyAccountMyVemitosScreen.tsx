/*
 * Shows the balance, the points that expire next and the history as one scrolling list. Three
 * requests start on focus, and the components read the results from `MyVemitosReducer` instead of
 * getting them as props. `getShownHistory` picks the rows that match the applied filters. The
 * filter modals are mounted beside the list and open through flags in the same state. A refresh
 * first removes the filters and then repeats all the requests.
 */
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { LoadedList } from '@/ui/kit/LoadedList';
import { Spinner } from '@/ui/kit/Spinner';
import { useWasLoaded } from '@/ui/kit/useWasLoaded';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { ExpiringPoints } from './ExpiringPoints';
import { DateFilterModal } from './DateFilterModal';
import { FilterBar } from './FilterBar';
import { HistoryRow } from './HistoryRow';
import { getShownHistory, removeFilters } from './history.rules';
import {
  apiGetHistoryVemitosTable,
  apiGetTotalVemitos,
  apiGetVemitiosAboutToExpire,
  changeFilters,
} from './myVemitos.actions';
import type { PointsHistoryEntry } from './myVemitos.state';
import { TypeFilterModal } from './TypeFilterModal';

/**
 * A missing or empty text renders nothing, so it leaves no extra gap in the header.
 */
const Title = ({ children }: { children?: string }) =>
  children ? (
    <VemoText accessibilityRole="header" color={TextColors.accent} fontWeight="600" size="h4">
      {children}
    </VemoText>
  ) : null;

/** The customer's balance. If it is unknown after an error, its place stays empty: a 0 would be wrong. */
function PointsBalance() {
  // An empty string means that no balance is known yet. The spinner and the empty place are only
  // for that case: once there is a number, it stays visible during a reload and after an error. A
  // response without the field ends in the last branch, as 0.
  const { vemitosTotal, isLoadingVemitosTotal, errorVemitosTotal } = useAppSelector((state) => state.MyVemitosReducer);
  if (vemitosTotal === '' && isLoadingVemitosTotal) {
    return (
      <View style={styles.balance}>
        <Spinner />
      </View>
    );
  }
  if (errorVemitosTotal && vemitosTotal === '') return <View style={styles.balance} />;
  return (
    <VemoText color={Colors.primary} fontWeight="600" size="h2" styles={styles.balance}>
      {strings('vemitosAccumulation.balance', { qty: vemitosTotal || 0 })}
    </VemoText>
  );
}

const TableHeader = () => (
  <View style={styles.tableHeader}>
    <VemoText color={TextColors.quiet} size="h5">
      {strings('vemitosAccumulation.historyTable.headers.concept')}
    </VemoText>
    <VemoText color={TextColors.quiet} size="h5">
      {strings('vemitosAccumulation.historyTable.headers.vemitos')}
    </VemoText>
  </View>
);

const RowSeparator = () => <View style={styles.line} />;

/**
 * The index is enough as a key because a row keeps no state of its own. When a filter changes, the
 * same key may simply draw another entry.
 */
const keyByIndex = (_: PointsHistoryEntry, index: number) => String(index);

/** Content above the history, which scrolls together with the list. */
function HistoryHeader({ loading }: { loading: ReturnType<typeof useLoadOnFocus> }) {
  const texts = useAppSelector(({ AppReducer }) => AppReducer.textVemitosHistory);
  const hasHistory = useAppSelector(({ MyVemitosReducer }) => MyVemitosReducer.historyTableData.length > 0);
  // During the first load the filter buttons show before there are entries. After that, an empty
  // history hides them. Confirming a filter while the history is still empty changes nothing, see
  // `applyDateFilter` and `applyTypeFilter`.
  const wasLoaded = useWasLoaded(loading);
  return (
    <View style={styles.header}>
      <Title>{texts?.main_title}</Title>
      <PointsBalance />
      <ExpiringPoints
        block={texts?.cms_block_id_onboarding}
        linkText={texts?.text_url_onboarding}
        text={texts?.text_to_expire}
      />
      <Title>{texts?.title}</Title>
      {(loading.isLoading && !wasLoaded) || hasHistory ? <FilterBar /> : null}
      {hasHistory ? <TableHeader /> : null}
    </View>
  );
}

/** Fetches balance, next expiry and history separately: a slow response doesn't delay the others. */
function useLoadVemitos(): ReturnType<typeof useLoadOnFocus> {
  // Only the history decides whether the list counts as loading, as the balance has its own
  // spinner. A failure of the history goes before one of the balance, and a failure of the next
  // expiry isn't passed on.
  const balance = useLoadOnFocus(apiGetTotalVemitos);
  const expiring = useLoadOnFocus(apiGetVemitiosAboutToExpire);
  const history = useLoadOnFocus(apiGetHistoryVemitosTable);
  return {
    isLoading: history.isLoading,
    failure: history.failure || balance.failure,
    // Repeats all three requests, including those that succeeded, so that the balance and the
    // history are renewed together.
    onRetry: () => {
      for (const each of [balance, expiring, history]) each.onRetry();
    },
  };
}

/** The customer's points: balance, next expiry and history. */
export function MyAccountMyVemitosScreen() {
  const dispatch = useAppDispatch();
  const loading = useLoadVemitos();
  const emptyText = useAppSelector(({ AppReducer }) => AppReducer.textVemitosHistory?.empty_history_text);
  const state = useAppSelector(({ MyVemitosReducer }) => MyVemitosReducer);
  // Filtering runs again after any change in this part of the store, even a ticked checkbox, but
  // not when only the configuration changes.
  const shown = useMemo(() => getShownHistory(state), [state]);
  // Looks at the unfiltered history, to tell a customer without movements from filters that match
  // none. With 4 movements and 0 shown, the list says that the filter found nothing; with 0
  // movements it shows the configured text.
  const hasHistory = state.historyTableData.length > 0;

  // The filters go first, so the whole history is visible while the new data is on its way.
  const refresh = () => {
    dispatch(changeFilters(removeFilters));
    loading.onRetry();
  };

  return (
    <>
      <LoadedList
        ItemSeparatorComponent={RowSeparator}
        contentStyle={styles.content}
        data={shown}
        empty={hasHistory ? strings('vemitosAccumulation.filters.noDataFoundInFilter') : (emptyText ?? '')}
        header={<HistoryHeader loading={loading} />}
        keyExtractor={keyByIndex}
        // If the filters hide every movement, say so, even if a request has failed.
        loading={{ ...loading, failure: (shown.length > 0 || !hasHistory) && loading.failure, onRetry: refresh }}
        renderItem={({ item }) => <HistoryRow entry={item} />}
        showsVerticalScrollIndicator={false}
      />
      <DateFilterModal />
      <TypeFilterModal />
    </>
  );
}

/**
 * The spinner, the empty place and the number share `balance`, whose minimum height keeps the
 * content below from jumping when one replaces another.
 */
const styles = StyleSheet.create({
  content: { padding: Style.PADDING },
  header: { gap: Style.PADDING_LESS8 },
  balance: { minHeight: Style.FONT_SIZE_TITLE_BIGGEST * 1.3 },
  tableHeader: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: Colors.grayLine,
  },
  line: { height: 1, backgroundColor: Colors.grayInputBorder },
});
