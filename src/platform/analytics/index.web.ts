export type * from './types';
export { analyticsLog, logOnly as analytics } from './log';
