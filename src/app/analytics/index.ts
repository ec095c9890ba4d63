export { AnalyticsEventType } from './AnalyticsEventType';
export { AnalyticsManager } from './AnalyticsManager';
export { analytics360 } from './analytics360';
