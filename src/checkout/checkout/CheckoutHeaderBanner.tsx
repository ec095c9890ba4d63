import { StyleSheet, View } from 'react-native';
import { useStoreLook } from '@/app/bars/useStoreLook';
import { useAppSelector } from '@/app/store';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { inkOn } from '@/ui/theme/ink';
import { getTicked } from './checkout.rules';

/** The chosen way of delivery, and its price. */
export function CheckoutHeaderBanner() {
  const { button } = useStoreLook();
  const text = useAppSelector(({ CheckoutReducer: checkout }) => {
    const ticked = getTicked(checkout);
    const title = (ticked && (checkout[ticked.quote] || undefined)?.carrier_title) ?? '';
    return `${title} ${checkout.currentShippingMethodPrice}`;
  });
  return (
    <View style={[styles.banner, { backgroundColor: button }]}>
      <VemoText center color={inkOn(button)}>
        {strings('checkout.headerText', { text })}
      </VemoText>
    </View>
  );
}

const styles = StyleSheet.create({
  banner: { minHeight: 40, justifyContent: 'center', paddingHorizontal: Style.PADDING, paddingVertical: 4 },
});
