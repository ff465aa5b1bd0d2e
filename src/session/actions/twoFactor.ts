import { asList, load } from '@/core/api/answer';
import { orFindOut, tellAtEnd } from '@/core/api/outcome';
import { Device } from '@/core/device';
import { ToastService } from '@/core/services';
import { store, type AppThunk } from '@/core/store';
import { screenTexts } from '@/localisation/l';
import { navigator } from '@/navigation/navigator';
import { _navPages, type Route } from '@/navigation/pages';

import * as requests from '../requests';
import type { Instance, IsWanted } from '../types';

const codePage = _navPages.AccountValidationPage.title;

export const isPageInStack = (title: string): boolean =>
  navigator.getCurrentRoutes().some((route) => route.title === title);

export interface CodePageOptions {
  isProtected?: boolean;
  onResend?: (isWanted: IsWanted) => unknown;
  onCodeSubmit: (code: string, isWanted: IsWanted) => Promise<unknown> | void;
}

/** Without it nobody could tell whether the press on "Resend" did anything. */
export const tellCodeSent = () =>
  ToastService.show(screenTexts.Account.msg_CodeSent, 'SHORT', store.getState().themeReducer.colors);

/** Asks for the code of an SMS. One code page is open at a time. */
export const openCodePage = ({ isProtected = false, onResend, onCodeSubmit }: CodePageOptions): void => {
  const isWanted = () => navigator.isOpen(page);
  let page: Route = {
    ..._navPages.AccountValidationPage,
    data: {
      label: screenTexts.AppCommon.msg_EnterSmsCode,
      onResend: () => onResend?.(isWanted),
      onCodeSubmit: (code: string) => onCodeSubmit(code, isWanted),
    },
  };
  const top = navigator.getCurrentRoutes().pop();
  if (isPageInStack(codePage) && top?.title !== codePage) {
    // The page above the code page has asked for a new number.
    navigator.replacePreviousAndPop(page);
    return;
  }
  page = { ...page, navTitle: screenTexts.Account.ttl_SecurityCode, isProtected };
  if (top?.title === codePage) {
    // Signing in again is what has sent another code. The same page to the person, so nothing moves.
    page = { ...page, sceneConfig: { transition: 'none' } };
    navigator.replace(page);
    tellCodeSent();
  } else {
    navigator.push(page);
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
  /** The person has been told of an error already. */
  onResponse(
    error: unknown,
    result: SmsValidationResult | undefined,
    isWanted: IsWanted,
  ): Promise<unknown> | void;
  onResend(isWanted: IsWanted): unknown;
}

/** Confirms a sign-in with the code that the service has sent by SMS. */
export const validateAccountBySms =
  ({ onRequest, onResponse, onResend }: SmsValidationCallbacks): AppThunk =>
  (dispatch, getState) =>
    openCodePage({
      onResend,
      onCodeSubmit: async (code, isWanted) => {
        const { centralApiSessionToken, email } = getState().userReducer;
        onRequest();
        let result: SmsValidationResult;
        try {
          const confirmation = requests.authoriseSession(code, centralApiSessionToken);
          const confirm = load<{ instances: Instance[] }>({ ...confirmation, isSilent: true });
          // A code is good once. When only the answer to it was lost, the service already gives what it gives to those
          // who are signed in; it refuses a sign-in that still waits for its code, which then goes on waiting.
          const ifConfirmed = load(requests.getUserInstances());
          const { instances } = await dispatch(tellAtEnd(orFindOut(confirm, ifConfirmed)));
          result = {
            smsConfirmationRequired: true,
            deviceId: Device.uniqueId,
            centralApiSessionToken,
            instances: asList(instances),
            email,
          };
        } catch (error) {
          return onResponse(error, undefined, isWanted);
        }
        return onResponse(null, result, isWanted);
      },
    });
