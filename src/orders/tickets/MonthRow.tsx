/*
 * Renders the rows of the purchase list that aren't purchases: the year, the month that opens and
 * closes, and the status of an open month. The components keep no state of their own. `isOpen`,
 * `isLoading` and `failure` arrive with the month, and presses dispatch `toggleMonth` or
 * `openMonth`, which update the month in the store.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppDispatch } from '@/app/store';
import { DateHelper } from '@/ui/format/DateHelper';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors, textColorOn } from '@/ui/theme/textColors';
import { openMonth, toggleMonth } from './digitalTicket.actions';
import type { PurchaseMonth } from './purchaseMonths';

export const YearRow = ({ year }: { year: string }) => (
  <View style={styles.year}>
    <VemoText accessibilityRole="header" color={textColorOn(Colors.second)} fontWeight="700">
      {year}
    </VemoText>
  </View>
);

/**
 * The same month number can occur in several years, so the actions take both values to find the
 * right month.
 */
type MonthProps = { year: string; month: PurchaseMonth };

/** Header of a month. A tap shows or hides its purchases. */
export const MonthRow = memo(function MonthRow({ year, month }: MonthProps) {
  const dispatch = useAppDispatch();
  // `months` is the number of one month, as a string. Both '3' and '03' occur: the first comes
  // from the backend's list of months, the second from splitting a start date such as
  // '2027-03-01'.
  const { isOpen, months } = month;
  return (
    <Touchable
      accessibilityRole="button"
      aria-expanded={isOpen}
      onPress={() => dispatch(toggleMonth(year, month))}
      style={styles.month}
    >
      <VemoText fontWeight="600" styles={styles.name}>
        {DateHelper.stringCapitalized(DateHelper.getMonthFromParam(months, 'M'))}
      </VemoText>
      <VemoText color={TextColors.quiet} size="small">
        {strings(isOpen ? 'button.hidden' : 'button.show')}
      </VemoText>
    </Touchable>
  );
});

/** Loading, failed or empty state of an open month. */
export function MonthLoadStatus({ year, month }: MonthProps) {
  const dispatch = useAppDispatch();
  const { isLoading, failure, months } = month;
  // Retry with `openMonth`, not `toggleMonth`: the month is already open, and toggling an open
  // month fetches nothing.
  return (
    <View style={styles.empty}>
      <LoadStatus
        empty={strings('digitalTicket.emptyList')}
        failure={failure}
        isInline
        isLoading={isLoading}
        onRetry={() => void dispatch(openMonth(year, months))}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  year: { paddingVertical: 8, paddingHorizontal: Style.PADDING_LESS0, backgroundColor: Colors.second },
  month: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 8,
    paddingHorizontal: Style.PADDING_LESS0,
    borderBottomWidth: 1,
    borderBottomColor: Colors.grayHeader,
    backgroundColor: Colors.graySoft,
  },
  name: { flex: 1 },
  empty: { minHeight: 72, justifyContent: 'center', borderBottomWidth: 1, borderBottomColor: Colors.grayHeader },
});
