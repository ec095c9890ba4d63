import { Platform } from 'react-native';
import { DropDown } from './DropDown';
import { SelectWheel } from './SelectWheel';
import type { Select as PlatformSelect } from './types';

export type * from './types';

export const Select: PlatformSelect = Platform.OS === 'ios' ? SelectWheel : DropDown;
