import { Platform } from 'react-native';
import { CalendarDialog } from './CalendarDialog';
import { DateWheels } from './DateWheels';
import type { DatePicker as PlatformDatePicker } from './types';

export type * from './types';

export const DatePicker: PlatformDatePicker = Platform.OS === 'ios' ? DateWheels : CalendarDialog;
