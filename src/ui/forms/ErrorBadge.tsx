import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { useScreenReaderMessage } from '@/app/router/useScreenReaderMessage';
import { Forms } from '@/ui/theme';

type ErrorBadgeProps = {
  message: string | undefined;
  id?: string;
  numberOfLines?: number;
  style?: StyleProp<ViewStyle>;
};

/** A field's error, drawn over the top edge of the box that follows. It stays in place while it is empty. */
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
  // With its padding a line is 16 high: the box that follows stays where it was.
  text: { lineHeight: 12 },
});
