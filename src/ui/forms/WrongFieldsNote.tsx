import type { StyleProp, TextStyle } from 'react-native';
import { useScreenReaderMessage } from '@/app/router/useScreenReaderMessage';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { TextColors } from '@/ui/theme/textColors';

/** Message at the end of a form that has fields with errors. */
export function WrongFieldsNote({ style }: { style?: StyleProp<TextStyle> }) {
  const text = strings('placeholder.formError');
  useScreenReaderMessage(text);
  return (
    <VemoText center color={TextColors.error} styles={style}>
      {text}
    </VemoText>
  );
}
