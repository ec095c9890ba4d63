import { Platform } from 'react-native';
import { CalendarDialogField } from './CalendarDialog';
import { DateWheelsField } from './DateWheels';
import type { DatePicker as PlatformDatePicker } from './types';

export type * from './types';

export const DatePicker: PlatformDatePicker = Platform.OS === 'ios' ? DateWheelsField : CalendarDialogField;
