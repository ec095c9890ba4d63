import { View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { useClose } from '@/app/router/useClose';
import { Breadcrumb, Step } from '@/ui/kit/Breadcrumb';
import { Style } from '@/ui/theme';

type PostPathProps = {
  /** That of the post's texts, with which it begins. */
  margin?: number;
  /** The name of the list. */
  list: string;
  /** Absent until it has arrived. */
  title: string | undefined;
};

export const openHome = () => RouteManager.route(RouteManager.home, { type: 'replace' });

/** The way back from a post: to its list, or to the home. */
export const PostPath = ({ margin = Style.PADDING_LESS0, list, title }: PostPathProps) => (
  <View style={{ marginHorizontal: margin - Style.PADDING_LESS8 }}>
    <Breadcrumb
      newsDetailName={title}
      onPressHome={openHome}
      onPressTitleMiddle={useClose()}
      step={Step.LAST}
      titleMiddle={list}
    />
  </View>
);
