/*
 * Shows a saved card as a row of three columns: image, name above the last digits, and an icon
 * button. A press on the button only calls `onPress`; the caller removes the card. Since the icon
 * has no text, the button gets a label for screen readers that includes the digits, which tells
 * several cards apart.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { localAssets } from '@/ui/assets';
import { strings } from '@/ui/texts';
import { Style, Texts } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { type SavedCard, getCardImage } from './savedCard';
import { TOUCH_SIZE, Touchable } from './Touchable';

type CardItemProps = { item: SavedCard; onPress: () => void };

/** Saved payment card with a remove icon. */
export const CardItem = ({ item, onPress }: CardItemProps) => (
  <View style={styles.row}>
    <View style={styles.face}>
      <Image resizeMode="contain" source={getCardImage(item)} style={styles.image} />
    </View>
    <View style={styles.name}>
      <Text style={[Texts.textNormal, Texts.textFontWeightBold]}>
        {item.name}
        {item.last4 ? `\n${item.last4}` : ''}
      </Text>
    </View>
    <Touchable
      accessibilityRole="button"
      aria-label={`${strings('button.remove')} ${item.last4 ?? ''}`.trim()}
      onPress={onPress}
      style={styles.remove}
    >
      <Image resizeMode="contain" source={localAssets.icClose} style={styles.removeIcon} />
    </Touchable>
  </View>
);

/**
 * The columns share the width inside the padding: 25% + 60% + 15% = 100%, so a wider one needs a
 * narrower neighbor. With 280 points inside, the image column has 70 and `maxWidth` limits the
 * image to 63 instead of 80.
 */
const styles = StyleSheet.create({
  row: {
    width: '100%',
    minHeight: 100,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: Style.PADDING,
    borderBottomWidth: 0.5,
    borderColor: Colors.grayLine,
  },
  face: { width: '25%', justifyContent: 'center' },
  image: { width: 80, maxWidth: '90%', height: 60 },
  name: { width: '60%', paddingLeft: Style.PADDING_LESS5 },
  remove: { width: '15%', minHeight: TOUCH_SIZE, alignItems: 'center', justifyContent: 'center' },
  removeIcon: { width: 25, height: 25, tintColor: TextColors.quiet },
});
