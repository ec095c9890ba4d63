/*
 * Shows the login form of the partner's plan, with links to the plan's web pages. What the
 * customer types goes straight to `VemoBPReducer`, and values and errors come back from there, so
 * `onSubmit` carries no data. The web addresses come from the configuration in `AppReducer`. With
 * `isForPurchase`, the field for the card number and the section for new customers are left out,
 * so the number must already be in the store.
 */
import { Keyboard, StyleSheet, View } from 'react-native';
import { LinkLegalSeparator } from '@/account/consent/rgpd.rules';
import { openUrl } from '@/account/menu/menu.actions';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { TextInputLayoutItem } from '@/ui/forms/TextInputLayoutItem';
import { useFocusNextField } from '@/ui/forms/useFocusNextField';
import { InlineLink } from '@/ui/kit/InlineLink';
import { LinkLegalBySeparator } from '@/ui/kit/LinkLegalBySeparator';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { setVemoBPState } from './vemoBP.state';

/** Returns the plan's configuration, and a function that opens its web pages. */
function useVemoBPPlan() {
  const dispatch = useAppDispatch();
  const plan = useAppSelector(({ AppReducer }) => AppReducer.planVemoBp);
  // The default lets callers pass `plan?.…` directly, even if there is no configuration.
  return { plan, open: (url = '') => void dispatch(openUrl(url)) };
}

const Title = ({ children }: { children: string }) => (
  <VemoText accessibilityRole="header" color={Colors.primary} fontWeight="600" size="h5">
    {children}
  </VemoText>
);

/**
 * The sentence has three parts so that just the middle one is a link. The spaces around it belong
 * to the outer text, and `trim` removes those of the middle part, so the underline doesn't run
 * past the words.
 */
function ForgottenPassword() {
  const { plan, open } = useVemoBPPlan();
  return (
    <VemoText color={TextColors.text} size="small">
      {`${strings('vemoBP.contactServiceStart')} `}
      <InlineLink onPress={() => open(plan?.plan_bp_reset_url)} style={styles.link}>
        {strings('vemoBP.contactServiceMedium').trim()}
      </InlineLink>
      {` ${strings('vemoBP.contactServiceFinish')}`}
    </VemoText>
  );
}

/** For customers who don't have an account in the plan yet. */
function RegisterSection() {
  const { plan, open } = useVemoBPPlan();
  return (
    <View style={styles.register}>
      <Title>{strings('title.registerVemoBP')}</Title>
      <VemoText color={TextColors.text}>{strings('vemoBP.descriptionRegister')}</VemoText>
      <VemoButton
        buttonText={strings('button.createAccountVemoBP')}
        onPress={() => open(plan?.plan_bp_login_url)}
        type={ButtonType.OUTLINED}
      />
      <LinkLegalBySeparator
        legalText={plan?.plan_bp_home_text}
        onPressLink={() => open(plan?.plan_bp_home_url)}
        separatorEnd={LinkLegalSeparator.END}
        separatorStart={LinkLegalSeparator.START}
      />
    </View>
  );
}

type VemoBPLoginFormProps = {
  /**
   * Reaches just the button. The keyboard's submit key still calls `onSubmit` during a request, so
   * the caller must ignore such calls.
   */
  isBusy: boolean;
  /** True if the checkout opens the form for one of the customer's cards. The form then doesn't ask for its number. */
  isForPurchase: boolean;
  /**
   * Called by the button and by the keyboard's submit key in the password field. The caller has to
   * read the fields from the store.
   */
  onSubmit: () => void;
};

/** Login to the partner's plan, which has its own accounts. */
export function VemoBPLoginForm({ isBusy, isForPurchase, onSubmit }: VemoBPLoginFormProps) {
  const dispatch = useAppDispatch();
  const form = useAppSelector(({ VemoBPReducer }) => VemoBPReducer);
  // The names are in the order of the fields on the screen. In a purchase, the field for
  // `cardNumber` isn't rendered, so typing starts at `username`.
  const chain = useFocusNextField('cardNumber', 'username', 'password');
  // Props that the three fields share. The name serves as the place in the focus chain and as the
  // property that is read and written in the store, so it must be the same in both. The fields get
  // the same list of errors, whose entries have the name of a field as their key.
  const fieldFor = (name: 'cardNumber' | 'password' | 'username') => ({
    ...chain(name),
    autoCapitalize: 'none' as const,
    // Autofill would suggest the Velmarket login, but the partner's plan has its own.
    autoComplete: 'off' as const,
    error: form.error,
    onValueChange: (prop: typeof name, value: string) => dispatch(setVemoBPState({ prop, value })),
    value: form[name],
  });

  // Replaces what the focus chain may set for the password, because `onSubmitting` comes after the
  // spread there.
  const endTyping = () => {
    Keyboard.dismiss();
    // With an empty username or password, the key just closes the keyboard. The button has no such
    // check: it calls `onSubmit` in any case, and the login thunk then reports the invalid fields.
    if (form.username && form.password) onSubmit();
  };

  return (
    <View style={styles.form}>
      {isForPurchase ? (
        <Title>{strings('title.applyVemoBP')}</Title>
      ) : (
        <>
          <VemoText>{strings('vemoBP.description')}</VemoText>
          <Title>{strings('title.loginVemoBP')}</Title>
          <View>
            <TextInputLayoutItem
              {...fieldFor('cardNumber')}
              keyboardType="numeric"
              placeholder={strings('vemoBP.cardVemoBP')}
            />
            <VemoText color={TextColors.quiet} size="small" styles={styles.hint}>
              {strings('vemoBP.cardDescription')}
            </VemoText>
          </View>
        </>
      )}
      <TextInputLayoutItem {...fieldFor('username')} placeholder={strings('vemoBP.userVemoBP')} />
      <TextInputLayoutItem
        {...fieldFor('password')}
        onSubmitting={endTyping}
        placeholder={strings('vemoBP.passwordVemoBP')}
        secureTextEntry
        selectTextOnFocus
      />
      <VemoButton buttonText={strings('button.continue')} loading={isBusy} onPress={onSubmit} />
      <ForgottenPassword />
      {isForPurchase ? null : <RegisterSection />}
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: Style.PADDING_LESS8, paddingTop: Style.PADDING },
  hint: { marginTop: 4 },
  register: { gap: Style.PADDING_LESS8, marginTop: Style.PADDING },
  link: { color: TextColors.accent, fontWeight: '600', textDecorationLine: 'underline' },
});
