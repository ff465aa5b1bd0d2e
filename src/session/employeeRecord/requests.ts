/*
 * Builds the plain actions that ask the services about passwords, onboarding, the employee record,
 * look-ups and documents; nothing is sent until a caller dispatches one. Nearly all start from
 * `post`, and the look-ups add a time limit to it through `lookUp`. What a reducer needs besides
 * the answer travels as `reducerData`, next to the body. The type parameter tells the caller what
 * reply to expect, and nothing checks it at run time.
 */
import { actionTypes, type ActionType } from '@/core/actionTypes';
import type { DownloadAction, RequestAction } from '@/core/api/types';
import { HttpMethod, Server, type OnboardingStatus } from '@/core/codes';
import { c } from '@/core/constants';
import type {
  AddressSuggestion,
  DocumentType,
  EmployeeDetails,
  FundMatch,
  OnboardingFile,
} from '@/core/state/authorization';

import type { FundRecord } from './reducer/superannuation';
import type { StagingDetails } from './reducer/staging';

/**
 * `T` stands only in the return type, so it has to come from the caller or from the type the
 * result is assigned to. Builders that add keys spread this first. Without a `body` the key is
 * still there, holding undefined.
 */
const post = <T>(type: ActionType, server: Server, path: string, body?: unknown): RequestAction<T> => ({
  type,
  method: HttpMethod.post,
  server,
  path,
  body,
});

/** Reads the picked file as the request goes out. */
export type UploadForm = () => Promise<FormData>;

/** Says which new employee asks. */
export interface Newcomer {
  /**
   * The capitalised names go out as they are in the body, so renaming a field here changes what
   * the service receives.
   */
  Email?: string | null;
  Code?: string;
}

/**
 * For replies that spell `success` in lower case. The replies from `Server.kw` that report one
 * spell it `Success`, so the two types can't stand in for each other.
 */
interface Outcome {
  success?: boolean;
}

// Passwords

export interface PasswordChange {
  /**
   * The builders don't compare the new password with its confirmation; both are sent.
   */
  oldPassword: string;
  newPassword: string;
  newPasswordConfirm: string;
}

/**
 * Picks the three fields by name, so other keys on the caller's object don't reach the service.
 */
export const changePassword = ({ oldPassword, newPassword, newPasswordConfirm }: PasswordChange) =>
  post<Outcome>(actionTypes.CHANGE_PASSWORD.REQUEST, Server.centralApi, '/user/changepassword', {
    oldPassword,
    newPassword,
    newPasswordConfirm,
  });

/**
 * Same path as `changePassword`, but under its own action type, so reducers can tell the two
 * apart. The body goes out as it was given.
 */
export const changePass = (body: PasswordChange) =>
  post<Outcome>(
    actionTypes.POST_AUTHORIZATION_CHANGE_PASSWORD.REQUEST,
    Server.centralApi,
    '/user/changepassword',
    body,
  );

export const generateForgotPasswordCode = ({
  email,
  baseUrl,
}: {
  email: string;
  baseUrl: string;
}): RequestAction<Outcome> => ({
  ...post(
    actionTypes.POST_AUTHORIZATION_FORGOT_PASSWORD.REQUEST,
    Server.any,
    `${baseUrl}/user/generateforgotpasswordcode`,
    { email },
  ),
  reducerData: { body: { email } },
});

export const forgotPassCheck = (
  body: { email: string; validationCode: string },
  reducerData: { validationCode: string },
): RequestAction<Outcome> => ({
  ...post(
    actionTypes.POST_AUTHORIZATION_CHECK_FORGOT_PASSWORD.REQUEST,
    Server.centralApi,
    '/user/checkforgotpasswordcode',
    body,
  ),
  reducerData,
});

/**
 * The email and the code are the same two that `forgotPassCheck` sends, so the caller has to keep
 * them between the two calls.
 */
export const changePassWithCode = (body: {
  newPassword?: string;
  newPasswordConfirm?: string;
  email: string;
  validationCode: string;
}) =>
  post<Outcome>(
    actionTypes.POST_AUTHORIZATION_CHANGE_FORGOT_PASSWORD.REQUEST,
    Server.centralApi,
    '/user/changepasswordwithcode',
    body,
  );

// The way into an onboarding

export interface CodeCheck {
  endpointUrl?: string;
  userExists?: boolean;
  /**
   * Each level may be missing, so a reader has to allow for undefined all the way down to a single
   * setting.
   */
  options?: {
    KWOptions?: {
      Features?: string[];
      LocalisationStrings?: Record<string, Record<string, string>>;
      SystemSettings?: Record<string, unknown>;
    };
    SuperannuationEnabled?: boolean;
    TFNDeclarationEnabled?: boolean;
  };
}

/**
 * Like the forgotten password request, this goes to an address that the caller supplies, before a
 * fixed server can be assumed.
 */
export const checkOnboardingCode = ({
  email,
  onboardingCode,
  baseUrl,
}: {
  email: string;
  onboardingCode: string;
  baseUrl: string;
}) =>
  post<CodeCheck>(
    actionTypes.CHECK_ONBOARDING_CODE.REQUEST,
    Server.any,
    `${baseUrl}/company/checkonboardingcode`,
    { email, onboardingCode },
  );

export const createDummyAccount = (email: string | null, password: unknown, onboardingCode?: string) =>
  post<Outcome>(actionTypes.CREATE_DUMMY_ACCOUNT.REQUEST, Server.centralApi, '/company/createdummyaccount', {
    email,
    password,
    onboardingCode,
  });

/**
 * The empty `credentials` object is part of the action and not the same as leaving the key out;
 * the tests expect it. A null `deviceId` is passed on as null.
 */
export const validatePassword = (
  email: string | null,
  password: unknown,
  deviceId: string | null,
): RequestAction<Outcome> => ({
  ...post(actionTypes.VALIDATE_PASSWORD.REQUEST, Server.centralApi, '/user/login', {
    email,
    password,
    deviceId,
  }),
  credentials: {},
});

/**
 * The code comes twice, in the body for the service and in `reducerData` for the reducers. Nothing
 * here checks that they agree, so the caller must pass the same one.
 */
export const getOnboardingData = (
  body: { email: string; code: string },
  reducerData: { code: string },
): RequestAction<StagingDetails> => ({
  ...post(
    actionTypes.POST_AUTHORIZATION_ONBOARDING_CODE.REQUEST,
    Server.kw,
    '/Onboarding/GetStagingDetails',
    body,
  ),
  reducerData,
});

export interface DocumentTypes {
  DocumentTypes?: DocumentType[] | null;
  QualificationTypes?: DocumentType[] | null;
}

export const getAllDocumentsTypes = (body: Newcomer) =>
  post<DocumentTypes>(
    actionTypes.GET_ALL_DOCUMENTS_TYPES.REQUEST,
    Server.kw,
    '/Common/GetAllDocumentTypes',
    body,
  );

// The record

export const saveOnboardingData = (
  body: Record<string, unknown>,
  reducerData: { status: OnboardingStatus },
): RequestAction<Partial<EmployeeDetails>> => ({
  ...post(actionTypes.POST_AUTHORIZATION_ONBOARDING.REQUEST, Server.kw, '/Onboarding/Save', body),
  reducerData,
});

/**
 * Has no body, so nothing in the action itself says whose details are wanted.
 */
export const getEmployeeData = () =>
  post<Partial<EmployeeDetails>>(
    actionTypes.GET_AUTHORIZATION_EMPLOYEE.REQUEST,
    Server.kw,
    '/Employee/GetDetails',
  );

export const saveEmployeeData = (body: Record<string, unknown>) =>
  post<{ Message?: string; Success?: boolean }>(
    actionTypes.POST_AUTHORIZATION_EMPLOYEE_SAVE.REQUEST,
    Server.kw,
    '/Employee/Save',
    body,
  );

// Look-ups

/** Helps to fill in the forms: without an answer people type on themselves. */
const lookUp = <T>(type: ActionType, path: string, body: object): RequestAction<T> => ({
  ...post<T>(type, Server.centralApi, path, body),
  timeoutMs: c.HELP_TIMEOUT,
});

export interface AddressSearch {
  text: string;
  onboardingCode?: string;
  email: string | null;
  countryCode: string;
  language: string;
}

export const searchAddresses = ({ text, onboardingCode, email, countryCode, language }: AddressSearch) =>
  lookUp<Outcome & { addresses?: AddressSuggestion[] }>(
    actionTypes.SEARCH_ADDRESSES.REQUEST,
    '/user/getaddresses',
    { text, onboardingCode, email, countryCode, language },
  );

/**
 * Any part can be null, so an address that was found may still fill just some of the fields.
 */
export interface AddressInfo {
  country: string | null;
  street: string | null;
  suburb: string | null;
  postCode: string | null;
  state: string | null;
}

/**
 * Here the code comes before the email, while the fund look-ups take the email first. Two plain
 * strings in the wrong order would still compile.
 */
export const fetchAddress = (id: string, onboardingCode: string | undefined, email: string | null) =>
  lookUp<{ addressInfo?: AddressInfo }>(actionTypes.FETCH_ADDRESS.REQUEST, '/user/retrieveaddressinfo', {
    id,
    onboardingCode,
    email,
  });

export interface PhoneCheck {
  email?: string;
  countryCode: string;
  onboardingCode?: string;
  phoneNumber: string;
}

/**
 * `internationalPhoneNumber` can be missing even from a reply that has `isValid`, so check it
 * before use.
 */
export const validatePhone = ({ email, countryCode, onboardingCode, phoneNumber }: PhoneCheck) =>
  lookUp<{ isValid: boolean; internationalPhoneNumber?: string }>(
    actionTypes.VALIDATE_PHONE.REQUEST,
    '/user/checkphonenumber',
    { email, countryCode, onboardingCode, phoneNumber },
  );

export interface BankSearch {
  bankNumber: string | null;
  countryCode?: string;
  onboardingCode?: string;
  email?: string | null;
}

/**
 * The code and the email go together or not at all: with '12' and '' the condition yields '', and
 * spreading that adds no keys. The default country steps in for undefined only, not for an empty
 * string.
 */
export const fetchBankDetails = ({ bankNumber, countryCode = 'au', onboardingCode, email }: BankSearch) =>
  lookUp<Outcome & { bank?: { name: string; state: string; maskedNumber: string | null }; message?: string }>(
    actionTypes.FETCH_BANK_DETAILS.REQUEST,
    '/user/checkbankidentificationcode',
    { bankNumber, countryCode, ...(onboardingCode && email && { onboardingCode, email }) },
  );

/**
 * Sent to the service as `limit`; a longer reply isn't cut here.
 */
const MOST_FUNDS = 24;

export const searchSuperannuationFunds = (
  email: string | null,
  onboardingCode: string | undefined,
  searchString: string,
) =>
  lookUp<{ matchingFundName?: FundMatch[] }>(
    actionTypes.SEARCH_SUPERANNUATION_FUNDS.REQUEST,
    '/user/getfundsbyname',
    { email, onboardingCode, searchString, limit: MOST_FUNDS },
  );

/**
 * Shared by the look-ups by `abn` and by `usi`, so a change to it concerns both.
 */
type FundReply = Outcome & { superannuationFund?: FundRecord };

/**
 * The `abn` goes out as a number or a string, just as it came.
 */
export const getSuperannuationFund = (
  email: string | null,
  onboardingCode: string | undefined,
  abn: string | number,
) =>
  lookUp<FundReply>(actionTypes.GET_SUPERANNUATION_FUND.REQUEST, '/user/getfunddetailsbyabn', {
    email,
    onboardingCode,
    abn,
  });

/**
 * Gets the same kind of reply as `getSuperannuationFund`, but its own action type lets reducers
 * handle the result differently.
 */
export const getFundByUSI = (email: string | null, onboardingCode: string | undefined, usi: string) =>
  lookUp<FundReply>(actionTypes.SET_FUND_BY_USI.REQUEST, '/user/getfunddetails', {
    email,
    onboardingCode,
    usi,
  });

// Documents and signing

interface StoredFile {
  /**
   * `withStoredFiles` goes by this key: a file that has none is left out of the save.
   */
  GuidKey?: string;
}

/**
 * Travels with the upload as `reducerData` and isn't part of the form that is sent.
 */
export interface UploadStep {
  files: OnboardingFile[];
  /** The files come from a picker or a retry, not from the queue. */
  isInitial: boolean;
  isReuploading: boolean;
}

/**
 * The body is the function that makes the form, not the form itself. `reducerData` is a shallow
 * copy, so the action has its own object but shares the `files` array with the caller; don't
 * change that array in place.
 */
export const uploadDocument = (
  form: UploadForm,
  reducerData: UploadStep,
  isQualification: boolean,
): RequestAction<StoredFile> => ({
  ...post(
    actionTypes.UPLOAD_DOCUMENT.REQUEST,
    Server.kw,
    isQualification ? '/Onboarding/UploadQualification' : '/Onboarding/UploadDocument',
    form,
  ),
  isMultipart: true,
  reducerData: { ...reducerData },
});

/**
 * Uses the path that `uploadDocument` takes for anything but a qualification. It has a type of its
 * own and no step data, so a reducer learns nothing from it about which files were meant.
 */
export const uploadFile = (form: UploadForm): RequestAction<StoredFile> => ({
  ...post(actionTypes.UPLOAD_FILE.REQUEST, Server.kw, '/Onboarding/UploadDocument', form),
  isMultipart: true,
});

export const queryConfirmationCode = (body: Newcomer) =>
  post<{ Mobile?: string }>(
    actionTypes.QUERY_CONFIRMATION_CODE.REQUEST,
    Server.kw,
    '/Onboarding/RequestConfirmationCode',
    body,
  );

/**
 * Extends `Newcomer`, so the signature goes out in one flat body with the email and the code that
 * say whose it is.
 */
export interface Signature extends Newcomer {
  DeviceId: string | null;
  ConfirmationCode: string;
  SignatureBase64: string | null;
  TimezoneOffset: number;
}

export const submitConfirmationCode = (body: Signature): RequestAction<{ Success?: boolean }> => ({
  ...post(
    actionTypes.SUBMIT_CONFIRMATION_CODE.REQUEST,
    Server.kw,
    '/Onboarding/SubmitConfirmationCode',
    body,
  ),
  isSilent: true,
});

/**
 * Adds the extension itself: 'Contract' becomes 'Contract.pdf', so pass the name without one.
 */
export const getGeneratedDocument = (
  body: Newcomer & { ContentGuidKey: string },
  name: string,
): DownloadAction => ({
  ...post<string>(
    actionTypes.GET_GENERATED_DOCUMENT.REQUEST,
    Server.kw,
    '/Onboarding/GetGeneratedDocument',
    body,
  ),
  isBLOB: true,
  isTemporary: true,
  isMultipart: false,
  fileName: `${name}.pdf`,
});

/**
 * Written out in full because `post` would set the wrong method. The template is chosen by the
 * path alone, and `fileName` is used as given, with no extension added.
 */
export const getDocumentTemplate = (fileName: string, templateId: string): DownloadAction => ({
  type: actionTypes.GET_DOCUMENT_TEMPLATE.REQUEST,
  method: HttpMethod.get,
  server: Server.kw,
  path: `/Onboarding/GetDocumentTemplate/${templateId}`,
  isBLOB: true,
  isTemporary: true,
  isMultipart: true,
  fileName,
});
