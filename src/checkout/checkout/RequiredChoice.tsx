import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useAppSelector } from '@/app/store';
import { useScrollToError } from '@/ui/forms/useScrollToError';
import { MISSING_CHOICE_KEY } from './checkout.rules';

/** Frame of a required choice. The page scrolls to it if the customer has chosen nothing. */
export function RequiredChoice({ children }: { children: ReactNode }) {
  const error = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.error);
  const frame = useScrollToError(error, error?.some(({ key }) => key === MISSING_CHOICE_KEY) ?? false);
  return <View ref={frame}>{children}</View>;
}
