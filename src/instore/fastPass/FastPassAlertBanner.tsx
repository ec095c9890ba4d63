import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { usePolling } from '@/api/usePolling';
import { RouteManager } from '@/app/router/RouteManager';
import { useOnReturnToApp } from '@/app/router/useOnReturnToApp';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { Touchable } from '@/ui/kit/Touchable';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TopBanner } from '@/ui/kit/TopBanner';
import { apiGetFastPassBook } from './fastPass.actions';

function openBookingQr() {
  const { fastPassQR } = RouteManager;
  if (RouteManager.currentScene() !== fastPassQR) RouteManager.route(fastPassQR);
}

const BookingBanner = () => (
  <Touchable accessibilityRole="button" onPress={openBookingQr} style={styles.band}>
    <VemoText center color={Colors.white} fontWeight="600" numberOfLines={useIsLargeText() ? 4 : 2}>
      {strings('fastPass.alertView')}
    </VemoText>
  </Touchable>
);

/**
 * Banner about the customer's booking, at the top of the app. Polls the booking until it is over, or until the app knows
 * whether there is one. Also refetches it when the customer returns to the app.
 */
export function FastPassAlertBanner({ children }: { children: ReactNode }) {
  const dispatch = useAppDispatch();
  const isActive = useAppSelector(({ FastPassReducer }) => FastPassReducer.isActive);
  const period = useAppSelector(({ AppReducer }) => AppReducer.fastPass?.check_time);
  const isUnknown = useAppSelector(({ FastPassReducer }) => FastPassReducer.isUnknown);
  const refetch = () => dispatch(apiGetFastPassBook(true, { showsLoading: false }));
  usePolling(refetch, { interval: Number(period), key: isActive || isUnknown });
  useOnReturnToApp(() => void refetch());
  return (
    <TopBanner banner={<BookingBanner />} isShown={isActive}>
      {children}
    </TopBanner>
  );
}

const styles = StyleSheet.create({
  band: {
    minHeight: 50,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: Style.PADDING,
    paddingVertical: 4,
  },
});
