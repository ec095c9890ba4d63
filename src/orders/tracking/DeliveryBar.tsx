import { Image, StyleSheet, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { localAssets } from '@/ui/assets';
import { TOUCH_SIZE, Touchable } from '@/ui/kit/Touchable';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { hideDeliveryBar, openDelivery } from './openDelivery';
import type { DeliveringEntry } from './trackingDelivery.state';
import { TrackingStatusHelper } from './trackingStatus.rules';

function CloseButton() {
  const dispatch = useAppDispatch();
  return (
    <Touchable
      accessibilityRole="button"
      aria-label={strings('button.close')}
      onPress={() => dispatch(hideDeliveryBar())}
      style={styles.end}
    >
      <View style={styles.circle}>
        <Image resizeMode="contain" source={localAssets.icClose} style={styles.cross} />
      </View>
    </Touchable>
  );
}

function OpenButton({ delivery }: { delivery: DeliveringEntry }) {
  const dispatch = useAppDispatch();
  const steps = useAppSelector(({ AppReducer }) => AppReducer.shippingStatus);
  const step = TrackingStatusHelper.getShippingStatusItem(steps, TrackingStatusHelper.getShippingStatus(delivery));
  if (!TrackingStatusHelper.getShowTopBarButton(step)) return null;
  return (
    <VemoButton
      buttonStyle={styles.button}
      buttonText={TrackingStatusHelper.getTopBarMessage(delivery)}
      fontWeight="bold"
      iconLeft={<Image resizeMode="contain" source={localAssets.icMarkerTracking} style={styles.marker} />}
      iconLeftMargin={0.5}
      onPress={() => dispatch(openDelivery(delivery))}
      type="outlined"
    />
  );
}

/** Banner about a delivery. For some statuses, it has a button that opens the map or the purchase. */
export function DeliveryBar() {
  const delivery = useAppSelector(({ TrackingDeliveryReducer }) => TrackingDeliveryReducer.dataDeliveryBox);
  const isLarge = useIsLargeText();
  if (!delivery) return null;
  return (
    <View style={styles.bar}>
      <View style={styles.row}>
        <View style={styles.end} />
        <VemoText center color={Colors.white} fontWeight="600" numberOfLines={isLarge ? 6 : 3} styles={styles.title}>
          {TrackingStatusHelper.getTopBarTitle(delivery)}
        </VemoText>
        <CloseButton />
      </View>
      <OpenButton delivery={delivery} />
    </View>
  );
}

const CIRCLE_SIZE = (2 / 3) * Style.NAV_BAR_HEIGHT;

const styles = StyleSheet.create({
  bar: { paddingHorizontal: Style.PADDING_LESS5, paddingBottom: Style.PADDING_LESS5 },
  row: { minHeight: Style.NAV_BAR_HEIGHT, flexDirection: 'row', alignItems: 'center' },
  end: { width: '15%', minWidth: TOUCH_SIZE, minHeight: TOUCH_SIZE, alignItems: 'center', justifyContent: 'center' },
  title: { flex: 1, paddingVertical: Style.PADDING_LESS5 },
  circle: {
    width: CIRCLE_SIZE,
    height: CIRCLE_SIZE,
    borderRadius: CIRCLE_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.white,
  },
  cross: { width: CIRCLE_SIZE / 3, height: CIRCLE_SIZE / 3, tintColor: TextColors.accent },
  button: { minHeight: TOUCH_SIZE, borderWidth: 1, paddingVertical: 3, backgroundColor: Colors.white },
  marker: { width: 26, height: 35, tintColor: Colors.primary },
});
