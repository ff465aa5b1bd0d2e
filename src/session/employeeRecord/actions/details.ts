import { actionTypes } from '@/core/actionTypes';
import { load, refuse, send } from '@/core/api/answer';
import { orFindOut, tellAtEnd } from '@/core/api/outcome';
import { perform } from '@/core/api/perform';
import type { RequestAction } from '@/core/api/types';
import { OnboardingStatus } from '@/core/codes';
import type { AuthorizationState, EmployeeDetails } from '@/core/state/authorization';
import type { AppThunk } from '@/core/store';
import { screenTexts } from '@/localisation/l';

import { without } from '../reducer/details';
import type { StagingDetails } from '../reducer/staging';
import * as requests from '../requests';
import { toEmployeeBody, toOnboardingBody } from '../saveBody';
import { readOnboardingData, takeOnboardingData } from './entry';

const {
  POST_AUTHORIZATION_ONBOARDING: ONBOARDING_SAVE,
  GET_AUTHORIZATION_EMPLOYEE: EMPLOYEE,
  POST_AUTHORIZATION_EMPLOYEE_SAVE: EMPLOYEE_SAVE,
} = actionTypes;

type Path = readonly string[];

const write = (record: any, [key, ...rest]: Path, value: unknown): any => ({
  ...record,
  [key!]: rest.length ? write(record?.[key!], rest, value) : value,
});

/** Writes one field of the record, reached by `path` when it is nested, and sets or removes its error. */
export const onChange =
  (value: unknown, name: string, isError = false, path: Path = [], message?: string): AppThunk =>
  (dispatch, getState) => {
    const { fields, errors } = getState().authorizationReducer;
    const nextFields: EmployeeDetails = { ...fields };
    let nextErrors: AuthorizationState['errors'] = without(errors, name);
    if (name === 'Country') {
      // Every country has states of its own.
      nextFields.State = '';
      nextErrors = { ...nextErrors, State: true };
    } else if (name === 'PostalCountry') {
      nextFields.PostalState = '';
    }
    if (isError) {
      nextErrors = { ...nextErrors, [name]: message || screenTexts.AppCommon.msg_IncorrectField };
    }
    dispatch({
      type: actionTypes.AUTHORIZATION_ONCHANGE_VALUE,
      body: { fields: write(nextFields, [...path, name], value), errors: nextErrors },
    });
  };

export const setErrors = (errors: string[] | null) => ({ type: actionTypes.SET_ERRORS, errors });
export const clearErrors = () => ({ type: actionTypes.AUTHORIZATION_CLEAR_ERRORS });

/** `fieldName` is the title of the form's page, which opens next. */
export const addOtherInfoField = (fieldName: string) => ({
  type: actionTypes.ADD_OTHER_INFO_FIELD,
  fieldName,
});

export const showAddpostalAddressAction = () => ({ type: actionTypes.AUTHORIZATION_SHOW_ADD_POST_ADDRES });
export const showAddbankAccountAction = () => ({ type: actionTypes.AUTHORIZATION_SHOW_ADD_BANK_ACCOUNT });
export const showAddemergencyContactAction = () => ({
  type: actionTypes.AUTHORIZATION_SHOW_ADD_EMERGENCY_CONTACT,
});

/** Until the company has looked at what was sent before, it takes nothing else. */
const refuseForNow = () => refuse({ Message: screenTexts.Onboarding.msg_StillProcessed });

/** Sends a record. When the answer is lost, `findOut` answers what it may have said. */
const sendRecord = (request: RequestAction, findOut: AppThunk<Promise<object | false>>) =>
  tellAtEnd(orFindOut(send({ ...request, isSilent: true }), findOut));

const { draft, forChecking, forSigning, approved } = OnboardingStatus;

const isApproved = ({ Status }: StagingDetails) => Status === forSigning || Status === approved;

/** Sends the record of a new employee. Never rejects; a second press while it runs does nothing. */
export const saveOnboardingData =
  (status: OnboardingStatus = forChecking): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { savingOnboardingData, known } = getState().authorizationReducer;
    if (savingOnboardingData) {
      return false;
    }
    const reducerData = { status };
    const read = () => dispatch(readOnboardingData(ONBOARDING_SAVE.REQUEST, reducerData));
    const save = async () => {
      const stored = await read();
      if (isApproved(stored)) {
        dispatch(refuseForNow());
      }
      // Whoever has come in again meanwhile has the stored record here, not the one that was to be sent.
      if (getState().authorizationReducer.known !== known) {
        dispatch(refuse({ Message: screenTexts.Onboarding.msg_LeftBeforeSent }));
      }
      dispatch(takeOnboardingData(stored, true));
      // What was sent from another device doesn't become a draft again.
      const isSent = stored.Status === forChecking;
      const body = toOnboardingBody(getState(), isSent ? forChecking : status);
      const findOut = async () => {
        // Nothing tells whether a draft arrived, and nothing speaks against sending it again.
        const now = status === draft || isSent ? {} : await read();
        return (now.Status === forChecking || isApproved(now)) && now;
      };
      return dispatch(sendRecord(requests.saveOnboardingData(body, reducerData), findOut));
    };
    return dispatch(perform(ONBOARDING_SAVE, save, (body) => ({ body: body ?? {} })));
  };

export const saveDraft = () => saveOnboardingData(draft);

/** Loads the own details of somebody who is signed in. Never rejects. */
export const getEmployeeData = () =>
  perform(EMPLOYEE, load(requests.getEmployeeData()), (serverResponse) => ({ serverResponse }));

/** Saves them. Never rejects; a second press while it runs does nothing. */
export const saveEmployeeData = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  if (getState().authorizationReducer.authorizationEmployeeSaving) {
    return false;
  }
  const read = () => dispatch(load({ ...requests.getEmployeeData(), type: EMPLOYEE_SAVE.REQUEST }));
  const save = async () => {
    const serverResponse = await read();
    if (serverResponse.HasPendingStaging) {
      dispatch(refuseForNow());
    }
    dispatch({ type: EMPLOYEE.SUCCESS, serverResponse, isForSaving: true });
    const findOut = async () =>
      Boolean((await read()).HasPendingStaging) && {
        Success: true,
        Message: screenTexts.Onboarding.msg_NeedToApprove,
      };
    return dispatch(sendRecord(requests.saveEmployeeData(toEmployeeBody(getState())), findOut));
  };
  return dispatch(perform(EMPLOYEE_SAVE, save, (reply) => ({ serverResponse: reply ?? {} })));
};
