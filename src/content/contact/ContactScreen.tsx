/*
 * Renders the contact page: a link to the frequent questions, a row that starts a phone call, the
 * schedule and the message form. The texts about the service come from `AppReducer.contactInfo`
 * through the getters of `ContactInfoHelper`, the fixed labels from `strings`. The form's values
 * live in `ContactReducer` rather than in the screen, so they outlast it; that is why the screen
 * resets them whenever it mounts.
 */
import { useLayoutEffect } from 'react';
import { StyleSheet } from 'react-native';
import { openPhoneCallLog } from '@/account/deleteAccount/openPhoneCallLog';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { settings } from '@/platform/settings';
import { Glyph } from '@/ui/assets';
import { FormPage } from '@/ui/forms/FormPage';
import { TOUCH_SIZE, Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { SizeType, Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { LinkedText } from '../cms/LinkedText';
import { ContactInfoHelper } from './contact.rules';
import { clearDataContact } from './contact.state';
import { ContactForm } from './ContactForm';

/**
 * Its presence matters, not its result: React Native skips `onPress` after a long press only if
 * there is an `onLongPress` handler.
 */
const noop = () => undefined;

/** Calls the customer service. Customers without a phone app can copy the number. */
const CallRow = ({ telephone }: { telephone: string }) => (
  <Touchable
    accessibilityRole="button"
    // Without it, selecting the number would also call it.
    onLongPress={noop}
    onPress={() => void openPhoneCallLog(settings.PHONE)}
    style={styles.call}
  >
    <Glyph color={TextColors.accent} name="earphones-alt" size={24} />
    <VemoText color={TextColors.text} isSelectable styles={styles.callText}>
      {`${strings('contact.customerService')} `}
      <VemoText color={TextColors.accent} fontWeight="700" isSelectable>
        {telephone.replaceAll(' ', '\u00A0')}
      </VemoText>
    </VemoText>
  </Touchable>
);

/** Phone number and contact form of the customer service. */
export function ContactScreen() {
  const dispatch = useAppDispatch();
  // Selects just `contactInfo`, so a change of the typed values in `ContactReducer` doesn't render
  // the whole screen again.
  const info = useAppSelector(({ AppReducer }) => AppReducer.contactInfo);
  // Clear the form of an earlier visit before the screen appears.
  useLayoutEffect(() => void dispatch(clearDataContact()), [dispatch]);
  // `CallRow` swaps the spaces of the telephone for no-break spaces, so a number such as "900 10
  // 20 30" moves to the next line as a whole instead of breaking in the middle.
  return (
    <FormPage>
      <LinkedText
        pages={[ContactInfoHelper.getInfoLink(info)]}
        text={ContactInfoHelper.getInfoText1(info)}
        title={strings('contact.frequentQuestions')}
      />
      <VemoText color={TextColors.text}>{ContactInfoHelper.getInfoText2(info)}</VemoText>
      <CallRow telephone={ContactInfoHelper.getTelephone(info)} />
      <VemoText color={TextColors.quiet} size="small">
        {ContactInfoHelper.getSchedule(info)}
      </VemoText>
      <VemoText color={TextColors.text} styles={styles.orWrite}>
        {strings('contact.descriptionForm')}
      </VemoText>
      <ContactForm />
    </FormPage>
  );
}

/**
 * `minHeight` keeps the call row at least `TOUCH_SIZE` tall even if its text is short. `flex: 1`
 * gives the text the width that the icon leaves, so a long label wraps inside the border.
 */
const styles = StyleSheet.create({
  call: {
    minHeight: TOUCH_SIZE,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Style.PADDING_LESS8,
    marginTop: Style.PADDING,
    marginBottom: Style.PADDING_LESS5,
    padding: Style.PADDING_LESS8,
    borderWidth: 1,
    borderColor: Colors.grayLineSoft,
    borderRadius: SizeType.BORDER_RADIUS,
  },
  callText: { flex: 1 },
  orWrite: { marginTop: Style.PADDING },
});
