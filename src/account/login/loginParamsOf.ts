import type { ScreenProps } from '@/app/router/scene';
import type { LoginParams } from '../scenes';

/** What the scenes of a login hand on to each other: all that its opener gave, but nothing of a scene's own bar. */
export const loginParamsOf = <Params extends LoginParams>({
  lastScene: _from,
  type: _type,
  title: _title,
  hideNavBar: _bar,
  onBack: _back,
  onGone: _gone,
  ...params
}: ScreenProps<Params>): LoginParams => params;
