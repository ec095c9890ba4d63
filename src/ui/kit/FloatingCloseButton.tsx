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

/** How much room the small one takes. */
export const SMALL_CROSS = 48;

type FloatingCloseButtonProps = {
  image?: ImageSourcePropType;
  /** Goes back one scene when absent. */
  onPress?: () => void;
  /** No larger than a finger needs, for a box with little room. */
  isSmall?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  imageStyle?: StyleProp<ImageStyle>;
};

/** A close cross in the top right corner, above the content. */
export const FloatingCloseButton = ({
  image = localAssets.icClose,
  onPress = RouteManager.pop,
  isSmall = false,
  containerStyle,
  imageStyle,
}: FloatingCloseButtonProps) => (
  <Touchable
    accessibilityRole="button"
    aria-label={strings('button.close')}
    onPress={onPress}
    style={[styles.button, isSmall && styles.small, containerStyle]}
  >
    <Image resizeMode="contain" source={image} style={[styles.image, imageStyle]} />
  </Touchable>
);

const styles = StyleSheet.create({
  button: { position: 'absolute', top: 0, right: 0, zIndex: 1, padding: 30 },
  small: { width: SMALL_CROSS, height: SMALL_CROSS, alignItems: 'center', justifyContent: 'center', padding: 0 },
  image: { width: Style.ICON_SIZE, height: Style.ICON_SIZE, tintColor: Ink.accent },
});
