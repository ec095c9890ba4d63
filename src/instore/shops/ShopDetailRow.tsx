/*
 * Lays out one line of shop details: a tinted icon and beside it a text that takes the remaining
 * width, so that a long address wraps there instead of running past the edge.
 */
import { type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { TintedImage } from '@/ui/assets';
import { VemoText } from '@/ui/kit/VemoText';
import { Style } from '@/ui/theme';
import { TextColors } from '@/ui/theme/textColors';

type ShopDetailRowProps = { image: ImageSourcePropType; size: number; description: string };

export const ShopDetailRow = ({ image, size, description }: ShopDetailRowProps) => (
  <View style={styles.row}>
    <TintedImage color={TextColors.quiet} size={size} source={image} />
    <VemoText styles={styles.text}>{description}</VemoText>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: Style.PADDING_LESS8, paddingVertical: Style.PADDING_LESS3 },
  text: { flex: 1 },
});
