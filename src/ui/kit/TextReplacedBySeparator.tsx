import { StyleSheet, Text } from 'react-native';
import { Style, Texts } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TEXT_STRING_MATCH_REGEX } from './markedText';
import { useParagraphAlignment } from './useParagraphAlignment';

type TextReplacedBySeparatorProps<Values> = {
  text: string | null | undefined;
  /** Second argument of `replaceMethod`. */
  customValuesToReplace: Values;
  /** Returns the text that replaces a marked passage. `passage` comes without its markers. */
  replaceMethod: (passage: string, values: Values) => string;
};

/** Paragraph whose marked passages, such as "#@name@#", are replaced and highlighted. */
export function TextReplacedBySeparator<Values>({
  text,
  customValuesToReplace,
  replaceMethod,
}: TextReplacedBySeparatorProps<Values>) {
  const justified = useParagraphAlignment();
  if (!text) return null;
  const pieces = text.split(TEXT_STRING_MATCH_REGEX);
  return (
    <Text style={[styles.paragraph, justified, Texts.textColorGray]}>
      {pieces.map((piece, index) =>
        index % 2 === 0 ? (
          piece
        ) : (
          <Text key={index} style={styles.passage}>
            {replaceMethod(piece, customValuesToReplace)}
          </Text>
        ),
      )}
    </Text>
  );
}

const styles = StyleSheet.create({
  paragraph: { fontSize: Style.FONT_SIZE },
  passage: { fontSize: Style.FONT_SIZE, fontWeight: '600', color: Colors.primary },
});
