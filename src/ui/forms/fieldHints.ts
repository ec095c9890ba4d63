import type { TextInputProps } from 'react-native';

export type Hints = Pick<TextInputProps, 'keyboardType' | 'autoCapitalize' | 'autoComplete'>;

const email: Hints = { keyboardType: 'email-address', autoCapitalize: 'none', autoComplete: 'email' };
const newPassword: Hints = { autoCapitalize: 'none', autoComplete: 'new-password' };
const digits: Hints = { keyboardType: 'number-pad' };

/** Keyboard and autofill settings by field name, for all forms. */
const hints: { readonly [field: string]: Hints | undefined } = {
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
  address: { autoCapitalize: 'words', autoComplete: 'address-line1' },
  city: { autoCapitalize: 'words' },
  postalCode: { ...digits, autoComplete: 'postal-code' },
  number: digits,
  floor: digits,
  dni: { autoCapitalize: 'characters' },
  cardExpireDate: { ...digits, autoComplete: 'cc-exp' },
  cardCVV: { ...digits, autoComplete: 'cc-csc' },
};

export const hintsOf = (field: string): Hints => hints[field] ?? {};
