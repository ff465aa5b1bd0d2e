/*
 * Runs the actions of the employee record against a test service, through a store with the app's
 * own reducers. The HTTP and file modules are mocked, but the HTTP mocks and the download pass
 * each request on, so requests, answers and state changes are tried together. Tests steer the
 * service through its `/_demo` paths: faults replace or lose answers, and the request log shows
 * what was sent. The service and `config` are shared, which is why both are put back before each
 * test, while a store belongs to the test that makes it.
 */
import { later } from '@/core/answers.testing';
import { appSettingsReducer } from '@/core/appSettings/reducer';
import { commonReducer } from '@/core/common/reducer';
import { OnboardingStatus, SuperFund } from '@/core/codes';
import { config, Region } from '@/core/config';
import { provide } from '@/core/parts';
import { registerSlices } from '@/core/reducer';
import { CustomStorage } from '@/core/storage';
import type { AppThunk } from '@/core/store';
import { makeTestStore } from '@/core/testStore.testing';
import { l, screenTexts } from '@/localisation/l';
import type { Route } from '@/navigation/pages';
import { files } from '@/platform/files';
import { http } from '@/platform/http';
import { setFeatures } from '@/session/actions/user';
import { systemSettingsReducer, userReducer } from '@/session/reducer';

import { startTestService } from '../../../../service/testClient';
import { authorizationReducer } from '../reducer';
import type { PasswordChange } from '../requests';
import * as details from './details';
import * as documents from './documents';
import { checkOnboardingCode, createDummyAccount, proceedToOnboarding, validatePassword } from './entry';
import * as lookups from './lookups';
import * as passwords from './passwords';

// Jest lifts these calls above the imports, so the action modules already get the mocks when they
// load. What the mocks do is set in `beforeAll`, once the service has an origin.
jest.mock('@/platform/http', () => ({ http: { request: jest.fn(), plainFetch: jest.fn() } }));
jest.mock('@/platform/files', () => ({ files: { download: jest.fn(), appendToForm: jest.fn() } }));

/**
 * Pairs of e-mail and onboarding code. Nils starts with a record to fill in, Petra with a contract
 * to sign.
 */
const nils = ['nils@demo.example', '975310'] as const;
const petra = ['petra@demo.example', '864209'] as const;

let service: Awaited<ReturnType<typeof startTestService>>;

beforeAll(async () => {
  service = await startTestService();
  registerSlices({
    appSettingsReducer,
    commonReducer,
    systemSettingsReducer,
    userReducer,
    authorizationReducer,
  } as any);
  provide({ l });
  // Changed in place, so every module that imports `Region` sees the address of the test service.
  Object.assign(Region.auProd, { endpoint: `${service.origin}/central/ap` });
  Object.assign(Region.ukProd, { endpoint: `${service.origin}/central/eu` });

  jest.mocked(http.request).mockImplementation(async (url, { method, headers, body }) => {
    const { status, text } = await service.call(method.toUpperCase(), url, { headers, body });
    return { status, bodyString: text };
  });
  // A form has no text to pass on. `Response` encodes it and makes up the multipart boundary,
  // which stands only in its content type, so that header has to travel with the bytes.
  jest.mocked(http.plainFetch).mockImplementation(async (url, { headers, body }) => {
    const form = new Response(body);
    const { status, text } = await service.call('POST', url, {
      headers: { ...headers, 'Content-Type': form.headers.get('content-type')! },
      body: Buffer.from(await form.arrayBuffer()),
    });
    return { status, text: async () => text, json: async () => JSON.parse(text) };
  });
  // Writes no file. With status 200 the path is made from the name that was asked for, such as
  // `/Blank.pdf`; any other status hands the body back as the error.
  jest.mocked(files.download).mockImplementation(async (url, { method, headers, body, name }) => {
    const { status, text } = await service.call(method.toUpperCase(), url, { headers, body });
    return status === 200 ? { status, path: `/${name}` } : { status, errorBody: text };
  });
  // Takes the place of reading the picked file: the uri `gone` can't be read, any other uri
  // becomes the content of the file.
  jest.mocked(files.appendToForm).mockImplementation(async (form, field, { uri, type, name }) => {
    if (uri === 'gone') throw new TypeError('The file is gone');
    form.append(field, new Blob([uri], { type }), name);
  });
});

afterAll(() => service.stop());

beforeEach(async () => {
  await service.call('POST', '/_demo/reset');
  // A PUT replaces the whole list of faults, so an empty one clears what the test before has left.
  await service.call('PUT', '/_demo/faults', { body: [] });
  // `config` lives outside the store, so a new store alone would not bring the first region back.
  config.centralApiUrl = Region.auProd.endpoint;
});

/**
 * Each call gives an app with its own state, alerts and opened pages. Two calls make two devices
 * that share the service and `config`.
 */
const makeStore = () => {
  const { dispatch, getState, actions } = makeTestStore({
    appSettingsReducer: { regionId: Region.auProd.id, hasInternetConnection: true, uniqueDeviceId: 'phone' },
  });
  const opened: string[] = [];
  return {
    dispatch,
    state: getState,
    // A function, because each change replaces the state; a slice that was read earlier would be
    // out of date.
    slice: () => getState().authorizationReducer,
    loads: () => getState().appSettingsReducer.isGlobalLoaderVisible,
    // Read from the recorded actions and not from the state, so an alert that another one has
    // replaced still counts.
    alerts: () => actions.filter(({ type }) => type === 'SET_ERROR_SETTINGS').map(({ text }) => text),
    opened,
    // With the account step Nils is taken to `SetPassword`, without it to `Step1Page`. The
    // callback only notes the title of the page, so nothing is navigated.
    enter: ([email, code]: readonly [string, string], withAccountStep = true) =>
      dispatch(proceedToOnboarding(email, code, withAccountStep, (page: Route) => opened.push(page.title))),
  };
};

/**
 * Gives the bodies of the matching requests. Only the end of the path is compared, so a request is
 * found whichever endpoint it went to.
 */
const asked = async (path: string): Promise<any[]> =>
  (await service.call('GET', '/_demo/requests')).data
    .filter((request: { path: string }) => request.path.endsWith(path))
    .map(({ body }: { body: unknown }) => body);

// One story in which each part needs the state that the part before it has left, so the steps
// can't be reordered or run alone.
test('a new employee fills in the record, hands in a document and later signs the contract', async () => {
  const { dispatch, slice, opened, enter, alerts, loads } = makeStore();
  await enter(nils);
  expect(opened).toEqual(['SetPassword']);
  // The state holds the code under two spellings, and both have to be filled.
  expect(slice()).toMatchObject({
    onboardingCode: nils[1],
    onBoardingCode: nils[1],
    countryCode: 'AU',
    fields: { FirstName: 'Nils', Email: nils[0] },
    enabledSteps: { SuperannuationEnabled: true, TFNDeclarationEnabled: true },
  });
  dispatch(details.onChange('Sunrise-6am', 'Password'));
  await dispatch(createDummyAccount());
  await dispatch(validatePassword());

  // The form: an address, a phone number, the bank and the fund come from the look-ups.
  await dispatch(lookups.searchAddresses('12 harbour'));
  // The same text again must not send a second request: the log still holds one.
  await dispatch(lookups.searchAddresses('12 harbour'));
  expect(await asked('/getaddresses')).toHaveLength(1);
  await dispatch(lookups.fetchAddress(slice().autofillAddresses[0]!.id));
  await dispatch(lookups.validatePhone('0400 000 555'));
  // The look-up takes no argument, so the bank's number has to be in the fields before it starts.
  dispatch(details.onChange('062-000', 'BankBSB'));
  await dispatch(lookups.fetchBankDetails());
  dispatch(details.addOtherInfoField('SuperannuationChoiceForm'));
  // The path says where in `fields` a change lands. Its first two parts lead to the choice itself,
  // all three to the fund inside it.
  const fund = ['OtherInfo', 'AU_Super_Choice', 'Fund'];
  dispatch(details.onChange(SuperFund.smsf, 'SuperfundOption', false, fund.slice(0, 2)));
  await dispatch(lookups.searchSuperannuationFunds('sail'));
  const [match] = slice().superannuationFunds;
  await dispatch(lookups.getSuperannuationFund(match!.ABN.Value, match!.FundName.Name));
  expect(slice().fields).toMatchObject({
    Address: '12 Harbour Street',
    Mobile: '+61400000555',
    BankName: 'First Harbour Bank',
    OtherInfo: {
      AU_Super_Choice: {
        SuperfundOption: SuperFund.smsf,
        Fund: { ABN: '90222333441', Name: 'Sailcloth Super', USI: 'SAIL0001AU', Postcode: '2000' },
      },
    },
  });
  await dispatch(lookups.getFundByUSI());
  expect(slice().isUSIAutofillSuccessful).toBe(true);
  // The flag is still true from the look-up before, so an unknown USI has to turn it back to
  // false.
  dispatch(details.onChange('NOPE', 'USI', false, fund));
  await dispatch(lookups.getFundByUSI());
  expect(slice()).toMatchObject({ isUSIAutofillSuccessful: false });

  // The document: one file at a time, one of them unreadable.
  dispatch(documents.setCurrentEditableDocument(0));
  dispatch(documents.onDocumentChange(slice().documentTypes[0]!.GuidKey, 'DocumentTypeGuidKey'));
  const pick = (uri: string) => ({ uri, type: 'image/png', name: `my ${uri}.png` });
  // The first file is passed on its own as well as in the list. `isInitial` is true for a new pick
  // and false when the files that are still waiting are sent on.
  const send = (chosen: ReturnType<typeof pick>[], isInitial = true) =>
    dispatch(
      documents.uploadDocument(
        chosen[0]!.uri,
        chosen[0]!.type,
        chosen[0]!.name,
        chosen,
        isInitial,
        false,
        false,
      ),
    );
  // Two picks overlap. The second comes while the first is still busy, so its file must neither
  // get lost nor push out the others.
  await Promise.all([send([pick('front'), pick('gone')]), send([pick('back')])]);
  // Each round has to take something off the queue, an unreadable file too; otherwise this loop
  // would not end.
  while (slice().documentsPendingToUpload.length) {
    await send(slice().documentsPendingToUpload as ReturnType<typeof pick>[], false);
  }
  // The files keep the order in which they were picked. The unreadable one stays in its place,
  // marked as failed, and brings the only alert.
  const [front, gone, back] = slice().currentEditableDocument.Files!;
  expect([front!.Name, gone!.uploadingFailure, back!.Name]).toEqual(['my front.png', true, 'my back.png']);
  expect(alerts()).toHaveLength(1);
  dispatch(documents.saveCurrentDocument(0));
  await dispatch(documents.uploadSuperAttachments([pick('deed')]));

  // Two presses on "Send" at once. Both calls come to an end, but the log below may hold one save
  // only.
  await Promise.all([dispatch(details.saveOnboardingData()), dispatch(details.saveOnboardingData())]);
  expect(slice()).toMatchObject({
    savingOnboardingData: false,
    saveOnboardingStatus: OnboardingStatus.forChecking,
    onBoardingStepsStatus: { status: 200 },
  });
  expect(await asked('/Onboarding/Save')).toHaveLength(1);

  // The same person comes back and finds everything.
  await enter(nils, false);
  expect(opened).toEqual(['SetPassword', 'Step1Page']);
  // In `toMatchObject` the length of a list has to agree as well, so this also shows that the
  // unreadable file did not come back from the service.
  expect(slice()).toMatchObject({
    allUploadedDocuments: [{ Files: [{ GuidKey: front!.GuidKey }, { GuidKey: back!.GuidKey }] }],
    superAttachments: [{ name: 'my deed.png' }],
  });

  // The next one, on the same phone, has a contract to sign.
  await enter(petra);
  expect(opened[2]).toBe('SigningDocuments');
  expect(slice().fields).toMatchObject({ FirstName: 'Petra', Address: '', OtherInfo: null });
  // The field has to be absent and not just empty: nothing of the password of Nils may stay for
  // the next person.
  expect(slice().fields).not.toHaveProperty('Password');
  const [contract] = slice().allUploadedDocuments as { ContentGuidKey: string; Name: string }[];
  await dispatch(documents.getGeneratedDocument(contract!));
  expect(slice()).toMatchObject({ gotGeneratedDocument: true, pathToPdf: '/Employment contract.pdf' });
  // Both downloads put their result in `pathToPdf`, so the template replaces the path of the
  // contract.
  await dispatch(documents.getDocumentTemplate(0));
  expect(slice().pathToPdf).toBe('/Blank.pdf');

  // The keys of the documents that were read go along twice: with the request for the code and
  // with the signature.
  const read = slice().allUploadedDocuments.map(({ ContentGuidKey }) => ContentGuidKey!);
  await dispatch(documents.queryConfirmationCode(read));
  expect(slice()).toMatchObject({ queryConfirmationCodeSuccess: true, secureMobile: '+61*****555' });
  const code = await service.lastCode();
  const sign = (secureCodeValue: string) =>
    dispatch(documents.submitConfirmationCode({ secureCodeValue, signatureData: 'iVBORw0KGgo=', read }));
  // This code has to be wrong for certain. Should the real one happen to be 111111, 222222 is sent
  // in its place.
  await sign(code === '111111' ? '222222' : '111111');
  expect(slice().submitConfirmationCodeSuccess).toBe(false);
  await sign(code);
  expect(slice().submitConfirmationCodeSuccess).toBe(true);
  // None of the steps before, the refused signature included, may leave the global loader on.
  expect(loads()).toBe(false);
});

test.each(['/Onboarding/GetStagingDetails', '/Common/GetAllDocumentTypes'])(
  'the onboarding does not open without an answer from %s',
  async (path) => {
    const { slice, opened, enter, alerts } = makeStore();
    // The two ways to fail: an HTTP error, and status 200 with `Success: false`. Both run in one
    // store, so their alerts add up to "Down" and "Closed".
    for (const fault of [
      { status: 500, body: { Message: 'Down' } },
      { status: 200, body: { Success: false, Message: 'Closed' } },
    ]) {
      await service.call('PUT', '/_demo/faults', { body: [{ path, ...fault }] });
      await expect(enter(nils)).rejects.toThrow();
      expect(opened).toEqual([]);
      // The rejection must not leave the flag up, or the page would go on showing that it is
      // loading.
      expect(slice().sendOnboardingCodeLoading).toBe(false);
    }
    expect(alerts()).toEqual(['Down', 'Closed']);
  },
);

test('a code check for another person keeps only the password of a sign-in', async () => {
  const { dispatch, slice } = makeStore();
  await dispatch(checkOnboardingCode(...nils));
  dispatch(details.onChange('Nils', 'FirstName'));
  dispatch(details.onChange('secret', 'Password'));
  // The same person again: what has been typed stays.
  await dispatch(checkOnboardingCode(...nils));
  expect(slice().fields).toMatchObject({ FirstName: 'Nils', Password: 'secret' });
  // With `true` as the third argument the password outlives the change of person, while the first
  // name that was typed is emptied.
  await dispatch(checkOnboardingCode(...petra, true));
  expect(slice().fields).toMatchObject({ FirstName: '', Password: 'secret', Email: petra[0] });
  // A refused code changes nobody: Petra, the last one accepted, stays.
  await expect(dispatch(checkOnboardingCode(nils[0], 'wrong'))).rejects.toBeTruthy();
  expect(slice().onboardingEmail).toBe(petra[0]);
});

test('a company that sends no settings has the usual ones, not those of the company before it', async () => {
  const { dispatch, state } = makeStore();
  // Answers the code check in place of the service, so each check can belong to a company with
  // other options.
  const answer = (options: object) =>
    service.call('PUT', '/_demo/faults', {
      body: [
        {
          path: '/company/checkonboardingcode',
          status: 200,
          body: { endpointUrl: 'https://x.example', options },
        },
      ],
    });
  // Puts an empty list of features in the store before the snapshot is taken, so that the
  // comparison at the end is with a company that has none.
  dispatch(setFeatures());
  const before = state();
  await answer({
    KWOptions: {
      Features: ['management'],
      SystemSettings: { KWMobileAppAutoCapitalise: true },
      LocalisationStrings: { Onboarding: { ttl_Onboarding: 'Willkommen' } },
    },
  });
  await dispatch(checkOnboardingCode(...nils));
  // The first company must have changed something, or finding the old state again at the end would
  // prove nothing.
  expect(state().systemSettingsReducer).not.toEqual(before.systemSettingsReducer);
  expect(state().userReducer).not.toEqual(before.userReducer);
  // The texts are not part of the store, so they need a check of their own, here and after the
  // second company.
  expect(screenTexts.Onboarding.ttl_Onboarding).toBe('Willkommen');
  await answer({});
  await dispatch(checkOnboardingCode(...petra));
  expect(state().systemSettingsReducer).toEqual(before.systemSettingsReducer);
  expect(state().userReducer).toEqual(before.userReducer);
  expect(screenTexts.Onboarding.ttl_Onboarding).toBe('Onboarding');
});

test('a code check that is answered late takes nobody to another company', async () => {
  const { dispatch, slice } = makeStore();
  // Not awaited: the token changes while the check is under way, as if Ava had signed in
  // meanwhile. The check then has to reject and leave her endpoint alone.
  const check = dispatch(checkOnboardingCode(...nils));
  dispatch({ type: 'USER.SET_CENTRAL_API_TOKEN', payload: 'ava' });
  config.endpointUrl = 'https://company-of-ava.example';
  await expect(check).rejects.toBeTruthy();
  expect(config.endpointUrl).toBe('https://company-of-ava.example');

  // Nils is asked about first and Petra second, with no wait between them. The later check wins,
  // and `allSettled` lists the results in the order of asking.
  const checks = [nils, petra].map(([email, code]) => dispatch(checkOnboardingCode(email, code)));
  expect((await Promise.allSettled(checks)).map(({ status }) => status)).toEqual(['rejected', 'fulfilled']);
  expect(slice().onboardingEmail).toBe(petra[0]);
});

test('a laptop and a phone fill in one record: each save keeps what the other did, and what was sent stays sent', async () => {
  const [laptop, phone] = [makeStore(), makeStore()];
  await laptop.enter(nils);
  await phone.enter(nils);
  const type = ({ dispatch }: typeof laptop, fields: object) =>
    Object.entries(fields).forEach(([name, value]) => dispatch(details.onChange(value, name)));
  // An index one past the last document begins a new one. It is read once at the start, so the
  // document is saved in the place where it was opened.
  const addPhoto = async ({ dispatch, slice }: typeof laptop, uri: string) => {
    const { allUploadedDocuments, documentTypes } = slice();
    dispatch(documents.setCurrentEditableDocument(allUploadedDocuments.length));
    dispatch(documents.onDocumentChange(documentTypes[0]!.GuidKey, 'DocumentTypeGuidKey'));
    const file = { uri, type: 'image/png', name: `${uri}.png` };
    await dispatch(documents.uploadDocument(uri, file.type, file.name, [file], true, false, false));
    dispatch(documents.saveCurrentDocument(allUploadedDocuments.length));
  };
  // A file can carry its name as `Name` or as `name`, so both are tried.
  const photos = ({ slice }: typeof laptop) =>
    slice().allUploadedDocuments.flatMap(({ Files }) => Files!.map(({ Name, name }) => Name ?? name));

  type(laptop, { Mobile: '0400 000 555', BankName: 'Wrong Bank', BankAccountNumber: '1' });
  await addPhoto(laptop, 'blurred');
  // The laptop never hears that this arrived; so the blurred photo and the account are still its own to take back.
  await service.call('PUT', '/_demo/faults', {
    body: [{ path: '/Onboarding/Save', drop: true, afterwards: true, times: 1 }],
  });
  await laptop.dispatch(details.saveDraft());
  type(laptop, { BankName: '', BankAccountNumber: '' });
  laptop.dispatch(documents.deleteDocument(0));
  // The step of the declaration only gets its form ready.
  laptop.dispatch(details.addOtherInfoField('TFNDeclarationPage'));
  // The mock can't read this uri. The laptop goes on showing the file although it never reached
  // the service, which is why the phone finds only `passport.png` at the end.
  await addPhoto(laptop, 'gone');
  await laptop.dispatch(details.saveDraft());
  // The service had stored the blurred photo, but it must not come back with the answer to this
  // save.
  expect(photos(laptop)).toEqual(['gone.png']);
  type(laptop, { BankName: 'Old Bank' });
  await laptop.dispatch(details.saveDraft());
  // On the laptop the name went from "Wrong Bank" to nothing to "Old Bank"; the save has to keep
  // the last of them.
  expect(laptop.slice().fields.BankName).toBe('Old Bank');

  // The phone read the record before the laptop saved anything, so it works on an old copy.
  type(phone, { BankName: 'New Bank', BankAccountNumber: '2' });
  phone.dispatch(details.addOtherInfoField('TFNDeclarationPage'));
  phone.dispatch(details.onChange('C', 'Basis', false, ['OtherInfo', 'AU_TFN_Dec']));
  await addPhoto(phone, 'passport');
  await phone.dispatch(details.saveOnboardingData());
  // Nobody typed this number on the phone. It has to come from what the laptop saved, and the
  // phone's old copy must not have wiped it out.
  expect(phone.slice().fields.Mobile).toBe('0400 000 555');

  type(laptop, { Mobile: '0400 000 666', BankName: 'Half typed' });
  // The phone filled in `Basis` and the laptop fills in another field of the same declaration.
  // Both have to survive, so a save may not replace the form as a whole.
  laptop.dispatch(details.onChange(1, 'HasLoanProgram', false, ['OtherInfo', 'AU_TFN_Dec']));
  await laptop.dispatch(details.saveDraft());
  // Sorted, because the order of the two photos doesn't matter here.
  expect(photos(laptop).sort()).toEqual(['gone.png', 'passport.png']);
  await phone.enter(nils);
  // Both devices changed the name of the bank, and the one that the phone has sent wins over the
  // half-typed one. The mobile number was changed on the laptop alone, so its new value is taken
  // although the record was already sent.
  expect(phone.slice()).toMatchObject({
    onBoardingStatus: OnboardingStatus.forChecking,
    fields: {
      Mobile: '0400 000 666',
      BankName: 'New Bank',
      BankAccountNumber: '2',
      OtherInfo: { AU_TFN_Dec: { Basis: 'C', HasLoanProgram: 1 } },
    },
  });
  expect(photos(phone)).toEqual(['passport.png']);
});

test('whoever comes in again while "Send" waits sends nothing, and is told', async () => {
  const { dispatch, enter, alerts, slice } = makeStore();
  await enter(nils);
  const { answer, give } = later<void>();
  const request = jest.mocked(http.request).getMockImplementation()!;
  // Holds back only the next request, until `give` is called. Later ones, such as those of the
  // second `enter`, go to the usual implementation, which had to be fetched before this override.
  jest.mocked(http.request).mockImplementationOnce((...sent) => answer().then(() => request(...sent)));
  const sending = dispatch(details.saveOnboardingData());
  await enter(nils);
  give();
  expect(await sending).toBe(false);
  // The request that was held back is not the save itself, so the log can still be empty: the
  // sending has to notice the new entry before it gets to the save.
  expect(await asked('/Onboarding/Save')).toEqual([]);
  expect(alerts()).toEqual([screenTexts.Onboarding.msg_LeftBeforeSent]);
  expect(slice().savingOnboardingData).toBe(false);
});

test('the proof of a self-managed fund is gone after a draft that names another kind', async () => {
  const { dispatch, enter, slice } = makeStore();
  await enter(nils);
  const choose = (kind: number) =>
    dispatch(details.onChange(kind, 'SuperfundOption', false, ['OtherInfo', 'AU_Super_Choice']));
  dispatch(details.addOtherInfoField('SuperannuationChoiceForm'));
  choose(SuperFund.smsf);
  await dispatch(documents.uploadSuperAttachments([{ uri: 'deed', type: 'image/png', name: 'deed.png' }]));
  await dispatch(details.saveDraft());
  // A draft that still names the self-managed fund keeps its proof.
  expect(slice().superAttachments).toHaveLength(1);
  choose(SuperFund.employerNominated);
  await dispatch(details.saveDraft());
  // Choosing the first kind again shows that the proof is really gone and not merely hidden while
  // another kind is chosen.
  choose(SuperFund.smsf);
  expect(slice().superAttachments).toEqual([]);
});

test('a save that the service refuses with status 200 is a failure and keeps the details open', async () => {
  const { dispatch, slice, alerts } = makeStore();
  await dispatch(checkOnboardingCode(...nils));
  // The refusal comes with HTTP status 200, so whoever looked at the status alone would take it
  // for a success.
  const refusal = { status: 200, body: { Success: false, Message: 'Too old' } };
  await service.call('PUT', '/_demo/faults', {
    body: [
      { path: '/Employee/GetDetails', status: 200, body: {} },
      { path: '/Employee/Save', ...refusal },
      { path: '/Onboarding/Save', ...refusal },
    ],
  });
  // Neither save rejects on a refusal. The failure shows only in the state and the alerts.
  await dispatch(details.saveEmployeeData());
  await dispatch(details.saveOnboardingData());
  expect(slice()).toMatchObject({ authorizationEmployeeSaveError: true, onBoardingStepsStatus: {} });
  expect(slice().persDetailsStatus.status).toBeUndefined();
  // A successful save would close the details; after a refusal they have to stay open for another
  // try.
  expect(slice().fields.IsReadOnly).toBeUndefined();
  expect(alerts()).toEqual(['Too old', 'Too old']);
});

test('a record that the company has was sent, although no answer came', async () => {
  // With `afterwards` the service first does its work and then answers 502, one time only. The
  // save is in force, but the app is told of an error.
  const { dispatch, slice, alerts, enter } = makeStore();
  const lose = (path: string) =>
    service.call('PUT', '/_demo/faults', { body: [{ path, status: 502, afterwards: true, times: 1 }] });
  // Approved at once: a second try would be refused.
  await enter(['maya@demo.example', '112358']);
  await lose('/Onboarding/Save');
  // As sending again would be refused, `true` has to come from finding out what the company
  // already holds.
  expect(await dispatch(details.saveOnboardingData())).toBe(true);

  const { instance } = await service.signIn('ava');
  // The instance brings the session token and the endpoint for the store. `config` needs the
  // endpoint separately.
  dispatch({ type: 'USER.RECORD_POST_LOGIN', ...instance });
  config.endpointUrl = instance.endpointUrl;
  await dispatch(details.getEmployeeData());
  dispatch(details.onChange('999888', 'BankAccountNumber'));
  await lose('/Employee/Save');
  expect(await dispatch(details.saveEmployeeData())).toBe(true);
  expect(slice()).toMatchObject({ Success: true, Message: expect.stringMatching(/after approval/) });
  expect(alerts()).toEqual([]);
});

test('an answer about somebody who has signed out since is dropped', async () => {
  const { dispatch, slice } = makeStore();
  const { instance } = await service.signIn('ava');
  dispatch({ type: 'USER.RECORD_POST_LOGIN', ...instance });
  config.endpointUrl = instance.endpointUrl;
  await dispatch(details.getEmployeeData());
  expect(slice().fields.FirstName).toBe('Ava');
  // Not awaited, so that the sign-out below comes before the answer. The call still has to end
  // without an error and take its loading flag down.
  const answer = dispatch(details.getEmployeeData());
  dispatch({ type: 'CLEAR_INITIAL_DATA' });
  await answer;
  expect(slice()).toMatchObject({ getAuthEmployeeLoading: false, fields: { FirstName: '', BankName: '' } });
});

test('suggestions without a text or a name are left out', async () => {
  const { dispatch, slice } = makeStore();
  // The service would not send such gaps by itself, so both answers are made up here.
  const answer = {
    success: true,
    addresses: [
      { id: 'a', text: null },
      { id: 'b', text: '12 Harbour Street' },
    ],
  };
  const funds = { matchingFundName: [{ ABN: { Value: 1 }, FundName: null }] };
  await service.call('PUT', '/_demo/faults', {
    body: [
      { path: '/user/getaddresses', status: 200, body: answer },
      { path: '/user/getfundsbyname', status: 200, body: funds },
    ],
  });
  await dispatch(lookups.searchAddresses('12 harbour'));
  await dispatch(lookups.searchSuperannuationFunds('sail'));
  // An entry with a gap must not take the good one with it: "a" goes, "b" stays.
  expect(slice().autofillAddresses.map(({ id }) => id)).toEqual(['b']);
  expect(slice().superannuationFunds).toEqual([]);
});

test('a field change marks the state of another country', async () => {
  const { dispatch, slice } = makeStore();
  dispatch(details.onChange('NSW', 'State'));
  dispatch(details.onChange('NSW', 'PostalState'));
  // `true` without a text gives the standard message, while the next change brings its own.
  dispatch(details.onChange('x', 'Email', true));
  dispatch(details.onChange('x', 'Phone', true, [], 'Too short'));
  dispatch(details.onChange('Fiji', 'Country'));
  dispatch(details.onChange('Fiji', 'PostalCountry'));
  // Both states are emptied with their countries, but only `State` is marked. `toEqual` would show
  // an error for `PostalState` too.
  expect(slice().errors).toEqual({ State: true, Email: 'This field is incorrect.', Phone: 'Too short' });
  expect(slice().fields).toMatchObject({ Country: 'Fiji', State: '', PostalState: '' });
});

test('a forgotten password is reset in its region, and a known one changed', async () => {
  const { dispatch, slice } = makeStore();
  const email = 'ava@demo.example';
  const renewed = { newPassword: 'Evening-9pm', newPasswordConfirm: 'Evening-9pm' };
  await dispatch(passwords.generateForgotPasswordCode(email));
  expect(slice()).toMatchObject({ forgotPasswordSuccess: true, emailForForgotPass: email });
  await dispatch(passwords.forgotPassCheck(email, 'wrong'));
  expect(slice()).toMatchObject({ forgotPasswordCheckSuccess: false, ForgotPassValidationCode: 'wrong' });
  await dispatch(passwords.forgotPassCheck(email, await service.lastCode()));
  // Gets only the new password, so the e-mail and the code have to come from the two steps before
  // it.
  await dispatch(passwords.changePassWithCode(renewed));
  expect(slice()).toMatchObject({ forgotPasswordCheckSuccess: true, forgotPasswordChangeSuccess: true });

  // Signing in with the new password proves that the service has really stored it.
  const { central } = await service.signIn('ava', 'ap', 'Evening-9pm');
  dispatch({ type: 'USER.SET_CENTRAL_API_TOKEN', payload: central });
  const change = { ...renewed, oldPassword: 'no' };
  await dispatch(passwords.changePass(change));
  const first = slice().changePasswordError;
  await dispatch(passwords.changePass(change));
  expect(first).toBeTruthy();
  // The same refusal twice must leave a different value, or whoever compares the old with the new
  // would miss the second one.
  expect(slice().changePasswordError).not.toBe(first);
  const back = { newPassword: 'Sunrise-7am', newPasswordConfirm: 'Sunrise-7am' };
  await dispatch(passwords.changePass({ ...back, oldPassword: 'Evening-9pm' }));
  expect(slice()).toMatchObject({ changedPassword: true, changePasswordError: false });
  // Unlike `changePass`, which puts the error in the state, `changePassword` rejects with it.
  await expect(dispatch(passwords.changePassword(change))).rejects.toMatchObject({ status: 400 });
});

describe('a new password whose answer was lost is in force', () => {
  const to = (newPassword: string) => ({ newPassword, newPasswordConfirm: newPassword });
  // For the two roads that start from an old password: `prepare` signs in with it, and `change`
  // sends it along each time, even when another one is in force by then.
  const known = (change: (passwords: PasswordChange) => AppThunk<Promise<unknown>>, oldPassword: string) => ({
    prepare: async ({ dispatch }: ReturnType<typeof makeStore>, name: string) => {
      const { central } = await service.signIn(name, 'ap', oldPassword);
      dispatch({ type: 'USER.SET_CENTRAL_API_TOKEN', payload: central });
      // Nobody types it again to change the company.
      await CustomStorage.setItem('userEmail', `${name}@demo.example`);
    },
    change: (newPassword: string) => change({ oldPassword, ...to(newPassword) }),
  });
  const roads = {
    'in place of a temporary one': ['tom', known(passwords.changePassword, 'Welcome-1')],
    'in place of a known one': ['ava', known(passwords.changePass, 'Sunrise-6am')],
    'by the code from the e-mail': [
      'ava',
      {
        prepare: async ({ dispatch }: ReturnType<typeof makeStore>) => {
          await dispatch(passwords.generateForgotPasswordCode('ava@demo.example'));
          await dispatch(passwords.forgotPassCheck('ava@demo.example', await service.lastCode()));
        },
        change: (newPassword: string) => passwords.changePassWithCode(to(newPassword)),
      },
    ],
  } as const;
  // Breaks both ways to change a password for three requests. With `afterwards` the new password
  // is stored and only the answer is lost; without it nothing is stored.
  const fail = (afterwards: boolean) =>
    service.call('PUT', '/_demo/faults', {
      body: ['', 'withcode'].map((end) => ({
        path: `/user/changepassword${end}`,
        status: 502,
        afterwards,
        times: 3,
      })),
    });
  const repair = () => service.call('PUT', '/_demo/faults', { body: [] });
  // The app finds out whether a password is in force by trying to log in with it, so these logins
  // show when it asked and for which one.
  const lookUps = async () => (await asked('/user/login')).map(({ password }) => password);

  // In the last row "Later-8am" is already in force when "Later-9am" is sent, while the person
  // still gives "Welcome-1" as the old password. The change has to succeed all the same.
  it.each<[keyof typeof roads, string, string]>([
    ['in place of a temporary one', 'the same again', 'Later-8am'],
    ['in place of a known one', 'the same again', 'Later-8am'],
    ['by the code from the e-mail', 'the same again', 'Later-8am'],
    ['in place of a temporary one', 'another one', 'Later-9am'],
  ])('%s, and whoever then sends %s has it', async (road, _what, next) => {
    const [name, { prepare, change }] = roads[road];
    const app = makeStore();
    await prepare(app, name);
    await fail(true);
    // The roads fail in different ways: one rejects, another resolves to `false`. The `catch`
    // makes them alike.
    expect(await app.dispatch(change('Later-8am')).catch(() => false)).toBe(false);
    await repair();
    expect(await app.dispatch(change(next))).toBeTruthy();
    // The one alert is from the lost answer; the second try must not raise another.
    expect(app.alerts()).toHaveLength(1);
    expect((await service.signIn(name, 'ap', next)).central).toBeTruthy();
  });

  it('unless it was not stored: that is asked once, at the first refusal', async () => {
    const [name, { prepare, change }] = roads['in place of a known one'];
    const app = makeStore();
    await prepare(app, name);
    await fail(false);
    // The three presses use up the three faults, so the next change reaches the service. None of
    // them may cause a login.
    for (let press = 0; press < 3; press += 1) await app.dispatch(change('Later-8am'));
    expect(await lookUps()).toEqual([]);
    // "short" is refused by the service itself. The first refusal makes the app ask once whether
    // "Later-8am" is in force; the second must not ask again.
    await app.dispatch(change('short'));
    await app.dispatch(change('short'));
    expect(await lookUps()).toEqual(['Later-8am']);
    expect(app.alerts().at(-1)).toMatch(/at least 8 characters/);
    // The old password still holds, so the same change now goes through.
    expect(await app.dispatch(change('Later-8am'))).toBe(true);
  });
});
