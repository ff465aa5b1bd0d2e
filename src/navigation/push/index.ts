export { init } from './receipt';
export { redirectToPendingRoute, redirectToRoute } from './routing';
