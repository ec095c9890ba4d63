import { useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { setCmsState } from '@/content/cms/cms.state';
import { HtmlView } from '@/platform/webView';
import { FloatingCloseButton } from '@/ui/kit/FloatingCloseButton';
import { Loading } from '@/ui/kit/Loading';
import { NoData } from '@/ui/kit/NoData';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { apiGetCmsBlock } from './cmsBlock.actions';

const close = () => setCmsState({ prop: 'showBlockCms', value: false });

function Block() {
  const { dataCmsBlock, isLoadingCmsBlock } = useAppSelector(({ CmsReducer }) => CmsReducer);
  if (isLoadingCmsBlock) return <Loading />;
  const html = dataCmsBlock ? dataCmsBlock.content : undefined;
  return html ? <HtmlView html={html} title={strings('title.news')} /> : <NoData>{strings('cms.emptyList')}</NoData>;
}

/** A block of the chain's pages in a panel that floats over the app; the app stays usable around it. */
export function CmsBlockOverlay() {
  const dispatch = useAppDispatch();
  const { showBlockCms, cmsBlockSelect } = useAppSelector(({ CmsReducer }) => CmsReducer);

  useLayoutEffect(() => {
    if (showBlockCms) void dispatch(apiGetCmsBlock({ cmsBlockSelect }));
  }, [dispatch, showBlockCms, cmsBlockSelect]);

  if (!showBlockCms) return null;
  return (
    <View style={styles.screen}>
      <View style={styles.panel}>
        <View style={styles.page}>
          <Block />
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
