/*
 * Draws the selected CMS block in a centred panel while `showBlockCms` is true.
 * `showCmsBlockPanel` first stores the block's key and then sets the flag; that order matters,
 * because CmsScreen copies the key when it mounts. Closing resets the flag, which unmounts the
 * page, so the next opening reads the key afresh.
 */
import { StyleSheet, View } from 'react-native';
import { lazyScreen } from '@/app/router/lazyScreen';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { useTextScale } from '@/platform/textScale';
import { FloatingCloseButton } from '@/ui/kit/FloatingCloseButton';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { setCmsState } from './cms.state';

/**
 * Leaves `cmsBlockSelect` untouched: the flag alone decides whether the panel is drawn.
 */
const hideCmsBlock = () => setCmsState({ prop: 'showBlockCms', value: false });

/**
 * Created outside the component, so that a render doesn't produce a new component type and remount
 * the page.
 */
const CmsScreen = lazyScreen('CmsScreen');

/** Panel with a CMS block, on top of the app. The rest of the screen stays usable. */
export function CmsBlockOverlay() {
  const dispatch = useAppDispatch();
  const isShown = useAppSelector(({ CmsReducer }) => CmsReducer.showBlockCms);
  const textScale = useTextScale();

  // Stays below the hooks, because React needs the same hooks in every render. With a text scale
  // of 1 the panel takes 40% of the height, with 1.5 it takes 60%, and from 2.125 on it stays at
  // 85%.
  if (!isShown) return null;
  // Higher with a large font size.
  const height = `${Math.min((100 / 2.5) * textScale, 85)}%` as const;
  return (
    <View style={styles.screen}>
      <View style={[styles.panel, { height }]}>
        <View style={styles.page}>
          <CmsScreen isCmsBlock title={strings('title.news')} />
        </View>
        <FloatingCloseButton containerStyle={styles.close} onPress={() => dispatch(hideCmsBlock())} />
      </View>
    </View>
  );
}

/**
 * `box-none` lets touches beside the panel reach the app below, although `screen` covers
 * everything. The top margin of `page` equals the height of `close`, so change both together.
 */
const styles = StyleSheet.create({
  screen: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    padding: Style.PADDING,
    pointerEvents: 'box-none',
  },
  panel: {
    width: '100%',
    overflow: 'hidden',
    borderWidth: 2,
    borderColor: Colors.grayLineSoft,
    borderRadius: 10,
    backgroundColor: Colors.white,
  },
  page: { flex: 1, marginTop: 44 },
  close: { width: 44, height: 44, padding: 0, alignItems: 'center', justifyContent: 'center' },
});
