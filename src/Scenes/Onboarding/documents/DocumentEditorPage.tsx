/*
 * Connects the document editor to the store and keeps its look steady while the page closes. The
 * values read from the store go into `DocumentEditorForm` as props, and the form dispatches its
 * changes back. Errors are cleared when the page goes away.
 */
import { useEffect, useRef } from 'react';

import { useAppDispatch, useAppSelector } from '@/core/hooks';
import type { ScreenProps } from '@/navigation/screenProps';
import { clearErrors } from '@/session/employeeRecord/actions/details';

import { DocumentEditorForm } from './DocumentEditorForm';
import { withOnboardingDocuments, type WithOnboardingDocuments } from './onboardingDocuments';

function DocumentEditor({ navigator, route, onboardingDocuments }: ScreenProps & WithOnboardingDocuments) {
  const dispatch = useAppDispatch();
  const { currentEditableDocument, errors, isUploadingOnboardingDocuments, documentsPendingToUpload } =
    useAppSelector((state) => state.authorizationReducer);
  const KWMobileAppAutoCapitalise = useAppSelector(
    (state) => state.systemSettingsReducer.KWMobileAppAutoCapitalise,
  );
  // The effect does nothing on entry; its cleanup keeps the errors of this document from greeting
  // the next one.
  useEffect(
    () => () => {
      dispatch(clearErrors());
    },
    [dispatch],
  );

  const form = (
    <DocumentEditorForm
      navigator={navigator}
      route={route}
      onboardingDocuments={onboardingDocuments}
      currentEditableDocument={currentEditableDocument}
      errors={errors}
      isUploadingOnboardingDocuments={isUploadingOnboardingDocuments}
      documentsPendingToUpload={documentsPendingToUpload}
      KWMobileAppAutoCapitalise={KWMobileAppAutoCapitalise}
    />
  );
  // Saving empties the edited document: on its way out the page still shows what was there.
  const shown = useRef(form);
  // The ref is renewed as long as the page is open. After that the same element is returned, so
  // React has no new props to draw from the emptied document.
  if (navigator.isOpen(route)) shown.current = form;
  return shown.current;
}

/** Describes one document or qualification and takes its files. */
export const DocumentEditorPage = withOnboardingDocuments(DocumentEditor);
