/** Taps in tests, always in the same place: `fireEvent.press(button, finger)`. Without it, a key or a reader presses. */
export const finger = {
  nativeEvent: { pageX: 100, pageY: 100 },
  currentTarget: { getBoundingClientRect: () => ({ left: 0, right: 200, top: 0, bottom: 200 }) },
};
