/*
 * Lays out a bar with three columns: an optional back button, a logo and title in the middle, and
 * an optional button on the right. The back button pops a scene through `RouteManager`, while the
 * right button calls the callback from its props. Each of the three images appears only if its
 * flag is set, and the prop types demand the matching image along with the flag.
 */
import { Image, type ImageSourcePropType, StyleSheet, Text, View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { createShadow } from './shadowGenerator';
import { TOUCH_SIZE, Touchable } from './Touchable';

/**
 * The unions tie each flag to the props it needs, so a back button without `imageBack` doesn't
 * compile. `Header` keeps these props together in `bar`: checking `bar.showBackButton` then
 * narrows `bar.imageBack`, which separately destructured props with defaults could lose.
 */
type HeaderProps = {
  title?: string;
  backgroundColor?: string;
  showShadow?: boolean;
} & ({ showHeaderImage?: false; image?: undefined } | { showHeaderImage: boolean; image: ImageSourcePropType }) &
  ({ showBackButton?: false; imageBack?: undefined } | { showBackButton: boolean; imageBack: ImageSourcePropType }) &
  (
    | { showRightButton?: false; imageLogout?: undefined; rightButtonCallback?: undefined }
    | { showRightButton: boolean; imageLogout: ImageSourcePropType; rightButtonCallback: () => void }
  );

/** Header with an optional back button, logo, title and logout button. */
export const Header = ({ title, backgroundColor = 'white', showShadow = false, ...bar }: HeaderProps) => (
  <View style={[styles.bar, { backgroundColor }, showShadow && styles.shadow]}>
    <View style={styles.side}>
      {bar.showBackButton && (
        <Touchable
          accessibilityRole="button"
          aria-label={strings('button.back')}
          onPress={RouteManager.pop}
          style={styles.button}
        >
          <Image resizeMode="contain" source={bar.imageBack} style={styles.back} />
        </Touchable>
      )}
    </View>
    <View style={styles.middle}>
      {bar.showHeaderImage && <Image resizeMode="contain" source={bar.image} style={styles.image} />}
      {title ? (
        <Text accessibilityRole="header" adjustsFontSizeToFit numberOfLines={2} style={styles.title}>
          {title.toUpperCase()}
        </Text>
      ) : null}
    </View>
    <View style={styles.side}>
      {bar.showRightButton && (
        <Touchable
          accessibilityRole="button"
          aria-label={strings('button.logout')}
          onPress={bar.rightButtonCallback}
          style={styles.button}
        >
          <Image resizeMode="contain" source={bar.imageLogout} style={styles.logout} />
        </Touchable>
      )}
    </View>
  </View>
);

/**
 * The outer columns stay in place without a button, so the title remains centered: a 400-point bar
 * splits 1:3:1 into 80, 240 and 80. The top padding leaves 50 of the 60 points, exactly two title
 * lines of 25. If a logo shares that space, it gives way through `flexShrink`.
 */
const styles = StyleSheet.create({
  bar: { height: 60, flexDirection: 'row', paddingTop: 10 },
  shadow: createShadow({ xOffset: 0, yOffset: 2, color: '#000000', shadowOpacity: 0.2, shadowRadius: 3, elevation: 4 }),
  side: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  middle: { flex: 3, alignItems: 'center', justifyContent: 'center' },
  button: { minWidth: TOUCH_SIZE, minHeight: TOUCH_SIZE, alignItems: 'center', justifyContent: 'center' },
  back: { width: 60, height: 30, tintColor: Colors.primary },
  logout: { width: 30, height: 30 },
  image: { width: Style.DEVICE_WIDTH / 2, flexShrink: 1, height: 44, backgroundColor: Colors.white },
  title: { fontSize: 25, lineHeight: 25, fontWeight: 'bold', color: Colors.black, textAlign: 'center' },
});
