/*
 * Shows one address as text, with an optional heading for a default address and two buttons below.
 * The modify button passes the address to `openAddressForm`; the remove button first asks for
 * confirmation, then dispatches the deletion. While the deletion runs, the busy state of this row
 * goes to its remove button, so other rows are unaffected.
 */
import { StyleSheet, View } from 'react-native';
import { AlertManager } from '@/app/alerts/AlertManager';
import { useAppDispatch } from '@/app/store';
import { Glyph } from '@/ui/assets';
import { useBusy } from '@/ui/kit/useBusy';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { SizeType, Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { apiDelAddress, openAddressForm } from './address.actions';
import { getDefaultAddressLabelKey, getAddressLines } from './addresses.rules';
import type { Address } from './addresses.state';

/**
 * `action` selects the icon and also completes the text key, as in `button.modify`, so a new
 * action needs an entry in `actionIcons` and a text.
 */
type AddressButtonProps = { action: 'modify' | 'remove'; street?: string; isBusy?: boolean; onPress: () => void };

/**
 * `as const` keeps the icon names as literal types, so they can be checked against the names that
 * `Glyph` accepts.
 */
const actionIcons = {
  modify: { icon: 'pencil', color: TextColors.accent },
  remove: { icon: 'trash', color: TextColors.error },
} as const;

/** Button for one address. Its accessibility label contains the street, because every address has the same buttons. */
function AddressButton({ action, street, isBusy, onPress }: AddressButtonProps) {
  // The same text is the visible caption and the start of the accessibility label, where a comma
  // separates it from the street.
  const text = strings(`button.${action}`);
  const { icon, color } = actionIcons[action];
  return (
    <VemoButton
      accessibilityLabel={`${text}, ${street}`}
      buttonText={text}
      buttonTextColor={color}
      fullWidth={false}
      iconLeft={<Glyph color={color} name={icon} size={16} />}
      iconLeftMargin={0.5}
      loading={isBusy}
      onPress={onPress}
      type={ButtonType.TEXT}
    />
  );
}

/** Address with buttons to change and remove it. */
export function AddressRow({ address }: { address: Address }) {
  const dispatch = useAppDispatch();
  // `during` takes the promise of the deletion, and `isDeleting` follows it. Dispatching without
  // `during` would delete the address but show no progress.
  const [isDeleting, during] = useBusy();
  // This is a text key, not the text itself. If it is empty, the heading is left out.
  const label = getDefaultAddressLabelKey(address);
  // The lines are joined for display, and the first one also tells the buttons of different
  // addresses apart for screen readers.
  const lines = getAddressLines(address);

  // Nothing is sent when the button is pressed: the dispatch sits in the callback for the
  // confirmation, so cancelling leaves the address and the busy state as they are.
  const askToRemove = () =>
    AlertManager.confirm(
      strings('addresses.deleteTitle'),
      strings('addresses.deleteMessage'),
      () => void during(dispatch(apiDelAddress(address.address_id))),
    );

  return (
    <View style={styles.row}>
      {label && (
        <VemoText color={Colors.primary} fontWeight="700" size="smaller" styles={styles.label}>
          {strings(label)}
        </VemoText>
      )}
      <VemoText styles={styles.text}>{lines.join('\n')}</VemoText>
      <View style={styles.actions}>
        <AddressButton action="modify" onPress={() => dispatch(openAddressForm(address))} street={lines[0]} />
        <AddressButton action="remove" isBusy={isDeleting} onPress={askToRemove} street={lines[0]} />
      </View>
    </View>
  );
}

/**
 * React Native takes `lineHeight` as an absolute size, not as a factor, hence the multiplication
 * by the font size. `flexWrap` moves the second button to a new line if both don't fit.
 */
const styles = StyleSheet.create({
  row: {
    marginBottom: Style.PADDING_LESS8,
    paddingTop: Style.PADDING_LESS8,
    paddingHorizontal: Style.PADDING_LESS0,
    borderWidth: 1,
    borderColor: Colors.grayInputBorder,
    borderRadius: SizeType.BORDER_RADIUS,
  },
  label: { marginBottom: Style.PADDING_LESS3, textTransform: 'uppercase' },
  text: { lineHeight: 1.4 * Style.FONT_SIZE },
  actions: { flexDirection: 'row', flexWrap: 'wrap', columnGap: Style.PADDING3 },
});
