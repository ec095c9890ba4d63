/*
 * Defines the styles of form fields, check boxes, pickers, error messages, the date picker and the
 * search bar. Objects used by more than one entry are declared first and spread into the style
 * sheets, where an entry overrides what differs. Fixed heights come from `sizes`, while fonts and
 * most paddings come from `Style` and shrink in narrow windows. Changing a shared object therefore
 * changes every entry that spreads it.
 */
import { StyleSheet } from 'react-native';
import { Colors } from './colors';
import { TextColors } from './textColors';
import { Style } from './metrics';
import { ButtonSize, CheckBoxSize, InputSize, PickerSize, SizeType } from './sizes';

/**
 * Base of `input` and `inputControl`. The second one spreads it and then sets its own height, 50
 * instead of 65 points; the order matters, because the later property wins.
 */
const input = {
  width: '100%',
  height: ButtonSize.BUTTON_65,
  borderWidth: 1,
  borderColor: Colors.grayInputBorder,
  borderRadius: SizeType.BORDER_RADIUS,
  paddingHorizontal: 10,
  marginTop: 15,
  justifyContent: 'center',
} as const;

/**
 * The negative margin pulls whatever follows 16 points up, so that an error message overlaps the
 * next element instead of pushing the form down by its full height. `inputLayoutError` narrows the
 * container to 90 %, the simple variant keeps the full width.
 */
const errorContainer = { width: '100%', alignItems: 'flex-end', marginBottom: -16 } as const;

/**
 * Shared by the normal and the loading state, which differ only in color, so the text doesn't move
 * when loading starts.
 */
const forgotPassword = {
  textAlign: 'right',
  fontSize: Style.FONT_SIZE,
  height: Style.FONT_SIZE,
  fontWeight: '800',
  color: Colors.primary,
  textDecorationLine: 'none',
} as const;

/**
 * 57 points. `pickerContainer` is 65 high with a border of 1 on each side, which leaves 63; the
 * icon's offset of 3 at the top then leaves 3 at the bottom as well. Adjust this number together
 * with the border or the offset.
 */
const PICKER_ICON_SIZE = PickerSize.PICKER_65 - 8;

/**
 * Taken out of the layout and placed in the top right corner of its parent. The white background
 * hides what the picker itself draws underneath, provided the icon is rendered after it.
 */
const pickerIcon = {
  position: 'absolute',
  top: 3,
  right: 3,
  width: PICKER_ICON_SIZE,
  height: PICKER_ICON_SIZE,
  backgroundColor: Colors.white,
} as const;

/**
 * `inputLayoutText` divides the field height of 65: a third for the text and a sixth for each
 * vertical margin, about 43.3 points together. In `pickerIconSelector`, the line height equals the
 * icon's height, which centers the single glyph vertically; its font size is 65 / 4 = 16.25. The
 * entries from `width11` to `width2` divide the screen width, so in a window 375 points wide
 * `width12` is 312.5 and `width2` is 187.5. They keep these values when the phone is turned,
 * whereas `widthFull` follows its parent.
 */
export const Forms = StyleSheet.create({
  checkBox: {
    width: CheckBoxSize.CHECKBOX_30,
    padding: 0,
    margin: 0,
    marginLeft: 0,
    marginRight: 5,
    borderWidth: 0,
    backgroundColor: 'transparent',
  },
  checkBoxContainer: {
    width: '100%',
    flexDirection: 'row',
    alignItems: 'flex-start',
    justifyContent: 'flex-start',
    marginTop: 15,
  },
  checkBoxLinkContainer: { flex: 1 },
  checkBoxNormalText: { color: Colors.primaryText },
  checkBoxText: {
    flex: 1,
    fontSize: Style.FONT_SIZE_SMALL,
    color: TextColors.accent,
    fontWeight: 'normal',
    textDecorationLine: 'none',
  },
  datePickerContainer: { width: '100%', height: ButtonSize.BUTTON_65 },
  containerForm: { flex: 1, alignItems: 'center', justifyContent: 'center', marginBottom: 20 },
  error: { textAlign: 'center', color: TextColors.error, marginTop: Style.PADDING, marginBottom: 5 },
  forgotPasswordContainer: {
    width: '100%',
    height: 35,
    marginTop: Style.PADDING,
    alignItems: 'center',
    justifyContent: 'center',
  },
  forgotPasswordText: forgotPassword,
  forgotPasswordTextLoading: { ...forgotPassword, color: TextColors.quiet },
  formLabelContainer: { width: '100%', marginTop: Style.PADDING_LESS5 },
  formLabel: { fontSize: Style.FONT_SIZE_TITLE, color: TextColors.quiet, fontWeight: 'normal', marginLeft: 0 },
  input,
  inputArea: { height: InputSize.INPUT_150 },
  inputControl: { ...input, height: InputSize.INPUT_50 },
  inputGreenBorder: { borderWidth: 2, borderColor: Colors.primary },
  inputLayout: { width: '100%', height: ButtonSize.BUTTON_65 },
  inputLayoutError: { ...errorContainer, width: '90%' },
  inputLayoutErrorSimple: errorContainer,
  inputLayoutLabel: { fontSize: Style.FONT_SIZE_SMALL },
  inputLayoutText: {
    height: InputSize.INPUT_LAYOUT_TEXT,
    marginVertical: InputSize.INPUT_LAYOUT_MARGIN,
    fontSize: Style.FONT_SIZE,
    color: TextColors.accent,
  },
  inputLayoutTextSimple: {
    width: '100%',
    height: ButtonSize.BUTTON_65,
    borderWidth: 1,
    borderColor: Colors.black,
    borderRadius: 5,
    paddingHorizontal: Style.PADDING,
    marginBottom: InputSize.INPUT_LAYOUT_MARGIN_SIMPLE,
    fontSize: Style.FONT_SIZE,
    color: TextColors.accent,
  },
  inputLayoutTextErrorSimple: { fontSize: 14, color: Colors.redError },
  inputLayoutTextError: {
    height: '100%',
    overflow: 'hidden',
    fontSize: 10,
    color: Colors.white,
    backgroundColor: Colors.redError,
    borderRadius: 5,
    paddingVertical: 2,
    paddingHorizontal: 10,
  },
  inputPicker: {
    width: 100,
    height: ButtonSize.BUTTON_65,
    color: Colors.primaryText,
    textAlign: 'left',
    fontSize: Style.FONT_SIZE_SMALL,
    paddingLeft: 10,
  },
  inputText: { width: '100%', color: Colors.primaryText, fontSize: Style.FONT_SIZE },
  inputTextArea: { height: '100%', textAlignVertical: 'top' },
  paddingAround: { padding: Style.PADDING },
  pickerContainer: {
    width: '100%',
    height: ButtonSize.BUTTON_65,
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: 15,
    borderWidth: 1,
    borderColor: Colors.grayInputBorder,
    borderRadius: SizeType.BORDER_RADIUS,
  },
  pickerOptionSelectorContainer: { width: '100%', height: InputSize.INPUT_50, justifyContent: 'center' },
  pickerIconSelector: {
    ...pickerIcon,
    fontSize: PickerSize.PICKER_65 / 4,
    textAlign: 'center',
    lineHeight: PICKER_ICON_SIZE,
  },
  pickerImageSelector: { ...pickerIcon, tintColor: TextColors.accent },
  picker: { width: '100%', height: '100%', backgroundColor: Colors.white, borderRadius: SizeType.BORDER_RADIUS },
  viewEyesPasswordSimple: { width: 65, position: 'absolute', top: 46, right: 0 },
  viewEyesPassword: {
    width: 50,
    position: 'absolute',
    top: 15,
    right: 0,
    alignItems: 'center',
    justifyContent: 'center',
  },
  viewEyesPasswordImage: { width: 24, height: 24, tintColor: Colors.primary, resizeMode: 'contain' },
  width11: { width: Style.DEVICE_WIDTH / 1.1 },
  width12: { width: Style.DEVICE_WIDTH / 1.2 },
  width15: { width: Style.DEVICE_WIDTH / 1.5 },
  width2: { width: Style.DEVICE_WIDTH / 2 },
  widthFull: { width: '100%' },
});

/** Styles of the date picker, by part. */
export const DatePickerStyle = StyleSheet.create({
  dateInput: { height: '100%', alignItems: 'flex-start', borderWidth: 0, paddingHorizontal: 10 },
  btnTextConfirm: { color: TextColors.accent, fontSize: Style.FONT_SIZE_TITLE },
  btnTextCancel: { color: TextColors.error, fontSize: Style.FONT_SIZE_TITLE },
  dateText: { fontSize: Style.FONT_SIZE, color: TextColors.accent, textAlign: 'left', fontFamily: Style.FONT_FAMILY },
  dateTouchBody: { flex: 1, width: '100%' },
  placeholderText: { fontFamily: Style.FONT_FAMILY, fontSize: Style.FONT_SIZE, color: TextColors.quiet },
  datePicker: { justifyContent: 'center' },
});

/**
 * The bar is as high as the navigation bar, 54 points in any window. Input and container share the
 * white background, and with no radius or horizontal borders they look like one surface.
 */
export const Search = StyleSheet.create({
  containerSearch: {
    height: Style.NAV_BAR_HEIGHT,
    backgroundColor: Colors.white,
    borderTopWidth: 0,
    borderBottomWidth: 0,
  },
  inputSearch: { backgroundColor: Colors.white, borderRadius: 0 },
  iconSearch: { color: TextColors.accent },
  iconDelete: { color: TextColors.error },
});
