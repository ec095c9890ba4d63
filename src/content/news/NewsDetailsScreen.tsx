import { StyleSheet, View } from 'react-native';
import { AlertManager } from '@/app/alerts/AlertManager';
import { useAppSelector } from '@/app/store';
import { share } from '@/platform/share';
import { HtmlView } from '@/platform/webView';
import { StickyFooter } from '@/ui/kit/StickyFooter';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { PostBreadcrumbs } from '../posts/PostBreadcrumbs';
import { useLoadPost } from '../posts/useLoadPost';
import { apiGetNewsDetails, chooseNewsPost } from './news.actions';
import { type NewsPost, getNewsDetailsSuccess } from './news.state';
import { getNewsContentHtml } from './newsContent.rules';

function PostContent({ post }: { post: Partial<NewsPost> }) {
  const { title = '', share_url = '' } = post;
  const sharingText = useAppSelector(({ AppReducer }) => AppReducer.sharing?.news ?? '');
  return (
    <>
      <HtmlView
        html={getNewsContentHtml(post)}
        onLinkFailed={() => AlertManager.singleAlert(strings('error.server400'))}
        title={title}
      />
      <StickyFooter paddingHorizontal={Style.PADDING}>
        <VemoButton
          buttonText={strings('button.share')}
          onPress={() => void share({ title, message: `${sharingText} ${share_url}` })}
        />
      </StickyFooter>
    </>
  );
}

export function NewsDetailsScreen() {
  const { dataNewsDetails: post, idSelectNews: id } = useAppSelector(({ NewsReducer }) => NewsReducer);
  const loading = useLoadPost({
    id,
    post,
    select: chooseNewsPost,
    succeeded: getNewsDetailsSuccess,
    load: apiGetNewsDetails,
  });
  return (
    <View style={styles.screen}>
      <PostBreadcrumbs list={strings('title.news')} margin={Style.PADDING} title={post.title} />
      {post.post_id === undefined ? (
        <LoadStatus {...loading} empty={strings('news.emptyList')} />
      ) : (
        <PostContent post={post} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Colors.white } });
