import { StyleSheet, View } from 'react-native';
import { useLoad } from '@/api/useLoad';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { setCmsState } from '@/content/cms/cms.state';
import { HtmlView } from '@/platform/webView';
import { FloatingCloseButton } from '@/ui/kit/FloatingCloseButton';
import { NoContent } from '@/ui/kit/NoContent';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { apiGetCmsBlock } from './cmsBlock.actions';

const close = () => setCmsState({ prop: 'showBlockCms', value: false });

function Block() {
  const html = useAppSelector(({ CmsReducer }) => (CmsReducer.dataCmsBlock ? CmsReducer.dataCmsBlock.content : ''));
  const loading = useLoad(apiGetCmsBlock);
  if (loading.isLoading || !html) return <NoContent {...loading} empty={strings('cms.emptyList')} />;
  return <HtmlView html={html} title={strings('title.news')} />;
}

/** A block of the chain's pages in a panel that floats over the app; the app stays usable around it. */
export function CmsBlockOverlay() {
  const dispatch = useAppDispatch();
  const { showBlockCms, cmsBlockSelect } = useAppSelector(({ CmsReducer }) => CmsReducer);

  if (!showBlockCms) return null;
  return (
    <View style={styles.screen}>
      <View style={styles.panel}>
        <View style={styles.page}>
          <Block key={cmsBlockSelect} />
        </View>
        <FloatingCloseButton containerStyle={styles.close} onPress={() => dispatch(close())} />
      </View>
    </View>
  );
}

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
    height: `${100 / 2.5}%`,
    overflow: 'hidden',
    borderWidth: 2,
    borderColor: Colors.grayLineSoft,
    borderRadius: 10,
    backgroundColor: Colors.white,
  },
  page: { flex: 1, marginTop: 44 },
  close: { width: 44, height: 44, padding: 0, alignItems: 'center', justifyContent: 'center' },
});
