/*
 * Runs the assembled reducer through its actions and compares the resulting slice. Single actions
 * stand in one table of states before and after, while the stored record of a new employee and the
 * document editor have blocks of their own, since they need longer set-ups or several actions in a
 * row. `reduce` is the way into the reducer for all of them, so each step is also checked for
 * leaving the old state untouched. Expected values are mostly given as differences from a known
 * state, which makes an unexpected change elsewhere fail as well.
 */
import { actionTypes as types } from '@/core/actionTypes';
import { OnboardingStatus } from '@/core/codes';
import {
  initialAuthorization,
  type AuthorizationState,
  type EmployeeDetails,
  type OnboardingFile,
} from '@/core/state/authorization';

import { authorizationReducer } from '.';

type State = AuthorizationState;
/**
 * `fields` is partial in itself, so a row can name one field of the record without giving the
 * rest.
 */
type Changes = Partial<Omit<State, 'fields'>> & { fields?: Partial<EmployeeDetails> };

const initial = initialAuthorization();
const { fields: blankFields, OtherInfo: blankForms, comments: noComments } = initial;
const blankFund = blankForms.AU_Super_Choice.Fund;

/**
 * Merges `fields` one level deep only: a row that gives `OtherInfo` replaces all forms at once.
 */
const lay = (state: State, { fields, ...changes }: Changes): State => ({
  ...state,
  ...changes,
  fields: { ...state.fields, ...fields },
});

/** Runs an action and shows that the state before it, with all that lies in it, stays as it was. */
const reduce = (state: State, action: { type: string; [field: string]: unknown }): State => {
  // The text is taken before the reducer runs, as comparing the object with itself afterwards
  // would hide a change made in place, however deep.
  const before = JSON.stringify(state);
  const next = authorizationReducer(state, action);
  expect(JSON.stringify(state)).toBe(before);
  return next;
};

/**
 * Gives an `OtherInfo` with the superannuation block alone, filled up from the blank one. A tax
 * declaration is missing from it on purpose of the comparison: a handler that added one would fail
 * the row.
 */
const withFund = (fund: object, choice: object = {}): Changes['fields'] => ({
  OtherInfo: {
    AU_Super_Choice: { ...blankForms.AU_Super_Choice, ...choice, Fund: { ...blankFund, ...fund } },
  },
});

/**
 * Postcode and ABN are numbers here, and the second address line is empty. The slice must hold
 * texts, so 2000 becomes '2000', and the address is 'Level 3' without a blank at its end.
 */
const fundRecord = {
  Address: {
    Line1: 'Level 3',
    Line2: '',
    Postcode: 2000,
    StateTerritoryCode: 'NSW',
    SuburbLocalityName: 'Sydney',
  },
  Identifier: { Value: 11222333441 },
  OrganisationName: { Name: 'Sailcloth Super' },
};
const fundAddress = { Address: 'Level 3', Postcode: '2000', State: 'NSW', Suburb: 'Sydney' };
const failure = new Error('No');

/**
 * Each row has a name, the changes that make the state before, the action, and the changes
 * expected from it. Look at the own details: the answer has no Gender and a bare text as
 * Nationality, and both are expected as '', while the password that the answer doesn't mention
 * stays. With the fund found by ABN, the number 5 becomes the USI '5', and ABN and name remain as
 * picked.
 */
const rows: [string, Changes, { type: string; [field: string]: unknown }, Changes][] = [
  [
    'a failed change of password keeps its error',
    { changingPassword: true, changedPassword: true },
    { type: types.POST_AUTHORIZATION_CHANGE_PASSWORD.FAILURE, error: failure },
    { changingPassword: false, changedPassword: false, changePasswordError: failure },
  ],
  [
    'the reset notes whom the code goes to',
    { forgotPasswordSuccess: true },
    { type: types.POST_AUTHORIZATION_FORGOT_PASSWORD.REQUEST, body: { email: 'a@b.c' } },
    { forgotPasswordRequest: true, forgotPasswordSuccess: false, emailForForgotPass: 'a@b.c' },
  ],
  [
    'own details are laid over the record',
    { errors: { Email: true }, fields: { Password: 'kept', Gender: { GuidKey: 'm', Name: 'Male' } } },
    {
      type: types.GET_AUTHORIZATION_EMPLOYEE.SUCCESS,
      serverResponse: { FirstName: 'Ava', Title: { GuidKey: '1', Name: 'Ms' }, Nationality: 'text' },
    },
    {
      errors: {},
      getAuthEmployeeLoading: false,
      getAuthEmployeeLoaded: true,
      getAuthEmployeeError: false,
      fields: { FirstName: 'Ava', Title: { GuidKey: '1', Name: 'Ms' }, Gender: '', Nationality: '' },
      known: expect.anything(),
      sent: expect.anything(),
    },
  ],
  [
    'saved details are read-only',
    { authorizationEmployeeSaving: true },
    {
      type: types.POST_AUTHORIZATION_EMPLOYEE_SAVE.SUCCESS,
      serverResponse: { Message: 'Sent', Success: true },
    },
    {
      authorizationEmployeeSaving: false,
      authorizationEmployeeSaved: true,
      authorizationEmployeeSaveError: false,
      Message: 'Sent',
      Success: true,
      persDetailsStatus: { status: 200 },
      fields: { IsReadOnly: true },
    },
  ],
  [
    'marked fields keep their own texts',
    { errors: { Email: 'Taken', Suburb: true } },
    { type: types.SET_ERRORS, errors: ['Email', 'FirstName'] },
    { errors: { Email: 'Taken', Suburb: true, FirstName: true } },
  ],
  [
    'no names empty the errors',
    { errors: { Email: 'Taken' } },
    { type: types.SET_ERRORS, errors: null },
    { errors: {} },
  ],
  [
    'a right number without another form stays as typed',
    { isValidatingPhone: true, errors: { Mobile: 'Wrong', Email: true }, fields: { Mobile: '0400' } },
    { type: types.VALIDATE_PHONE.SUCCESS, payload: { isValid: true, internationalPhoneNumber: '' } },
    { isValidatingPhone: false, errors: { Email: true } },
  ],
  [
    'a wrong number is marked',
    { isValidatingPhone: true },
    { type: types.VALIDATE_PHONE.SUCCESS, payload: { isValid: false } },
    { isValidatingPhone: false, errors: { Mobile: 'Invalid mobile number' } },
  ],
  [
    'postal suggestions have a list of their own',
    { isSearchingAddresses: true },
    {
      type: types.SEARCH_ADDRESSES.SUCCESS,
      payload: { addresses: [{ id: '1', text: 'x' }], isPostal: true },
    },
    { isSearchingAddresses: false, autofillPostalAddresses: [{ id: '1', text: 'x' }] },
  ],
  [
    'a form begins blank, with the e-mail address',
    { fields: { Email: 'a@b.c' }, serverOnbFields: { OtherInfo: { AU_TFN_Dec: {} as any } } },
    { type: types.ADD_OTHER_INFO_FIELD, fieldName: 'TFNDeclarationPage' },
    { fields: { OtherInfo: { AU_TFN_Dec: { ...blankForms.AU_TFN_Dec, TFNEmail: 'a@b.c' } } } },
  ],
  [
    'an empty block of the stored record counts as missing',
    { fields: { OtherInfo: { AU_Super_Choice: null as any } } },
    { type: types.ADD_OTHER_INFO_FIELD, fieldName: 'SuperannuationChoiceForm' },
    { fields: { OtherInfo: { AU_Super_Choice: blankForms.AU_Super_Choice } } },
  ],
  [
    'a block with gaps is laid over the blank one',
    { fields: { OtherInfo: { AU_Super_Choice: { SuperfundOption: 1, Fund: { USI: 'X' } } as any } } },
    { type: types.ADD_OTHER_INFO_FIELD, fieldName: 'SuperannuationChoiceForm' },
    { fields: withFund({ USI: 'X' }, { SuperfundOption: 1 }) },
  ],
  [
    'a picked fund replaces the one before',
    { fields: withFund({ USI: 'old', Phone: '1' }), superannuationFunds: [{} as any] },
    { type: types.SET_SUPERANNUATION_FUND_INITIAL_DATA, data: { ABN: '11', Name: 'New' } },
    { fields: withFund({ ABN: '11', Name: 'New' }), superannuationFunds: [] },
  ],
  [
    'the look-up by ABN completes it',
    { fields: withFund({ ABN: '11', Name: 'New' }), errors: { USI: true } },
    { type: types.SET_SUPERANNUATION_FUND, fund: { ...fundRecord, FundProduct: { Usi: 5 } } },
    { fields: withFund({ ABN: '11', Name: 'New', ...fundAddress, USI: '5' }), errors: {} },
  ],
  [
    'a look-up by USI empties only what it will fill',
    {
      fields: withFund({ ABN: '1', Name: 'Old', Address: 'a', USI: 'X', Phone: '2' }),
      isUSIAutofillSuccessful: false,
    },
    { type: types.SET_FUND_BY_USI.REQUEST },
    { fields: withFund({ USI: 'X', Phone: '2' }), isUSIAutofillSuccessful: undefined },
  ],
  [
    'and fills it',
    { fields: withFund({ USI: 'X' }) },
    { type: types.SET_FUND_BY_USI.SUCCESS, fund: fundRecord },
    {
      fields: withFund({ USI: 'X', ABN: '11222333441', Name: 'Sailcloth Super', ...fundAddress }),
      isUSIAutofillSuccessful: true,
    },
  ],
];

test.each(rows)('%s', (_name, before, action, changes) => {
  const state = lay(initial, before);
  // The expected changes are laid over the state before, not over the initial one, so whatever a
  // row doesn't list has to stay as it was. `toEqual` treats an undefined field like a missing
  // one.
  expect(reduce(state, action)).toEqual(lay(state, changes));
});

describe('the stored record of a new employee', () => {
  // Each odd value reaches a branch of its own. The country in small letters must still give the
  // code NZ, while Atlantis is in no list and gives an empty code. Title is null and stays null,
  // but Nationality is left out and becomes ''. Of the comments one belongs to a field, one to a
  // file by the key after the colon, and the one without a field name is dropped.
  const staged = {
    FirstName: 'Nora',
    Country: 'new zealand',
    PostalCountry: 'Atlantis',
    Phone: '+614',
    Status: OnboardingStatus.forSigning,
    Title: null,
    Gender: { GuidKey: 'f', Name: 'Female' },
    Comments: [
      { FieldName: 'FirstName', Comments: 'As in your passport' },
      { FieldName: 'Documents:file-2', Comments: 'Blurred' },
      { FieldName: null, Comments: 'lost' },
    ],
    Documents: [{ DocumentTypeGuidKey: 'id', Files: [{ GuidKey: 'file-1' }, { GuidKey: 'file-2' }] }],
    Qualifications: [{ ContentGuidKey: 'contract', Name: 'Contract' }],
    OtherInfo: { AU_Super_Choice: { Attachments: [{ GuidKey: 'a', Name: 'deed.pdf' }] } },
  };
  // Capitals are off unless asked for, so the cases about the country can expect the names as they
  // are written in `countries`.
  const take = (state: State, serverResponse: object, shouldCapitalize = false) =>
    reduce(state, {
      type: types.POST_AUTHORIZATION_ONBOARDING_CODE.SUCCESS,
      serverResponse,
      countries: { AU: 'Australia', NZ: 'New Zealand' },
      shouldCapitalize,
    });

  test('fills the slice', () => {
    // These values show what outlives the answer: it brings neither Options nor Email, so the
    // enabled steps and the address stay, whereas the error and the loading flag must go.
    const state = lay(initial, {
      sendOnboardingCodeLoading: true,
      enabledSteps: { SuperannuationEnabled: true, TFNDeclarationEnabled: false },
      fields: { Email: 'nora@b.c' },
      errors: { FirstName: true },
    });
    // `serverOnbFields` has the first name as received, while `fields` has it in capitals.
    // Starting from `initial` also proves that the errors are empty again and that the postal code
    // of the unknown country is the initial one.
    expect(take(state, staged, true)).toEqual({
      ...initial,
      serverOnbFields: { ...staged, Options: null },
      fields: {
        ...blankFields,
        ...staged,
        Options: null,
        FirstName: 'NORA',
        Email: 'NORA@B.C',
        Country: 'NEW ZEALAND',
        PostalCountry: 'ATLANTIS',
        Nationality: '',
        // Nobody has typed one.
        BirthDate: null,
      },
      countryCode: 'NZ',
      comments: { ...noComments, FirstName: 'As in your passport' },
      enabledSteps: { SuperannuationEnabled: true, TFNDeclarationEnabled: false },
      allUploadedDocuments: [
        {
          DocumentTypeGuidKey: 'id',
          Files: [{ GuidKey: 'file-1' }, { GuidKey: 'file-2', Comment: 'Blurred' }],
        },
        staged.Qualifications[0],
      ],
      superAttachments: [{ guidKey: 'a', name: 'deed.pdf' }],
      managerPhone: '+614',
      onBoardingStatus: OnboardingStatus.forSigning,
      known: expect.anything(),
      sent: expect.anything(),
    });
  });

  // The first row has no usable code and falls back to Australia; the second finds the name
  // through the code that the slice already held.
  test.each([
    ['', 'Australia', 'AU'],
    ['NZ', 'New Zealand', 'NZ'],
  ])('without a country, after the code "%s", it is %s', (countryCode, Country, code) => {
    // This date of birth is valid and must come through unchanged, unlike the missing one above,
    // which ends as null.
    const next = take(lay(initial, { countryCode }), { BirthDate: '1990-01-02T00:00' });
    expect([next.fields.Country, next.countryCode, next.fields.BirthDate]).toEqual([
      Country,
      code,
      '1990-01-02T00:00',
    ]);
  });
});

describe('the document editor', () => {
  // Has a `localId` but no `GuidKey`, as a file has before the service has stored it.
  const picked = (localId: string): OnboardingFile => ({
    localId,
    name: 'scan.pdf',
    uri: localId,
    type: 'pdf',
  });
  const [a, b, c] = ['a', 'b', 'c'].map(picked) as [OnboardingFile, OnboardingFile, OnboardingFile];
  // By default a request opens a batch: its files go into the editor, the first is sent and the
  // others wait. With `isInitial` off it sends a file that is in the editor already.
  const request = (files: OnboardingFile[], isInitial = true, isReuploading = false) => ({
    type: types.UPLOAD_DOCUMENT.REQUEST,
    files,
    isInitial,
    isReuploading,
  });
  const more = (...files: OnboardingFile[]) => ({ type: types.ADD_ADDITIONAL_DOCUMENTS_FOR_UPLOAD, files });
  // The answer to the upload under way. It has no `localId`, so the reducer has to know by itself
  // which file it belongs to.
  const stored = (GuidKey: string) => ({
    type: types.UPLOAD_DOCUMENT.SUCCESS,
    serverResponse: { GuidKey },
    name: 'scan.pdf',
  });
  const failed = { type: types.UPLOAD_DOCUMENT.FAILURE };
  const remove = (index: number) => ({ type: types.DELETE_UPLOADED_DOCUMENT, index });
  // Boils the state down to three things: the files in the editor by key, or by local id until
  // they have one, those waiting, and the one being sent. A file that is sent again is marked as
  // such even if its failure is still noted. `sending` is `false` when nothing is on its way.
  const run = (actions: { type: string }[], from: State = initial) => {
    // `reduce` passes an index and the list as well, which the function ignores as it takes two
    // parameters.
    const state = actions.reduce(reduce, from);
    return {
      files: state.currentEditableDocument.Files?.map(
        (file) =>
          (file.GuidKey ?? file.localId) +
          (file.isReuploading ? ' again' : file.uploadingFailure ? ' failed' : ''),
      ),
      waiting: state.documentsPendingToUpload.map(({ localId }) => localId),
      sending: state.isUploadingOnboardingDocuments && state.currentUploadingDocument?.localId,
    };
  };

  // After the name come the actions, then the expected files, queue and current upload. In the
  // second row a is sent and b waits; the answer puts 'key' in the place of a, and the next
  // request takes b off the queue, which leaves key and b, nobody waiting, and b on its way. In
  // the row with another file on its way, a has failed and is added twice, yet it stands once in
  // the list and once in the queue, no longer marked as failed.
  test.each([
    ['files go one after the other', [request([a, b, c])], ['a', 'b', 'c'], ['b', 'c'], 'a'],
    [
      'and are replaced where they stand',
      [request([a, b]), stored('key'), request([b], false)],
      ['key', 'b'],
      [],
      'b',
    ],
    ['new ones queue up behind', [request([a, b]), more(c)], ['a', 'b', 'c'], ['b', 'c'], 'a'],
    ['a failed one stays', [request([a, b]), failed], ['a failed', 'b'], ['b'], false],
    [
      'and is sent again in its place',
      [request([a]), failed, request([a], true, true)],
      ['a again'],
      [],
      'a',
    ],
    [
      'once, when another file is on its way',
      [request([a, b]), failed, request([b], false), more(a), more(a)],
      ['a', 'b'],
      ['a'],
      'b',
    ],
    [
      'a second failure can be tried again, too',
      [request([a]), failed, request([a], true, true), failed],
      ['a failed'],
      [],
      false,
    ],
    ['a removed one is not sent', [request([a, b]), remove(1)], ['a'], [], 'a'],
    ['nor comes back with its answer', [request([a, b]), remove(0), stored('key')], ['b'], ['b'], false],
  ])('%s', (_name, actions, files, waiting, sending) => {
    expect(run(actions)).toEqual({ files, waiting, sending });
  });

  const document = { DocumentTypeGuidKey: 'id', Files: [{ GuidKey: '1', Name: 'old.pdf' }] };
  // The tests start with one document, so index 0 edits it and index 1, just past the end, begins
  // a new one.
  const open = (index: number) => ({ type: types.SET_CURRENT_EDITABLE_DOCUMENT, index });
  // With `isReseting` the editor is left without keeping its changes: an existing document returns
  // as it was, and a new one is dropped.
  const save = (index: number, isReseting = false) => ({
    type: types.SAVE_CURRENT_DOCUMENT,
    index,
    isReseting,
  });
  const rename = { type: types.CHANGE_FILE_NAME, fileNumber: 0, name: 'new.pdf' };
  const renamed = { ...document, Files: [{ GuidKey: '1', Name: 'new.pdf' }] };

  // Each row gives the actions and the documents that must be left. Saving after the only file was
  // removed keeps the stored document with its file, rather than an empty one. The new document
  // ends with just the key and the name of its file; the local id and path of the picked one are
  // gone.
  test.each([
    ['saves changes', [open(0), rename, save(0)], [renamed]],
    ['puts the document back', [open(0), rename, save(0, true)], [document]],
    ['stores nothing without files', [open(0), remove(0), save(0)], [document]],
    [
      'adds a new document',
      [open(1), request([a]), stored('key'), save(1)],
      [document, { Files: [{ GuidKey: 'key', Name: 'scan.pdf' }] }],
    ],
    ['forgets a new one that is left', [open(1), request([a]), stored('key'), save(1, true)], [document]],
    ['deletes one', [{ type: types.AUTHORIZATION_DELETE_DOCUMENT, index: 0 }], []],
  ])('%s', (_name, actions: { type: string }[], documents) => {
    const state = actions.reduce(reduce, lay(initial, { allUploadedDocuments: [document] }));
    expect(state.allUploadedDocuments).toEqual(documents);
    // Holds for all rows, whether saved, reset or deleted: an editor that still held a document
    // would carry it into the next one opened.
    expect(state.currentEditableDocument).toEqual({});
  });
});
