export type * from './types';
export { analyticsLog, loggingAnalytics as analytics } from './log';
