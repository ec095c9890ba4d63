import { Animated, Image, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { type Container, isContainer, main } from '@/app/router/tree';
import type { SceneKey } from '@/app/router/sceneKeys';
import { useSceneBeneath } from '@/app/bars/useSceneBeneath';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { usePresence } from '@/instore/fastPass/usePresence';
import { localAssets } from '@/ui/assets';
import { shadow } from '@/ui/kit/shadowGenerator';
import { TOUCH_SIZE, Touchable } from '@/ui/kit/Touchable';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { hideDelivery, openDelivery } from './openDelivery';
import type { DeliveringEntry } from './trackingDelivery.state';
import { TrackingStatusHelper } from './trackingStatus.rules';

const besideOthers = ({ kind, children }: Container): SceneKey[] =>
  children.flatMap((node) => {
    if (isContainer(node)) return besideOthers(node);
    return kind === 'topTabs' ? [node.key] : [];
  });

/** The scenes with a strip of tabs beneath their bar. */
const underStrip = besideOthers(main);

const HIGHEST_BAR = 1.2 * Style.NAV_BAR_HEIGHT;
const HIGHEST_STRIP = 70;

/** Where a page begins, whichever bars stand above it. */
function usePageTop() {
  const { top } = useSafeAreaInsets();
  const scene = useSceneBeneath();
  return top + (scene && underStrip.includes(scene) ? Style.NAV_BAR_HEIGHT + HIGHEST_STRIP : HIGHEST_BAR);
}

function DeliveryButton({ delivery }: { delivery: DeliveringEntry }) {
  const dispatch = useAppDispatch();
  const steps = useAppSelector(({ AppReducer }) => AppReducer.shippingStatus);
  const isLoading = useAppSelector(({ OrdersReducer }) => OrdersReducer.isLoadingOrder);
  const step = TrackingStatusHelper.getShippingStatusItem(steps, TrackingStatusHelper.getShippingStatus(delivery));
  if (!TrackingStatusHelper.getShowTopBarButton(step)) return null;
  return (
    <VemoButton
      buttonStyle={styles.button}
      buttonText={TrackingStatusHelper.getTopBarMessage(delivery)}
      fontWeight="bold"
      iconLeft={<Image resizeMode="contain" source={localAssets.icMarkerTracking} style={styles.marker} />}
      iconLeftMargin={0.5}
      loading={isLoading}
      onPress={() => void dispatch(openDelivery(delivery))}
      type="outlined"
    />
  );
}

/** A delivery under way. It floats on the page, clear of the bars, until the customer puts it away. */
export function DeliveryBar({ isShown }: { isShown: boolean }) {
  const dispatch = useAppDispatch();
  const delivery = useAppSelector(({ TrackingDeliveryReducer }) => TrackingDeliveryReducer.dataDeliveryBox);
  const { amount, isMoving, isGone } = usePresence(isShown);
  const top = usePageTop();
  if (isGone || !delivery) return null;
  // Until it stands there, a tap is meant for the page; once it goes, for nothing.
  const moving = isShown ? styles.coming : styles.going;
  return (
    <Animated.View style={[styles.bar, { top, opacity: amount }, isMoving && moving]}>
      <View style={styles.row}>
        <View style={styles.end} />
        <VemoText center color={Colors.white} fontWeight="600" numberOfLines={3} styles={styles.title}>
          {TrackingStatusHelper.getTopBarTitle(delivery)}
        </VemoText>
        <Touchable
          accessibilityRole="button"
          aria-label={strings('button.close')}
          onPress={() => dispatch(hideDelivery())}
          style={styles.end}
        >
          <View style={styles.circle}>
            <Image resizeMode="contain" source={localAssets.icClose} style={styles.cross} />
          </View>
        </Touchable>
      </View>
      <DeliveryButton delivery={delivery} />
    </Animated.View>
  );
}

const CIRCLE = (2 / 3) * Style.NAV_BAR_HEIGHT;

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: Style.PADDING_LESS5,
    right: Style.PADDING_LESS5,
    padding: Style.PADDING_LESS5,
    borderRadius: 10,
    backgroundColor: Colors.primary,
    ...shadow({ xOffset: 0, yOffset: 2, color: '#000000', shadowOpacity: 0.3, shadowRadius: 4, elevation: 4 }),
  },
  coming: { pointerEvents: 'none' },
  going: { pointerEvents: 'box-only' },
  row: { minHeight: 64, flexDirection: 'row', alignItems: 'center' },
  end: { width: '15%', minWidth: TOUCH_SIZE, minHeight: TOUCH_SIZE, alignItems: 'center', justifyContent: 'center' },
  title: { flex: 1 },
  circle: {
    width: CIRCLE,
    height: CIRCLE,
    borderRadius: CIRCLE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.white,
  },
  cross: { width: CIRCLE / 3, height: CIRCLE / 3, tintColor: Colors.second },
  button: { minHeight: TOUCH_SIZE, borderWidth: 1, paddingVertical: 3, backgroundColor: Colors.white },
  marker: { width: 26, height: 35, tintColor: Colors.primary },
});
