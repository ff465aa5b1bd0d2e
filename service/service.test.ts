/** @jest-environment node */
import { createHash } from 'node:crypto';
import http from 'node:http';

import { startTestService } from './testClient';

/**
 * One service, started in the test's own process, is shared by all the tests here. They reach it
 * over HTTP, so whatever a test changes stays in the service until the reset before the next one.
 */
let service: Awaited<ReturnType<typeof startTestService>>;
beforeAll(async () => (service = await startTestService()));
// Returning the promise makes Jest wait for the reset. The call resolves for every HTTP status and
// rejects just when the connection fails, so a refused reset would not show here.
beforeEach(() => service.call('POST', '/_demo/reset'));
afterAll(() => service.stop());

/**
 * Gives back the raw answer, whatever its status. service.signIn can't serve for refusals, because
 * it looks for the default instance in the answer and throws when there is no list of instances.
 */
const login = (email: string, password = 'Sunrise-6am', region = 'ap') =>
  service.call('POST', `/central/${region}/user/login/`, { body: { email, password } });

describe('sign-in', () => {
  // The first cell of a row fills the title, the last is the expected status. The region row keeps
  // the right password, so its 404 comes from the region alone. The cast gets a number past the
  // compiler, and JSON then carries it as 5, not "5".
  it.each([
    ['a wrong password', 'ava@demo.example', 'nope', 'ap', 401],
    ['a region that does not know the person', 'ava@demo.example', 'Sunrise-6am', 'eu', 404],
    ['a person of single sign-on', 'sol@demo.example', 'Sunrise-6am', 'ap', 403],
    ['a field of the wrong type', 'ava@demo.example', 5 as unknown as string, 'ap', 400],
  ])('refuses %s', async (_, email, password, region, status) => {
    const answer = await login(email, password, region);
    // A refusal must also explain itself in JSON: data is undefined for any other body, and the
    // match would fail.
    expect(answer).toMatchObject({ status, data: { message: expect.any(String) } });
  });

  it('locks the account after five wrong passwords, until the password is reset by a code', async () => {
    // The tries are awaited one by one, so the five are counted before the next login is sent.
    for (let i = 0; i < 5; i += 1) await login('ava@demo.example', 'nope');
    // This is the right password, so 403 shows the lock at work; a merely wrong password gives
    // 401.
    expect((await login('ava@demo.example')).status).toBe(403);

    const email = 'ava@demo.example';
    const post = (path: string, body: object) => service.call('POST', `/central/ap/user/${path}`, { body });
    await post('generateforgotpasswordcode', { email });
    // The newest entry of the outbox holds the code, so it must be read after the request for it
    // has been answered and before anything else sends a code.
    const validationCode = await service.lastCode();
    // Checking a code doesn't use it up, as the same code still changes the password in the next
    // step.
    expect((await post('checkforgotpasswordcode', { email, validationCode })).status).toBe(200);
    const passwords = { newPassword: 'Evening-9pm', newPasswordConfirm: 'Evening-9pm' };
    expect((await post('changepasswordwithcode', { email, validationCode, ...passwords })).status).toBe(200);
    // The lock went with the old password: the account that just answered 403 lets its owner in
    // again.
    expect((await login(email, 'Evening-9pm')).status).toBe(200);
    // The change of password did use up the code, so sending the same request once more is
    // refused.
    expect((await post('changepasswordwithcode', { email, validationCode, ...passwords })).status).toBe(400);
  });

  it('lets a two-step session do nothing before its code, which ends after three wrong tries', async () => {
    // The password alone yields a token but an empty list of instances, so there is no company to
    // enter yet.
    const first = (await login('sam@demo.example')).data;
    expect(first).toMatchObject({ smsConfirmationRequired: true, instances: [] });
    const token = first.centralApiSessionToken;
    // The session token goes both in the header and in the body. It defaults to the first session;
    // the second session has to pass its own.
    const enter = (validationCode: string, sessionToken = token) =>
      service.call('POST', '/central/ap/user/authorisesession', {
        token: sessionToken,
        body: { validationCode, sessionToken },
      });
    expect((await service.call('GET', '/central/ap/user/instancelist', { token })).status).toBe(401);
    const code = await service.lastCode();
    // The code could happen to be 111111, so the wrong one is chosen by comparison: for 111111 it
    // is 222222, for any other code 111111.
    const wrong = code === '111111' ? '222222' : '111111';
    for (let i = 0; i < 3; i += 1) await enter(wrong);
    // The code itself is right here. It fails because three wrong tries have ended the session,
    // not because of what was typed.
    expect((await enter(code)).status).toBe(400);

    // A new login brings a new session and a new code. The code is read after that login, or the
    // outbox would still give the old one.
    const second = (await login('sam@demo.example')).data.centralApiSessionToken;
    const answer = await enter(await service.lastCode(), second);
    // An array in toMatchObject must have the same length, so exactly one instance is expected.
    // The pattern /./ asks for at least one character in its token.
    expect(answer.data).toMatchObject({
      success: true,
      instances: [{ sessionToken: expect.stringMatching(/./) }],
    });
  });

  it('keeps the jobs of one person apart and ends every token with the logout', async () => {
    const { central, answer } = await service.signIn('ben');
    // Somebody with several jobs gets no company token at sign-in. Each of the three stays null
    // until switchinstance is called for that job.
    expect(answer.instances.map((entry: { sessionToken: string }) => entry.sessionToken)).toEqual([
      null,
      null,
      null,
    ]);
    const enter = async ({ instanceId, userGuidKey }: { instanceId: string; userGuidKey: string }) =>
      (
        await service.call('POST', '/central/ap/user/switchinstance', {
          token: central,
          body: { instanceId, userGuidKey },
        })
      ).data.company;
    // Promise.all keeps the order of the instances, whichever answer arrives first, so the three
    // names depend on the order in which the login lists the jobs.
    const [kitchen, events, care] = await Promise.all(answer.instances.map(enter));
    const profile = (address: string, token: string) =>
      service.call('POST', `${address}/account/GetProfile`, { token });
    // The same person has a different employee code in each of these jobs: H-1002 in the first and
    // H-1003 in the second.
    expect((await profile(kitchen.endpointUrl, kitchen.sessionToken)).data.EmployeeCode).toBe('H-1002');
    expect((await profile(events.endpointUrl, events.sessionToken)).data.EmployeeCode).toBe('H-1003');
    // The token is valid, as the first profile has shown, but for another job. At the address of
    // this one it counts for nothing.
    expect((await profile(care.endpointUrl, kitchen.sessionToken)).status).toBe(401);

    // Logging out with the central token must also end the company tokens that were made from it,
    // so both kinds are tried afterwards.
    await service.call('POST', '/central/ap/user/logout', { token: central });
    expect((await profile(care.endpointUrl, care.sessionToken)).status).toBe(401);
    expect((await service.call('GET', '/central/ap/user/instancelist', { token: central })).status).toBe(401);
  });

  it('walks single sign-on: a page, a code that works once with its verifier, and a token', async () => {
    const verifier = 'a-verifier-that-only-the-app-knows-0123456789';
    const redirect = `${service.origin}/sso-sign-in`;
    // Builds the address of the sign-in page, with the redirect as the one thing that varies. The
    // challenge is the SHA-256 hash of the verifier in base64url, so the verifier itself isn't
    // sent until the exchange. The state contains an ampersand on purpose: if it were put into the
    // redirect unencoded, it would come back as "x".
    const ask = (redirect_uri: string) =>
      `/sso/ap/oauth2/authorize?${new URLSearchParams({
        response_type: 'code',
        client_id: 'app',
        redirect_uri,
        state: 'x&y',
        code_challenge: createHash('sha256').update(verifier).digest('base64url'),
        code_challenge_method: 'S256',
      })}`;
    // Replaces the JSON content type that call sets by default. The bodies are strings, which call
    // sends as they are.
    const form = { 'Content-Type': 'application/x-www-form-urlencoded' };
    const exchange = (code: string, code_verifier: string) =>
      service.call('POST', '/sso/ap/oauth2/token', {
        headers: form,
        body: new URLSearchParams({
          grant_type: 'authorization_code',
          client_id: 'app',
          redirect_uri: redirect,
          code,
          code_verifier,
        }).toString(),
      });
    // Plays the person who submits the page. http.request doesn't follow redirects, so the code
    // can be read from the Location header. Without that header, new URL('') throws and the test
    // fails.
    const signIn = async (): Promise<string> => {
      const { headers } = await service.call('POST', ask(redirect), {
        headers: form,
        body: 'email=sol%40demo.example',
      });
      const target = new URL(headers.location ?? '');
      expect(target.searchParams.get('state')).toBe('x&y');
      return target.searchParams.get('code') ?? '';
    };

    // A redirect to a foreign address is refused before any page is shown, as a code sent there
    // would land with somebody else.
    expect((await service.call('GET', ask('https://elsewhere.example/sso-sign-in'))).status).toBe(400);
    expect((await service.call('GET', ask(redirect))).text).toContain('sol@demo.example');
    expect((await exchange(await signIn(), 'another-verifier')).status).toBe(400);
    // A fresh code is fetched after the failed exchange, so this step doesn't depend on whether a
    // wrong verifier uses up the code.
    const code = await signIn();
    const { access_token } = (await exchange(code, verifier)).data;
    // Code and verifier are both right, as the exchange just before proves. The second use alone
    // makes it fail.
    expect((await exchange(code, verifier)).status).toBe(400);

    // The access token takes the place of email and password at the usual login, which answers
    // with a central session token.
    const { data } = await service.call('POST', '/central/ap/user/login/', {
      body: { cognitoAccessToken: access_token },
    });
    const list = () =>
      service.call('GET', '/central/ap/user/instancelist', {
        token: data.centralApiSessionToken,
        headers: { Authorization: `Bearer ${access_token}` },
      });
    expect((await list()).data.instances).toHaveLength(1);
    // Ends the access token at the sign-on service. The same list, asked for with the same two
    // tokens, then gives 401, although nobody has logged out of the central session.
    await service.call('POST', '/sso/ap', { body: { AccessToken: access_token } });
    expect((await list()).status).toBe(401);
  });
});

describe('clocking', () => {
  it('remembers a shift from the first press to the last answer', async () => {
    const { work } = await service.signIn('ava');
    const post = async (path: string, body: object = {}) => work('POST', `/clocking/${path}`, body);
    // Rating defaults to 0. The list of problems is empty on the first attempt and carries the
    // answers on the second.
    const out = (ProblemsToOverride: object[], Rating = 0) =>
      post('EndWork', { comments: '', Rating, ProblemsToOverride });

    // Ava has a shift planned today but isn't clocked in by the demo data, so the status is 0
    // while the roster is filled.
    expect((await post('GetStatus')).data).toMatchObject({
      Status: 0,
      Roster: { RosterStart: expect.any(String) },
    });
    // Steps out of order give 409: a break without a shift here, and a second start while one runs
    // further down.
    expect((await post('StartBreak')).status).toBe(409);
    // An empty LDR is allowed. The service chooses the work details itself and names the role in
    // its answer.
    expect((await post('StartWork', { LDR: {} })).data).toMatchObject({
      Status: 1,
      LDR: { Role: expect.any(String) },
    });
    expect((await post('StartWork', { LDR: {} })).status).toBe(409);
    expect((await post('StartBreak')).data.Status).toBe(2);
    expect((await post('EndBreak')).data.Timesheet.TimesheetBreaks).toHaveLength(1);

    const { Problems } = (await out([], 1)).data;
    // It is always ten in the morning here and the comment is empty, so ending the shift now
    // raises exactly these two problems, in this order.
    expect(Problems.map(({ Title }: { Title: string }) => Title)).toEqual(['Early end', 'Missing comment']);
    const answered = (Response: number) => Problems.map((problem: object) => ({ ...problem, Response }));
    // Tries three answers to the same problems. 7 isn't accepted and both problems come back, 2
    // leaves the shift running, and 1 overrides them and ends it.
    expect((await out(answered(7), 1)).data.Problems).toHaveLength(2);
    expect((await out(answered(2), 1)).data).toMatchObject({ Status: 1 });
    expect((await out(answered(1), 1)).data).toMatchObject({ Status: 0, Problems: null });
    // The shift has ended, so there is nothing left to end.
    expect((await out([])).status).toBe(409);
  });

  it('transfers to the evening shift and runs on there', async () => {
    const { work } = await service.signIn('ava');
    await work('POST', '/clocking/StartWork', {});
    const { data } = await work('GET', '/Clocking/ShiftTransfer?timezoneOffset=0');
    const { Location, Department, Role } = data;
    const keys = {
      LocationGuidKey: Location.GuidKey,
      DepartmentGuidKey: Department.GuidKey,
      RoleGuidKey: Role.GuidKey,
    };
    // The parameter stands after the spread of keys and so replaces the role in it. The other keys
    // stay as the service offered them.
    const transfer = (RoleGuidKey: string) =>
      work('POST', '/Clocking/ShiftTransfer', {
        ...keys,
        RoleGuidKey,
        RosterItemGuidKey: data.RosterItemGuidKey,
      });
    // The refused transfer must leave the offer as it was, because the next call takes the same
    // one with the right role.
    expect((await transfer('no-such-role')).status).toBe(400);
    expect((await transfer(keys.RoleGuidKey)).status).toBe(200);
    // Nobody clocks in again: the status is still 1, now with the place and role of the new shift.
    expect((await work('POST', '/clocking/GetStatus', {})).data).toMatchObject({
      Status: 1,
      LDR: { Location: Location.Name, Role: Role.Name },
    });
  });
});

it('takes a new employee from the code to the signature, and never keeps the password', async () => {
  const central = (path: string, body: object) =>
    service.call('POST', `/central/ap/company/${path}`, { body });
  const email = 'nils@demo.example';
  const onboardingCode = '975310';
  expect((await central('checkonboardingcode', { email, onboardingCode: '1' })).status).toBe(403);
  const { data } = await central('checkonboardingcode', { email, onboardingCode });
  expect(data.userExists).toBe(false);
  await central('createdummyaccount', { email, password: 'Sunrise-6am', onboardingCode });
  // The account exists but belongs to no company yet. The login hands back the onboarding code,
  // with which the app can go on.
  expect((await login(email)).data).toMatchObject({ onboardingCode, instances: [] });

  // These calls carry no session token. The new employee is known by email and code, which go in
  // each body.
  const company = (path: string, body: object) => service.call('POST', data.endpointUrl + path, { body });
  // A multipart body written by hand. Joining with CRLF adds the empty line that must part the
  // headers of the data field from its JSON. The file name is percent-encoded, so "my%20id.pdf"
  // stands for "my id.pdf".
  const form = [
    '--line\r\nContent-Disposition: form-data; name="fileupload"; filename="my%20id.pdf"',
    'Content-Type: application/pdf\r\n\r\n%PDF\r\n--line\r\nContent-Disposition: form-data; name="data"\r\n',
    `${JSON.stringify({ Code: onboardingCode, Email: email })}\r\n--line--\r\n`,
  ].join('\r\n');
  const upload = await service.call('POST', `${data.endpointUrl}/Onboarding/UploadDocument`, {
    body: form,
    headers: { 'Content-Type': 'multipart/form-data; boundary=line' },
  });
  // The saved form refers to the file by the key from the upload, so the upload has to come first.
  const Documents = [
    { DocumentTypeGuidKey: 'x', Files: [{ Name: 'my id.pdf', GuidKey: upload.data.GuidKey }] },
  ];
  expect(upload.data.GuidKey).toMatch(/^[\da-f-]{36}$/);
  await company('/Onboarding/Save', {
    Code: onboardingCode,
    Email: email,
    Status: 0,
    FirstName: 'Nils',
    FamilyName: 'Holm',
    Password: 'Sunrise-6am',
    Documents,
  });
  const staged = await company('/Onboarding/GetStagingDetails', { email, code: onboardingCode });
  expect(staged.data).toMatchObject({ FamilyName: 'Holm', Status: 0, Documents });
  // Searches the raw text, so a password would be found at any depth and under any field name.
  expect(staged.text).not.toContain('Sunrise');

  const petra = { Email: 'petra@demo.example', Code: '864209' };
  // The confirmation code must be requested before the signature is put together, since lastCode
  // reads the newest entry of the outbox.
  await company('/Onboarding/RequestConfirmationCode', petra);
  const signature = {
    ...petra,
    SignatureBase64: 'abc',
    TimezoneOffset: 0,
    ConfirmationCode: await service.lastCode(),
  };
  expect((await company('/Onboarding/SubmitConfirmationCode', signature)).status).toBe(200);
  // After the signature no new code is given out: the same request that worked above now
  // conflicts.
  expect((await company('/Onboarding/RequestConfirmationCode', petra)).status).toBe(409);
});

// Both numbers carry a check on a weighted sum of their digits. The tax file number 123456782
// gives 253, which is 23 times 11, while 123456789 gives 323 and leaves 4. For the ABN, the first
// digit is lowered by one: 51824753556 gives 534, which is 6 times 89, and with a 7 at the end
// 553, which leaves 19.
it.each([
  ['a tax file number with a wrong sum', 5, { TaxFileNumber: '123456789' }, 400],
  ['the same in a draft', 0, { TaxFileNumber: '123456789' }, 200],
  ['a right one', 5, { TaxFileNumber: '123456782' }, 200],
  ['a number from elsewhere', 5, { TaxFileNumber: '1', Country: 'Chile' }, 200],
  ['the ABN of no fund', 5, { OtherInfo: { AU_Super_Choice: { Fund: { ABN: '51824753557' } } } }, 400],
  ['a right ABN', 5, { OtherInfo: { AU_Super_Choice: { Fund: { ABN: '51824753556' } } } }, 200],
])('a new employee sends %s', async (_case, Status, details, status) => {
  const body = { Code: '246801', FirstName: 'Nora', FamilyName: 'Quinn', Country: 'AUSTRALIA', Status };
  // The details are spread last, so "Chile" replaces the country and the tax number 1 goes
  // through. Status 0 saves the wrong number that status 5 refuses.
  const saved = await service.call('POST', '/tenant/harbour/Onboarding/Save', {
    body: { ...body, ...details },
  });
  expect(saved.status).toBe(status);
});

it('offers the lists of work details from the location down to the role', async () => {
  const { work, instance } = await service.signIn('ava');
  // Gives the default entry of a list. Without one it is undefined, and the next step fails when
  // it reads the GuidKey.
  const pick = async (path: string, keys: object) => {
    const { data } = await work('GET', `/Common/${path}?${new URLSearchParams({ ...keys })}`);
    return data.find((item: { IsDefault: boolean }) => item.IsDefault);
  };
  const employee = { EmployeeGuidKey: instance.userGuidKey };
  const location = await pick('LocationList', employee);
  // Each level narrows the next: the departments need the chosen location, the roles need location
  // and department.
  const at = { ...employee, LocationGuidKey: location.GuidKey };
  const department = await pick('DepartmentList', at);
  expect(await pick('RoleList', { ...at, DepartmentGuidKey: department.GuidKey })).toMatchObject({
    Name: 'Barista',
  });
});

describe('the demo tools', () => {
  const status = (token: string) =>
    service.call('POST', '/tenant/harbour/clocking/GetStatus', { token, body: {} });

  // The first row is compared by its parsed data. HTML doesn't parse and leaves data undefined, so
  // the second row compares the text.
  it.each([
    [
      'a status with the given body',
      { status: 500, body: { Message: 'no' } },
      { status: 500, data: { Message: 'no' } },
    ],
    ['HTML in place of JSON', { body: '<html>' }, { status: 200, text: '<html>' }],
  ])('answer with %s once, then truly again', async (_, fault, expected) => {
    const { instance } = await service.signIn('ava');
    // The fault is set after signing in. Its path leaves out the tenant prefix and still applies
    // to the full path that status calls.
    await service.call('PUT', '/_demo/faults', {
      body: [{ path: '/clocking/GetStatus', times: 1, ...fault }],
    });
    expect(await status(instance.sessionToken)).toMatchObject(expected);
    // With times at 1 the fault is spent by the first call, so the second reaches the real status.
    expect((await status(instance.sessionToken)).data.Status).toBe(0);
  });

  it('cut a connection after the work was done, as a lost line does', async () => {
    const { instance } = await service.signIn('ava');
    const token = instance.sessionToken;
    // With afterwards the service does the work first and then drops the connection, so the caller
    // sees a failure although the shift has begun.
    const body = [{ path: '/clocking/StartWork', drop: true, afterwards: true }];
    await service.call('PUT', '/_demo/faults', { body });
    const start = service.call('POST', '/tenant/harbour/clocking/StartWork', { token, body: {} });
    // The promise gets its handler before anything else is awaited, so its rejection can't go
    // unhandled.
    await expect(start).rejects.toThrow();
    expect((await status(token)).data.Status).toBe(1);
    const { data } = await service.call('GET', '/_demo/requests');
    expect(data.map((request: { path: string }) => request.path)).toContain(
      '/tenant/harbour/clocking/StartWork',
    );
  });

  it('send a push notification to the browser that listens', async () => {
    const received = new Promise<string>((resolve) => {
      // Uses http.get because service.call resolves at the end of a response, and this one stays
      // open to deliver messages.
      const request = http.get(`${service.origin}/_demo/push?deviceToken=a`, (response) => {
        response.on('data', (chunk: Buffer) => {
          // A first chunk without "data: " shows that the stream is open. Sending before that
          // could miss the listener. One message is addressed to another device, the other to no
          // device in particular, and the latter must arrive.
          if (!chunk.includes('data: ')) {
            void service.call('POST', '/_demo/push?deviceToken=b', { body: { title: 'Not for a' } });
            void service.call('POST', '/_demo/push', { body: { title: 'New shift' } });
            return;
          }
          request.destroy();
          resolve(chunk.toString());
        });
      });
      // An error event without a listener would be thrown, and destroying the request may raise
      // one. A failed connection is swallowed too and shows as a timeout of the test.
      request.on('error', () => undefined);
    });
    // An empty line ends an event in a stream of server-sent events, hence the two line breaks.
    expect(await received).toBe('data: {"title":"New shift"}\n\n');
  });
});

it('answers what it does not understand in JSON and changes nothing', async () => {
  const { instance } = await service.signIn('ava');
  const token = instance.sessionToken;
  // A string is sent as it is, which lets the first request carry JSON that breaks off; objects
  // are turned into JSON.
  const start = (body: unknown) =>
    service.call('POST', '/tenant/harbour/clocking/StartWork', { token, body });
  const answers = await Promise.all([
    start('{"LDR":'),
    start({ coordinates: { latitude: 'north', longitude: 1 } }),
    start({ LDR: { LocationGuidKey: 'unknown' } }),
    service.call('GET', '/tenant/harbour/clocking/StartWork', { token }),
    service.call('POST', '/tenant/harbour/no/such', { token }),
    service.call('POST', '/tenant/nobody/clocking/GetStatus', { token }),
    service.call('GET', '/tenant/harbour/%E0%A4%A'),
  ]);
  // The statuses stand in the order of the requests above. The last path ends in a cut percent
  // escape, which can't be decoded, and must give 400 instead of breaking the service.
  expect(answers.map((answer) => answer.status)).toEqual([400, 400, 400, 405, 404, 404, 400]);
  expect(answers.every((answer) => (answer.data.Message ?? answer.data.message).length > 0)).toBe(true);
  const status = await service.call('POST', '/tenant/harbour/clocking/GetStatus', { token });
  // Three of the requests tried to start a shift. Status 0 shows that none of them did so halfway.
  expect(status.data.Status).toBe(0);
});
