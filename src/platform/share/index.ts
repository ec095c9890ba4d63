export type * from './types';
import { Share } from 'react-native';
import type { ShareText } from './types';

export const share: ShareText = async ({ title, message }) => {
  await Share.share({ title, message }, { subject: title });
};
