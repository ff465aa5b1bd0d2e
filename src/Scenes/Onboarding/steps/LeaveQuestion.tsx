import { useCallback, useEffect, useRef, useState } from 'react';

import { AlertModal } from '@/components/AlertModal';
import { Icon } from '@/components/Icon';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import type { AppThunk } from '@/core/store';
import { useScreenTexts } from '@/localisation/l';
import { isSame } from '@/navigation/navBar/isSame';
import type { ScreenProps } from '@/navigation/screenProps';
import { useNavigator } from '@/navigation/useNavigator';
import { backButton } from '@/platform/backButton';
import { withAllForms } from '@/session/employeeRecord/reducer/superannuation';

/** What the person has filled in. Forms that a step has only got ready are no work of theirs. */
const readWork = (): AppThunk<object> => (_dispatch, getState) => {
  const { fields, allUploadedDocuments, superAttachments } = withAllForms(getState().authorizationReducer);
  return { fields, allUploadedDocuments, superAttachments };
};

/**
 * For the first step, behind which the record is loaded anew: every way back asks before it loses what was typed
 * since the last draft.
 */
export function LeaveQuestion({ navigator, route }: Pick<ScreenProps, 'navigator' | 'route'>) {
  const { Common, Onboarding } = useScreenTexts();
  const dispatch = useAppDispatch();
  const { goBack } = useNavigator();
  const isShown = useAppSelector((state) => state.routerReducer.route?.visit === route.visit);
  const lastSave = useAppSelector((state) => state.authorizationReducer.onBoardingStepsStatus);
  const [isAsking, setIsAsking] = useState(false);

  const saved = useRef<object>({});
  useEffect(() => {
    saved.current = dispatch(readWork());
  }, [dispatch, lastSave]);

  const leave = useCallback(() => {
    if (isSame(saved.current, dispatch(readWork()))) goBack();
    else setIsAsking(true);
  }, [dispatch, goBack]);

  useEffect(() => navigator.update(route, { navBarLeftCallback: leave }), [navigator, route, leave]);
  useEffect(() => {
    if (!isShown) return undefined;
    return backButton.listen(() => {
      leave();
      return true;
    });
  }, [isShown, leave]);

  const stay = () => setIsAsking(false);
  return (
    <AlertModal
      visible={isAsking}
      nameIcon={Icon.ion.mdHelpCircle}
      textInModal={Onboarding.dlg_QuitWithoutChanges}
      buttonProps={[
        {
          closeButtonText: Common.btn_Yes,
          methodButton: () => {
            stay();
            goBack();
          },
        },
        { closeButtonText: Common.btn_No, methodButton: stay },
      ]}
      onRequestClose={stay}
    />
  );
}
