import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useAppSelector } from '@/app/store';
import { useScrollToError } from '@/ui/forms/useScrollToError';
import { MISSING_CHOICE_KEY } from './checkout.rules';

/** Frame around the choices of a step. The page scrolls to it after an error with `MISSING_CHOICE_KEY`. */
export function RequiredChoice({ children }: { children: ReactNode }) {
  const error = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.error);
  const frame = useScrollToError(error, error?.some(({ key }) => key === MISSING_CHOICE_KEY) ?? false);
  return <View ref={frame}>{children}</View>;
}
