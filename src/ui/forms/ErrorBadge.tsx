import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { useScreenReaderMessage } from '@/app/router/useScreenReaderMessage';
import { Forms } from '@/ui/theme';

type ErrorBadgeProps = {
  message: string | undefined;
  id?: string;
  numberOfLines?: number;
  style?: StyleProp<ViewStyle>;
};

/** Error message on the top edge of the field below it. Renders an empty view if there is no message. */
export const ErrorBadge = ({ message, id, numberOfLines, style }: ErrorBadgeProps) => {
  useScreenReaderMessage(message);
  return (
    <View style={message === undefined ? undefined : [Forms.inputLayoutError, styles.badge, style]}>
      {message === undefined ? null : (
        <Text id={id} numberOfLines={numberOfLines} style={[Forms.inputLayoutTextError, styles.text]}>
          {message}
        </Text>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  badge: { zIndex: 1, marginTop: 4, marginBottom: -20, pointerEvents: 'none' },
  // With its padding, one line is 16 points high at the default text size. The badge's margins subtract this height.
  text: { lineHeight: 12 },
});
