/*
 * Checks the two bodies made from the same record: the onboarding save and the save of an
 * employee's own details. Each test takes a fresh state from `makeState`, changes what it is about
 * and compares the body that comes out. No request is sent.
 */
import { OnboardingStatus, SuperFund } from '@/core/codes';
import { freshInitialState } from '@/core/state';
import type { SuperChoice } from '@/core/state/authorization';

import { toEmployeeBody, toOnboardingBody } from './saveBody';

/**
 * Has both a key and a name, so it is reduced to one of them. `Gender` below has only a key and
 * must pass through whole.
 */
const picked = { GuidKey: 'key', Name: 'Name' };

/**
 * 'passport' is a listed document type and 'first-aid' is not, so the latter must end up among the
 * qualifications. Files with just a `localId` never reached the service: 'passport' keeps one of
 * its two, and 'first-aid' is sent with an empty list.
 */
function makeState() {
  const state = freshInitialState();
  Object.assign(state.userReducer, {
    useKWDictionariesSupported: true,
    superChoiceAttachmentsSupported: true,
  });
  const onboarding = state.authorizationReducer;
  Object.assign(onboarding, {
    onboardingCode: '246801',
    documentTypes: [{ GuidKey: 'passport', Name: 'Passport' }],
    allUploadedDocuments: [
      { DocumentTypeGuidKey: 'first-aid', Files: [{ localId: 'a', name: 'waits.pdf' }] },
      {
        DocumentTypeGuidKey: 'passport',
        Files: [{ GuidKey: 'f', Name: 'p.pdf' }, { localId: 'b' }],
      },
    ],
  });
  // The mobile number mixes ordinary spaces with a no-break one; all of them must go, which leaves
  // '0400000777'.
  Object.assign(onboarding.fields, {
    FirstName: 'Nora',
    Title: picked,
    Gender: { GuidKey: 'only a key' },
    VisaType: picked,
    EmergencyContactMobile: ' 0400 000\u00a0777 ',
    BankName: '',
    BankBSB: '062-000',
    Password: 'Sunrise-6am',
    HasPendingStaging: false,
    IsReadOnly: false,
    MandatoryDocuments: [],
    Qualifications: [],
    OtherInfo: {
      AU_TFN_Dec: { ...onboarding.OtherInfo.AU_TFN_Dec, Basis: 'F' },
      AU_Super_Choice: onboarding.OtherInfo.AU_Super_Choice,
    },
  });
  return state;
}

/**
 * Makes a deep copy, so `before` can't change along with the state, and drops undefined keys as
 * JSON does.
 */
const asJson = (value: unknown) => JSON.parse(JSON.stringify(value));

test('the onboarding save sends the record as the service takes it, and leaves the slice alone', () => {
  const state = makeState();
  const before = asJson(state);
  // The expected body starts from the fresh fields, so a field added to the record is expected in
  // the save unless it is taken out here.
  const { Comments, Options, VisaType, ...blank } = freshInitialState().authorizationReducer.fields;
  const { MandatoryDocuments, MandatoryQualifications, ...kept } = blank;
  // An unanswered debt question is null and is left out of the declaration that is sent.
  const { HasFinancialSupplementDebt, ...declaration } = state.authorizationReducer.OtherInfo.AU_TFN_Dec;
  expect(asJson(toOnboardingBody(state, OnboardingStatus.forChecking))).toEqual({
    ...kept,
    FirstName: 'Nora',
    Title: 'key',
    Gender: { GuidKey: 'only a key' },
    VisaTypeGuidKey: 'key',
    EmergencyContactMobile: '0400000777',
    TaxFileNumber: null,
    BankName: null,
    BankBSB: '062-000',
    BankState: null,
    BankAccountNumber: null,
    BankAccountName: null,
    Password: 'Sunrise-6am',
    Qualifications: [],
    Status: 5,
    Code: '246801',
    Documents: [{ DocumentTypeGuidKey: 'passport', Files: [{ GuidKey: 'f', Name: 'p.pdf' }] }],
    QualificationDocuments: [{ DocumentTypeGuidKey: 'first-aid', Files: [] }],
    OtherInfo: { AU_TFN_Dec: { ...declaration, Basis: 'F' } },
  });
  expect(asJson(state)).toEqual(before);

  // Marked on its own step, while another one saves.
  state.authorizationReducer.errors = { BankBSB: 'No such bank' };
  // The field still holds '062-000'; the error alone turns it into null.
  expect(toOnboardingBody(state, OnboardingStatus.draft).BankBSB).toBeNull();
});

/**
 * Differs from the state's own `superAttachments`, which is empty here. The self-managed row
 * expects [], which proves that the state's list is sent and not this one.
 */
const Attachments = [{ GuidKey: 'old', Name: 'old.pdf' }];

// Undefined in the last column means that the key may not carry a value, while null has to be sent
// as null.
test.each<[string, Partial<SuperChoice>, boolean, unknown]>([
  ['no choice yet', { SuperfundOption: null }, true, undefined],
  ['an empty block', {}, true, null],
  [
    'a self-managed fund whose documents were all deleted',
    { SuperfundOption: SuperFund.smsf, Attachments },
    true,
    { SuperfundOption: 2, Attachments: [] },
  ],
  ['another kind of fund', { SuperfundOption: SuperFund.apraRsa, Attachments }, true, { SuperfundOption: 1 }],
  ['a company without attachments', { SuperfundOption: SuperFund.smsf }, false, { SuperfundOption: 2 }],
])('superannuation: %s', (_name, choice, superChoiceAttachmentsSupported, sent) => {
  const state = makeState();
  Object.assign(state.userReducer, { superChoiceAttachmentsSupported });
  // Replaces the whole block, so the tax declaration is gone and the choice is all there is to
  // compare.
  state.authorizationReducer.fields.OtherInfo = { AU_Super_Choice: choice as SuperChoice };
  expect(toOnboardingBody(state, OnboardingStatus.draft).OtherInfo).toEqual({ AU_Super_Choice: sent });
});

test('own details go without the central password, and with names to a company without lists', () => {
  const state = makeState();
  state.userReducer.useKWDictionariesSupported = false;
  const body = toEmployeeBody(state);
  // The visa type still goes by its key, since that switch doesn't touch it. The empty bank name
  // stays '', as only the onboarding save turns it into null.
  expect(body).toMatchObject({ Title: 'Name', BankName: '', VisaTypeGuidKey: 'key', MandatoryDocuments: [] });
  for (const name of ['Password', 'VisaType', 'IsReadOnly', 'HasPendingStaging', 'Code']) {
    expect(body).not.toHaveProperty(name);
  }
});
