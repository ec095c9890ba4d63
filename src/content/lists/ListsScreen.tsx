/*
 * Shows the customer's lists, or a hint if there are none, above links to the chain's lists and
 * the recipes. The lists live in the store, while `loading` describes the request that refreshes
 * them on focus or on a pull. Both decide what appears: a spinner during the first load, an error
 * in place of the lists if there are none to show, or the lists with an error footer if a later
 * refresh fails.
 */
import { Image, type ImageSourcePropType, ScrollView, StyleSheet, View } from 'react-native';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppSelector } from '@/app/store';
import { Glyph, localAssets } from '@/ui/assets';
import { LoadErrorFooter } from '@/ui/kit/LoadErrorFooter';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { PullToRefresh } from '@/ui/kit/PullToRefresh';
import { Spinner } from '@/ui/kit/Spinner';
import { TitleMyAccount } from '@/ui/kit/TitleMyAccount';
import { usePullToRefresh } from '@/ui/kit/usePullToRefresh';
import { useWasLoaded } from '@/ui/kit/useWasLoaded';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { apiGetWishLists } from './lists.actions';
import { OwnListRow } from './OwnListRow';

/** Explains how to create the first list. */
const NoLists = () => (
  <View style={[styles.row, styles.line]}>
    <Image aria-hidden resizeMode="contain" source={localAssets.imgCartEmpty} style={styles.picture} />
    <VemoText styles={styles.text}>
      {strings('lists.emptyListOne')}
      <Glyph color={TextColors.accent} name="options-vertical" size={Style.FONT_SIZE} />
      {strings('lists.emptyListTwo')}
    </VemoText>
  </View>
);

type TeaserProps = { picture: ImageSourcePropType; text: string; button: string; onPress: () => void };

/**
 * Only the button reacts to a tap. The picture is hidden from screen readers, so the text has to
 * say enough without it.
 */
const Teaser = ({ picture, text, button, onPress }: TeaserProps) => (
  <View style={styles.teaser}>
    <View style={styles.row}>
      <Image aria-hidden resizeMode="contain" source={picture} style={styles.picture} />
      <VemoText styles={styles.text}>{text}</VemoText>
    </View>
    <VemoButton buttonText={button} onPress={onPress} type={ButtonType.OUTLINED} />
  </View>
);

/**
 * Takes the loading state itself as its props, which is why the caller spreads it and `LoadStatus`
 * can get it unchanged.
 */
function OwnLists(loading: ReturnType<typeof useLoadOnFocus>) {
  const lists = useAppSelector(({ ListsReducer }) => ListsReducer.dataList);
  // The failure is checked before the hint is shown: after a failed request it is unknown whether
  // the customer has lists, so explaining how to create the first one could mislead. Once there
  // are lists, this component ignores a failure and leaves it to the footer.
  if (lists.length === 0) return loading.failure ? <LoadStatus {...loading} /> : <NoLists />;
  return (
    <View>
      <TitleMyAccount containerStyle={styles.title} title={strings('title.myLists')} />
      {lists.map((list) => (
        <OwnListRow key={list.wishlist_id} list={list} />
      ))}
    </View>
  );
}

/** The customer's shopping lists, with links to the chain's lists and recipes. */
export function ListsScreen() {
  const loading = useLoadOnFocus(apiGetWishLists);
  // Decides where an error appears. With lists it goes to the footer, without lists `OwnLists`
  // shows it, so one failure isn't reported twice.
  const hasLists = useAppSelector(({ ListsReducer }) => ListsReducer.dataList.length > 0);
  // The spinner needs both a running request and no earlier load. A first request that fails
  // therefore ends it too, and the links below the lists stay reachable without them.
  const wasLoaded = useWasLoaded(loading, hasLists);
  // `usePullToRefresh` is a hook although it is called within the JSX. That works because this
  // element is built on every render; moved into one of the conditional branches, it would break
  // the order of hooks.
  return (
    <View style={styles.page}>
      <ScrollView
        contentContainerStyle={styles.content}
        refreshControl={<PullToRefresh {...usePullToRefresh(loading)} />}
        style={styles.page}
      >
        {wasLoaded || !loading.isLoading ? (
          <>
            <OwnLists {...loading} />
            <Teaser
              button={strings('button.listsVM', { appName: strings('global.appName') })}
              onPress={() => RouteManager.route(RouteManager.listsVM)}
              picture={localAssets.imgVemoHead}
              text={strings('lists.listVM')}
            />
            <Teaser
              button={strings('drawer.recipes')}
              onPress={() => RouteManager.route(RouteManager.recipes)}
              picture={localAssets.imgRecipesList}
              text={strings('lists.listRecipes')}
            />
          </>
        ) : (
          // Wait for the lists: if they appeared later, the links below them would move under the customer's finger.
          <Spinner />
        )}
      </ScrollView>
      {hasLists ? <LoadErrorFooter {...loading} /> : null}
    </View>
  );
}

/**
 * `flex: 1` on `text` gives it the width that the 72 point picture leaves, so that it wraps there
 * instead of running out of the row.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  content: { flexGrow: 1, gap: Style.PADDING, padding: Style.PADDING },
  title: { width: '100%' },
  line: { paddingBottom: Style.PADDING, borderBottomWidth: 1, borderBottomColor: Colors.grayHeader },
  teaser: { gap: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  picture: { width: 72, height: 72 },
  text: { flex: 1, lineHeight: 1.4 * Style.FONT_SIZE },
});
