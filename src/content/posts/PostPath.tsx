import { RouteManager } from '@/app/router/RouteManager';
import { useClose } from '@/app/router/useClose';
import { Breadcrumb, Step } from '@/ui/kit/Breadcrumb';

type PostPathProps = {
  /** The name of the list. */
  list: string;
  /** Absent until it has arrived. */
  title: string | undefined;
};

export const openHome = () => RouteManager.route(RouteManager.home, { type: 'replace' });

/** The way back from a post: to its list, or to the home. */
export const PostPath = ({ list, title }: PostPathProps) => (
  <Breadcrumb
    newsDetailName={title}
    onPressHome={openHome}
    onPressTitleMiddle={useClose()}
    step={Step.LAST}
    titleMiddle={list}
  />
);
