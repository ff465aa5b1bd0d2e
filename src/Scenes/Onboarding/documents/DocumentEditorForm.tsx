/*
 * Edits one onboarding document or qualification: its type, its fields and its files. The edited
 * record lives in the store; each change is dispatched and comes back through the props, so the
 * form holds no copy. Until a type is chosen there are no file rows, no upload buttons and no way
 * to save, because the type decides how many files are allowed and whether an expiry date is asked
 * for. Uploads run one batch at a time, with later files waiting in the store, and saving is
 * refused until none is left.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { FilePicker, type FilePickerHandle } from '@/components/FilePicker';
import { Icon } from '@/components/Icon';
import { RoundAddButton } from '@/components/RoundAddButton';
import { SelectionField } from '@/components/SelectionField';
import { useAppDispatch } from '@/core/hooks';
import type { AuthorizationState, OnboardingFile } from '@/core/state/authorization';
import { Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';
import { showAlert } from '@/platform/alert';
import { setErrors } from '@/session/employeeRecord/actions/details';
import {
  changeFileName,
  deleteDocument,
  deleteUploadedDocument,
  onDocumentChange,
  saveCurrentDocument,
  uploadDocument,
} from '@/session/employeeRecord/actions/documents';

import { autofill } from '../forms/autofill';
import type { ChangeReport } from '../forms/fieldStatus';
import { useFormFields } from '../forms/formFields';
import { FormPage } from '../forms/FormPage';
import { ValidatedDateField } from '../forms/ValidatedDateField';
import { ValidatedTextField } from '../forms/ValidatedTextField';
import type { OnboardingDocuments } from './onboardingDocuments';
import { UploadedFileRow } from './UploadedFileRow';

interface DocumentEditorFormProps
  extends
    Pick<ScreenProps, 'navigator' | 'route'>,
    Pick<
      AuthorizationState,
      'currentEditableDocument' | 'errors' | 'isUploadingOnboardingDocuments' | 'documentsPendingToUpload'
    > {
  onboardingDocuments: OnboardingDocuments;
  KWMobileAppAutoCapitalise?: boolean;
}

/**
 * The same names that `bind` accepts and that serve as keys of the document.
 */
const order = ['Comments', 'DocumentNumber', 'DateIssued', 'ExpiryDate'];

export function DocumentEditorForm({
  navigator,
  route,
  onboardingDocuments: { documentTypes, types, uploaded },
  currentEditableDocument: document,
  errors,
  isUploadingOnboardingDocuments: isUploading,
  documentsPendingToUpload: waiting,
  KWMobileAppAutoCapitalise = false,
}: DocumentEditorFormProps) {
  const { AppCommon, Common, Onboarding } = useScreenTexts();
  const dispatch = useAppDispatch();
  const picker = useRef<FilePickerHandle>(null);
  const fields = useFormFields(order);
  // The place of this document in the list of uploaded ones. Saving and deleting both go by it.
  const index = route.index ?? 0;

  const currentType = types.find(({ GuidKey }) => GuidKey === document.DocumentTypeGuidKey);
  // Tells documents from qualifications, as `types` is searched for both. Without a chosen type it
  // is false, and the expiry date stays hidden.
  const isDocument = documentTypes.some(({ GuidKey }) => GuidKey === currentType?.GuidKey);
  // Leads to three cases for the expiry date: a document shows it as optional, a qualification
  // that demands it shows it as required, and any other qualification doesn't show it.
  const isExpirationDateRequired = !isDocument && Boolean(currentType?.IsExpiryDateRequired);
  const files = document.Files ?? [];
  // A qualification has one file.
  const allowFileUpload = isDocument || files.length === 0;

  // `picked` must not be empty, since the first file is read without a check. The callers see to
  // that: the effect and the picker test the length, and a repeated upload passes an array of one.
  const uploadFiles = (picked: OnboardingFile[], isInitial = true, isReuploading = false) => {
    const { uri = '', type = '', name = '' } = picked[0]!;
    return dispatch(uploadDocument(uri, type, name, picked, isInitial, isReuploading, !isDocument));
  };

  // An effect event sees the latest `waiting` and type of document, without making the effect
  // below run again whenever `uploadFiles` is made anew.
  const sendWaiting = useEffectEvent(() => void uploadFiles(waiting, false));
  // Sends what is waiting as soon as no upload is running. It runs again when an upload ends or
  // the waiting files change, so files added during an upload get their turn after it.
  useEffect(() => {
    if (!isUploading && waiting.length) sendWaiting();
  }, [isUploading, waiting]);

  const change: ChangeReport = (value, name) => void dispatch(onDocumentChange(value, name));
  // Ties a field to the document's property of the same name, so that `change` can report the new
  // value under that name.
  const bind = (name: 'Comments' | 'DocumentNumber' | 'DateIssued' | 'ExpiryDate') => ({
    name,
    value: document[name],
    errors,
    onChange: change,
  });
  const textProps = { isAllCaps: KWMobileAppAutoCapitalise, ...autofill.none };

  const tell = (title: string, message: string) => {
    void showAlert(title, message, [{ text: Common.btn_OK }]);
  };

  // The checks go from fields to files, and the first that fails ends the attempt. A wrong field
  // is revealed and the names of the wrong ones go to the store, a missing file or a running
  // upload brings an alert. The document is saved and the page closed only when nothing stands in
  // the way.
  const saveDocument = () => {
    void fields.leave();
    const { names, first } = fields.findProblems({ record: document, errors });
    if (first) {
      fields.reveal(first);
      dispatch(setErrors(names));
    } else if (!files.length) {
      tell(Onboarding.ttl_FileRequired, Onboarding.msg_FileRequiredDescription);
    } else if (isUploading || waiting.length) {
      tell(Onboarding.ttl_FilesAreUploading, Onboarding.msg_FilesAreUploadingDescription);
    } else {
      // Starts the save before the page is popped; the parent page keeps its last drawing while it
      // leaves.
      dispatch(saveCurrentDocument(index));
      navigator.popPage(route);
    }
  };

  const askToDelete = async () => {
    const pressed = await showAlert(
      Onboarding.ttl_DeleteAlertTitle,
      Onboarding.dlg_DeleteAlertText,
      [{ text: Common.btn_No, isCancel: true }, { text: Common.btn_Yes }],
      { isChoiceRequired: true },
    );
    // The answer is the position of the pressed button, 0 for No and 1 for Yes. The page may have
    // gone while the question stood, so it must still be open, or a late Yes would delete and pop
    // for a page that was already left.
    if (pressed === 1 && navigator.isOpen(route)) {
      dispatch(deleteDocument(index));
      navigator.popPage(route);
    }
  };

  return (
    <FormPage fields={fields}>
      <SelectionField
        testID="document-type"
        placeholder={Onboarding.str_ChooseDocType}
        value={currentType?.Name}
        required
        goTo={() => {
          // Puts the keyboard away before the list of types covers the form.
          Keyboard.dismiss();
          navigator.push({ ..._navPages.DocumentTypes });
        }}
        style={styles.first}
      />
      <ValidatedTextField
        {...bind('Comments')}
        {...textProps}
        placeholder={AppCommon.lbl_Comment}
        maxLength={250}
      />
      <ValidatedTextField
        {...bind('DocumentNumber')}
        {...textProps}
        placeholder={Onboarding.lbl_DocumentNo}
        maxLength={20}
      />
      <ValidatedDateField {...bind('DateIssued')} placeholder={Onboarding.lbl_IssueDate} />
      {(isDocument || isExpirationDateRequired) && (
        <ValidatedDateField
          {...bind('ExpiryDate')}
          placeholder={Onboarding.lbl_ExpirationDate}
          required={isExpirationDateRequired}
        />
      )}
      {currentType && (
        <>
          {files.map((file, position) => (
            <UploadedFileRow
              key={file.localId ?? file.GuidKey ?? position}
              fileName={file.Name ?? file.name ?? ''}
              isUploading={!file.GuidKey}
              uploadingFailure={file.uploadingFailure}
              isReuploading={file.isReuploading}
              uploadDocumentRequest={isUploading}
              comment={file.Comment}
              onChange={(name) => dispatch(changeFileName(name, position))}
              removeFile={() => dispatch(deleteUploadedDocument(position))}
              reuploadFile={() => void uploadFiles([file], true, true)}
            />
          ))}
          <View style={styles.buttons}>
            {allowFileUpload && (
              <>
                <Button
                  testID="upload-file-button"
                  text={Onboarding.btn_UploadFile}
                  isBordered
                  leftIcon={() => <Icon name={Icon.kw.upload} size={20} />}
                  onPress={() => picker.current?.show()}
                />
                <Button
                  testID="capture-photo-button"
                  text={Onboarding.btn_CapturePhoto}
                  isBordered
                  leftIcon={() => <Icon name={Icon.kw.camera} size={20} />}
                  onPress={() => picker.current?.openCamera()}
                />
              </>
            )}
            <Button testID="save-document-button" text={Common.btn_Save} onPress={saveDocument} />
          </View>
          {uploaded[index] && (
            <RoundAddButton
              testID="delete-document-button"
              size="small"
              isRemoving
              label={Onboarding.btn_DeleteDocument}
              onPress={() => void askToDelete()}
            />
          )}
          <FilePicker
            ref={picker}
            isConfirmationRequired
            isCameraButtonHidden
            allowMultiple={isDocument}
            onSelect={(picked) => {
              // A picker closed without a choice may hand over an empty list, which `uploadFiles`
              // can't take.
              if (picked.length) void uploadFiles(picked);
            }}
          />
        </>
      )}
    </FormPage>
  );
}

const styles = StyleSheet.create({
  first: { marginTop: Space.size2x },
  buttons: { gap: Space.size1_5x, marginVertical: Space.size2x },
});
