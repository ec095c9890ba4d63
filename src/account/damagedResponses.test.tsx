/*
 * Feeds a table of account scenarios to `testDamagedResponses`. Each entry plays a customer's
 * `steps` through the screens, and `sends` lists requests that belong to them. `verifiable` and
 * `unverifiable` sort writing requests by whether the app can find out afterwards that the change
 * was made. The steps of an entry depend on their order, because later screens and codes exist
 * only after the earlier presses. One-time codes come from the sandbox's messages through
 * `codeSent`.
 */
import { messages } from '../../sandbox/codes';
import { fullScreenNotices } from '../../sandbox/sandboxEvents';
import { selectOption, openScene, press, testDamagedResponses, typeAndSubmit } from '@/api/testDamagedResponses';
import { RouteManager } from '@/app/router/RouteManager';
import { strings } from '@/ui/texts';

/** Returns the last one-time code that the sandbox has sent. */
const codeSent = () => /\d{6}/.exec(messages.now.at(-1)?.text ?? '')?.[0] ?? '';

// A request name must be in `sends` before it is sorted. Reading requests stay unsorted, and one
// write may be in both lists, as in 'creates an account', where the first attempt and its retry
// end differently.
testDamagedResponses({
  'saves the profile': {
    // No field is edited: saving the form as it was loaded is enough to send the PUT.
    steps: async () => {
      await openScene(RouteManager.accessData);
      await press(strings('button.save'));
    },
    sends: ['GET customer/info', 'PUT customer/info'],
    verifiable: ['PUT customer/info'],
  },
  'changes the password': {
    steps: async () => {
      await openScene(RouteManager.accessData);
      // The current password comes first, then the new one twice. The two new entries must stay
      // identical, so change them together.
      await typeAndSubmit(strings('placeholder.passwordCurrent'), 'velmarket');
      await typeAndSubmit(strings('placeholder.passwordNew'), 'Guanche9');
      await typeAndSubmit(strings('placeholder.passwordNewRepeat'), 'Guanche9');
      // The button that sends the new password is found by the key
      // `myAccount.changePasswordTitle`, not by `button.save` as in the scenario above.
      await press(strings('myAccount.changePasswordTitle'));
    },
    sends: ['PUT customer/password'],
    // After a refusal, the app doesn't check the change: another wrong password could lock the account.
    unverifiable: ['PUT customer/password'],
  },
  'saves the preferences': {
    steps: async () => {
      await openScene(RouteManager.notifications);
      // The role is given because the target is a checkbox, and the pattern matches a part of its
      // label. Tick it before saving, so that the PUT carries a changed preference.
      await press(/segmentation/, 'checkbox');
      await press(strings('button.save'));
    },
    sends: ['GET customer/extrainfo', 'PUT customer/extrainfo'],
    verifiable: ['PUT customer/extrainfo'],
  },
  'saves the security settings': {
    steps: async () => {
      await openScene(RouteManager.myAccountSecurity);
      await press(/^Recordarme/, 'checkbox');
      await press(strings('button.save'));
      // Saving isn't the last step here: the password has to be entered and confirmed with
      // `button.continue` as well.
      await typeAndSubmit(strings('placeholder.password'), 'velmarket');
      await press(strings('button.continue'));
    },
    sends: ['GET customer/security/info', 'GET customer/security', 'PUT customer/security'],
    // The account doesn't contain the changed setting, so the app can't check it.
    unverifiable: ['PUT customer/security'],
  },
  'opens an alert': {
    steps: async () => {
      await openScene(RouteManager.alert);
      // The pattern fits the start of the label, so the rest of the alert's text may change. In
      // the request names, `:id` stands for the id of the alert that was pressed.
      await press(/^Yogures/);
    },
    sends: ['GET alerts', 'PUT alert/read/:id'],
    verifiable: ['PUT alert/read/:id'],
  },
  'answers the notices': {
    steps: async () => {
      // Switches the notices on in the state shared with the sandbox. This has to happen before
      // the scene opens, or there would be nothing to answer.
      fullScreenNotices.now = { notices: true };
      await openScene(RouteManager.drawer, { type: 'reset' });
      await press('Lo he leído');
      // Opens the scene afresh for the second notice. The first was answered by one button; this
      // one also covers the checkbox, which must be ticked before the button that answers the
      // notice.
      await openScene(RouteManager.drawer, { type: 'reset' });
      await press(strings('placeholder.notShowNoticeAgain'), 'checkbox');
      await press('Ver los yogures');
    },
    sends: ['GET customer/modal-alerts', 'POST customer/modal-alert/:id/execute'],
    verifiable: ['POST customer/modal-alert/:id/execute'],
  },
  'changes and deletes an address': {
    steps: async () => {
      await openScene(RouteManager.addresses);
      // Modify and save come before Remove, because the last step needs an address that is still
      // in the list.
      await press(/^Modify, /);
      await press(strings('button.save'));
      await press(/^Remove, /);
    },
    sends: ['GET customer/addresses', 'PUT customer/addresses', 'DELETE customer/addresses/:id'],
    verifiable: ['PUT customer/addresses'],
  },
  'adds an address': {
    steps: async () => {
      await openScene(RouteManager.addresses);
      await press(strings('button.newAddress'));
      // The labels of these fields end in a space and an asterisk, so the text has to be added to
      // the translated name for the field to be found.
      await typeAndSubmit(`${strings('placeholder.name')} *`, 'Ana');
      await typeAndSubmit(`${strings('placeholder.surname')} *`, 'Peña');
      await typeAndSubmit(`${strings('placeholder.address')} *`, 'Calle Triana');
      await typeAndSubmit(`${strings('label.number')} *`, '7');
      await typeAndSubmit(`${strings('placeholder.postalCode')} *`, '35002');
      await typeAndSubmit(`${strings('placeholder.city')} *`, 'Las Palmas');
      // The province is picked from options by number, whereas the other fields are typed.
      await selectOption(`${strings('placeholder.province')} *`, 1);
      await typeAndSubmit(`${strings('placeholder.phone')} *`, '612345678');
      await press(strings('button.save'));
    },
    sends: ['POST customer/addresses'],
    verifiable: ['POST customer/addresses'],
  },
  'logs in': {
    isGuest: true,
    // The e-mail is submitted before the password, in the same order as the two requests: first
    // the check, then the login.
    steps: async () => {
      await openScene(RouteManager.authScene);
      await typeAndSubmit(strings('placeholder.email'), 'ana@example.com');
      await typeAndSubmit(strings('placeholder.password'), 'velmarket');
    },
    sends: ['POST customer/check', 'POST customer/login'],
    unverifiable: ['POST customer/check', 'POST customer/login'],
  },
  'requests the confirmation e-mail again': {
    isGuest: true,
    steps: async () => {
      await openScene(RouteManager.authScene);
      // Same fields as in 'logs in', but with a different customer. The account decides the
      // outcome here, so replacing it with the one used above would lose the request for a new
      // e-mail.
      await typeAndSubmit(strings('placeholder.email'), 'doramas@velmarket.example');
      await typeAndSubmit(strings('placeholder.password'), 'Guanche6');
    },
    sends: ['POST customer/login/resendemail'],
    unverifiable: ['POST customer/login/resendemail'],
  },
  'creates an account': {
    isGuest: true,
    steps: async () => {
      await openScene(RouteManager.register);
      await typeAndSubmit(`${strings('placeholder.name')} *`, 'Iballa');
      await typeAndSubmit(`${strings('placeholder.surname')} *`, 'Peña');
      await typeAndSubmit(`${strings('placeholder.email')} *`, 'iballa@example.com');
      await typeAndSubmit(`${strings('placeholder.mobile')} *`, '600708090');
      await typeAndSubmit(`${strings('placeholder.password')} *`, 'atlantic');
      await press(/^Acepto las condiciones/, 'checkbox');
      await press(strings('button.register'));
      // `codeSent()` is evaluated when this step runs, after the registration has been pressed.
      // Reading it earlier would give the code of a previous message, or an empty text if there
      // was none. From "Code 482913", it takes "482913".
      await typeAndSubmit('SMS code', codeSent());
      await press(strings('button.continue'));
    },
    sends: ['POST customer/register'],
    verifiable: ['POST customer/register'],
    // The backend refuses the retry because the account exists by then.
    unverifiable: ['POST customer/register'],
  },
  'logs in with an SMS code': {
    isGuest: true,
    steps: async () => {
      await openScene(RouteManager.authScene);
      await typeAndSubmit(strings('placeholder.email'), 'ana@example.com');
      await press(strings('button.requestSMSCode'));
      // Asks for a second code before typing one. `codeSent` reads the last message, so the step
      // after this one enters the newer code.
      await press(strings('pinCode.receiveANewCode'), 'link');
      await typeAndSubmit('SMS code', codeSent());
      await press(strings('button.continue'));
    },
    sends: ['POST customer/code/resend/:id', 'POST customer/login/sms'],
    unverifiable: ['POST customer/code/resend/:id', 'POST customer/login/sms'],
  },
  'logs in with the code for a forgotten password': {
    isGuest: true,
    steps: async () => {
      await openScene(RouteManager.authScene);
      await typeAndSubmit(strings('placeholder.email'), 'ana@example.com');
      // The link has to be pressed before `codeSent` is read, because that request causes the code
      // to be sent. The field is called 'Enter code' here, not 'SMS code'.
      await press(strings('button.forgotPasswordLink'), 'link');
      await typeAndSubmit('Enter code', codeSent());
      await press(strings('button.send'));
    },
    sends: ['POST customer/recoverpassword', 'POST customer/login/email'],
    unverifiable: ['POST customer/recoverpassword', 'POST customer/login/email'],
  },
  'deletes the account': {
    // A lost response to this request can be checked: `sendDeletion` passes `mutate` a
    // `wasApplied` that asks whether a session that was valid before has ended.
    steps: async () => {
      await openScene(RouteManager.myAccountDeleteAccount);
      await press(strings('title.deleteAccount'));
    },
    sends: ['DELETE customer'],
    verifiable: ['DELETE customer'],
  },
});
