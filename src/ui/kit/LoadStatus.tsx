import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import type { LoadFailure } from '@/api/parser';
import { useScreenReaderMessage } from '@/app/router/useScreenReaderMessage';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Spinner } from './Spinner';
import { useIsLargeText } from './useIsLargeText';
import { VemoButton } from './VemoButton';
import { VemoText } from './VemoText';

/**
 * Returns a general error message for content that couldn't be loaded. Some failures are saved on the device, so
 * `failure` can be a value from an older version of the app.
 */
export function getFailureText(failure: LoadFailure): string {
  switch (failure) {
    case 'networkError':
      return strings('error.networkError');
    case 'refused':
      return strings('error.server400');
    default:
      return strings('error.server500');
  }
}

type LoadStatusProps = {
  /** Shows a spinner instead of the text. */
  isLoading?: boolean;
  /** Reason why the last request failed. */
  failure?: LoadFailure | false;
  /** Error message to show if the backend has refused the request. Default: a general message. */
  refused?: string;
  /** Called by the retry button. Default: no such button. */
  onRetry?: () => void;
  /** Label of the retry button. Default: "Retry". */
  retryText?: string;
  /** Text if the request succeeded, but there is no content. */
  empty?: string;
  image?: ImageSourcePropType;
  /** Compact layout, for a small area or next to other content. Default: false. */
  isInline?: boolean;
};

function getStatusText({ failure, refused, empty }: Pick<LoadStatusProps, 'failure' | 'refused' | 'empty'>) {
  if (!failure) return empty;
  return (failure === 'refused' && refused) || getFailureText(failure);
}

/** Shows that content is loading, has failed to load, or is empty. */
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
  const text = getStatusText({ failure, refused, empty });
  useScreenReaderMessage(isLoading ? undefined : text);
  const isLarge = useIsLargeText();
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
