/*
 * Keeps the documents of an onboarding: the stored list, the one being edited, and the queue of
 * its files that wait for upload. Opening a document copies it from the list into
 * `currentEditableDocument`; changes touch only that copy until SAVE_CURRENT_DOCUMENT puts it
 * back. Each upload REQUEST takes one file out of the queue, and SUCCESS or FAILURE then settles
 * that file in the edited document. Every change of the edited document goes through `edit`, which
 * keeps the queue free of files the document no longer has. The remaining handlers follow requests
 * for PDFs and confirmation codes.
 */
import { actionTypes } from '@/core/actionTypes';
import type { HandlerTable } from '@/core/reducer';
import type { AuthorizationState, OnboardingDocument, OnboardingFile } from '@/core/state/authorization';

const {
  GET_ALL_DOCUMENTS_TYPES,
  UPLOAD_DOCUMENT,
  GET_DOCUMENT_TEMPLATE,
  GET_GENERATED_DOCUMENT,
  QUERY_CONFIRMATION_CODE,
  SUBMIT_CONFIRMATION_CODE,
} = actionTypes;

type Files = readonly OnboardingFile[];

/**
 * Two files without a `localId` are not the same, or else all uploaded files, which have lost
 * theirs, would match one another.
 */
const isSame = (a?: OnboardingFile | null, b?: OnboardingFile | null): boolean =>
  a?.localId !== undefined && a.localId === b?.localId;

/**
 * A file without a `localId` is never found, so `join` always appends it.
 */
const has = (files: Files, file: OnboardingFile): boolean => files.some((entry) => isSame(entry, file));

/** `files` and those of `more` that are not among them. */
const join = (files: Files, more: Files): OnboardingFile[] => [
  ...files,
  ...more.filter((file) => !has(files, file)),
];

/** Replaces the edited document. Files that it no longer has stop waiting for their upload. */
const edit = (
  state: AuthorizationState,
  document: OnboardingDocument,
  waiting: Files = state.documentsPendingToUpload,
): AuthorizationState => ({
  ...state,
  currentEditableDocument: document,
  documentsPendingToUpload: waiting.filter((file) => has(document.Files ?? [], file)),
});

/**
 * Changes the files of the edited document by way of `edit`. Leaving out `waiting` keeps the
 * present queue, less the files that the change removed.
 */
const editFiles = (
  state: AuthorizationState,
  change: (files: OnboardingFile[]) => OnboardingFile[],
  waiting?: Files,
): AuthorizationState => {
  const document = state.currentEditableDocument;
  const Files = change(document.Files ?? []);
  // A document that had no `Files` and gets none stays the very same object, without an empty list
  // added to it.
  return edit(state, document.Files || Files.length ? { ...document, Files } : document, waiting);
};

/** The end of the running upload, with what becomes of its file; a file removed meanwhile stays away. */
const endUpload = (
  state: AuthorizationState,
  change: (file: OnboardingFile) => OnboardingFile,
): AuthorizationState => ({
  ...editFiles(state, (files) =>
    files.map((file) => (isSame(file, state.currentUploadingDocument) ? change(file) : file)),
  ),
  isUploadingOnboardingDocuments: false,
  reuploadingDocument: null,
});

/**
 * Returns a new list. An index equal to the length appends: for [a, b], index 1 gives [a, x] and
 * index 2 gives [a, b, x].
 */
const putAt = <T>(list: readonly T[], index: number, item: T): T[] => [
  ...list.slice(0, index),
  item,
  ...list.slice(index + 1),
];

export const documentHandlers: HandlerTable<AuthorizationState> = {
  // Missing lists become empty ones, so readers of the slice need no null check.
  [GET_ALL_DOCUMENTS_TYPES.SUCCESS]: (state, { payload }) => ({
    ...state,
    documentTypes: payload.DocumentTypes ?? [],
    qualificationTypes: payload.QualificationTypes ?? [],
  }),

  // An index without a document opens a blank one, which is how a new document begins. The queue
  // is emptied, as its files belong to the document edited before. The unchanged copy may be the
  // same object because the handlers build new objects and don't alter old ones.
  [actionTypes.SET_CURRENT_EDITABLE_DOCUMENT]: (state, { index }) => {
    const document = state.allUploadedDocuments[index] ?? {};
    return {
      ...edit(state, document, []),
      currentDocumentWithoutChanges: document,
      currentEditableDocumentIndex: index,
    };
  },
  [actionTypes.AUTHORIZATION_ONCHANGE_DOCUMENT_VALUE]: (state, { nextDocument, nextErrors }) => ({
    ...edit(state, nextDocument),
    errors: nextErrors,
  }),
  // Ends the editing, either by storing the edited document or, with `isReseting`, by restoring
  // the copy from its opening. With two stored documents and index 2, a reset leaves two, while a
  // save makes three if there is at least one file; without files the list stays as it is.
  [actionTypes.SAVE_CURRENT_DOCUMENT]: (state, { index, isReseting = false }) => {
    const { allUploadedDocuments: list, currentEditableDocument: edited } = state;
    // A document that was never saved has no earlier state to go back to.
    const isStored = isReseting ? index < list.length : Boolean(edited.Files?.length);
    const document = isReseting ? state.currentDocumentWithoutChanges : edited;
    return {
      ...edit(state, {}),
      allUploadedDocuments: isStored ? putAt(list, index, document) : list,
    };
  },
  // The documents behind the deleted one move down by one, so an index taken before no longer fits
  // them.
  [actionTypes.AUTHORIZATION_DELETE_DOCUMENT]: (state, { index }) => ({
    ...state,
    allUploadedDocuments: state.allUploadedDocuments.filter((_, position) => position !== index),
  }),

  // Goes by position, because uploaded files have no `localId` to be found by.
  [actionTypes.CHANGE_FILE_NAME]: (state, { fileNumber, name }) =>
    editFiles(state, (files) =>
      files.map((file, position) => (position === fileNumber ? { ...file, Name: name } : file)),
    ),
  // A file that still waits leaves the queue as well. If its upload is running, the end of the
  // upload finds no entry to change.
  [actionTypes.DELETE_UPLOADED_DOCUMENT]: (state, { index }) =>
    editFiles(state, (files) => files.filter((_, position) => position !== index)),

  // Files that are sent again after a failure are there already, and wait like new ones.
  [actionTypes.ADD_ADDITIONAL_DOCUMENTS_FOR_UPLOAD]: (state, { files }) =>
    editFiles(
      state,
      (present) =>
        join(
          present.map((file) => (has(files, file) ? { ...file, uploadingFailure: false } : file)),
          files,
        ),
      join(state.documentsPendingToUpload, files),
    ),
  // Starts the upload of one file. With an empty queue and `isInitial` for [a, b, c], a becomes
  // current and [b, c] wait; the next REQUEST without `isInitial` takes b and leaves [c].
  [UPLOAD_DOCUMENT.REQUEST]: (state, { files, isInitial, isReuploading }) => {
    const waiting = isInitial ? join(state.documentsPendingToUpload, files) : state.documentsPendingToUpload;
    // The first of the new files goes before those that waited already. Without `isInitial` an
    // empty queue gives no current file.
    const current: OnboardingFile | undefined = isInitial ? files[0] : waiting[0];
    // New files join the document in the same step as the queue, since `edit` would otherwise drop
    // them from it. A file sent again is in the document already and is only flagged.
    return {
      ...editFiles(
        state,
        (present) =>
          isReuploading
            ? present.map((file) => (isSame(file, current) ? { ...file, isReuploading: true } : file))
            : join(present, isInitial ? files : []),
        waiting.filter((file) => !isSame(file, current)),
      ),
      isUploadingOnboardingDocuments: true,
      currentUploadingDocument: current ?? null,
      reuploadingDocument: isReuploading ? current : null,
    };
  },
  // The entry is built anew from name and key. Without its `localId` and flags it counts as
  // uploaded and can't be matched as a waiting file again.
  [UPLOAD_DOCUMENT.SUCCESS]: (state, { serverResponse, name }) =>
    endUpload(state, () => ({ Name: name, GuidKey: serverResponse.GuidKey })),
  // The file keeps its `localId` and stays in the document, but not in the queue; adding it again
  // clears the failure and lets it wait once more.
  [UPLOAD_DOCUMENT.FAILURE]: (state) =>
    endUpload(state, (file) => ({ ...file, uploadingFailure: true, isReuploading: false })),

  [GET_DOCUMENT_TEMPLATE.REQUEST]: { gettingDocumentTemplate: true, pathToPdf: null },
  // `pathToPdf` is shared with the generated document, and both requests clear it first, so an old
  // PDF isn't taken for the new one.
  [GET_DOCUMENT_TEMPLATE.SUCCESS]: (state, { serverResponse }) => ({
    ...state,
    gettingDocumentTemplate: false,
    pathToPdf: serverResponse,
  }),
  [GET_DOCUMENT_TEMPLATE.FAILURE]: { gettingDocumentTemplate: false, pathToPdf: null },

  [GET_GENERATED_DOCUMENT.REQUEST]: {
    gettingGeneratedDocument: true,
    gotGeneratedDocument: false,
    pathToPdf: null,
  },
  [GET_GENERATED_DOCUMENT.SUCCESS]: (state, { serverResponse }) => ({
    ...state,
    gettingGeneratedDocument: false,
    gotGeneratedDocument: true,
    pathToPdf: serverResponse,
  }),
  [GET_GENERATED_DOCUMENT.FAILURE]: { gettingGeneratedDocument: false, gotGeneratedDocument: false },

  [QUERY_CONFIRMATION_CODE.REQUEST]: {
    queryConfirmationCodeRequest: true,
    queryConfirmationCodeSuccess: false,
    queryConfirmationCodeFailure: false,
  },
  // The mobile number from the answer is kept apart in `secureMobile`; the `Mobile` field of the
  // form isn't touched.
  [QUERY_CONFIRMATION_CODE.SUCCESS]: (state, { serverResponse }) => ({
    ...state,
    queryConfirmationCodeRequest: false,
    queryConfirmationCodeSuccess: true,
    queryConfirmationCodeFailure: false,
    secureMobile: serverResponse.Mobile,
  }),
  [QUERY_CONFIRMATION_CODE.FAILURE]: {
    queryConfirmationCodeRequest: false,
    queryConfirmationCodeSuccess: false,
    queryConfirmationCodeFailure: true,
  },

  [SUBMIT_CONFIRMATION_CODE.REQUEST]: {
    submitConfirmationCodeRequest: true,
    submitConfirmationCodeSuccess: false,
  },
  [SUBMIT_CONFIRMATION_CODE.SUCCESS]: {
    submitConfirmationCodeRequest: false,
    submitConfirmationCodeSuccess: true,
  },
  [SUBMIT_CONFIRMATION_CODE.FAILURE]: {
    submitConfirmationCodeRequest: false,
    submitConfirmationCodeSuccess: false,
  },
  [actionTypes.SET_SIGNED_DOCUMENTS]: (state, { isDocumentsSigned }) => ({ ...state, isDocumentsSigned }),
};
