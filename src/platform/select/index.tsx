import { Platform } from 'react-native';
import { DropDown } from './DropDown';
import { SelectWheel } from './SelectWheel';
import type { SelectComponent } from './types';

export type * from './types';

export const Select: SelectComponent = Platform.OS === 'ios' ? SelectWheel : DropDown;
