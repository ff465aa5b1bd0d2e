import { actionTypes } from '@/core/actionTypes';
import { loadList } from '@/core/api/answer';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import type { AppThunk } from '@/core/store';

import { getRecipients } from '../requests';

/** Answers whether it has failed. */
export const fetchRecipients =
  (searchKey = '', excluded: string[] = []): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    try {
      const payload = await dispatch(loadList(getRecipients(searchKey, excluded)));
      dispatch({ type: actionTypes.FETCH_RECIPIENTS.SUCCESS, payload });
      return false;
    } catch (error) {
      dispatch({ type: actionTypes.FETCH_RECIPIENTS.FAILURE });
      ErrorExt.log(error);
      return true;
    }
  };
