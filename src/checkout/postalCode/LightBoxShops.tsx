import { ScrollView, StyleSheet } from 'react-native';
import { useLoad } from '@/api/useLoad';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import { LIGHT_BOX_CLOSE_SIZE, FloatingCloseButton } from '@/ui/kit/FloatingCloseButton';
import { LightBox } from '@/ui/kit/LightBox';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { useLightBoxFade } from '@/ui/kit/useLightBoxFade';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { NoZoneShopChooser } from './NoZoneShopChooser';
import { lookUpPostalCode } from './postalCode.actions';

/** Fetches and lists the shops for the postal code of the saved address. */
function ShopsForPostalCode({ onEnd }: { onEnd: () => void }) {
  const loading = useLoad(lookUpPostalCode);
  if (loading.isLoading || loading.failure) return <LoadStatus {...loading} />;
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <NoZoneShopChooser onSelectDeliveryZoneEnd={onEnd} />
    </ScrollView>
  );
}

/** Offers shops after the customer has saved an address to which no zone delivers. */
export function LightBoxShops() {
  const { opacity, close } = useLightBoxFade(400);
  const backToAddresses = () => close(() => RouteManager.popTo(RouteManager.addresses));
  const warnBeforeClosing = () =>
    AlertManager.singleAlertOneButton(strings('title.warning'), strings('lightBox.messageWarning'), backToAddresses);

  return (
    <LightBox name={strings('checkout.error.selectShop')} opacity={opacity} style={styles.box}>
      <FloatingCloseButton inLightBox onPress={warnBeforeClosing} />
      <ShopsForPostalCode onEnd={backToAddresses} />
    </LightBox>
  );
}

const styles = StyleSheet.create({
  box: { minHeight: Style.DEVICE_HEIGHT / 2, justifyContent: 'center' },
  content: { padding: Style.PADDING, paddingTop: LIGHT_BOX_CLOSE_SIZE },
});
