/*
 * Offers another one-time code in a single line that stays in place: while a request runs or the
 * cool-down lasts, it is disabled rather than exchanged for another element.
 */
import type { Id } from '@/api/parser';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { strings } from '@/ui/texts';
import { LinkUnderText } from '../login/LinkUnderText';
import { apiPostCustomerCodeResend } from './pinCode.actions';
import { clock } from './pinCode.rules';
import { useCountdown } from './useCountdown';

type ResendLineProps = { codeId: Id; question: string; link: string };

/** For a customer whose code doesn't come. After a new one was sent, the next has to wait. */
export function ResendLine({ codeId, question, link }: ResendLineProps) {
  const dispatch = useAppDispatch();
  const isSending = useAppSelector(({ PinCodeReducer }) => PinCodeReducer.isLoadingPostCustomerCodeResend);
  // `left` is 0 until the thunk calls `start` with the response's `cool_down`. A response without
  // one passes 0, and the line stays usable.
  const [left, start] = useCountdown();
  return (
    <LinkUnderText
      disabled={isSending || left > 0}
      link={left > 0 ? `${strings('label.clickHere')} ${clock(left)}` : link}
      onPress={() => void dispatch(apiPostCustomerCodeResend({ codeId }, start))}
      text={question}
    />
  );
}
