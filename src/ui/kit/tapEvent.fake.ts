/** A tap for tests: `fireEvent.press(button, finger)`. Without it, a keyboard or a screen reader presses. */
export const tapEvent = { nativeEvent: { pageX: 100, pageY: 100 } };
