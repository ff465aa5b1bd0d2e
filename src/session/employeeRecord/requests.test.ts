/*
 * Compares what some of the request builders return with the whole action expected, without a
 * store or a network. Each row of the table pairs a built request with its object, and one shared
 * body compares the two.
 */
import * as requests from './requests';

/**
 * Not called in these tests: the upload must carry this very function as its body, and functions
 * are equal only by identity.
 */
const form = async () => new FormData();
const step = { files: [], isInitial: true, isReuploading: false };

// The builders run while the table is being made, before the first test starts, so one that throws
// breaks the whole table and not just its row.
test.each([
  [
    requests.generateForgotPasswordCode({ email: 'a@b.c', baseUrl: 'https://uk' }),
    {
      type: 'POST_AUTHORIZATION_FORGOT_PASSWORD.REQUEST',
      method: 'POST',
      server: 'any',
      path: 'https://uk/user/generateforgotpasswordcode',
      body: { email: 'a@b.c' },
      reducerData: { body: { email: 'a@b.c' } },
    },
  ],
  [
    requests.validatePassword('a@b.c', 'secret', 'phone'),
    {
      type: 'VALIDATE_PASSWORD.REQUEST',
      method: 'POST',
      server: 'centralApi',
      path: '/user/login',
      body: { email: 'a@b.c', password: 'secret', deviceId: 'phone' },
      credentials: {},
    },
  ],
  [
    requests.fetchBankDetails({ bankNumber: '062-000', onboardingCode: '12', email: '' }),
    {
      type: 'FETCH_BANK_DETAILS.REQUEST',
      method: 'POST',
      server: 'centralApi',
      path: '/user/checkbankidentificationcode',
      body: { bankNumber: '062-000', countryCode: 'au' },
      timeoutMs: 10_000,
    },
  ],
  [
    requests.uploadDocument(form, step, true),
    {
      type: 'UPLOAD_DOCUMENT.REQUEST',
      method: 'POST',
      server: 'kw',
      path: '/Onboarding/UploadQualification',
      body: form,
      isMultipart: true,
      reducerData: step,
    },
  ],
  [
    requests.getGeneratedDocument({ Code: '12', Email: 'a@b.c', ContentGuidKey: 'k' }, 'Contract'),
    {
      type: 'GET_GENERATED_DOCUMENT.REQUEST',
      method: 'POST',
      server: 'kw',
      path: '/Onboarding/GetGeneratedDocument',
      body: { Code: '12', Email: 'a@b.c', ContentGuidKey: 'k' },
      isBLOB: true,
      isTemporary: true,
      isMultipart: false,
      fileName: 'Contract.pdf',
    },
  ],
])('builds a request: %#', (request, expected) => {
  // The bank row passes an empty email, so its code '12' must be missing from the body too.
  expect(request).toEqual(expected);
});
