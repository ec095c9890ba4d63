import type { ImageSourcePropType } from 'react-native';
import { isCorrivela } from '@/account/session/session.rules';
import { type RootState, useAppSelector } from '@/app/store';
import { localAssets } from '@/ui/assets';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';

type StoreTheme = {
  /** Color of texts, icons and borders. */
  textColor: string;
  /** Background color of the number on the cart button. */
  badge: string;
  button: string;
  /** Color of highlights, such as the current checkout step. */
  accent: string;
  /** Color of the close button, for example on the cart's navigation bar. */
  closeColor: string;
  logo: { source: ImageSourcePropType; width: number; height: number };
};

/** Colors and logos, so that customers see in which kind of store they are shopping. */
const themes: Readonly<Record<'normal' | 'corrivela' | 'blackFriday', StoreTheme>> = {
  normal: {
    textColor: TextColors.accent,
    badge: Colors.primary,
    button: Colors.primary,
    accent: Colors.second,
    closeColor: TextColors.accent,
    logo: { source: localAssets.imgLogo, width: 159, height: 34 },
  },
  corrivela: {
    textColor: TextColors.accentOrange,
    badge: Colors.primaryOrange,
    button: Colors.primaryOrange,
    accent: Colors.primaryOrange,
    closeColor: TextColors.accent,
    logo: { source: localAssets.imgLogoCorrivela, width: 184, height: 25 },
  },
  blackFriday: {
    textColor: Colors.black,
    badge: Colors.black,
    button: Colors.orangeBlackFriday,
    accent: Colors.orangeBlackFriday,
    closeColor: TextColors.accentOrange,
    logo: { source: localAssets.imgLogoBlackFriday, width: 155, height: 26 },
  },
};

function selectThemeName(state: RootState): keyof typeof themes {
  if (state.AppReducer.blackFridayStore) return 'blackFriday';
  return isCorrivela(state) ? 'corrivela' : 'normal';
}

export const useStoreTheme = (): StoreTheme => themes[useAppSelector(selectThemeName)];
