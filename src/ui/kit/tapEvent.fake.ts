/**
 * Tap event for tests: `fireEvent.press(button, tapEvent)`. Without it, the press counts as one by a keyboard or a
 * screen reader.
 */
export const tapEvent = { nativeEvent: { pageX: 100, pageY: 100 } };
