/*
 * Shows an error text and a retry button in the middle of the available space. `onRetry` does the
 * fetching, and `aria-live` makes screen readers announce the text.
 */
import { StyleSheet, View } from 'react-native';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';

/** The cart couldn't be read: it may well hold something. */
export const NoCart = ({ onRetry }: { onRetry: () => void }) => (
  <View aria-live="polite" style={styles.all}>
    <VemoText center>{strings('error.server400')}</VemoText>
    <VemoButton buttonStyle={styles.button} buttonText={strings('button.retry')} fullWidth={false} onPress={onRetry} />
  </View>
);

/**
 * `flex: 1` claims the free height, without which nothing could be centered vertically.
 */
const styles = StyleSheet.create({
  all: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: Style.PADDING, padding: Style.PADDING3 },
  button: { paddingHorizontal: Style.PADDING3 },
});
