import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { getVemoTurnSectionNameById } from '@/app/configuration/app.parsers';
import type { ScreenProps } from '@/app/router/scene';
import { useClose } from '@/app/router/useClose';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { FloatingCloseButton } from '@/ui/kit/FloatingCloseButton';
import { ScreenReaderText } from '@/ui/kit/ScreenReaderText';
import { VemoSwitch } from '@/ui/kit/VemoSwitch';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import type { VemoTurnFullViewParams } from '../scenes';
import { switchTurnNotifications } from './turnNotifications.actions';

const OWN_NUMBER_SIZE = Math.min(Style.DEVICE_WIDTH / 2.5, 200);

function NotificationSwitch() {
  const dispatch = useAppDispatch();
  const isOn = useAppSelector(({ UserExtraInfoReducer }) => UserExtraInfoReducer.sendVemoTurnPush);
  const isSaving = useAppSelector(({ UserExtraInfoReducer }) => UserExtraInfoReducer.isLoading);
  const count = useAppSelector(({ ShopHomeReducer }) => ShopHomeReducer.shop?.vemoturno_threshold ?? 0);
  const label = strings('vemoTurn.notify', { count });
  return (
    <View style={styles.notice}>
      <VemoSwitch
        aria-label={label}
        disabled={isSaving}
        onValueChange={(value) => dispatch(switchTurnNotifications(value))}
        value={isOn}
      />
      <VemoText aria-hidden styles={styles.label}>
        {label}
      </VemoText>
    </View>
  );
}

/** Large view of the customer's number at one counter, with the switch for notifications. */
export function VemoTurnFullViewScreen({ item }: ScreenProps<VemoTurnFullViewParams>) {
  const close = useClose();
  const { top, bottom } = useSafeAreaInsets();
  const name = useAppSelector(
    ({ AppReducer }) => item && getVemoTurnSectionNameById(AppReducer.w540Sections, item.section_id),
  );
  return (
    <View style={[styles.screen, { paddingTop: top, paddingBottom: bottom }]}>
      <ScrollView contentContainerStyle={styles.content}>
        <VemoText color={TextColors.quiet} fontWeight="600" size="h5" styles={styles.capitals}>
          {strings('vemoTurn.attending')}
        </VemoText>
        <View style={styles.frame}>
          <VemoText fontWeight="800" maxFontSizeMultiplier={1.3} size="h1">
            {item?.turn_value ?? 0}
          </VemoText>
        </View>
        <VemoText color={TextColors.accent} fontWeight="800" maxFontSizeMultiplier={1} styles={styles.own}>
          <ScreenReaderText>{`${strings('vemoTurn.yourTurn').replace('\n', ' ')} `}</ScreenReaderText>
          {item?.user_turn_value}
        </VemoText>
        <VemoText center fontWeight="600" size="h4" styles={styles.capitals}>
          {name}
        </VemoText>
      </ScrollView>
      <NotificationSwitch />
      <FloatingCloseButton containerStyle={{ top }} onPress={close} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 12, padding: Style.PADDING },
  capitals: { textTransform: 'uppercase' },
  frame: { borderWidth: 3, borderColor: Colors.grayLineSoft, borderRadius: 8, paddingHorizontal: Style.PADDING },
  own: { fontSize: OWN_NUMBER_SIZE, lineHeight: 1.15 * OWN_NUMBER_SIZE },
  notice: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: Style.PADDING },
  label: { flex: 1 },
});
