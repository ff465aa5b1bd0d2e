import { Device } from '@/core/device';
import type { AppThunk } from '@/core/store';
import { generalErrorText } from '@/core/texts';
import { screenTexts } from '@/localisation/l';
import { t } from '@/localisation/t';
import { navigator } from '@/navigation/navigator';
import { _navPages } from '@/navigation/pages';

import * as requests from '../requests';
import type { Instance } from '../types';

const codePage = _navPages.AccountValidationPage.title;

export const isPageInStack = (title: string): boolean =>
  navigator.getCurrentRoutes().some((route) => route.title === title);

export interface CodePageOptions {
  isProtected?: boolean;
  label?: string;
  navTitle?: string;
  onResend?: () => unknown;
  onCodeSubmit: (code: string) => Promise<unknown> | void;
}

/** Asks for the code of an SMS. One code page is open at a time. */
export const openCodePage = ({
  isProtected = false,
  label = screenTexts.AppCommon.msg_EnterSmsCode || t.Login.msg_EnterSmsCode,
  navTitle = screenTexts.Account.ttl_SecurityCode || t.Login.ttl_SecurityCode,
  onResend,
  onCodeSubmit,
}: CodePageOptions): void => {
  const data = { label, onResend, onCodeSubmit };
  if (!isPageInStack(codePage)) {
    navigator.push({ ..._navPages.AccountValidationPage, navTitle, isProtected, data });
    return;
  }
  const top = navigator.getCurrentRoutes().pop();
  if (top?.title === codePage) {
    // The same page to the person, so nothing moves.
    const sceneConfig = { transition: 'none' } as const;
    navigator.replace({ ..._navPages.AccountValidationPage, navTitle, isProtected, data, sceneConfig });
  } else {
    // The page above the code page has asked for a new number.
    navigator.replacePreviousAndPop({ ..._navPages.AccountValidationPage, data });
  }
};

export interface SmsValidationResult {
  smsConfirmationRequired: true;
  deviceId: string;
  centralApiSessionToken: string | null;
  instances: Instance[];
  email: string;
}

export interface SmsValidationCallbacks {
  onRequest(): void;
  onResponse(error: unknown, result?: SmsValidationResult): Promise<unknown> | void;
  onResend(): unknown;
}

/** Confirms a sign-in with the code that the service has sent by SMS. */
export const validateAccountBySms =
  ({ onRequest, onResponse, onResend }: SmsValidationCallbacks): AppThunk =>
  (dispatch, getState) =>
    openCodePage({
      onResend,
      onCodeSubmit: async (code) => {
        const { centralApiSessionToken, email } = getState().userReducer;
        onRequest();
        let result: SmsValidationResult;
        try {
          const { data } = await dispatch(requests.authoriseSession(code, centralApiSessionToken));
          if (!data?.success) {
            return onResponse(generalErrorText());
          }
          const { instances } = data;
          const deviceId = Device.uniqueId;
          result = { smsConfirmationRequired: true, deviceId, centralApiSessionToken, instances, email };
        } catch (error) {
          return onResponse(error);
        }
        return onResponse(null, result);
      },
    });
