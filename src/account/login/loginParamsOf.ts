import type { ScreenProps } from '@/app/router/scene';
import type { LoginParams } from '../scenes';

/**
 * Returns the parameters that the login's scenes pass on to each other: the caller's, without those of a single scene.
 */
export const loginParamsOf = <Params extends LoginParams>({
  lastScene: _from,
  type: _type,
  title: _title,
  hideNavBar: _bar,
  onBack: _back,
  onGone: _gone,
  ...params
}: ScreenProps<Params>): LoginParams => params;
