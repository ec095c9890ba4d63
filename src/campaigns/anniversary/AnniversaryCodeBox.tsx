/*
 * Shows a form for one code and leaves the state to its parent: each edit goes out through
 * `onChange` in capitals and must come back as `code`. The title overlaps the frame's top border,
 * with offsets that follow the text size.
 */
import { StyleSheet, View } from 'react-native';
import { useTextScale } from '@/platform/textScale';
import type { FormError } from '@/ui/forms/formError';
import { TextInputLayoutItem } from '@/ui/forms/TextInputLayoutItem';
import { useParagraphAlignment } from '@/ui/kit/useParagraphAlignment';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { SizeType, Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';

type AnniversaryCodeBoxProps = {
  title: string;
  buttonText: string;
  code: string;
  error: readonly FormError[];
  /** The backend's text about the customer's earlier codes. */
  history: string;
  /**
   * Shows the button as loading and ignores the keyboard's submit key. The field stays editable
   * unless `isSending` is true as well.
   */
  isBusy: boolean;
  /** True while the code is being registered. Then the customer can't change it. */
  isSending: boolean;
  onChange: (code: string) => void;
  onSubmit: () => void;
};

/** Form for one code, in a frame with its title on the border. */
export function AnniversaryCodeBox({ title, code, history, isBusy, onSubmit, ...props }: AnniversaryCodeBoxProps) {
  // Half of the line is the frame's top margin and, negated, the title's. With a line of 30, the
  // title begins 15 above the frame's content, so the border runs behind its middle, and the
  // margin leaves room for the part that sticks out.
  const line = LINE_HEIGHT * useTextScale();
  const justified = useParagraphAlignment();
  return (
    <View style={[styles.frame, { marginTop: line / 2 }]}>
      <VemoText
        accessibilityRole="header"
        center
        color={TextColors.accent}
        fontWeight="700"
        size="h5"
        styles={[styles.title, { marginTop: -line / 2 }]}
      >
        {title}
      </VemoText>
      <TextInputLayoutItem
        autoCapitalize="characters"
        editable={!props.isSending}
        error={props.error}
        field="anniversaryRascaCode"
        onSubmitting={() => (isBusy ? undefined : onSubmit())}
        onValueChange={(_, text) => props.onChange(text.toUpperCase())}
        placeholder={strings('anniversary.ticketCode')}
        returnKey="go"
        value={code}
      />
      <VemoButton buttonText={props.buttonText.toUpperCase()} loading={isBusy} onPress={onSubmit} />
      {history ? (
        <VemoText size="small" styles={justified}>
          {history}
        </VemoText>
      ) : null}
    </View>
  );
}

/**
 * Must stand above `styles`, which reads it while the module loads. It is unscaled: only the
 * margins are multiplied by the text scale, as React Native scales a `lineHeight` itself where
 * font scaling is on.
 */
const LINE_HEIGHT = Style.FONT_SIZE_TITLE * 1.3;

const styles = StyleSheet.create({
  frame: {
    gap: Style.PADDING_LESS8,
    paddingHorizontal: Style.PADDING_LESS0,
    paddingBottom: Style.PADDING,
    borderWidth: 2,
    borderColor: Colors.primary,
    borderRadius: SizeType.BORDER_RADIUS,
  },
  title: {
    alignSelf: 'center',
    paddingHorizontal: Style.PADDING_LESS5,
    lineHeight: LINE_HEIGHT,
    backgroundColor: Colors.white,
  },
});
