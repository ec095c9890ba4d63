import {
  Image,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { localAssets } from '@/ui/assets';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Ink } from '@/ui/theme/ink';
import { Touchable } from './Touchable';

type FloatingCloseButtonProps = {
  image?: ImageSourcePropType;
  /** Goes back one scene when absent. */
  onPress?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  imageStyle?: StyleProp<ImageStyle>;
};

/** A close cross in the top right corner, above the content. */
export const FloatingCloseButton = ({
  image = localAssets.icClose,
  onPress = RouteManager.pop,
  containerStyle,
  imageStyle,
}: FloatingCloseButtonProps) => (
  <Touchable
    accessibilityRole="button"
    aria-label={strings('button.close')}
    onPress={onPress}
    style={[styles.button, containerStyle]}
  >
    <Image resizeMode="contain" source={image} style={[styles.image, imageStyle]} />
  </Touchable>
);

const styles = StyleSheet.create({
  button: { position: 'absolute', top: 0, right: 0, zIndex: 1, padding: 30 },
  image: { width: Style.ICON_SIZE, height: Style.ICON_SIZE, tintColor: Ink.accent },
});
