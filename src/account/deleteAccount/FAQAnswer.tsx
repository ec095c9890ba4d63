/*
 * Turns a marked answer into text with highlighted passages, whose kind decides whether they are a
 * link back, a phone link or bold text.
 */
import { StyleSheet } from 'react-native';
import { useClose } from '@/app/router/useClose';
import { InlineLink } from '@/ui/kit/InlineLink';
import { TEXT_MATCH_REGEX } from '@/ui/kit/markedText';
import { useParagraphAlignment } from '@/ui/kit/useParagraphAlignment';
import { VemoText } from '@/ui/kit/VemoText';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { AnswerType, getPassageType } from './deleteAccount.rules';
import { openPhoneCallLog } from './openPhoneCallLog';

function HighlightedPassage({ text }: { text: string }) {
  const close = useClose();
  switch (getPassageType(text)) {
    case AnswerType.PASSWORD:
      // Return to the previous screen, where the password can be changed.
      return (
        <InlineLink onPress={close} style={styles.passage}>
          {text}
        </InlineLink>
      );
    case AnswerType.PHONE:
      // The promise can be dropped with `void` because `openPhoneCallLog` shows a failure to open
      // the phone app itself.
      return (
        <InlineLink onPress={() => void openPhoneCallLog(text)} style={styles.passage}>
          {text}
        </InlineLink>
      );
    default:
      return <VemoText styles={styles.passage}>{text}</VemoText>;
  }
}

/** Answer with highlighted passages. A phone number can be called or copied. */
export function FAQAnswer({ answer }: { answer: string | undefined }) {
  const justified = useParagraphAlignment();
  if (!answer) return null;
  const parts = answer.split(TEXT_MATCH_REGEX);
  return (
    <VemoText color={TextColors.quiet} isSelectable styles={justified}>
      {parts.map((part, index) => (index % 2 === 0 ? part : <HighlightedPassage key={index} text={part} />))}
    </VemoText>
  );
}

const styles = StyleSheet.create({ passage: { fontWeight: '600', color: Colors.primary } });
