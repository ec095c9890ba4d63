/*
 * Bar of the home, with the logo as a home button on the left and the shopping buttons on the
 * right. It passes its own handlers for the search and the lists, because both have to do more
 * here than on the other bars.
 */
import { Image, StyleSheet, View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch } from '@/app/store';
import { setHomeDataState } from '@/catalog/home/home.state';
import { openOwnLists } from '@/content/lists/openLists';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { BarButton } from './BarButton';
import { BarFrame } from './BarFrame';
import { ShoppingButtons } from './NavBarRightButtons';
import { openSearch } from './openSearch';
import { useStoreTheme } from './useStoreTheme';

/**
 * The order matters: `openSearch` decides by the current scene and its stack, so the shopping tab
 * has to be open before.
 */
function searchInShoppingTab() {
  RouteManager.route(RouteManager.navigationGroup);
  openSearch();
}

export function HomeNavBar() {
  const dispatch = useAppDispatch();
  const { source, ...size } = useStoreTheme().logo;
  const showHome = () => {
    // Cleared before the route call, so the scene that replaces the current one already finds the
    // flag false.
    dispatch(setHomeDataState({ prop: 'loadApiHomes', value: false }));
    RouteManager.route(RouteManager.home, { type: 'replace' });
  };
  return (
    <BarFrame line>
      <BarButton label={strings('title.home')} onPress={showHome} style={styles.logo}>
        <Image resizeMode="contain" source={source} style={size} />
      </BarButton>
      <View style={styles.space} />
      <ShoppingButtons onPressLists={() => dispatch(openOwnLists())} onPressSearch={searchInShoppingTab} />
    </BarFrame>
  );
}

const styles = StyleSheet.create({ logo: { paddingLeft: Style.PADDING_LESS0 }, space: { flex: 1 } });
