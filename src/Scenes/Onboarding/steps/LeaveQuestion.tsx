/*
 * Puts one decision behind both the navigation bar's back button and the hardware one. With own
 * changes in the record it opens a question; without them it goes back at once. Yes closes the
 * question and leaves, while no, or dismissing it, stays on the page.
 */
import { useCallback, useEffect, useState } from 'react';

import { AlertModal } from '@/components/AlertModal';
import { Icon } from '@/components/Icon';
import { useAppSelector } from '@/core/hooks';
import { useScreenTexts } from '@/localisation/l';
import type { ScreenProps } from '@/navigation/screenProps';
import { useNavigator } from '@/navigation/useNavigator';
import { backButton } from '@/platform/backButton';
import { hasOwnChanges } from '@/session/employeeRecord/reducer/ownChanges';

/**
 * For the first step, behind which the record is loaded anew: every way back asks before it loses what was typed
 * since the last draft.
 */
export function LeaveQuestion({ navigator, route }: Pick<ScreenProps, 'navigator' | 'route'>) {
  const { Common, Onboarding } = useScreenTexts();
  const { goBack } = useNavigator();
  // Compares visits, so another page on top turns this false and the hardware button is let go.
  const isShown = useAppSelector((state) => state.routerReducer.route?.visit === route.visit);
  const isChanged = useAppSelector((state) => hasOwnChanges(state.authorizationReducer));
  const [isAsking, setIsAsking] = useState(false);

  // Gets a new identity when isChanged does, which makes both effects below run again; otherwise
  // the buttons would go by an outdated answer.
  const leave = useCallback(() => {
    if (isChanged) setIsAsking(true);
    else goBack();
  }, [isChanged, goBack]);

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
          // Calls goBack directly, since leave would find the changes still there and ask again.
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
