import { useEffect, useRef, useState } from 'react';

import { Icon } from '@/components/Icon';
import { setErrorSettings } from '@/core/alert';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import type { AppThunk } from '@/core/store';
import { Color } from '@/core/theme';
import { screenTexts } from '@/localisation/l';
import { getEmployeeData } from '@/session/employeeRecord/actions/details';

const tellSaved = (): AppThunk => (dispatch, getState) => {
  const { authorizationReducer, themeReducer } = getState();
  const { Message, Success } = authorizationReducer;
  const text = Message || screenTexts.PersonalDetails.msg_SubmitPersonalWithoutApprove;
  dispatch(
    Success
      ? setErrorSettings(text, Icon.ion.iosCheckmarkCircle, themeReducer.colors.GREEN)
      : setErrorSettings(text, Icon.ion.iosAlert, Color.red),
  );
};

/**
 * Says what became of a save, and loads the record as the service has it then. Answers whether to say that changes
 * wait for approval, and the way to stop saying it.
 */
export function useOutcomes(): [isPendingShown: boolean, hidePending: () => void] {
  const dispatch = useAppDispatch();
  const saved = useAppSelector((state) => state.authorizationReducer.persDetailsStatus);
  const isPending = useAppSelector((state) => Boolean(state.authorizationReducer.fields.HasPendingStaging));
  const hasAlert = useAppSelector((state) => Boolean(state.alertReducer.alertText));
  const [isPendingShown, setIsPendingShown] = useState(false);

  const knownSave = useRef(saved);
  useEffect(() => {
    if (knownSave.current === saved) return;
    knownSave.current = saved;
    if (saved.status === 200) {
      dispatch(tellSaved());
      void dispatch(getEmployeeData());
    }
  }, [dispatch, saved]);

  const knownPending = useRef(isPending);
  useEffect(() => {
    if (knownPending.current === isPending) return;
    knownPending.current = isPending;
    // The alert of a save says it already.
    if (isPending && !hasAlert) setIsPendingShown(true);
  }, [isPending, hasAlert]);

  return [isPendingShown, () => setIsPendingShown(false)];
}
