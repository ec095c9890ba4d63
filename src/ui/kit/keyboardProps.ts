import { type KeyDownEvent, Platform } from 'react-native';

/** Returns props that call `onPress` when the customer presses the key `wanted`, in browsers only. */
export const getKeyboardPressProps = (wanted: 'Enter' | ' ', onPress?: () => void) =>
  Platform.OS === 'web' && onPress
    ? {
        onKeyDown: (event: KeyDownEvent) => {
          if (event.nativeEvent.key !== wanted || event.target !== event.currentTarget) return;
          // The space bar would also scroll the page.
          event.preventDefault();
          if (!event.nativeEvent.repeat) onPress();
        },
      }
    : undefined;

/** Returns props that turn pages with the left and right arrow keys, in browsers only. */
export const getKeyboardPagingProps = (onTurn: (pages: 1 | -1) => void) =>
  Platform.OS === 'web'
    ? ({
        tabIndex: 0,
        onKeyDown: ({ nativeEvent: { key } }: KeyDownEvent) => {
          if (key === 'ArrowRight') onTurn(1);
          if (key === 'ArrowLeft') onTurn(-1);
        },
      } as const)
    : undefined;
