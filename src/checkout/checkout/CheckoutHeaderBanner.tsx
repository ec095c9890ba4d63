import { StyleSheet, View } from 'react-native';
import { useStoreTheme } from '@/app/bars/useStoreTheme';
import { useAppSelector } from '@/app/store';
import { getBannerPrice, showsMethodPrice } from '@/checkout/shipping/slotPrice.rules';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { textColorOn } from '@/ui/theme/textColors';
import { getSelectedMethod } from './checkout.rules';

/** Shows the selected delivery method and the price of the delivery. */
export function CheckoutHeaderBanner() {
  const { accent } = useStoreTheme();
  const text = useAppSelector((state) => {
    const { CheckoutReducer: checkout } = state;
    const method = getSelectedMethod(checkout);
    if (!method) return '';
    const quote = checkout[method.quoteField] || {};
    return `${quote.carrier_title ?? ''} ${getBannerPrice(quote, checkout.scheduleHours, showsMethodPrice(state))}`;
  });
  if (!text) return null;
  return (
    <View style={[styles.banner, { backgroundColor: accent }]}>
      <VemoText center color={textColorOn(accent)}>
        {strings('checkout.headerText', { text })}
      </VemoText>
    </View>
  );
}

const styles = StyleSheet.create({
  banner: { minHeight: 40, justifyContent: 'center', paddingHorizontal: Style.PADDING, paddingVertical: 4 },
});
