export type * from './types';
export { analyticsLog } from './log';
import { settings } from '../settings';
import { loggingAnalytics } from './log';
import { createAnalytics } from './service';
import type { Analytics } from './types';

export const analytics: Analytics = settings.ANALYTICS_KEY ? createAnalytics(settings) : loggingAnalytics;
