/*
 * Checks what stays readable after redaction, first by calling the redacting functions directly
 * and then through the breadcrumbs and reports built on them. The error client's methods are
 * replaced by spies that do nothing, so the cases read recorded calls instead of sending anything.
 * The breadcrumb cases share one spy, which is cleared before each of them. The last case plays
 * the error client itself: it takes the callbacks handed to `start` and `notify` and runs them
 * over one event, in that order.
 */
import { logRequestToCr, logResponseToCr } from '@/core/api/breadcrumbs';
import { CrashReporter, removeDynamicData } from '@/core/crashReporter';
import { clearDataFromPath, obfuscateRequest, obfuscateResponse } from '@/core/redaction';
import { errorClient } from '@/platform/errorClient';
import type { ReportEvent } from '@/platform/errorClient.types';

const guid = '0a1b2c3d-0001-0002-0003-0a1b2c3d4e5f';

describe('redaction by name', () => {
  // All but `comments` match the pattern of personal names. `comments` is hidden because its value
  // is text under a name that isn't known as technical.
  const secrets = [
    'Password',
    'NewPassword',
    'onboardingCode',
    'TaxFileNumber',
    'BankBSB',
    'AccountNumber',
    'BSB',
    'AccountMemberId',
    'DocumentNumber',
    'PassportNo',
    'visaNumber',
    'SignatureBase64',
    'PictureData',
    'coordinates',
    'Latitude',
    'survey',
    'comments',
  ];
  // `ErrorCode` contains `code`, which alone would hide it, but technical names are tested first.
  // `CreatedBy` gets the GUID mark by its name, whatever its value is.
  const both: [string, unknown][] = [
    ...secrets.map((name): [string, unknown] => [name, '[HIDDEN]']),
    ['sessionToken', '[TOKEN]'],
    ['EmployeeGuidKey', '[GUID_KEY]'],
    ['CreatedBy', '[GUID_KEY]'],
    ['ErrorCode', 'x'],
    ['instanceType', 'x'],
  ];
  // Replies replace these by name without looking inside, while the copy of a request goes on into
  // them.
  const bulky = ['localisationStrings', 'permissions', 'features', 'systemSettings', 'companies'];

  it.each([
    ['requests', obfuscateRequest, both],
    ['replies', obfuscateResponse, [...both, ...bulky.map((name): [string, unknown] => [name, '[HIDDEN]'])]],
  ])('hides fields of %s at any depth', (_kind, obfuscate, expected) => {
    // Each field holds the same plain text, so a difference in the result can only come from its
    // name.
    const record = Object.fromEntries(expected.map(([name]) => [name, 'x']));
    expect(obfuscate({ list: [{ record }] })).toEqual({ list: [{ record: Object.fromEntries(expected) }] });
  });
});

it('shows what an engineer looks for, and hides what people write and who they are', () => {
  // Days count as harmless when their year is less than ten away from the current one, so a fixed
  // year would stop passing in time.
  const year = new Date().getFullYear();
  // Shown for different reasons: 37,800 is below the limit of 99,999 for numbers, both dates are
  // recent, `Action` is a technical name, and `false` and `null` are neither text nor numbers.
  const seen = {
    Success: false,
    Status: 7,
    NetHrs: 7.5,
    DurationSeconds: 37_800,
    EndDate: null,
    Comment: '',
    StartDate: `${year}-03-04T09:00`,
    ReadAtUTC: `${year - 1}-03-04T09:00:00.000Z`,
    Action: 'clockIn',
  };
  // `BirthDate` holds a recent day and is hidden by name, `Anniversary` by its distant year, and
  // `Payee` only because the number is above 99,999. `AnyFieldOfTomorrow` stands for names that no
  // pattern knows.
  const hidden = {
    Message: 'Can you swap?',
    Address: '12 Harbour Street',
    EmergencyContact: 'Jo',
    Mobile: '+61400000777',
    PhoneNumber: 400000777,
    BirthDate: `${year}-05-17`,
    AnyFieldOfTomorrow: 'Ava Brooks',
    Anniversary: '1994-05-17T00:00',
    Payee: 123456782,
  };
  for (const obfuscate of [obfuscateRequest, obfuscateResponse]) {
    // The bare 'Ava' sits in the outermost list and so has no field name that could let it
    // through.
    expect(obfuscate([{ ...seen, ...hidden }, 'Ava'])).toEqual([
      { ...seen, ...Object.fromEntries(Object.keys(hidden).map((name) => [name, '[HIDDEN]'])) },
      '[HIDDEN]',
    ]);
  }
});

describe('breadcrumbs', () => {
  // Clearing drops the recorded calls but keeps the empty implementation, so `calls[0]` is the
  // first call of the current case.
  const crumbs = jest.spyOn(errorClient, 'leaveBreadcrumb').mockImplementation(() => undefined);
  beforeEach(() => crumbs.mockClear());

  it('tell of an onboarding request without who and with which code', () => {
    // `Take` stays because 20 reads as a small number. `Code` goes by its name, `Email` and
    // `Search` because their values are text.
    const path = `/Common/RoleList?Email=kim%40home.example&Code=123456&Search=Kim&Take=20&Key=${guid}`;
    logRequestToCr({ body: '{"Code":"123456","Name":"Kim"}' }, `https://host.example${path}`, path);
    logResponseToCr({ data: [{ code: '123456' }] }, path);
    expect(crumbs.mock.calls).toEqual([
      [
        'Request to Common/RoleList',
        {
          url: 'https://host.example/Common/RoleList?Email=[HIDDEN]&Code=[HIDDEN]&Search=[HIDDEN]&Take=20&Key=[GUID_KEY]',
          body: { Code: '[HIDDEN]', Name: '[HIDDEN]' },
        },
        'request',
      ],
      [
        `Response from /Common/RoleList?Email=[HIDDEN]&Code=[HIDDEN]&Search=[HIDDEN]&Take=20&Key=${guid}`,
        { data: [{ code: '[HIDDEN]' }] },
        'response',
      ],
    ]);
  });

  it('show what a long list is like, and not all of it', () => {
    logResponseToCr({ data: Array.from({ length: 2000 }, (_, code) => ({ code })) }, '/a');
    const { data } = crumbs.mock.calls[0]![1] as { data: unknown[] };
    // Of 2000 entries the first 20 are copied and one marker counts the other 1980. From index 19
    // on, that leaves the last copied entry and the marker.
    expect(data.slice(19)).toEqual([{ code: '[HIDDEN]' }, '[1980 MORE]']);
  });

  it('show neither the parts of a form nor fail on a reply that never came', () => {
    const form = new FormData();
    form.append('data', '{"Code":"123456"}');
    logRequestToCr({ body: form }, 'https://host.example/a', '/a');
    logResponseToCr(undefined, '/a');
    // The code sits inside a JSON string in the form, where no field name can hide it, so
    // everything recorded is searched for it.
    expect(JSON.stringify(crumbs.mock.calls)).not.toContain('123456');
    expect(crumbs).toHaveBeenCalledTimes(2);
  });

  it('keep a temporary password out of the pages visited', () => {
    const pageProps: Record<string, unknown> = {
      temporaryPassword: 'abc',
      // Functions are left out of the copy, so the expected props have no `onDone`.
      onDone: () => 'abc',
      from: 'Login',
    };
    // The copy remembers the objects it is inside of. Without that, this reference to itself would
    // make it recurse without end.
    pageProps.self = pageProps;
    CrashReporter.navigatedTo({ title: 'CreatePasswordPage', index: 1, sceneConfig: {}, pageProps });
    expect(crumbs).toHaveBeenCalledWith(
      'Navigated to CreatePasswordPage',
      { pageProps: { temporaryPassword: '[HIDDEN]', from: '[HIDDEN]', self: '[CIRCULAR]' } },
      'navigation',
    );
  });
});

it('clears identities from a path', () => {
  // The query is cut off first, so the slash before it becomes the last character and is dropped
  // like the leading one.
  expect(clearDataFromPath(`/roster/${guid}/shift/?a=1`)).toBe('roster/[GUID_KEY]/shift');
});

// Messages that differ only in such numbers should end up in one group. A number goes without the
// spaces around it, hence the double spaces, while the one in brackets stays.
it.each([
  [undefined, ''],
  [
    'Internal Server Error. Please contact administrator. Ref 17',
    'Internal Server Error. Please contact administrator.',
  ],
  ['Shift 15 not found (15)', 'Shift  not found (15)'],
  ['Server failed 0x80131904 12:45.', 'Server failed  '],
])('groups "%s" as "%s"', (message, grouped) => {
  expect(removeDynamicData(message)).toBe(grouped);
});

it('reports keep the sections of the call over those of every report', () => {
  const start = jest.spyOn(errorClient, 'start').mockImplementation(() => undefined);
  const notify = jest.spyOn(errorClient, 'notify').mockImplementation(() => undefined);
  const error = Object.assign(new Error('Row 7 has no key'), { data: { Reason: 'x', Token: 'y' } });
  CrashReporter.start();
  CrashReporter.notifyDebug(error, 'ZT-3613', [{ Name: 'a' }], 2);

  const sections: Record<string, unknown> = {};
  const setGroupingHash = jest.fn();
  const event: ReportEvent = {
    errorClass: 'DebugError',
    errorMessage: error.message,
    originalError: error,
    setGroupingHash,
    // Merges into a section that exists already, so for equal keys the later call wins.
    addMetadata: (section, values) => {
      sections[section] = { ...(sections[section] as object), ...values };
    },
  };
  // The callback for all reports runs first and that of the single call after it, so the call's
  // own values have the last word.
  start.mock.calls[0]![0].onEvent(event);
  expect(setGroupingHash).toHaveBeenCalledWith('DebugError Row  has no key');
  expect(sections).toEqual({ metadata: { Reason: '[HIDDEN]', Token: '[TOKEN]' } });
  notify.mock.calls[0]![1]!(event);
  // The further arguments of `notifyDebug` appear under their positions, redacted like any other
  // data: the name is hidden and the small number 2 stays.
  expect(sections.metadata).toMatchObject({ ticketId: 'ZT-3613', 0: [{ Name: '[HIDDEN]' }], 1: 2 });
});
