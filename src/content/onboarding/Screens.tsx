import { Image, Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { strings } from '@/ui/texts';
import { Buttons, Style, Texts } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

type Props = {
  imageBackground?: string;
  icon?: string;
  title: string;
  description: string;
  titleButton?: string;
  isTheLast?: boolean;
  onPressFinish: () => void;
};

const ORNAMENT = 7;

/** One page of an onboarding: a picture under an icon, a title and a text. */
export function Screens({ imageBackground, icon, title, description, titleButton, isTheLast, onPressFinish }: Props) {
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.page, { paddingTop: top + Style.PADDING }]}>
      {imageBackground ? (
        <Image aria-hidden resizeMode="cover" source={{ uri: imageBackground }} style={StyleSheet.absoluteFill} />
      ) : null}
      <View style={styles.content}>
        {icon ? <Image aria-hidden source={{ uri: icon }} style={styles.icon} tintColor={Colors.white} /> : null}
        <Text accessibilityRole="header" style={[Texts.titleBigger, Texts.textColorWhite, Texts.alignCenter]}>
          {title}
        </Text>
        {title && description ? (
          <View aria-hidden pointerEvents="none" style={styles.ornament}>
            {Array.from({ length: ORNAMENT }, (_, index) => (
              <View key={index} style={styles.dot} />
            ))}
          </View>
        ) : null}
        <ScrollView contentContainerStyle={styles.text} style={styles.scroller}>
          <Text style={[Texts.titleBig, Texts.textColorWhite, Texts.alignCenter, styles.description]}>
            {description}
          </Text>
        </ScrollView>
      </View>
      <View style={styles.foot}>
        {isTheLast ? (
          <Pressable accessibilityRole="button" onPress={onPressFinish} style={[Buttons.buttonWhite, styles.button]}>
            <Text style={[Texts.textNormal, Texts.textFontWeightBold, Texts.textColorPrimary]}>
              {titleButton || strings('onBoarding.textButton')}
            </Text>
          </Pressable>
        ) : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: Style.PADDING, backgroundColor: Colors.primary },
  content: { flex: 1, alignItems: 'center', paddingTop: '10%' },
  icon: { width: 150, height: 150, marginBottom: Style.PADDING },
  ornament: { flexDirection: 'row', gap: 8, marginVertical: Style.PADDING_LESS8 },
  dot: { width: 5, height: 5, borderRadius: 2.5, backgroundColor: Colors.white },
  scroller: { flexGrow: 0, alignSelf: 'stretch' },
  text: { paddingVertical: Style.PADDING_LESS5 },
  description: { fontWeight: '700' },
  foot: { minHeight: 140 },
  button: { alignItems: 'center', justifyContent: 'center' },
});
