import { isCorrivela } from '@/account/session/session.rules';
import { type RootState, useAppSelector } from '@/app/store';
import { localAssets } from '@/ui/assets';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';

/** The colours and the logo of each store, so that customers see where they are shopping. */
const looks = {
  normal: {
    ink: TextColors.accent,
    badge: Colors.primary,
    button: Colors.primary,
    accent: Colors.second,
    cross: TextColors.accent,
    logo: { source: localAssets.imgLogo, width: 159, height: 34 },
  },
  corrivela: {
    ink: TextColors.accentOrange,
    badge: Colors.primaryOrange,
    button: Colors.primaryOrange,
    accent: Colors.primaryOrange,
    cross: TextColors.accent,
    logo: { source: localAssets.imgLogoCorrivela, width: 184, height: 25 },
  },
  blackFriday: {
    ink: Colors.black,
    badge: Colors.black,
    button: Colors.orangeBlackFriday,
    accent: Colors.orangeBlackFriday,
    cross: TextColors.accentOrange,
    logo: { source: localAssets.imgLogoBlackFriday, width: 155, height: 26 },
  },
};

function storeOf(state: RootState): keyof typeof looks {
  if (state.AppReducer.blackFridayStore) return 'blackFriday';
  return isCorrivela(state) ? 'corrivela' : 'normal';
}

export const useStoreTheme = () => looks[useAppSelector(storeOf)];
