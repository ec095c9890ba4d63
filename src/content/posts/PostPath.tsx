import { StyleSheet, View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { useClose } from '@/app/router/useClose';
import { Breadcrumb, Step } from '@/ui/kit/Breadcrumb';
import { Style } from '@/ui/theme';

type PostPathProps = {
  /** The name of the list. */
  list: string;
  /** Absent until it has arrived. */
  title: string | undefined;
};

export const openHome = () => RouteManager.route(RouteManager.home, { type: 'replace' });

/** The way back from a post: to its list, or to the home. */
export const PostPath = ({ list, title }: PostPathProps) => (
  <View style={styles.path}>
    <Breadcrumb
      newsDetailName={title}
      onPressHome={openHome}
      onPressTitleMiddle={useClose()}
      step={Step.LAST}
      titleMiddle={list}
    />
  </View>
);

/** Begins where the post's texts do. */
const styles = StyleSheet.create({ path: { marginHorizontal: Style.PADDING_LESS0 - Style.PADDING_LESS8 } });
