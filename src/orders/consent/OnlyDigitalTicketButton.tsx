import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { localAssets } from '@/ui/assets';
import { TintedImage } from '@/ui/assets/TintedImage';
import { Touchable } from '@/ui/kit/Touchable';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors, textColorOn } from '@/ui/theme/textColors';
import { saveOnlyDigitalTicket } from './consent.actions';

/** Switch in the navigation bar of the purchases. While it is on, the customer gets no paper tickets. */
export function OnlyDigitalTicketButton() {
  const dispatch = useAppDispatch();
  const { isLoading, onlyDigitalTicket: isOn } = useAppSelector(({ UserExtraInfoReducer }) => UserExtraInfoReducer);
  return (
    <Touchable
      accessibilityRole="switch"
      aria-busy={isLoading}
      aria-checked={isOn}
      aria-label={strings('digitalTicket.textTicketDigital')}
      disabled={isLoading}
      onPress={() => void dispatch(saveOnlyDigitalTicket(!isOn))}
      style={styles.button}
    >
      <View style={[styles.circle, isOn && styles.on]}>
        {isLoading ? (
          <ActivityIndicator color={isOn ? textColorOn(Colors.second) : TextColors.accent} size="small" />
        ) : (
          <TintedImage
            color={isOn ? textColorOn(Colors.second) : TextColors.quiet}
            size={Style.ICON_SIZE}
            source={localAssets.icRecycling}
          />
        )}
      </View>
    </Touchable>
  );
}

const CIRCLE_SIZE = 38;

const styles = StyleSheet.create({
  button: { minWidth: 56, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center' },
  circle: {
    width: CIRCLE_SIZE,
    height: CIRCLE_SIZE,
    borderRadius: CIRCLE_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  on: { backgroundColor: Colors.second },
});
