import { Image } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { localAssets } from '@/ui/assets';
import { strings } from '@/ui/texts';
import { Buttons } from '@/ui/theme';
import { BarButton } from './BarButton';

/** Renders a back button with an arrow, but without a text. */
export const renderLeftButton = (onPress: () => void = RouteManager.pop) => (
  <BarButton label={strings('title.back')} onPress={onPress}>
    <Image source={localAssets.icBack} style={Buttons.back} />
  </BarButton>
);
