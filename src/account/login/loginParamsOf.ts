import type { ScreenProps } from '@/app/router/scene';
import type { LoginParams } from '../scenes';

/**
 * Returns the parameters that the scenes of the login pass on to the next one. Leaves out those for a single scene,
 * such as its title.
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
