/*
 * Defines the button styles shared by the screens: fills, borders, widths and label fonts. Two
 * helper functions add colors to one base shape, and the style sheet names the results. Entries
 * that set only a width, a background or a font are partial, and take effect in combination with
 * others. Heights and some widths come from `Style`, so they are fixed when the app starts.
 */
import { StyleSheet } from 'react-native';
import { Colors } from './colors';
import { Style } from './metrics';

/**
 * A fourteenth of the portrait height: 58 points for a height of 812. `Style` never goes below a
 * height of 568, so a button is at least about 40.6 points high.
 */
export const buttonHeight = Style.DEVICE_HEIGHT / 14;

/**
 * `as const` keeps `'100%'` a literal type, which the style types require; a plain `string` would
 * be rejected where the base is spread.
 */
const baseButton = { width: '100%', height: buttonHeight, borderRadius: 5, marginTop: 15 } as const;

/**
 * The explicit zero removes the border if this style comes after a bordered one in a style array.
 */
const createFilledButton = (color: string) => ({ ...baseButton, backgroundColor: color, borderWidth: 0 });

/**
 * The border lies inside the height, so a bordered button is as high as a filled one and has 4
 * points less room for its content.
 */
const createBorderedButton = (borderColor: string, backgroundColor: string = Colors.white) => ({
  ...baseButton,
  backgroundColor,
  borderWidth: 2,
  borderColor,
});

/**
 * Names with `Width15` divide the screen width: 375 / 1.5 = 250 points. The percentages depend on
 * the parent instead, so the two kinds differ inside a padded container.
 * `buttonWhitePrimaryBorderDisabled` must come after the style it is combined with, since the
 * later entry of a style array wins; size, corners and margin then remain those of the enabled
 * button.
 */
export const Buttons = StyleSheet.create({
  back: { tintColor: 'black', width: 40, height: 40 },
  backgroundBlack: { backgroundColor: Colors.black },
  backgroundDarkGray: { backgroundColor: Colors.darkGrey },
  backgroundLightGrey: { backgroundColor: Colors.lightGrey },
  backgroundSecond: { backgroundColor: Colors.second },
  backgroundWhite: { backgroundColor: Colors.white },
  buttonBlack: createBorderedButton(Colors.gray, Colors.black),
  buttonGrayGrayBorder: createBorderedButton(Colors.gray),
  buttonGrayGrayBorderDisabled: createBorderedButton(Colors.grayButtonDisabled),
  buttonPrimary: createFilledButton(Colors.primary),
  buttonPrimaryBlackFriday: {
    ...baseButton,
    backgroundColor: Colors.orangeBlackFriday,
    borderColor: Colors.orangeBlackFriday,
  },
  buttonPrimaryCorrivela: createFilledButton(Colors.primaryOrange),
  buttonTransparent: { width: '100%', height: buttonHeight, backgroundColor: 'transparent', borderWidth: 0 },
  buttonWhite: createFilledButton(Colors.white),
  buttonWhiteBlackBorder: createBorderedButton(Colors.black),
  buttonWhiteGrayBorder: createBorderedButton(Colors.gray),
  buttonWhitePrimaryBorder: createBorderedButton(Colors.primary),
  buttonWhitePrimaryCorrievlaBorder: createBorderedButton(Colors.primaryOrange),
  buttonWhitePrimaryBlackFridayBorder: createBorderedButton(Colors.orangeBlackFriday),
  buttonWhitePrimaryBorderSmall: {
    backgroundColor: Colors.white,
    borderWidth: 2,
    borderColor: Colors.primary,
    borderRadius: 5,
    padding: Style.PADDING_LESS5,
    marginTop: 15,
  },
  buttonWhiteRedBorder: createBorderedButton(Colors.red),
  /** Combine with `buttonWhitePrimaryBorder`. */
  buttonWhitePrimaryBorderDisabled: { backgroundColor: Colors.grayButtonDisabled, borderWidth: 0 },
  buttonAllWidth: { width: Style.DEVICE_WIDTH, height: buttonHeight },
  buttonBorderRadius: { height: buttonHeight, borderRadius: 5, borderWidth: 1, borderColor: Colors.black },
  buttonBorderGreen: { height: buttonHeight, borderRadius: 5, borderWidth: 1, borderColor: Colors.primary },
  buttonText: { fontSize: Style.FONT_SIZE },
  buttonTextBold: { fontSize: Style.FONT_SIZE, fontWeight: '800' },
  indicator: { backgroundColor: Colors.white, borderWidth: 1, borderColor: Colors.black },
  buttonWidth15: { width: Style.DEVICE_WIDTH / 1.5 },
  buttonWidthFull: { width: Style.DEVICE_WIDTH },
  containerButtonAllWidth: { width: '100%', marginHorizontal: 0 },
  containerButtonHalfWidth: { width: '50%', marginHorizontal: 0 },
  containerButton75Width: { width: '75%', marginHorizontal: 0 },
  containerButton80Width: { width: '80%', marginHorizontal: 0 },
  containerButton90Width: { width: '90%', marginHorizontal: 0 },
});
