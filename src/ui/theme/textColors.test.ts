/*
 * Checks with the WCAG ratio that text colors stay above 4.5 on the two light backgrounds, and
 * that the color picked by `textColorOn` does so on each color of the palette.
 */
import { Colors } from './colors';
import { DatePickerStyle, Forms, Search } from './forms';
import { TextColors, getContrastRatio, textColorOn } from './textColors';
import { Texts } from './texts';

/**
 * `$` belongs to `TextError` alone: `White` and `VemoTurn` exclude a style wherever they occur in
 * its name.
 */
const isForColoredAreas = /White|VemoTurn|TextError$/;

const texts = Object.entries({ ...Texts, ...Forms, ...Search, ...DatePickerStyle })
  .filter(([name]) => !isForColoredAreas.test(name))
  .flatMap(([name, style]) => ('color' in style ? [[name, String(style.color)] as const] : []));

it.each([...texts, ...Object.entries(TextColors)])(
  '%s (%s) has enough contrast on white and on grayCart',
  (_, color) => {
    expect(getContrastRatio(color, Colors.white)).toBeGreaterThan(4.5);
    expect(getContrastRatio(color, Colors.grayCart)).toBeGreaterThan(4.5);
  },
);

it.each(Object.values(Colors))('the text color on %s has enough contrast', (area) => {
  expect(getContrastRatio(textColorOn(area), area)).toBeGreaterThan(4.5);
});
