import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/app/store';
import { Glyph } from '@/ui/assets';
import { TOUCH_SIZE, Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { textColorOn } from '@/ui/theme/textColors';

/** Points customers who still get paper tickets to the switch in the navigation bar above. */
export function PaperlessTicketBanner() {
  const { isLoading, onlyDigitalTicket: isOn } = useAppSelector(({ UserExtraInfoReducer }) => UserExtraInfoReducer);
  // Keep the banner closed if preferences are being loaded or saved: the customer may want digital tickets, and a
  // banner that appears later would move the list of purchases.
  const [isClosed, setIsClosed] = useState(isLoading);
  if (isClosed || isOn) return null;
  const color = textColorOn(Colors.second);
  return (
    <View style={styles.band}>
      <Touchable
        accessibilityRole="button"
        aria-label={strings('button.close')}
        onPress={() => setIsClosed(true)}
        style={styles.end}
      >
        <Glyph color={color} name="times-circle" size={Style.ICON_SIZE} />
      </Touchable>
      <VemoText center color={color} size="small" styles={styles.text}>
        {strings('digitalTicket.textTicketDigital')}
      </VemoText>
      <View aria-hidden style={styles.end}>
        <Glyph color={color} name="arrow-up-circle" size={Style.ICON_SIZE} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: 4,
    // Separates the banner from the year below, which has the same colour.
    borderBottomWidth: 4,
    borderBottomColor: Colors.white,
    backgroundColor: Colors.second,
  },
  end: { width: 56, minHeight: TOUCH_SIZE, alignItems: 'center', justifyContent: 'center' },
  text: { flex: 1 },
});
