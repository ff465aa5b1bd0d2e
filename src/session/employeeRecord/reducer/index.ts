import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';

import { detailHandlers } from './details';
import { documentHandlers } from './documents';
import { passwordHandlers } from './passwords';
import { superannuationHandlers } from './superannuation';

/**
 * The record of one employee as it is filled in: by a newcomer in the onboarding, or by somebody signed in under the
 * own details. The requests for it show their progress here too, as do those for the password of the account.
 */
export const authorizationReducer = injectReducer(initialState.authorizationReducer, {
  ...detailHandlers,
  ...documentHandlers,
  ...superannuationHandlers,
  ...passwordHandlers,
});
