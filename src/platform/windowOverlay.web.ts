/** Only iOS has windows over its modals. */
export { Fragment as WindowOverlay } from 'react';
