import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import type { LoadFailure } from '@/api/parser';
import { useScreenReaderMessage } from '@/app/router/useScreenReaderMessage';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Spinner } from './Spinner';
import { useLargeText } from './useLargeText';
import { VemoButton } from './VemoButton';
import { VemoText } from './VemoText';

const texts = {
  networkError: 'error.networkError',
  refused: 'error.server400',
  serverError: 'error.server500',
} as const;

/** What a screen says when its content couldn't be loaded; the backend's own words, if any, stand in a dialog. */
export const failureText = (failure: LoadFailure): string => strings(texts[failure]);

type LoadStatusProps = {
  /** It is on its way. */
  isLoading?: boolean;
  /** Why the last request brought none. */
  failure?: LoadFailure | false;
  /** What is said when the backend has refused it, where there is more to say than that. */
  refused?: string;
  onRetry?: () => void;
  /** Label of the retry button. Default: "Retry". */
  retryText?: string;
  /** What is said when there is none. */
  empty?: string;
  image?: ImageSourcePropType;
  /** One line, beside what is still there from before. */
  isInline?: boolean;
};

function textOf({ failure, refused, empty }: Pick<LoadStatusProps, 'failure' | 'refused' | 'empty'>) {
  if (!failure) return empty;
  return (failure === 'refused' && refused) || failureText(failure);
}

/** Stands in the place of content: while it loads, when it couldn't be loaded, and when there is none. */
export function LoadStatus({
  isLoading,
  failure,
  refused,
  onRetry,
  retryText = strings('button.retry'),
  empty,
  image,
  isInline = false,
}: LoadStatusProps) {
  const text = textOf({ failure, refused, empty });
  useScreenReaderMessage(isLoading ? undefined : text);
  const isLarge = useLargeText();
  if (isLoading) return <Spinner />;
  return (
    <View style={isInline ? [styles.line, isLarge && styles.stacked] : styles.page}>
      {image ? <Image aria-hidden resizeMode="contain" source={image} style={styles.image} /> : null}
      <VemoText
        center={!isInline}
        size={isInline ? 'small' : 'p'}
        styles={isInline ? !isLarge && styles.lineText : styles.text}
      >
        {text}
      </VemoText>
      {failure && onRetry ? (
        <VemoButton buttonStyle={styles.button} buttonText={retryText} fullWidth={false} onPress={onRetry} />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Style.PADDING,
    padding: Style.PADDING3,
  },
  text: { maxWidth: 320 },
  image: { width: 96, height: 96 },
  button: { paddingHorizontal: Style.PADDING3 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 12, paddingVertical: 8 },
  lineText: { flex: 1 },
  stacked: { flexDirection: 'column', alignItems: 'flex-start', gap: 4 },
});
