export type * from './types';
export { analyticsLog } from './log';
import { settings } from '../settings';
import { logOnly } from './log';
import { createService } from './service';
import type { Analytics } from './types';

export const analytics: Analytics = settings.ANALYTICS_KEY ? createService(settings) : logOnly;
