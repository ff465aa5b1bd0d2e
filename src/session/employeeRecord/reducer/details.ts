/*
 * Holds the handlers that keep the person's details, their errors and the progress of loading and
 * saving in the authorization slice. An entry is either a function that returns the whole next
 * state or a plain object with just the fields that change. Requests come as REQUEST, then SUCCESS
 * or FAILURE, and the flags set by the first are cleared by the other two. The look-ups and the
 * form dispatch into the same `fields` and `errors`, so it matters which handlers merge and which
 * replace.
 */
import { actionTypes } from '@/core/actionTypes';
import type { HandlerTable } from '@/core/reducer';
import { initialAuthorization, type AuthorizationState } from '@/core/state/authorization';
import { screenTexts } from '@/localisation/l';

import { takeRecord } from './ownChanges';
import { mergeDetails, takeStagingDetails } from './staging';

const {
  POST_AUTHORIZATION_ONBOARDING_CODE: STAGING,
  POST_AUTHORIZATION_ONBOARDING: ONBOARDING_SAVE,
  GET_AUTHORIZATION_EMPLOYEE: EMPLOYEE,
  POST_AUTHORIZATION_EMPLOYEE_SAVE: EMPLOYEE_SAVE,
  SEARCH_ADDRESSES,
  VALIDATE_PHONE,
} = actionTypes;

/**
 * By field name. A value is a text of its own or a plain `true` that merely marks the field, and
 * `mark` relies on that difference.
 */
type Errors = AuthorizationState['errors'];

/** Without any of them it is the very record, so that a keystroke redraws only its own field. */
export const without = (errors: Errors, ...names: string[]): Errors =>
  names.some((name) => name in errors)
    ? Object.fromEntries(Object.entries(errors).filter(([name]) => !names.includes(name)))
    : errors;

/** Fields that have a text of their own keep it. */
const mark = (errors: Errors, names: readonly string[]): Errors => ({
  ...errors,
  ...Object.fromEntries(
    names.filter((name) => typeof errors[name] !== 'string' || !errors[name]).map((name) => [name, true]),
  ),
});

export const detailHandlers: HandlerTable<AuthorizationState> = {
  // The payload is spread over the whole slice, so each key in it replaces the value there, nested
  // objects included.
  [actionTypes.SET_INITIAL_ONBOARDING_DATA]: (state, { payload }) => ({ ...state, ...payload }),
  [actionTypes.CLEAR_ENDPOINT_URL_ONBOARDING]: { endpointUrl: '' },

  // Comments go back to their initial value at once, so those of an earlier code aren't seen while
  // the new one loads.
  [STAGING.REQUEST]: (state, { code }) => ({
    ...state,
    sendOnboardingCodeLoading: true,
    onBoardingCode: code,
    comments: initialAuthorization().comments,
  }),
  [STAGING.SUCCESS]: takeRecord(takeStagingDetails),
  [STAGING.FAILURE]: { sendOnboardingCodeLoading: false },

  [ONBOARDING_SAVE.REQUEST]: (state, { status }) => ({
    ...state,
    savingOnboardingData: true,
    saveOnboardingStatus: status,
  }),
  // What was sent becomes what the server is known to have. FAILURE leaves `known` alone, so
  // unsaved changes still count as such.
  [ONBOARDING_SAVE.SUCCESS]: (state, { body }) => ({
    ...state,
    known: state.sent,
    savingOnboardingData: false,
    onBoardingStepsStatus: { status: 200 },
    serverOnbFields: body,
  }),
  [ONBOARDING_SAVE.FAILURE]: { savingOnboardingData: false },

  // `HasPendingStaging` is lowered before the answer comes, and a failed request doesn't raise it
  // again.
  [EMPLOYEE.REQUEST]: (state) => ({
    ...state,
    getAuthEmployeeLoading: true,
    getAuthEmployeeLoaded: false,
    getAuthEmployeeError: false,
    fields: { ...state.fields, HasPendingStaging: false },
  }),
  [EMPLOYEE.SUCCESS]: takeRecord((state, { serverResponse }) => ({
    ...state,
    getAuthEmployeeLoading: false,
    getAuthEmployeeLoaded: true,
    getAuthEmployeeError: false,
    fields: mergeDetails(state.fields, serverResponse),
    errors: {},
  })),
  [EMPLOYEE.FAILURE]: {
    getAuthEmployeeLoading: false,
    getAuthEmployeeLoaded: false,
    getAuthEmployeeError: true,
  },

  [EMPLOYEE_SAVE.REQUEST]: {
    authorizationEmployeeSaving: true,
    authorizationEmployeeSaved: false,
    authorizationEmployeeSaveError: false,
  },
  // A saved record is locked through `IsReadOnly`; the other fields stay as they were typed.
  [EMPLOYEE_SAVE.SUCCESS]: (state, { serverResponse }) => ({
    ...state,
    authorizationEmployeeSaving: false,
    authorizationEmployeeSaved: true,
    authorizationEmployeeSaveError: false,
    Message: serverResponse.Message,
    Success: serverResponse.Success,
    fields: { ...state.fields, IsReadOnly: true },
    persDetailsStatus: { status: 200 },
  }),
  // `persDetailsStatus` takes the error itself here, whereas a success stores an object with
  // status 200.
  [EMPLOYEE_SAVE.FAILURE]: (state, { error }) => ({
    ...state,
    authorizationEmployeeSaving: false,
    authorizationEmployeeSaved: false,
    authorizationEmployeeSaveError: true,
    persDetailsStatus: error,
  }),

  // Fields are merged but errors are replaced, so the sender passes only the changed fields
  // together with the complete errors.
  [actionTypes.AUTHORIZATION_ONCHANGE_VALUE]: (state, { body }) => ({
    ...state,
    fields: { ...state.fields, ...body.fields },
    errors: body.errors,
  }),
  // Replaces both. The sender has to build them from the current state, as `fetchAddress` does, or
  // the fields it leaves out are lost.
  [actionTypes.UPDATE_AUTH_FIELDS]: (state, { nextFields, nextErrors }) => ({
    ...state,
    fields: nextFields,
    errors: nextErrors,
  }),
  // Without names all errors are cleared; an empty list clears nothing. With the names Mobile and
  // Email, and a text already at Mobile, that text stays and Email becomes `true`.
  [actionTypes.SET_ERRORS]: (state, { errors: names }) => ({
    ...state,
    errors: names ? mark(state.errors, names) : {},
  }),
  [actionTypes.AUTHORIZATION_CLEAR_ERRORS]: { errors: {} },
  [actionTypes.SET_COUNTRY_CODE]: (state, { payload }) => ({ ...state, countryCode: payload }),
  [actionTypes.SET_POSTAL_COUNTRY_CODE]: (state, { payload }) => ({ ...state, postalCountryCode: payload }),
  [actionTypes.AUTHORIZATION_SHOW_ADD_POST_ADDRES]: (state) => ({
    ...state,
    showAddpostalAddress: !state.showAddpostalAddress,
  }),
  [actionTypes.AUTHORIZATION_SHOW_ADD_BANK_ACCOUNT]: (state) => ({
    ...state,
    showAddbankAccount: !state.showAddbankAccount,
  }),
  [actionTypes.AUTHORIZATION_SHOW_ADD_EMERGENCY_CONTACT]: (state) => ({
    ...state,
    showAddemergencyContact: !state.showAddemergencyContact,
  }),

  [SEARCH_ADDRESSES.REQUEST]: { isSearchingAddresses: true },
  // Home and postal suggestions are kept apart, so a search for one leaves the list of the other
  // as it is.
  [SEARCH_ADDRESSES.SUCCESS]: (state, { payload: { addresses, isPostal } }) => ({
    ...state,
    isSearchingAddresses: false,
    [isPostal ? 'autofillPostalAddresses' : 'autofillAddresses']: addresses,
  }),
  [SEARCH_ADDRESSES.FAILURE]: { isSearchingAddresses: false },
  // Adds to the earlier entries; a key that exists already takes the new list.
  [actionTypes.CACHE_ADDRESSES]: (state, { payload }) => ({
    ...state,
    cachedAddresses: { ...state.cachedAddresses, ...payload },
  }),
  [actionTypes.REMOVE_ADDRESSES]: { autofillAddresses: [], autofillPostalAddresses: [] },

  [VALIDATE_PHONE.REQUEST]: { isValidatingPhone: true },
  // A valid number loses its error and takes the international form, or stays as typed if the
  // answer has none. An invalid one is left in the field with the error text beside it, so it can
  // be corrected.
  [VALIDATE_PHONE.SUCCESS]: (state, { payload: { isValid, internationalPhoneNumber } }) => ({
    ...state,
    isValidatingPhone: false,
    ...(isValid
      ? {
          errors: without(state.errors, 'Mobile'),
          fields: { ...state.fields, Mobile: internationalPhoneNumber || state.fields.Mobile },
        }
      : {
          errors: {
            ...state.errors,
            Mobile: screenTexts.AppCommon.msg_InvalidMobileNumber,
          },
        }),
  }),
  [VALIDATE_PHONE.FAILURE]: { isValidatingPhone: false },

  // `bsb` can be the masked number from the service, so `BankBSB` may differ afterwards from what
  // was typed.
  [actionTypes.SET_BANK_DETAILS]: (state, { bankName, bankState, bsb }) => ({
    ...state,
    fields: { ...state.fields, BankName: bankName, BankState: bankState, BankBSB: bsb },
  }),
};
