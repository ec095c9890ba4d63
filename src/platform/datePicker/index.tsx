import { Platform } from 'react-native';
import { CalendarDialogField } from './CalendarDialog';
import { DateWheelsField } from './DateWheels';
import type { DatePickerComponent } from './types';

export type * from './types';

export const DatePicker: DatePickerComponent = Platform.OS === 'ios' ? DateWheelsField : CalendarDialogField;
