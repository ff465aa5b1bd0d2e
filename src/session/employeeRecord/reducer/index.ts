import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';

import { detailHandlers } from './details';
import { documentHandlers } from './documents';
import { passwordHandlers } from './passwords';
import { superannuationHandlers } from './superannuation';

/** The employee record being edited, and the requests around it: onboarding, own details, passwords. */
export const authorizationReducer = injectReducer(initialState.authorizationReducer, {
  ...detailHandlers,
  ...documentHandlers,
  ...superannuationHandlers,
  ...passwordHandlers,
});
