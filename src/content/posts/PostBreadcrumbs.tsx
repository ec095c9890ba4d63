import { View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { useClose } from '@/app/router/useClose';
import { Breadcrumb, Step } from '@/ui/kit/Breadcrumb';
import { Style } from '@/ui/theme';

type PostBreadcrumbsProps = {
  /** Horizontal margin of the post's text, to align the breadcrumbs with the text. */
  margin?: number;
  /** Name of the list that contains the post. */
  list: string;
  /** `undefined` while the post is loading. */
  title: string | undefined;
};

export const goHome = () => RouteManager.route(RouteManager.home, { type: 'replace' });

/** Breadcrumbs of a post: home, list, post. */
export const PostBreadcrumbs = ({ margin = Style.PADDING_LESS0, list, title }: PostBreadcrumbsProps) => (
  <View style={{ marginHorizontal: margin - Style.PADDING_LESS8 }}>
    <Breadcrumb
      newsDetailName={title}
      onPressHome={goHome}
      onPressTitleMiddle={useClose()}
      step={Step.LAST}
      titleMiddle={list}
    />
  </View>
);
