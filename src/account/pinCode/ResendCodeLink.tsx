import type { Id } from '@/api/parser';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { strings } from '@/ui/texts';
import { LinkUnderText } from '../login/LinkUnderText';
import { apiPostCustomerCodeResend } from './pinCode.actions';
import { formatCountdown } from './pinCode.rules';
import { useCountdown } from './useCountdown';

type ResendCodeLinkProps = { codeId: Id; question: string; link: string };

/** Link that requests a new code. Disabled during the request, and for the cool-down time after it. */
export function ResendCodeLink({ codeId, question, link }: ResendCodeLinkProps) {
  const dispatch = useAppDispatch();
  const isSending = useAppSelector(({ PinCodeReducer }) => PinCodeReducer.isLoadingPostCustomerCodeResend);
  const [left, start] = useCountdown();
  return (
    <LinkUnderText
      disabled={isSending || left > 0}
      link={left > 0 ? `${strings('label.clickHere')} ${formatCountdown(left)}` : link}
      onPress={() => void dispatch(apiPostCustomerCodeResend({ codeId }, start))}
      text={question}
    />
  );
}
