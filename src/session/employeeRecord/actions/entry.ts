import { actionTypes, type ActionType } from '@/core/actionTypes';
import { load, loadRecord, refuse, send } from '@/core/api/answer';
import { ApiError } from '@/core/api/errors';
import { setLocalisation, underLoader } from '@/core/appActions';
import { getCountries, getStates } from '@/core/common/actions';
import { config } from '@/core/config';
import { OnboardingStatus } from '@/core/codes';
import { CrashReporter } from '@/core/crashReporter';
import { createLatest } from '@/core/helpers/latest';
import { initialAuthorization } from '@/core/state/authorization';
import type { AppThunk } from '@/core/store';
import { l } from '@/localisation/l';
import { navigator } from '@/navigation/navigator';
import { _navPages, type Route } from '@/navigation/pages';

import { fetchWithRegionCheck } from '../../actions/regions';
import { resetSystemSettings, setFeatures, setSystemSettings } from '../../actions/user';
import type { StagingDetails } from '../reducer/staging';
import * as requests from '../requests';

const { POST_AUTHORIZATION_ONBOARDING_CODE: STAGING, GET_ALL_DOCUMENTS_TYPES } = actionTypes;

/**
 * Takes a new employee from their e-mail address and code to the first page of the onboarding. Rejects when
 * one of the loads fails, which the person has been told of by then: without the stored record or the
 * document types the next save would overwrite what is stored.
 */
export const proceedToOnboarding =
  (
    email: string,
    code: string,
    withAccountStep: boolean,
    navigate: (route: Route) => void = navigator.push,
  ): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    // Without the account step they come from the sign-in, which has just noted their password.
    await dispatch(checkOnboardingCode(email, code, !withAccountStep));
    await dispatch(getOnboardingData(email, code));
    await dispatch(loadDocumentTypes(email, code));

    const { onBoardingStatus, userExists } = getState().authorizationReducer;
    const accountPage = userExists ? _navPages.ValidateOnboardingPassword : _navPages.SetPassword;
    const firstPage = withAccountStep ? accountPage : _navPages.Step1Page;
    navigate({
      ...(onBoardingStatus === OnboardingStatus.forSigning ? _navPages.SigningDocuments : firstPage),
    });
  };

const checks = createLatest();

export const checkOnboardingCode =
  (email: string, onboardingCode: string, keepsPassword = false): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const isNewest = checks.ask();
    const { centralApiSessionToken } = getState().userReducer;
    const { data } = await dispatch(
      fetchWithRegionCheck(requests.checkOnboardingCode, { email, onboardingCode }),
    );
    // The person may have gone back meanwhile and signed in, or typed another code.
    if (!isNewest() || getState().userReducer.centralApiSessionToken !== centralApiSessionToken) {
      throw new ApiError();
    }
    if (!data?.endpointUrl) {
      return dispatch(refuse(data));
    }
    const { endpointUrl, userExists } = data;
    const options = data.options ?? {};
    const current = getState().authorizationReducer;
    let { fields } = current;
    if (current.onboardingEmail !== email || current.onboardingCode !== onboardingCode) {
      fields = { ...initialAuthorization().fields, ...(keepsPassword && { Password: fields.Password }) };
      // Nothing of the person before, nor of their company, may reach this one.
      dispatch({ type: actionTypes.RESET_INSTANCE_DATA });
      dispatch(setFeatures());
      dispatch(resetSystemSettings());
      l.reset();
    }
    config.endpointUrl = endpointUrl;

    const { KWOptions } = options;
    if (KWOptions) {
      dispatch(setFeatures(KWOptions.Features));
      dispatch(setLocalisation(KWOptions.LocalisationStrings));
      dispatch(setSystemSettings(KWOptions.SystemSettings));
    }
    dispatch({
      type: actionTypes.SET_INITIAL_ONBOARDING_DATA,
      payload: {
        onboardingCode,
        onboardingEmail: email,
        userExists,
        endpointUrl,
        enabledSteps: {
          SuperannuationEnabled: Boolean(options.SuperannuationEnabled),
          TFNDeclarationEnabled: Boolean(options.TFNDeclarationEnabled),
        },
        fields: { ...fields, Email: email },
      },
    });
    // The stored record names countries, which are looked up in this list.
    await dispatch(getCountries());
    await dispatch(getStates(getState().authorizationReducer.countryCode));
  };

/** Takes the stored record in. What was changed here stays when it `isForSaving`. */
export const takeOnboardingData =
  (serverResponse: StagingDetails, isForSaving = false): AppThunk =>
  (dispatch, getState) => {
    const { commonReducer, systemSettingsReducer } = getState();
    dispatch({
      type: STAGING.SUCCESS,
      serverResponse,
      countries: commonReducer.countries,
      shouldCapitalize: systemSettingsReducer.KWMobileAppAutoCapitalise,
      isForSaving,
    });
  };

/** Loads the stored record as a part of what `type` does; the one here stays as it is. */
export const readOnboardingData =
  (type: ActionType, reducerData?: Record<string, unknown>): AppThunk<Promise<StagingDetails>> =>
  (dispatch, getState) => {
    const { onboardingEmail: email = '', onboardingCode: code = '' } = getState().authorizationReducer;
    return dispatch(load({ ...requests.getOnboardingData({ email, code }, { code }), reducerData, type }));
  };

/** Loads the stored record; rejects when that fails. */
export const getOnboardingData =
  (email: string, code: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    try {
      dispatch(
        takeOnboardingData(await dispatch(load(requests.getOnboardingData({ email, code }, { code })))),
      );
    } catch (error) {
      dispatch({ type: STAGING.FAILURE, error });
      throw error;
    }
  };

const loadDocumentTypes =
  (Email: string, Code: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    try {
      const payload = await dispatch(loadRecord(requests.getAllDocumentsTypes({ Email, Code })));
      dispatch({ type: GET_ALL_DOCUMENTS_TYPES.SUCCESS, payload });
    } catch (error) {
      dispatch({ type: GET_ALL_DOCUMENTS_TYPES.FAILURE });
      throw error;
    }
  };

/** Never rejects. */
export const getAllDocumentsTypes =
  (Email: string, Code: string): AppThunk<Promise<void>> =>
  (dispatch) =>
    dispatch(loadDocumentTypes(Email, Code)).catch(CrashReporter.notifyDefect);

/** For a page that opens: without the types every document would be filed as a qualification. */
export const loadMissingDocumentTypes = (): AppThunk => (dispatch, getState) => {
  const { documentTypes, onboardingEmail, onboardingCode } = getState().authorizationReducer;
  if (!documentTypes.length && onboardingEmail && onboardingCode) {
    void dispatch(getAllDocumentsTypes(onboardingEmail, onboardingCode));
  }
};

/** Makes the account of a new employee with the password that they have chosen; a failure rejects. */
export const createDummyAccount = (): AppThunk<Promise<unknown>> => (dispatch, getState) => {
  const { fields, onboardingCode } = getState().authorizationReducer;
  return dispatch(
    underLoader(send(requests.createDummyAccount(fields.Email, fields.Password, onboardingCode))),
  );
};

/** Checks the password of an account that exists; nobody is signed in by it. A failure rejects. */
export const validatePassword = (): AppThunk<Promise<unknown>> => (dispatch, getState) => {
  const { authorizationReducer, appSettingsReducer } = getState();
  const { Email, Password } = authorizationReducer.fields;
  return dispatch(
    underLoader(send(requests.validatePassword(Email, Password, appSettingsReducer.uniqueDeviceId))),
  );
};

/** As the service said when the code was last checked. */
export const hasAccount = (): AppThunk<boolean> => (_dispatch, getState) =>
  Boolean(getState().authorizationReducer.userExists);

/**
 * The account of a new employee with the password that they have chosen. When an earlier try failed, its answer may
 * have been lost and the account be there: the password then has to be its own. A failure rejects.
 */
export const openAccount =
  (isRetry: boolean): AppThunk<Promise<unknown>> =>
  async (dispatch, getState) => {
    const { onboardingEmail = '', onboardingCode = '' } = getState().authorizationReducer;
    if (isRetry) {
      await dispatch(underLoader(checkOnboardingCode(onboardingEmail, onboardingCode)));
    }
    return dispatch(getState().authorizationReducer.userExists ? validatePassword() : createDummyAccount());
  };
