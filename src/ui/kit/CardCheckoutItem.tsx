/*
 * Shows a saved card as a row of image, name with last digits, and a link. The row removes nothing
 * itself: a press on the link calls `onPress`, and the owner of the list has to act.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { strings } from '@/ui/texts';
import { Style, Texts } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { Link } from './Link';
import { type SavedCard, getCardImage } from './savedCard';

/**
 * `name` and `last4` may both be missing. With Visa and 4242 the text is "*Visa" and 4242 on the
 * next line; without a name it is "*4242". The label of the link drops its trailing space if there
 * are no digits.
 */
type CardCheckoutItemProps = { item: SavedCard; onPress: () => void };

/** Saved payment card with a "Remove" link. */
export const CardCheckoutItem = ({ item, onPress }: CardCheckoutItemProps) => (
  <View style={styles.row}>
    <View style={styles.face}>
      <Image resizeMode="contain" source={getCardImage(item)} style={styles.image} />
    </View>
    <View style={styles.name}>
      <Text style={[Texts.textNormal, Texts.textColorGray]}>
        *{item.name ? `${item.name}\n` : ''}
        {item.last4}
      </Text>
    </View>
    <View style={styles.remove}>
      <Link
        accessibilityLabel={`${strings('button.remove')} ${item.last4 ?? ''}`.trim()}
        onPress={onPress}
        textStyle={styles.removeText}
      >
        {strings('button.remove')}
      </Link>
    </View>
  </View>
);

/**
 * `height: undefined` clears the height that a bundled image brings along, so `aspectRatio` sets
 * it from the width: 60 points wide gives 40 high.
 */
const styles = StyleSheet.create({
  row: { width: '100%', minHeight: 100, flexDirection: 'row', alignItems: 'center' },
  face: { width: '15%', padding: Style.PADDING_LESS5 },
  image: { width: '100%', height: undefined, aspectRatio: 1.5 },
  name: { flex: 1, alignItems: 'flex-start', paddingHorizontal: Style.PADDING_LESS5 },
  remove: { justifyContent: 'center' },
  removeText: { fontSize: Style.FONT_SIZE_SMALL, fontWeight: 'normal', color: Colors.primary },
});
