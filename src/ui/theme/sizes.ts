/**
 * Holds fixed sizes in points for form controls, frozen so that no importer can change them for
 * the others; unlike `Style`, they ignore the window.
 */
export const ButtonSize = Object.freeze({ BUTTON_50: 50, BUTTON_60: 60, BUTTON_65: 65 });

export const CheckBoxSize = Object.freeze({ CHECKBOX_30: 30 });

/**
 * The derived values are fractions: 65 / 6 is about 10.8, 60 / 7 about 8.6.
 */
export const InputSize = Object.freeze({
  INPUT_20: 20,
  INPUT_40: 40,
  INPUT_50: 50,
  INPUT_150: 150,
  INPUT_LAYOUT_ERROR: 20,
  INPUT_LAYOUT_MARGIN: ButtonSize.BUTTON_65 / 6,
  INPUT_LAYOUT_TEXT: ButtonSize.BUTTON_65 / 3,
  INPUT_LAYOUT_TEXT_SIMPLE: ButtonSize.BUTTON_60,
  INPUT_LAYOUT_MARGIN_SIMPLE: ButtonSize.BUTTON_60 / 7,
});

export const PickerSize = Object.freeze({ PICKER_50: 50, PICKER_65: 65 });

export const SizeType = Object.freeze({ BORDER_RADIUS: 5 });
