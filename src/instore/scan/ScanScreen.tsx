/*
 * Shows the camera behind a `ScanFrame` and handles one code at a time. The reader is mounted only
 * while the screen has the focus, `isOn` is true and camera access is allowed. A scan turns `isOn`
 * off, then the code goes to the callback or to `apiGetScan`, which reports its progress through
 * `ScanReducer.isLoading`. The customer starts the camera again with the button in the window. If
 * the ticket explanation opens first, the camera waits until it is closed.
 */
import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { ActivityIndicator, Image, StatusBar, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { ScreenProps } from '@/app/router/scene';
import { useClose } from '@/app/router/useClose';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { setShowInfo } from '@/orders/tickets/digitalTicket.state';
import { BarcodeReader, type CameraAccess, useCameraAccess } from '@/platform/camera';
import { vibrate } from '@/platform/vibration';
import { localAssets } from '@/ui/assets';
import { FloatingCloseButton } from '@/ui/kit/FloatingCloseButton';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import type { ScanParams } from '../scenes';
import { prepareBeep } from './beep';
import { ScanFrame } from './ScanFrame';
import { TicketScanInfoModal } from './TicketScanInfoModal';
import { apiGetScan } from './scan.actions';

const VIBRATION_TIME = 500;

/**
 * A given `descriptionText` wins, even over the text for tickets.
 */
const getScanInstruction = ({ descriptionText, modalInfo }: ScanParams): string =>
  descriptionText ?? strings(modalInfo ? 'scan.descriptionTicket' : 'scan.description');

/** Explains why the camera is off. After a refusal, a button asks again or opens the phone's settings. */
const CameraAccessNotice = ({ isAllowed, canAsk, requestAccess }: CameraAccess) => (
  <>
    <VemoText center color={Colors.white} fontWeight="600">
      {strings(isAllowed === undefined ? 'scan.permissionTitle' : 'scan.cameraNoAuthorized')}
    </VemoText>
    <VemoText center color={Colors.white} size="small">
      {strings('scan.permissionMessage')}
    </VemoText>
    {isAllowed === false ? (
      <VemoButton buttonText={strings(canAsk ? 'button.initCamera' : 'button.settings')} onPress={requestAccess} />
    ) : null}
  </>
);

const RecentScansButton = () => (
  <VemoButton
    buttonText={strings('button.scannedRecently')}
    iconLeft={<Image aria-hidden resizeMode="contain" source={localAssets.icBarcode} style={styles.barcode} />}
    iconLeftMargin={0.5}
    onPress={() => RouteManager.route(RouteManager.scanRecent)}
  />
);

/** Scans a code. Passes it to the callback, or opens the product with this barcode. */
export function ScanScreen({ hasClose, ...params }: ScreenProps<ScanParams>) {
  // `modalInfo` has three cases: true allows the explanation and selects the ticket text, false
  // does neither, and `undefined` also offers the recent scans.
  const { isProduct = false, modalInfo, callback } = params;
  const dispatch = useAppDispatch();
  const close = useClose();
  const { top } = useSafeAreaInsets();
  // Another screen on top takes the focus and so unmounts the reader. `isOn` isn't touched, so the
  // camera comes back with the focus if it was on.
  const isShown = useIsFocused();
  const access = useCameraAccess();
  // Lives in the store, not in this component: the spinner can still turn for a request after the
  // customer has restarted the camera.
  const isLoading = useAppSelector(({ ScanReducer }) => ScanReducer.isLoading);
  const startsWithHelp = useAppSelector(
    ({ DigitalTicketReducer }) => modalInfo === true && DigitalTicketReducer.showInfo,
  );
  // `useState` uses `startsWithHelp` only for the first render. Later changes of `showInfo`
  // neither open nor close the explanation here.
  const [isHelpOpen, setIsHelpOpen] = useState(startsWithHelp);
  // Starts as the opposite of `isHelpOpen`, so that no code is read behind the explanation.
  const [isOn, setIsOn] = useState(!startsWithHelp);
  // Passes the function itself, so React calls `prepareBeep` once and keeps the player it returns.
  // With `prepareBeep()` React would take the player for the initializer and beep as the screen
  // opens.
  const [beep] = useState(prepareBeep);

  // Switching off unmounts the reader, so a code that stays in view isn't handled over and over.
  // This also holds with a callback, which gets the code without any request or loading state.
  const onScanned = (code: string) => {
    beep();
    vibrate(VIBRATION_TIME);
    setIsOn(false);
    if (callback) callback(code);
    else void dispatch(apiGetScan(code));
  };
  // Without switching off, the failed reader would stay mounted. Now the window offers the start
  // button for another try.
  const stop = () => {
    setIsOn(false);
    AlertManager.singleAlert(strings('error.server400'));
  };
  const closeHelp = () => {
    setIsHelpOpen(false);
    setIsOn(true);
  };
  // Saves the choice in the store first. `closeHelp` is still needed, because the open state is
  // local and doesn't follow `showInfo`.
  const hideHelp = () => {
    dispatch(setShowInfo(false));
    closeHelp();
  };

  // Only sets `isOn`. If access is missing, `CameraAccessNotice` takes the button's place in the
  // window.
  const startButton = (
    <VemoButton buttonText={strings('button.initCamera')} fullWidth={false} onPress={() => setIsOn(true)} />
  );
  // The window shows the start button while `isOn` is false. While it is true, the window shows
  // the access notice, or stays empty if access is allowed, so that nothing covers the code. An
  // `isAllowed` of `undefined` counts as not allowed: the camera is off and the notice has no
  // button.
  return (
    <View style={styles.page}>
      {isShown && isOn && access.isAllowed ? (
        <BarcodeReader
          onFailed={stop}
          onRead={onScanned}
          codeType={isProduct ? 'ean13' : 'qr'}
          style={StyleSheet.absoluteFill}
        />
      ) : null}
      <ScanFrame
        windowContent={isOn ? !access.isAllowed && <CameraAccessNotice {...access} /> : startButton}
        isWide={isProduct}
      >
        <VemoText center color={Colors.white}>
          {getScanInstruction(params)}
        </VemoText>
        <View style={styles.busy}>
          {isLoading ? (
            <ActivityIndicator accessibilityLabel={strings('global.loading')} color={Colors.white} size="large" />
          ) : null}
        </View>
        {modalInfo === undefined ? <RecentScansButton /> : null}
      </ScanFrame>
      {hasClose ? <FloatingCloseButton containerStyle={{ top }} imageStyle={styles.cross} onPress={close} /> : null}
      {hasClose && isShown ? <StatusBar barStyle="light-content" /> : null}
      <TicketScanInfoModal onPress={closeHelp} onUnderstood={hideHelp} visible={isHelpOpen && isShown} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.neutralBlack },
  /** Reserves the height of the spinner, so that nothing jumps. */
  busy: { height: 36 },
  barcode: { width: Style.ICON_SIZE, height: Style.ICON_SIZE, tintColor: Colors.white },
  cross: { tintColor: Colors.white },
});
