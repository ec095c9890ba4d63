import { StyleSheet, Text, type TextProps, View } from 'react-native';
import { Style, Texts } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

type PaperTicketTextLineProps = TextProps & { isSmall?: boolean; isTitle?: boolean; isCentered?: boolean };

/** Text in the till's monospace font. Renders nothing without a text. */
export const PaperTicketTextLine = ({ isSmall, isTitle, isCentered, style, ...props }: PaperTicketTextLineProps) =>
  props.children ? (
    <Text
      {...props}
      style={[
        isSmall ? Texts.textSmallTicket : Texts.textNormalTicket,
        isTitle && styles.title,
        isCentered && Texts.alignCenter,
        style,
      ]}
    />
  ) : null;

type PaperTicketRowProps = {
  label: string;
  amount?: string;
  isTitle?: boolean;
  /** True if the label starts at the left edge. By default, the label is right-aligned, next to the amount. */
  isWide?: boolean;
  /** True for a line below the row: across the full width if `isWide`, otherwise below the amount only. */
  hasLineBelow?: boolean;
};

/** A label, with its amount at the right edge. */
export const PaperTicketRow = ({ label, amount, isTitle, isWide, hasLineBelow }: PaperTicketRowProps) => (
  <View style={[styles.row, hasLineBelow && isWide && styles.ruled]}>
    <PaperTicketTextLine isTitle={isTitle} style={[styles.label, !isWide && Texts.alignRight]}>
      {label.trim()}
    </PaperTicketTextLine>
    <PaperTicketTextLine
      isTitle={isTitle}
      style={[styles.amount, !isWide && styles.column, hasLineBelow && !isWide && styles.rule]}
    >
      {amount}
    </PaperTicketTextLine>
  </View>
);

const lineBelow = { borderBottomWidth: 1, borderBottomColor: Colors.grayLineSoft };

const styles = StyleSheet.create({
  title: { fontSize: Style.FONT_SIZE_TITLE },
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: Style.PADDING_LESS5 },
  rule: lineBelow,
  ruled: { ...lineBelow, paddingBottom: 4, marginBottom: 4 },
  label: { flex: 1 },
  amount: { textAlign: 'right' },
  column: { minWidth: '25%' },
});
