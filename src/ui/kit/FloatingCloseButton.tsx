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
import { TextColors } from '@/ui/theme/textColors';
import { Touchable } from './Touchable';

/** Width and height of a `FloatingCloseButton` in a light box, in points. */
export const LIGHT_BOX_CLOSE_SIZE = Style.ICON_SIZE + 2 * Style.PADDING;

type FloatingCloseButtonProps = {
  image?: ImageSourcePropType;
  /** Default: goes back one scene. */
  onPress?: () => void;
  /** Smaller padding, for light boxes. Default: false. */
  inLightBox?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  imageStyle?: StyleProp<ImageStyle>;
};

/** Close button that overlays the content, by default in the top right corner. */
export const FloatingCloseButton = ({
  image = localAssets.icClose,
  onPress = RouteManager.pop,
  inLightBox = false,
  containerStyle,
  imageStyle,
}: FloatingCloseButtonProps) => (
  <Touchable
    accessibilityRole="button"
    aria-label={strings('button.close')}
    onPress={onPress}
    style={[styles.button, inLightBox && styles.inLightBox, containerStyle]}
  >
    <Image resizeMode="contain" source={image} style={[styles.image, imageStyle]} />
  </Touchable>
);

const styles = StyleSheet.create({
  button: { position: 'absolute', top: 0, right: 0, zIndex: 1, padding: 30 },
  inLightBox: { padding: Style.PADDING },
  image: { width: Style.ICON_SIZE, height: Style.ICON_SIZE, tintColor: TextColors.accent },
});
