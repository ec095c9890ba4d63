import { StyleSheet } from 'react-native';
import { useClose } from '@/app/router/useClose';
import { InlineLink } from '@/ui/kit/InlineLink';
import { TEXT_MATCH_REGEX } from '@/ui/kit/passages';
import { useJustified } from '@/ui/kit/useJustified';
import { VemoText } from '@/ui/kit/VemoText';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { AnswerType, answerType } from './deleteAccount.rules';
import { openPhoneCallLog } from './openPhoneCallLog';

function Passage({ text }: { text: string }) {
  const close = useClose();
  switch (answerType(text)) {
    case AnswerType.PASSWORD:
      // It is changed on the screen beneath.
      return (
        <InlineLink onPress={close} style={styles.passage}>
          {text}
        </InlineLink>
      );
    case AnswerType.PHONE:
      return (
        <InlineLink onPress={() => void openPhoneCallLog(text)} style={styles.passage}>
          {text}
        </InlineLink>
      );
    default:
      return <VemoText styles={styles.passage}>{text}</VemoText>;
  }
}

/** An answer whose marked passages stand out. A phone number can be called, and copied. */
export function FAQAnswer({ answer }: { answer: string | undefined }) {
  const justified = useJustified();
  if (!answer) return null;
  const pieces = answer.split(TEXT_MATCH_REGEX);
  return (
    <VemoText color={TextColors.quiet} isSelectable styles={justified}>
      {pieces.map((piece, place) => (place % 2 === 0 ? piece : <Passage key={place} text={piece} />))}
    </VemoText>
  );
}

const styles = StyleSheet.create({ passage: { fontWeight: '600', color: Colors.primary } });
