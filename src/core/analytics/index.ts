export * from './actions';
export { events, screens } from './names';
export { withAnalytics, type Analytics, type WithAnalytics } from './withAnalytics';
