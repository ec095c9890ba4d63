import { type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { TintedImage } from '@/ui/assets/TintedImage';
import { VemoText } from '@/ui/kit/VemoText';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';

type PurchaseTitleProps = {
  icon: ImageSourcePropType;
  /** Text that says whether the purchase was made online or in a shop. */
  kindLabel: string;
  title?: string;
  /** Empty lines are left out. */
  lines: readonly (string | undefined)[];
  /** True to show the lines in capitals. */
  inCapitals?: boolean;
};

/** Heading of a purchase: icon, kind, title and details such as its number. */
export const PurchaseTitle = ({ icon, kindLabel, title, lines, inCapitals = false }: PurchaseTitleProps) => (
  <View style={styles.title}>
    <TintedImage color={Colors.primary} size={60} source={icon} />
    <View style={styles.texts}>
      <VemoText color={TextColors.accent} fontWeight="600" size="smaller" styles={styles.capitals}>
        {kindLabel}
      </VemoText>
      <VemoText accessibilityRole="header" fontWeight="700" size="h5">
        {title}
      </VemoText>
      {lines.filter(Boolean).map((line) => (
        <VemoText color={TextColors.quiet} key={line} size="small" styles={inCapitals && styles.capitals}>
          {line}
        </VemoText>
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  title: { flexDirection: 'row', alignItems: 'center', gap: Style.PADDING_LESS0 },
  texts: { flex: 1, gap: 2 },
  capitals: { textTransform: 'uppercase' },
});
