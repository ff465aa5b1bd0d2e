/*
 * Checks how the documents of the onboarding are sorted, sent, edited and given another type. The
 * first test calls the sorting function directly; the others open a screen with prepared fields
 * and state, press its buttons, and then read the store, the alerts or the titles of the open
 * pages. `answers` holds the replies of the service by path, and the tests put their own in before
 * the press that needs them.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';

import { OnboardingStatus } from '@/core/codes';
import type { OnboardingDocument } from '@/core/state/authorization';
import { store } from '@/core/store';
import { top } from '@/navigation/appShell.testing';
import { navigator } from '@/navigation/navigator';
import { _navPages } from '@/navigation/pages';
import * as alert from '@/platform/alert';
import { onDocumentChange, setCurrentEditableDocument } from '@/session/employeeRecord/actions/documents';

import { alerts, answers, open, press, state, titles } from '../onboarding.testing';
import { DocumentEditorPage } from './DocumentEditorPage';
import { DocumentTypes } from './DocumentTypes';
import { getOnboardingDocuments } from './onboardingDocuments';
import { UploadsPage } from './UploadsPage';

// On a fresh machine the first test also waits for the screens to be compiled.
jest.setTimeout(30_000);

const documentTypes = [{ GuidKey: 'id', Name: 'Identity' }];
const qualificationTypes = [
  { GuidKey: 'food', Name: 'Food safety', IsExpiryDateRequired: true },
  { GuidKey: 'car', Name: 'Licence' },
];
const types = { documentTypes, qualificationTypes };
/**
 * The name differs from that of the type, Identity, so that the first test can tell which of the
 * two is used.
 */
const MandatoryDocuments = [{ DocumentTypeGuidKey: 'id', Name: 'Passport or birth certificate' }];
const stored = { GuidKey: 'file', Name: 'front.jpg' };
/**
 * It has a local id but no `GuidKey`, and this absence is what makes the sorting treat it as not
 * stored.
 */
const failed = { localId: '1', uri: 'a', type: 'image/jpeg', name: 'back.jpg', uploadingFailure: true };

test('what counts as provided has reached the service; names are those that the company asks by', () => {
  // The qualifications are null on purpose: they have to count as an empty list.
  const sort = (...allUploadedDocuments: OnboardingDocument[]) =>
    getOnboardingDocuments({
      ...types,
      fields: { ...state().fields, MandatoryDocuments, MandatoryQualifications: null },
      allUploadedDocuments,
    });
  const remark = { ...stored, Comment: 'Blurred' };
  const { missing, uploaded } = sort(
    { DocumentTypeGuidKey: 'id', Files: [failed] },
    { DocumentTypeGuidKey: 'food', Files: [remark] },
    // To be signed.
    { ContentGuidKey: 'contract', Name: 'Contract' },
  );
  // The identity document is listed as uploaded and is missing all the same, because its one file
  // has no key.
  expect(missing).toEqual(MandatoryDocuments);
  // The contract has no type key to look up, so its name comes out empty although it carries a
  // `Name` of its own.
  expect(uploaded).toMatchObject([
    { name: 'Passport or birth certificate', hasFailedFile: true, hasFileComment: false },
    { name: 'Food safety', hasFailedFile: false, hasFileComment: true },
    { name: '', hasFailedFile: false, hasFileComment: false },
  ]);
  // One stored file is enough, even beside one that failed.
  expect(sort({ DocumentTypeGuidKey: 'id', Files: [failed, stored] }).missing).toEqual([]);
});

/**
 * With `isRequired` false the same document becomes an optional one, and a failed file then leads
 * to the question instead of the refusal.
 */
const openUploads = (document: OnboardingDocument, isRequired = true) =>
  open(
    'UploadsPage',
    UploadsPage,
    { MandatoryDocuments: isRequired ? MandatoryDocuments : null },
    { ...types, allUploadedDocuments: [document] },
  );

// The same failed file is met twice. As part of a required document it ends at a dialog with OK;
// as part of an optional one it can be sent after Yes.
test('the record is sent once its documents are there; files that never arrived are asked about', async () => {
  const document = { DocumentTypeGuidKey: 'id', Files: [failed] };
  await openUploads(document);
  const save = jest.fn((_body: object) => ({}));
  answers['/Onboarding/Save'] = save;
  await press('Send');
  screen.getByText(/documents: Passport or birth certificate$/);
  await press('OK');

  screen.unmount();
  await openUploads(document, false);
  answers['/Onboarding/Save'] = save;
  await press('Send');
  // The question by itself must not send anything; the request belongs to the Yes button.
  expect(save).not.toHaveBeenCalled();
  await press('Yes');
  expect(save.mock.calls[0]![0]).toMatchObject({ Status: OnboardingStatus.forChecking });
  expect(titles().at(-1)).toBe('OnboardingFinal');
});

test('a draft or a refused record opens no final page', async () => {
  await openUploads({ DocumentTypeGuidKey: 'id', Files: [stored] });
  answers['/Onboarding/Save'] = () => ({});
  await press('Save draft');
  // The service does answer here, but with a refusal. The save has to come out falsy then, or
  // `send` would open the final page.
  answers['/Onboarding/Save'] = () => ({ Success: false, Message: 'Too old' });
  await press('Send');
  expect(titles().at(-1)).toBe('UploadsPage');
  expect(store.getState().alertReducer.alertText).toBe('Too old');
});

// One pop leaves the first step open, so the final page is pushed on top of it. Two pops leave the
// sign-in alone, and the late reply must not open anything there.
test.each([
  { backTo: 'an earlier step', pops: 1, shown: ['LoginPage', 'Step1Page', 'OnboardingFinal'] },
  { backTo: 'the sign-in', pops: 2, shown: ['LoginPage'] },
])('back to $backTo while the record is sent: $shown', async ({ pops, shown }) => {
  await openUploads({ DocumentTypeGuidKey: 'id', Files: [stored] });
  // Puts a first step under the uploads page, because `send` looks for that route by its title.
  act(() => navigator.immediatelyResetRouteStack([_navPages.LoginPage, _navPages.Step1Page, top()]));
  // Does nothing until the request is made, which swaps in the function that resolves it. The
  // reply can so be held back until the pages are popped.
  let reply = () => {};
  answers['/Onboarding/Save'] = () => new Promise((resolve) => (reply = () => resolve({})));
  await press('Send');
  for (let pop = 0; pop < pops; pop += 1) act(navigator.pop);
  await act(async () => reply());
  expect(titles()).toEqual(shown);
});

/**
 * The document is the only one in the list, so index 0 selects it for the editor. `changes` is
 * spread last and can replace any of the state before it.
 */
async function openEditor(document: OnboardingDocument, changes = {}) {
  await open(
    'DocumentEditorPage',
    DocumentEditorPage,
    {},
    { ...types, allUploadedDocuments: [document], ...changes },
  );
  await act(async () => void store.dispatch(setCurrentEditableDocument(0)));
}

describe('the document editor', () => {
  test('a certificate that expires is saved with its day, whatever is wrong on other pages', async () => {
    // The error of `State` belongs to another page and must not hold back the save, whereas the
    // expiry date that food safety requires must.
    await openEditor({ DocumentTypeGuidKey: 'food', Files: [stored] }, { errors: { State: true } });
    // One file is all that it takes.
    expect(screen.queryByRole('button', { name: 'Upload file' })).toBeNull();
    await press('Save');
    expect(alerts()).toEqual(['This field is required']);
    expect(titles().at(-1)).toBe('DocumentEditorPage');

    const day = '2030-01-31T00:00';
    await act(async () => void store.dispatch(onDocumentChange(day, 'ExpiryDate')));
    await press('Save');
    expect(state().allUploadedDocuments).toMatchObject([{ ExpiryDate: day, Files: [stored] }]);
    expect(titles()).toEqual(['LoginPage']);
    // The page is still sliding away.
    expect(screen.getByText('front')).toBeVisible();
  });

  test('a null list of files is an empty one, and a document without files is not saved', async () => {
    // The alert is replaced by a mock, so its first argument can be read and nothing waits for a
    // press.
    const showAlert = jest.spyOn(alert, 'showAlert').mockResolvedValue(0);
    await openEditor({ DocumentTypeGuidKey: 'car', Files: null });
    expect(screen.getByRole('button', { name: 'Upload file' })).toBeVisible();
    await press('Save');
    expect(showAlert.mock.calls[0]![0]).toBe('File required');
    expect(titles().at(-1)).toBe('DocumentEditorPage');
  });

  test('another name keeps the ending of the file', async () => {
    // Two dots show where the name is cut: at the last one, so my.id is offered for editing and
    // passport is stored as passport.pdf.
    await openEditor({ DocumentTypeGuidKey: 'id', Files: [{ ...stored, Name: 'my.id.pdf' }] });
    fireEvent.press(screen.getByRole('button', { name: 'Edit my.id' }));
    fireEvent.changeText(screen.getByLabelText('Edit'), 'passport');
    expect(state().currentEditableDocument.Files).toMatchObject([{ Name: 'passport.pdf' }]);
    // The rename reaches the edited copy alone; the copy without changes keeps the old name.
    expect(state().currentDocumentWithoutChanges.Files).toMatchObject([{ Name: 'my.id.pdf' }]);
  });
});

// Choosing the type that the document already has keeps its file, while another type empties the
// list. The page closes in both cases.
test.each([
  ['Identity', 1],
  ['Licence', 0],
])('choosing %s for an identity document leaves %d of its files', async (name, left) => {
  await open(
    'DocumentTypes',
    DocumentTypes,
    {},
    {
      ...types,
      currentEditableDocument: { DocumentTypeGuidKey: 'id', Files: [stored] },
    },
  );
  await act(async () => fireEvent.press(screen.getByRole('radio', { name })));
  expect(state().currentEditableDocument.Files).toHaveLength(left);
  expect(titles()).toEqual(['LoginPage']);
});
