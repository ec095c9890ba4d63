import { Image, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ScrollAboveButtons } from '@/ui/kit/ScrollAboveButtons';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { useIsLowWindow } from '@/ui/kit/useIsLowWindow';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style, Texts } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { DOT_SIZE, LOW_PAGER_BOTTOM } from './OnBoardingSwiper';

type Props = {
  imageBackground?: string;
  icon?: string;
  title: string;
  description: string;
  titleButton?: string;
  isTheLast?: boolean;
  onPressFinish: () => void;
};

const ORNAMENT_DOT_COUNT = 7;

/** Smaller on small screens, to leave room for the text. */
const ICON_SIZE = Math.min(150, Style.DEVICE_HEIGHT / 6);

/** One page of an introduction: background image, icon, title and text. The last page has a button. */
export function Screens({ imageBackground, icon, title, description, titleButton, isTheLast, onPressFinish }: Props) {
  const { top, bottom } = useSafeAreaInsets();
  const isLow = useIsLowWindow();
  const isFull = useIsLargeText() || isLow;
  const button = (
    <View style={!isLow && [styles.foot, isTheLast && styles.lastFoot, { marginBottom: bottom }]}>
      {isTheLast ? (
        <VemoButton
          buttonColor={Colors.white}
          buttonText={titleButton || strings('onBoarding.textButton')}
          buttonTextColor={Colors.primary}
          onPress={onPressFinish}
        />
      ) : null}
    </View>
  );
  return (
    <View style={[styles.page, { paddingTop: top + Style.PADDING }]}>
      {imageBackground ? (
        <Image aria-hidden resizeMode="cover" source={{ uri: imageBackground }} style={StyleSheet.absoluteFill} />
      ) : null}
      <View style={[styles.content, isLow && [styles.low, { marginBottom: bottom }], isFull && styles.dimmed]}>
        <ScrollAboveButtons buttons={button}>
          {icon && !isFull ? (
            <Image aria-hidden source={{ uri: icon }} style={styles.icon} tintColor={Colors.white} />
          ) : null}
          <VemoText accessibilityRole="header" center styles={[Texts.titleBigger, Texts.textColorWhite]}>
            {title}
          </VemoText>
          {title && description ? (
            <View aria-hidden pointerEvents="none" style={styles.ornament}>
              {Array.from({ length: ORNAMENT_DOT_COUNT }, (_, index) => (
                <View key={index} style={styles.dot} />
              ))}
            </View>
          ) : null}
          <VemoText center styles={[Texts.titleBig, Texts.textColorWhite, styles.description]}>
            {description}
          </VemoText>
        </ScrollAboveButtons>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: Style.PADDING, backgroundColor: Colors.primary },
  content: { flex: 1, paddingTop: '10%' },
  // Leaves room for the swiper's dots.
  low: { paddingTop: 0, paddingBottom: 2 * LOW_PAGER_BOTTOM + DOT_SIZE },
  icon: { alignSelf: 'center', width: ICON_SIZE, height: ICON_SIZE, marginBottom: Style.PADDING_LESS8 },
  // With a large font size or in a low window, the text covers the image and needs a darker background.
  dimmed: {
    marginHorizontal: -Style.PADDING,
    paddingHorizontal: Style.PADDING,
    backgroundColor: Colors.primaryOpacity,
  },
  ornament: { flexDirection: 'row', alignSelf: 'center', gap: 8, marginVertical: Style.PADDING_LESS3 },
  dot: { width: 5, height: 5, borderRadius: 2.5, backgroundColor: Colors.white },
  description: { fontWeight: '700' },
  foot: { paddingBottom: 60 },
  lastFoot: { paddingTop: Style.PADDING },
});
