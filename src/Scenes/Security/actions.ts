import { send } from '@/core/api/answer';
import { orFindOut } from '@/core/api/outcome';
import { underLoader } from '@/core/appActions';
import type { AppThunk } from '@/core/store';
import { screenTexts } from '@/localisation/l';
import { getPresentedRoute, navigator } from '@/navigation/navigator';
import { _navPages } from '@/navigation/pages';
import { explainFailure } from '@/session/actions/explainFailure';
import { setTwoFactorAuthStatus } from '@/session/actions/localAuth';
import { openCodePage, tellCodeSent } from '@/session/actions/twoFactor';

import { confirmMobileNumber, updateNumberLink } from './requests';

const findPage = (title: string) => navigator.getCurrentRoutes().find((route) => route.title === title);

const returnToSettings = () => {
  const settings = findPage(_navPages.SecuritySettings.title);
  if (settings) {
    navigator.popToRoute(settings);
  } else {
    navigator.resetTo({ ..._navPages.SecuritySettings });
  }
};

/** Answers whether the work was done; otherwise the person has been told. */
const attempt =
  (work: AppThunk<Promise<unknown>>): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    try {
      await dispatch(work);
      return true;
    } catch (error) {
      dispatch(explainFailure(error));
      return false;
    }
  };

type SubmitNumber = (mobileNumber: string | null) => Promise<void>;

const requestPhoneNumber = (buttonLabel: string, onSubmit: SubmitNumber): void => {
  const codePage = findPage(_navPages.AccountValidationPage.title);
  if (!codePage) {
    navigator.push({ ..._navPages.EnterPhoneNumber, data: { buttonLabel, onSubmit } });
    return;
  }
  navigator.push({
    ..._navPages.EnterPhoneNumber,
    data: {
      buttonLabel: screenTexts.Common.btn_Next,
      onSubmit,
      // The code page below has done its work; the phone's own ways back must not end on it.
      onClose: () => navigator.popPage(codePage),
    },
    navBarLeftCallback: returnToSettings,
  });
};

interface StatusChange {
  nextAuthStatus: boolean;
  buttonLabel: string;
  onStatusChange: () => void;
}

const changeTwoFactorStatus =
  ({ nextAuthStatus, buttonLabel, onStatusChange }: StatusChange): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const submitNumber: SubmitNumber = async (mobileNumber) => {
      const sendCode = attempt(send(updateNumberLink(mobileNumber, nextAuthStatus)));
      const asker = getPresentedRoute();
      // Whoever has gone back meanwhile no longer wants the change.
      if (!(await dispatch(underLoader(sendCode))) || !navigator.isOpen(asker)) {
        return;
      }
      openCodePage({
        isProtected: true,
        onResend: async () => {
          if (await dispatch(sendCode)) {
            tellCodeSent();
          }
        },
        onCodeSubmit: async (code, isWanted) => {
          const confirm = orFindOut<unknown>(
            send(confirmMobileNumber(code, nextAuthStatus)),
            // Nobody can look it up. A switch that stays on while the service has no number any more could never be
            // moved again, and would promise a protection that isn't there. The next sign-in puts it right.
            async () => !nextAuthStatus,
          );
          if (await dispatch(underLoader(attempt(confirm)))) {
            await dispatch(setTwoFactorAuthStatus(nextAuthStatus, true));
            if (isWanted()) {
              onStatusChange();
            }
          }
        },
      });
    };
    if (nextAuthStatus) {
      requestPhoneNumber(buttonLabel, submitNumber);
    } else {
      await submitNumber(null);
    }
  };

/** Switches the codes by SMS on, with a number, or off. The switch moves when the service accepts the code. */
export const toggleTwoFactorAuth = (nextAuthStatus: boolean): AppThunk<Promise<void>> =>
  changeTwoFactorStatus({
    nextAuthStatus,
    buttonLabel: screenTexts.AppCommon.btn_Enable,
    onStatusChange: returnToSettings,
  });

/** Takes the old number away, and then links a new one. */
export const changePhoneNumber = (): AppThunk<Promise<void>> => (dispatch, getState) =>
  dispatch(
    changeTwoFactorStatus({
      nextAuthStatus: !getState().appAuthenticationReducer.isTwoFactorEnabled,
      buttonLabel: screenTexts.Common.btn_Next,
      onStatusChange: () => void dispatch(toggleTwoFactorAuth(true)),
    }),
  );
