/*
 * Presents one shop with a button whose text and action come from the parent, so that the checkout
 * map and the map of in-shop services can share it. It keeps no state: the parent decides when it
 * is shown.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useScreenReaderMessage } from '@/app/router/useScreenReaderMessage';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import type { Shop } from './shop.state';

type ShopMapCalloutProps = { title: string; shop: Shop; onPress: () => void };

/** Panel below the map: the shop that the customer has tapped, and a button to choose it. */
export function ShopMapCallout({ title, shop: { name, address }, onPress }: ShopMapCalloutProps) {
  // Added to the normal padding, so that the button stays clear of the system area at the bottom
  // edge.
  const { bottom } = useSafeAreaInsets();
  // filter drops a missing part, so that a shop without an address is read as its name alone, with
  // no comma after it.
  useScreenReaderMessage([name, address].filter(Boolean).join(', '));
  return (
    <View style={[styles.box, { paddingBottom: Style.PADDING + bottom }]}>
      <VemoText accessibilityRole="header" color={TextColors.accent} fontWeight="600" size="h5">
        {name}
      </VemoText>
      <VemoText color={TextColors.quiet}>{address}</VemoText>
      <VemoButton buttonStyle={styles.button} buttonText={title} onPress={onPress} type={ButtonType.OUTLINED} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { gap: Style.PADDING_LESS3, padding: Style.PADDING, backgroundColor: Colors.white },
  button: { marginTop: Style.PADDING_LESS5 },
});
