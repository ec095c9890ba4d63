/*
 * Picks the bars' colours and logo from the Redux state. The selector returns just the name of a
 * look, and the hook then reads that look from a constant table, so a state change that keeps the
 * name gives the same object.
 */
import { isCorrivela } from '@/account/session/session.rules';
import { type RootState, useAppSelector } from '@/app/store';
import { localAssets } from '@/ui/assets';
import { Colors } from '@/ui/theme/colors';

/** The bars' colours and logo in each store, so that customers see where they are shopping. */
const looks = {
  normal: {
    icon: Colors.second,
    badge: Colors.primary,
    cross: Colors.second,
    logo: { source: localAssets.imgLogo, width: 159, height: 34 },
  },
  corrivela: {
    icon: Colors.primaryOrange,
    badge: Colors.primaryOrange,
    cross: Colors.second,
    logo: { source: localAssets.imgLogoCorrivela, width: 143, height: 26 },
  },
  blackFriday: {
    icon: Colors.black,
    badge: Colors.black,
    cross: Colors.orangeBlackFriday,
    logo: { source: localAssets.imgLogoBlackFriday, width: 155, height: 26 },
  },
};

function storeOf(state: RootState): keyof typeof looks {
  // Comes first, so this look wins even if `isCorrivela` would also be true.
  if (state.AppReducer.blackFridayStore) return 'blackFriday';
  return isCorrivela(state) ? 'corrivela' : 'normal';
}

export const useStoreLook = () => looks[useAppSelector(storeOf)];
