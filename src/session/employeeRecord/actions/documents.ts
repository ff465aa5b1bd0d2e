import { actionTypes, type ActionType } from '@/core/actionTypes';
import { loadFile, refuse, send } from '@/core/api/answer';
import { orFindOut, tellAtEnd } from '@/core/api/outcome';
import { perform } from '@/core/api/perform';
import type { RequestAction } from '@/core/api/types';
import { underLoader } from '@/core/appActions';
import { OnboardingStatus } from '@/core/codes';
import { CrashReporter } from '@/core/crashReporter';
import { timezoneOffset } from '@/core/dates';
import { toUploadForm } from '@/core/files';
import { quietly } from '@/core/quietly';
import type { RootState } from '@/core/state';
import type { OnboardingDocument, OnboardingFile, SuperAttachment } from '@/core/state/authorization';
import type { AppThunk } from '@/core/store';
import { screenTexts } from '@/localisation/l';
import type { LocalFile } from '@/platform/files.types';

import { without } from '../reducer/details';
import * as requests from '../requests';
import { readOnboardingData, takeOnboardingData } from './entry';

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
  ): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const step = { files: files.map(withLocalId), isInitial, isReuploading };
    if (getState().authorizationReducer.isUploadingOnboardingDocuments) {
      if (isInitial) {
        dispatch({ type: actionTypes.ADD_ADDITIONAL_DOCUMENTS_FOR_UPLOAD, files: step.files });
      }
      return false;
    }
    const request = requests.uploadDocument(toForm({ uri, type, name }, getState()), step, isQualification);
    const toFields = (GuidKey: string) => ({ serverResponse: { GuidKey }, name });
    return dispatch(perform(UPLOAD_DOCUMENT, upload(request), toFields));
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
      CrashReporter.notifyDefect(error);
    }
  };

// Downloads and signing; none rejects

const downloaded = (serverResponse: string) => ({ serverResponse });

export const getGeneratedDocument = ({ ContentGuidKey, Name }: { ContentGuidKey: string; Name: string }) =>
  perform(
    GET_GENERATED_DOCUMENT,
    (dispatch, getState) => {
      const { onboardingCode: Code, onboardingEmail: Email } = getState().authorizationReducer;
      return dispatch(loadFile(requests.getGeneratedDocument({ Code, Email, ContentGuidKey }, Name)));
    },
    downloaded,
  );

const templates = ['AU_TFN_Dec', 'AU_Super_Choice'] as const;

/** The blank form of the declaration (0) or the superannuation choice (1). */
export const getDocumentTemplate = (index: number) => {
  const fileName = `${screenTexts.AppCommon.str_Blank}.pdf`;
  const request = requests.getDocumentTemplate(fileName, templates[index]!);
  return perform(GET_DOCUMENT_TEMPLATE, loadFile(request), downloaded);
};

const signer = ({ authorizationReducer: { onboardingEmail, onBoardingCode } }: RootState) => ({
  Email: onboardingEmail,
  Code: onBoardingCode,
});

/** Loads the documents to sign again, as a part of what `type` does: the company may have replaced one. */
const renewDocuments =
  (type: ActionType): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const record = await dispatch(readOnboardingData(type));
    if (record.Status === OnboardingStatus.forSigning) {
      dispatch(takeOnboardingData(record));
    }
  };

/** For a list that may be out of date. Never rejects. */
export const lookAgain = () =>
  quietly<Promise<void>>((dispatch) =>
    dispatch(renewDocuments(actionTypes.GET_DOCUMENTS_TO_SIGN.REQUEST)).catch(CrashReporter.notifyDefect),
  );

/** Whether all documents, as they are known here, are among those that were `read`. */
export const hasReadAll = (documents: readonly OnboardingDocument[], read: readonly string[]): boolean =>
  documents.every(({ ContentGuidKey = '' }) => read.includes(ContentGuidKey));

/** Rejects, and leads back to the documents, when one of them as it is now was never `read`. */
const expectRead =
  (type: ActionType, read: readonly string[]): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    await dispatch(renewDocuments(type));
    if (!hasReadAll(getState().authorizationReducer.allUploadedDocuments, read)) {
      dispatch(setSigningDocuments(false));
      dispatch(refuse({ Message: screenTexts.Onboarding.msg_DocumentsChanged }));
    }
  };

/** Has a code sent by SMS that confirms the signature under what was `read`. */
export const queryConfirmationCode = (read: readonly string[]) =>
  perform(
    QUERY_CONFIRMATION_CODE,
    async (dispatch, getState) => {
      await dispatch(expectRead(QUERY_CONFIRMATION_CODE.REQUEST, read));
      return dispatch(send(requests.queryConfirmationCode(signer(getState()))));
    },
    (reply) => ({ serverResponse: { Mobile: reply?.Mobile ?? '' } }),
  );

/**
 * Signs the documents; a second press while it runs does nothing. The record is read after every failure: a code that
 * is refused may have signed at the press before, whose answer was lost.
 */
export const submitConfirmationCode =
  ({
    secureCodeValue,
    signatureData,
    read,
  }: {
    secureCodeValue: string;
    signatureData: string | null;
    read: readonly string[];
  }): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    if (getState().authorizationReducer.submitConfirmationCodeRequest) {
      return false;
    }
    const request = requests.submitConfirmationCode({
      ...signer(getState()),
      DeviceId: getState().appSettingsReducer.uniqueDeviceId,
      ConfirmationCode: secureCodeValue,
      SignatureBase64: signatureData,
      TimezoneOffset: timezoneOffset(),
    });
    const ifSigned = async () => {
      const { Status } = await dispatch(readOnboardingData(SUBMIT_CONFIRMATION_CODE.REQUEST));
      return Status === OnboardingStatus.approved;
    };
    const submit = async () => {
      await dispatch(quietly(expectRead(SUBMIT_CONFIRMATION_CODE.REQUEST, read)));
      return dispatch(orFindOut<unknown>(send(request), ifSigned, () => true));
    };
    return dispatch(perform(SUBMIT_CONFIRMATION_CODE, tellAtEnd(submit)));
  };

export const setSigningDocuments = (isDocumentsSigned: boolean) => ({
  type: actionTypes.SET_SIGNED_DOCUMENTS,
  isDocumentsSigned,
});
