/*
 * Shows at most one notice, which it picks from the store by the type `HEADER_FIXED`. Both buttons
 * end by setting `showAlertHome` to false, which makes the selector return nothing and the bar
 * disappear; a tap on the message also posts that notice's id. The bar's color follows the
 * severity, and the color of the text and icons is derived from it.
 */
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { apiPostCustomerModalAlerts } from '@/account/modalAlerts/modalAlerts.actions';
import { getModalByType, modalType, setModalAlertsState, severityType } from '@/account/modalAlerts/modalAlerts.state';
import { useScreenReaderMessage } from '@/app/router/useScreenReaderMessage';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { TintedImage, localAssets } from '@/ui/assets';
import { TOUCH_SIZE, Touchable } from '@/ui/kit/Touchable';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { textColorOn } from '@/ui/theme/textColors';

/**
 * A severity without an entry here gets `Colors.second` below.
 */
const severityColors: Readonly<Record<number, string>> = {
  [severityType.SEVERITY_MEDIUM]: Colors.orange,
  [severityType.SEVERITY_HIGH]: 'indianred',
};

/**
 * Notice from the chain at the top of the home. A tap accepts it, and may open a screen. The close button only hides
 * it.
 */
export function HomeHeaderAlertBar() {
  const dispatch = useAppDispatch();
  const isLarge = useIsLargeText();
  // The flag hides the bar without removing the notice from `dataModalAlerts`.
  const alert = useAppSelector(({ ModalAlertsReducer: { dataModalAlerts, showAlertHome } }) =>
    showAlertHome ? getModalByType(dataModalAlerts, modalType.HEADER_FIXED) : undefined,
  );

  useScreenReaderMessage(alert?.message);

  // Accepting a notice also sends the checkbox "Don't show again". Uncheck it: the customer may have checked it for
  // another notice.
  useEffect(() => {
    dispatch(setModalAlertsState({ prop: 'checkBoxTerms', value: false }));
  }, [dispatch]);

  // This return has to stay below the hooks: React needs the same hooks in each render, with or
  // without a notice.
  if (!alert) return null;
  const hide = () => dispatch(setModalAlertsState({ prop: 'showAlertHome', value: false }));
  // The bar closes at once and doesn't wait for the response to the post.
  const accept = () => {
    void dispatch(apiPostCustomerModalAlerts(alert.id));
    hide();
  };
  // A notice without a severity is looked up as 0.
  const backgroundColor = severityColors[alert.severity ?? 0] ?? Colors.second;
  const color = textColorOn(backgroundColor);
  return (
    <View style={[styles.bar, { backgroundColor }]}>
      <Touchable accessibilityRole="button" aria-label={alert.message} onPress={accept} style={styles.notice}>
        <TintedImage color={color} size={22} source={localAssets.icWarning} />
        <Text numberOfLines={isLarge ? 4 : 2} style={[styles.message, { color }]}>
          {alert.message}
        </Text>
      </Touchable>
      {alert.can_close ? (
        <Touchable accessibilityRole="button" aria-label={strings('button.close')} onPress={hide} style={styles.close}>
          <TintedImage color={color} size={14} source={localAssets.icClose} />
        </Touchable>
      ) : null}
    </View>
  );
}

/**
 * The bar takes a fifteenth of the screen's height, such as 60 points of 900, but never less than
 * `TOUCH_SIZE`. It can grow with the text, because this is a minimum.
 */
const styles = StyleSheet.create({
  bar: { minHeight: Math.max(Style.DEVICE_HEIGHT / 15, TOUCH_SIZE), flexDirection: 'row' },
  notice: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Style.PADDING_LESS5,
    paddingHorizontal: Style.PADDING_LESS7,
    paddingVertical: 4,
  },
  message: {
    flexShrink: 1,
    textAlign: 'center',
    fontSize: Style.FONT_SIZE_SMALL,
    fontWeight: '600',
  },
  close: { width: TOUCH_SIZE, alignItems: 'center', justifyContent: 'center' },
});
