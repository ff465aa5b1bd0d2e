/*
 * Asks for confirmation before a document editor or a signing page is left unfinished. The parent
 * holds one flag per question and `toggleModal` changes it; the component finds the raised flag
 * and checks that its page is still the one in `title`. Yes undoes what was begun and goes back,
 * No just closes the question.
 */
import { useEffect } from 'react';

import { AlertModal } from '@/components/AlertModal';
import { Icon } from '@/components/Icon';
import { useAppDispatch } from '@/core/hooks';
import type { LeaveDialog, OnboardingQuitModalsProps } from '@/core/parts';
import type { AppThunk } from '@/core/store';
import { useScreenTexts } from '@/localisation/l';
import { useNavigator } from '@/navigation/useNavigator';
import { saveCurrentDocument, setSigningDocuments } from '@/session/employeeRecord/actions/documents';

/** Puts the document back as it was when its editor opened. */
const dropChanges = (): AppThunk => (dispatch, getState) => {
  // Only an index inside the stored list is restored: with two stored documents, 1 is put back,
  // while 2 belongs to a new document that has no earlier state.
  const { currentEditableDocumentIndex = 0, allUploadedDocuments } = getState().authorizationReducer;
  if (currentEditableDocumentIndex < allUploadedDocuments.length) {
    dispatch(saveCurrentDocument(currentEditableDocumentIndex, true));
  }
};

/** The page that each question belongs to. */
const pages: Record<LeaveDialog, string> = {
  modalCloseWithoutChanges: 'DocumentEditorPage',
  modalCloseWithoutConfirmation: 'SigningDocuments',
};
const names = Object.keys(pages) as LeaveDialog[];

/** What the navigation bar asks before something unfinished is left. */
export function OnboardingQuitModals({ title, toggleModal, ...flags }: OnboardingQuitModalsProps) {
  const { Common, Onboarding } = useScreenTexts();
  const dispatch = useAppDispatch();
  const { goBack } = useNavigator();
  // If several flags were up, the order of `pages` would decide, and one question is shown at a
  // time.
  const open = names.find((name) => flags[name]);
  const isStale = open !== undefined && pages[open] !== title;

  useEffect(() => {
    // A link or a sign-out has taken the person elsewhere.
    if (isStale) toggleModal(open);
  }, [isStale, open, toggleModal]);

  // Draws nothing even before the effect has lowered the flag, so the question doesn't flash up
  // over the wrong page.
  if (!open || isStale) return null;
  const isDocument = open === 'modalCloseWithoutChanges';
  const close = () => toggleModal(open);
  // The flag is lowered before going back; otherwise the title could change while it is still up,
  // and the question would count as stale.
  const leave = () => {
    if (isDocument) dispatch(dropChanges());
    else dispatch(setSigningDocuments(false));
    close();
    goBack();
  };
  return (
    <AlertModal
      visible
      nameIcon={Icon.ion.mdHelpCircle}
      textInModal={isDocument ? Onboarding.dlg_QuitWithoutChanges : Onboarding.dlg_QuitWithoutConfirmationSMS}
      additionalText={isDocument ? Onboarding.msg_QuitWithoutChangesDescription : undefined}
      buttonProps={[
        { closeButtonText: Common.btn_Yes, methodButton: leave },
        { closeButtonText: Common.btn_No, methodButton: close },
      ]}
      onRequestClose={close}
    />
  );
}
