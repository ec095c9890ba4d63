import { Animated, ScrollView, StyleSheet, View } from 'react-native';
import { useLoad } from '@/api/useLoad';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import { FloatingCloseButton } from '@/ui/kit/FloatingCloseButton';
import { NoContent } from '@/ui/kit/NoContent';
import { useFade } from '@/ui/kit/useFade';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { NoZoneShopChooser } from './NoZoneShopChooser';
import { lookUpPostalCode } from './postalCode.actions';

/** The shops come from the backend, for the postal code of the address that was saved. */
function Offer({ onEnd }: { onEnd: () => void }) {
  const loading = useLoad(lookUpPostalCode);
  if (loading.isLoading || loading.failure) return <NoContent {...loading} />;
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <NoZoneShopChooser onSelectDeliveryZoneEnd={onEnd} />
    </ScrollView>
  );
}

const dialog = { role: 'dialog', 'aria-label': strings('checkout.error.selectShop'), 'aria-modal': true } as const;

/** Offers the shops that serve an address to which nobody delivers. */
export function LightBoxShops() {
  const { opacity, close } = useFade();
  const backToAddresses = () => close(() => RouteManager.popTo(RouteManager.addresses));
  const warn = () =>
    AlertManager.singleAlertOneButton(strings('title.warning'), strings('lightBox.messageWarning'), backToAddresses);

  return (
    <Animated.View {...dialog} style={[styles.backdrop, { opacity }]}>
      <View style={styles.box}>
        <FloatingCloseButton containerStyle={styles.cross} onPress={warn} />
        <Offer onEnd={backToAddresses} />
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.8)' },
  box: {
    width: Style.DEVICE_WIDTH / 1.1,
    minHeight: Style.DEVICE_HEIGHT / 2,
    maxHeight: '90%',
    justifyContent: 'center',
    borderRadius: 5,
    backgroundColor: Colors.white,
  },
  cross: { padding: 12 },
  content: { padding: Style.PADDING, paddingTop: Style.PADDING3 },
});
