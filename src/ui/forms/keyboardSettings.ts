import { Platform, type TextInputProps } from 'react-native';

export type KeyboardSettings = Pick<TextInputProps, 'keyboardType' | 'autoCapitalize' | 'autoComplete'>;

const email: KeyboardSettings = { keyboardType: 'email-address', autoCapitalize: 'none', autoComplete: 'email' };
const newPassword: KeyboardSettings = { autoCapitalize: 'none', autoComplete: 'new-password' };
const digits: KeyboardSettings = { keyboardType: 'number-pad' };

/** On Android, React Native turns "address-line1" into the province. */
const streetAutoComplete = Platform.OS === 'android' ? 'street-address' : 'address-line1';

/** Default keyboard and autofill settings, by field name. */
const keyboardSettings: { readonly [field: string]: KeyboardSettings | undefined } = {
  username: { ...email, autoComplete: 'username' },
  email,
  emailToShare: { ...email, autoComplete: 'off' },
  phone: { keyboardType: 'phone-pad', autoComplete: 'tel' },
  password: { autoCapitalize: 'none', autoComplete: 'current-password' },
  passwordNew: newPassword,
  passwordNewRepeat: newPassword,
  pincode: { ...digits, autoComplete: 'one-time-code' },
  name: { autoCapitalize: 'words', autoComplete: 'given-name' },
  surname: { autoCapitalize: 'words', autoComplete: 'family-name' },
  address: { autoCapitalize: 'words', autoComplete: streetAutoComplete },
  city: { autoCapitalize: 'words' },
  postalCode: { ...digits, autoComplete: 'postal-code' },
  number: digits,
  floor: digits,
  dni: { autoCapitalize: 'characters' },
  cardExpireDate: { ...digits, autoComplete: 'cc-exp' },
  cardCVV: { ...digits, autoComplete: 'cc-csc' },
};

export const keyboardSettingsOf = (field: string): KeyboardSettings => keyboardSettings[field] ?? {};
