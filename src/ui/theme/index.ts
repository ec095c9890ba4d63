export { Buttons, buttonHeight } from './buttons';
export { DatePickerStyle, Forms, Search } from './forms';
export { Style } from './metrics';
export { ButtonSize, CheckBoxSize, InputSize, PickerSize, SizeType } from './sizes';
export { ColorTags } from './tags';
export { Texts } from './texts';
