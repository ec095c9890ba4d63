/*
 * Requests another one-time code and blocks further requests for as long as the backend demands.
 * The thunk hands the response's `cool_down` to `start`, and the remaining seconds choose between
 * countdown and link.
 */
import type { Id } from '@/api/parser';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { strings } from '@/ui/texts';
import { LinkUnderText } from '../login/LinkUnderText';
import { apiPostCustomerCodeResend } from './pinCode.actions';
import { formatCountdown } from './pinCode.rules';
import { useCountdown } from './useCountdown';

type ResendCodeLinkProps = { codeId: Id; question: string; link: string };

/** Link that requests a new code. During the cool-down time after a request, a countdown replaces it. */
export function ResendCodeLink({ codeId, question, link }: ResendCodeLinkProps) {
  const dispatch = useAppDispatch();
  const isSending = useAppSelector(({ PinCodeReducer }) => PinCodeReducer.isLoadingPostCustomerCodeResend);
  const [left, start] = useCountdown();
  // The countdown gets no `onPress`, so it can't send a request. With 90 seconds left it ends in
  // "01:30".
  if (left > 0)
    return <LinkUnderText link={`${strings('label.clickHere')} ${formatCountdown(left)}`} text={question} />;
  // `start` isn't called after a failed request, so the customer can try again at once.
  return (
    <LinkUnderText
      disabled={isSending}
      link={link}
      onPress={() => void dispatch(apiPostCustomerCodeResend({ codeId }, start))}
      text={question}
    />
  );
}
