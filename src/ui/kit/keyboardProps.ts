import { type KeyDownEvent, Platform } from 'react-native';

/**
 * Phones press every control by keyboard, browsers only what counts as a button: a link also needs "Enter", a control
 * that is switched on and off the space bar, " ".
 */
export const keyboardPressProps = (wanted: 'Enter' | ' ', onPress?: () => void) =>
  Platform.OS === 'web' && onPress
    ? {
        onKeyDown: (event: KeyDownEvent) => {
          if (event.nativeEvent.key !== wanted || event.target !== event.currentTarget) return;
          // The space bar would scroll the page, too.
          event.preventDefault();
          if (!event.nativeEvent.repeat) onPress();
        },
      }
    : undefined;

/** On phones, screen readers turn pages by themselves; a keyboard does it with its arrows. */
export const keyboardPagingProps = (onTurn: (pages: 1 | -1) => void) =>
  Platform.OS === 'web'
    ? ({
        tabIndex: 0,
        onKeyDown: ({ nativeEvent: { key } }: KeyDownEvent) => {
          if (key === 'ArrowRight') onTurn(1);
          if (key === 'ArrowLeft') onTurn(-1);
        },
      } as const)
    : undefined;
