import { useEffect, useState } from 'react';
import { Animated, ScrollView, StyleSheet, View } from 'react-native';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch } from '@/app/store';
import { FloatingCloseButton } from '@/ui/kit/FloatingCloseButton';
import { Loading } from '@/ui/kit/Loading';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { useFade } from '@/ui/kit/useFade';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { NoZoneShopChooser } from './NoZoneShopChooser';
import { lookUpPostalCode } from './postalCode.actions';

type OfferProps = { onRetry: () => void; onEnd: () => void };

/** The shops come from the backend, for the postal code of the address that was saved. */
function Offer({ onRetry, onEnd }: OfferProps) {
  const dispatch = useAppDispatch();
  const [state, setState] = useState<'loading' | 'loaded' | 'failed'>('loading');
  useEffect(() => {
    void dispatch(lookUpPostalCode()).then((isLoaded) => setState(isLoaded ? 'loaded' : 'failed'));
  }, [dispatch]);

  if (state === 'loading') return <Loading />;
  if (state === 'loaded') {
    return (
      <ScrollView contentContainerStyle={styles.content}>
        <NoZoneShopChooser onSelectDeliveryZoneEnd={onEnd} />
      </ScrollView>
    );
  }
  return (
    <View style={styles.retry}>
      <VemoText center color={Colors.primaryText}>
        {strings('error.server400')}
      </VemoText>
      <VemoButton buttonText={strings('button.retry')} onPress={onRetry} />
    </View>
  );
}

const dialog = { role: 'dialog', 'aria-label': strings('checkout.error.selectShop'), 'aria-modal': true } as const;

/** Offers the shops that serve an address to which nobody delivers. */
export function LightBoxShops() {
  const { opacity, close } = useFade();
  const backToAddresses = () => close(() => RouteManager.popTo(RouteManager.addresses));
  const [attempt, setAttempt] = useState(1);
  const warn = () =>
    AlertManager.singleAlertOneButton(strings('title.warning'), strings('lightBox.messageWarning'), backToAddresses);

  return (
    <Animated.View {...dialog} style={[styles.backdrop, { opacity }]}>
      <View style={styles.box}>
        <FloatingCloseButton containerStyle={styles.cross} onPress={warn} />
        <Offer key={attempt} onEnd={backToAddresses} onRetry={() => setAttempt(attempt + 1)} />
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
  retry: { gap: Style.PADDING, padding: Style.PADDING },
});
