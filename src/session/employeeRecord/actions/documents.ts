import { actionTypes } from '@/core/actionTypes';
import { setErrorSettings } from '@/core/alert';
import { load, refuse, send } from '@/core/api/answer';
import { underLoader } from '@/core/appActions';
import { ApiError } from '@/core/api/errors';
import type { DownloadAction, RequestAction } from '@/core/api/types';
import { OnboardingStatus } from '@/core/codes';
import { timezoneOffset } from '@/core/dates';
import { toUploadForm } from '@/core/files';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import type { RootState } from '@/core/state';
import type { OnboardingFile, SuperAttachment } from '@/core/state/authorization';
import { currentStay, hasLeft } from '@/core/stay';
import type { AppThunk } from '@/core/store';
import { screenTexts } from '@/localisation/l';
import type { LocalFile } from '@/platform/files.types';

import { without } from '../reducer/details';
import * as requests from '../requests';

const {
  UPLOAD_DOCUMENT,
  GET_GENERATED_DOCUMENT,
  GET_DOCUMENT_TEMPLATE,
  QUERY_CONFIRMATION_CODE,
  SUBMIT_CONFIRMATION_CODE,
} = actionTypes;

// The document editor

export const setCurrentEditableDocument = (index: number) => ({
  type: actionTypes.SET_CURRENT_EDITABLE_DOCUMENT,
  index,
});

export const onDocumentChange =
  (value: unknown, field: string): AppThunk =>
  (dispatch, getState) => {
    const { currentEditableDocument, errors } = getState().authorizationReducer;
    const isType = field === 'DocumentTypeGuidKey';
    const isMended = isType || field === 'ExpiryDate' || (field === 'Comments' && Boolean(value));
    dispatch({
      type: actionTypes.AUTHORIZATION_ONCHANGE_DOCUMENT_VALUE,
      nextDocument: { ...currentEditableDocument, ...(isType && { Files: [] }), [field]: value },
      nextErrors: isMended ? without(errors, field, ...(isType ? ['ExpiryDate'] : [])) : errors,
    });
  };

export const deleteUploadedDocument = (index: number) => ({
  type: actionTypes.DELETE_UPLOADED_DOCUMENT,
  index,
});
export const changeFileName = (name: string, fileNumber: number) => ({
  type: actionTypes.CHANGE_FILE_NAME,
  name,
  fileNumber,
});
/** `isReseting` puts the document back as it was when the editor opened. */
export const saveCurrentDocument = (index: number, isReseting = false) => ({
  type: actionTypes.SAVE_CURRENT_DOCUMENT,
  index,
  isReseting,
});
export const deleteDocument = (index: number) => ({
  type: actionTypes.AUTHORIZATION_DELETE_DOCUMENT,
  index,
});

// Uploads

let pickedFiles = 0;

const withLocalId = (file: OnboardingFile): OnboardingFile =>
  file.localId ? file : { ...file, localId: `picked-${++pickedFiles}` };

const toForm = (
  file: LocalFile,
  { authorizationReducer: { onBoardingCode, fields } }: RootState,
): requests.UploadForm => toUploadForm(file, JSON.stringify({ Code: onBoardingCode, Email: fields.Email }));

/** The key under which the service has stored a file. */
const upload =
  (request: RequestAction<{ GuidKey?: string }>): AppThunk<Promise<string>> =>
  async (dispatch) => {
    const reply = await dispatch(send(request));
    if (!reply?.GuidKey) {
      dispatch(refuse(reply));
    }
    return reply!.GuidKey!;
  };

/**
 * Sends the first of `files`; the others wait until the editor sends them with `isInitial` false. While an
 * upload runs, picked files only join the queue. Never rejects.
 */
export const uploadDocument =
  (
    uri: string,
    type: string,
    name: string,
    files: OnboardingFile[],
    isInitial: boolean,
    isReuploading: boolean,
    isQualification: boolean,
  ): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const step = { files: files.map(withLocalId), isInitial, isReuploading };
    if (getState().authorizationReducer.isUploadingOnboardingDocuments) {
      if (isInitial) {
        dispatch({ type: actionTypes.ADD_ADDITIONAL_DOCUMENTS_FOR_UPLOAD, files: step.files });
      }
      return;
    }
    try {
      const form = toForm({ uri, type, name }, getState());
      const GuidKey = await dispatch(upload(requests.uploadDocument(form, step, isQualification)));
      dispatch({ type: UPLOAD_DOCUMENT.SUCCESS, serverResponse: { GuidKey }, name });
    } catch {
      dispatch({ type: UPLOAD_DOCUMENT.FAILURE });
    }
  };

/** Sends all files at once; gives their keys in the same order, or rejects when one fails. */
export const uploadFiles =
  (files: LocalFile[]): AppThunk<Promise<{ GuidKey: string }[]>> =>
  (dispatch, getState) =>
    Promise.all(
      files.map(async (file) => ({
        GuidKey: await dispatch(upload(requests.uploadFile(toForm(file, getState())))),
      })),
    );

export const setSuperAttachments = (payload: SuperAttachment[]) => ({
  type: actionTypes.SET_SUPER_ATTACHMENTS,
  payload,
});
export const deleteSuperAttachment = (payload: string) => ({
  type: actionTypes.DELETE_SUPER_ATTACHMENT,
  payload,
});
export const updateSuperAttachmentName = (guidKey: string, value: string) => ({
  type: actionTypes.UPDATE_SUPER_ATTACHMENT_NAME,
  payload: { guidKey, value },
});

/** Adds the documents of a self-managed fund: all of them or, when one fails, none. */
export const uploadSuperAttachments =
  (files: LocalFile[]): AppThunk<Promise<void>> =>
  async (dispatch) => {
    try {
      const stored = await dispatch(underLoader(uploadFiles(files)));
      dispatch(
        setSuperAttachments(files.map(({ name }, index) => ({ name, guidKey: stored[index]!.GuidKey }))),
      );
    } catch (error) {
      ErrorExt.log(error);
    }
  };

// Downloads and signing; none rejects

/** The path of the downloaded file. There is none when the person refuses access to the phone's storage. */
const download =
  (request: DownloadAction): AppThunk<Promise<string>> =>
  async (dispatch) => {
    const reply = await dispatch(request);
    if (!reply?.data) {
      throw new ApiError();
    }
    return reply.data;
  };

export const getGeneratedDocument =
  ({ ContentGuidKey, Name }: { ContentGuidKey: string; Name: string }): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { onboardingCode, onboardingEmail } = getState().authorizationReducer;
    try {
      const body = { Code: onboardingCode, Email: onboardingEmail, ContentGuidKey };
      const serverResponse = await dispatch(download(requests.getGeneratedDocument(body, Name)));
      dispatch({ type: GET_GENERATED_DOCUMENT.SUCCESS, serverResponse });
    } catch {
      dispatch({ type: GET_GENERATED_DOCUMENT.FAILURE });
    }
  };

const templates = ['AU_TFN_Dec', 'AU_Super_Choice'] as const;

/** The blank form of the declaration (0) or the superannuation choice (1). */
export const getDocumentTemplate =
  (index: number): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const fileName = `${screenTexts.AppCommon.str_Blank}.pdf`;
    try {
      const request = requests.getDocumentTemplate(fileName, templates[index]!);
      dispatch({ type: GET_DOCUMENT_TEMPLATE.SUCCESS, serverResponse: await dispatch(download(request)) });
    } catch {
      dispatch({ type: GET_DOCUMENT_TEMPLATE.FAILURE });
    }
  };

const signer = ({ authorizationReducer: { onboardingEmail, onBoardingCode } }: RootState) => ({
  Email: onboardingEmail,
  Code: onBoardingCode,
});

/** Has a code sent by SMS that confirms the signature. */
export const queryConfirmationCode = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  try {
    const reply = await dispatch(send(requests.queryConfirmationCode(signer(getState()))));
    dispatch({ type: QUERY_CONFIRMATION_CODE.SUCCESS, serverResponse: { Mobile: reply?.Mobile ?? '' } });
  } catch {
    dispatch({ type: QUERY_CONFIRMATION_CODE.FAILURE });
  }
};

/** Whether the service has the signature already; false when it can't tell. */
const isSigned = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const { onboardingEmail = '', onBoardingCode = '' } = getState().authorizationReducer;
  try {
    const { Status } = await dispatch(load(requests.readSignedRecord(onboardingEmail, onBoardingCode)));
    return Status === OnboardingStatus.approved;
  } catch {
    return false;
  }
};

/**
 * Signs the documents; a second press while it runs does nothing. A failure may mean that only the answer was lost,
 * so nobody is told of one before the record has been read.
 */
export const submitConfirmationCode =
  ({
    secureCodeValue,
    signatureData,
  }: {
    secureCodeValue: string;
    signatureData: string | null;
  }): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (getState().authorizationReducer.submitConfirmationCodeRequest) {
      return;
    }
    const stay = currentStay(getState());
    try {
      await dispatch(
        send(
          requests.submitConfirmationCode({
            ...signer(getState()),
            DeviceId: getState().appSettingsReducer.uniqueDeviceId,
            ConfirmationCode: secureCodeValue,
            SignatureBase64: signatureData,
            TimezoneOffset: timezoneOffset(),
          }),
        ),
      );
      dispatch({ type: SUBMIT_CONFIRMATION_CODE.SUCCESS });
    } catch (error) {
      if (!hasLeft(stay, getState()) && (await dispatch(isSigned()))) {
        dispatch({ type: SUBMIT_CONFIRMATION_CODE.SUCCESS });
        return;
      }
      dispatch({ type: SUBMIT_CONFIRMATION_CODE.FAILURE });
      if (!hasLeft(stay, getState())) dispatch(setErrorSettings(error));
    }
  };

export const setSigningDocuments = (isDocumentsSigned: boolean) => ({
  type: actionTypes.SET_SIGNED_DOCUMENTS,
  isDocumentsSigned,
});
