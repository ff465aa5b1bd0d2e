/*
 * Signs people in and moves them between their companies. A central session stands for the person,
 * and below it each job entered has a tenant session of its own, tied to it by centralToken. Login
 * makes the central session, authorised at once or after a code by SMS, and entering a job makes
 * it the current one. The answers read the token from that state, so a job has to be entered
 * before its instance is built.
 */
import { sendCode, useCode } from '../codes';
import { companies } from '../data/companies';
import type { Employment, Person } from '../data/people';
import { newToken } from '../keys';
import { bool, filledText, optional, read, text } from '../read';
import { refuse } from '../refusal';
import { central, centralOpen, centralUnconfirmed, type Call } from '../router';
import { languagesOf, localisedStrings } from '../strings';
import { findEmployee, world, type CentralSession } from '../world';
import { personOfAccessToken } from './singleSignOn';

/**
 * The fifth wrong password in a row still gets the usual message; from the sixth attempt on, even
 * the right one is refused.
 */
const mostWrongPasswords = 5;

/**
 * Makes a job the current one and returns its token. It doesn't look at isConfirmed: callers have
 * to check or set that first.
 */
const enter = (session: CentralSession, { companyId, employeeKey }: Employment): string => {
  session.currentKey = employeeKey;
  // Coming back to a job reuses its token, so switching to and fro doesn't pile up sessions.
  const known = Object.values(world.tenantSessions).find(
    (entry) => entry.centralToken === session.token && entry.employeeKey === employeeKey,
  );
  if (known) return known.token;
  const token = newToken();
  world.tenantSessions[token] = { token, centralToken: session.token, companyId, employeeKey };
  return token;
};

/**
 * Only the current job shows its token. Another one entered earlier keeps its session but gives
 * null here until it is switched to.
 */
const tokenOf = (session: CentralSession, { employeeKey }: Employment): string | null =>
  session.currentKey === employeeKey
    ? (Object.values(world.tenantSessions).find(
        (entry) => entry.centralToken === session.token && entry.employeeKey === employeeKey,
      )?.token ?? null)
    : null;

/** One company of a person, as the app knows it. */
const toInstance = (call: Call, person: Person, employment: Employment, session: CentralSession) => {
  const company = companies.find(({ id }) => id === employment.companyId);
  const employee = findEmployee(employment.employeeKey);
  // One job without its company or employee refuses the whole list, as toInstances builds all of
  // them.
  if (!company || !employee) return refuse(404, 'There is no such company.');
  // Before any job is entered the first one counts as the default. It has no token then, because
  // tokenOf looks at the session alone.
  const currentKey = session.currentKey ?? person.employments[0]?.employeeKey;
  // The employee code is left empty until the job is confirmed, since that very code is what
  // checkemployeecode asks for.
  return {
    instanceId: company.id,
    userGuidKey: employment.employeeKey,
    name: company.name,
    customerName: company.customerName,
    sfoGuidKey: company.sfoGuidKey,
    instanceType: company.instanceType,
    kwVersion: company.kwVersion,
    accessLevel: employee.isManager ? 'Manager' : 'Employee',
    managementGroup: employee.location,
    defaultLocation: employee.location,
    defaultDepartment: employee.department,
    defaultRole: employee.role,
    userChoices: person.userChoices,
    employeeCodeInfo: employment.isConfirmed ? `Employee code: ${employee.EmployeeCode}` : '',
    employeePayCompanyInfo: `${employee.department}, ${employee.role}`,
    endpointUrl: `${call.origin}/tenant/${company.id}`,
    sessionToken: tokenOf(session, employment),
    isDefault: employment.employeeKey === currentKey,
    isConfirmed: employment.isConfirmed,
    permissions: employee.isManager ? company.permissions.manager : company.permissions.staff,
    features: company.features,
    systemSettings: company.systemSettings,
    localisationStrings: localisedStrings(company.id, call.language),
    languages: languagesOf(company),
  };
};

const toInstances = (call: Call, person: Person, session: CentralSession) =>
  person.employments.map((employment) => toInstance(call, person, employment, session));

/**
 * Searches the person's own jobs only, and both keys have to belong to the same one, so a key from
 * elsewhere is refused.
 */
const employmentOf = (person: Person, instanceId: string, employeeKey: string): Employment =>
  person.employments.find((entry) => entry.companyId === instanceId && entry.employeeKey === employeeKey) ??
  refuse(404, 'You do not work at this company.');

/** Whoever has one job only is in it at once; others choose. */
const enterOnlyJob = (person: Person, session: CentralSession): void => {
  // With no job at all, nothing happens. A single job that is unconfirmed isn't entered either; it
  // needs the employee code first.
  const [only, ...others] = person.employments;
  if (only?.isConfirmed && others.length === 0) enter(session, only);
};

const checkPassword = (person: Person, password: string): void => {
  // Stands before the comparison, so the right password doesn't open a locked account and the
  // count stops at five.
  if (person.wrongPasswords >= mostWrongPasswords) {
    refuse(403, 'Your account is locked after too many wrong passwords. Reset your password to unlock it.');
  }
  // An account without a password can't fail the comparison, so these attempts aren't counted.
  if (person.password === null) refuse(403, 'Please use single sign-on for this account.');
  if (person.password !== password) {
    person.wrongPasswords += 1;
    // The request ends in a refusal, yet the raised count has to last; keepChanges asks for that.
    // Without it the lock might never be reached.
    refuse(401, 'The e-mail address or the password is wrong.', { keepChanges: true });
  }
  // Only wrong passwords in a row count: four wrong ones and a right one start again from zero.
  person.wrongPasswords = 0;
};

/** Ends a sign-in and every company session that came from it. */
export const endSession = (centralToken: string): void => {
  delete world.centralSessions[centralToken];
  // Object.values makes a list of its own, so sessions can be deleted while it is walked through.
  for (const { token, centralToken: parent } of Object.values(world.tenantSessions)) {
    if (parent === centralToken) delete world.tenantSessions[token];
  }
};

/** What comes with an employee code: what a company is called and who owns it, the app knows already. */
const kwFields = [
  'endpointUrl',
  'sessionToken',
  'isConfirmed',
  'permissions',
  'features',
  'systemSettings',
  'localisationStrings',
] as const;

export const sessionRoutes = [
  centralOpen('POST /user/login', (call) => {
    const { email, password, cognitoAccessToken, deviceToken } = read(call.body, {
      email: optional(text),
      password: optional(text),
      cognitoAccessToken: optional(filledText),
      deviceId: optional(text),
      deviceToken: optional(text),
      isDevelopment: optional(bool),
    });
    // An access token is enough by itself; otherwise both other fields are needed, and empty text
    // counts as missing.
    if (!cognitoAccessToken && (!email || !password)) refuse(400, 'Please fill in all fields.');

    // From here on, an undefined personId means a sign-in by password. It decides about the
    // password check, the code by SMS and the change of password.
    const personId = cognitoAccessToken
      ? (personOfAccessToken(cognitoAccessToken) ?? refuse(401, 'Your single sign-on has ended.'))
      : undefined;
    // The region has to match in both cases, so somebody from another region is unknown here even
    // with a valid access token.
    const person =
      world.people.find(
        (entry) =>
          entry.region === call.region &&
          (personId ? entry.id === personId : entry.email === email?.trim().toLowerCase()),
      ) ?? refuse(404, 'We do not know this e-mail address.');
    if (!personId) checkPassword(person, password ?? '');

    // Single sign-on needs no second step, and neither does a person without a mobile number, who
    // couldn't receive the code.
    const needsCode = !personId && person.isTwoFactorEnabled && person.mobileNumber !== null;
    const session: CentralSession = {
      token: newToken(),
      personId: person.id,
      region: call.region,
      deviceToken: deviceToken ?? '',
      isAuthorised: !needsCode,
      currentKey: null,
    };
    // Stored even while unauthorised, because authorisesession has to find it when the code comes
    // in.
    world.centralSessions[session.token] = session;
    // The code is filed under this session's token, so it confirms this sign-in and no other. No
    // job is entered until then.
    if (needsCode) sendCode(`sign-in/${session.token}`, 'sms', person.mobileNumber ?? '');
    else enterOnlyJob(person, session);
    // Built after enterOnlyJob, so a single job already carries its token. While a code is awaited
    // the list of companies stays empty.
    return {
      centralApiSessionToken: session.token,
      smsConfirmationRequired: needsCode,
      passwordChangeRequired: !personId && person.hasTemporaryPassword,
      onboardingCode: person.onboardingCode ?? '',
      instances: needsCode ? [] : toInstances(call, person, session),
    };
  }),

  centralUnconfirmed('POST /user/authorisesession', (call) => {
    const { validationCode, sessionToken } = read(call.body, {
      validationCode: filledText,
      sessionToken: filledText,
    });
    // The token in the body has to be that of the session making the call, as the code is looked
    // up by it.
    if (sessionToken !== call.session.token) refuse(403, 'This code belongs to another sign-in.');
    // Has to come before the session is authorised: a code that is turned down must stop the
    // request here.
    useCode(`sign-in/${sessionToken}`, validationCode);
    call.session.isAuthorised = true;
    enterOnlyJob(call.person, call.session);
    return { success: true, instances: toInstances(call, call.person, call.session) };
  }),

  central('GET /user/instancelist', (call) => ({ instances: toInstances(call, call.person, call.session) })),

  central('POST /user/switchinstance', (call) => {
    const { instanceId, userGuidKey } = read(call.body, { instanceId: filledText, userGuidKey: filledText });
    const employment = employmentOf(call.person, instanceId, userGuidKey);
    // An unconfirmed job is answered but not entered. The way into it is checkemployeecode.
    if (employment.isConfirmed) enter(call.session, employment);
    return { company: toInstance(call, call.person, employment, call.session) };
  }),

  central('POST /user/checkemployeecode', (call) => {
    const { instanceId, employeeGuidKey, code } = read(call.body, {
      instanceId: filledText,
      employeeGuidKey: filledText,
      code: filledText,
    });
    const employment = employmentOf(call.person, instanceId, employeeGuidKey);
    const employee = findEmployee(employeeGuidKey);
    // Case and outer spaces don't matter: " ab12" fits "AB12". A missing employee gives undefined,
    // which equals no text and is refused as well.
    if (employee?.EmployeeCode.toLowerCase() !== code.trim().toLowerCase()) {
      refuse(400, 'This employee code is wrong. Please check it and try again.');
    }
    // Kept with the person's job, not with the session, so later sign-ins find it confirmed.
    employment.isConfirmed = true;
    enter(call.session, employment);
    // Built only now, so that it contains the new token and the confirmed state.
    const instance = toInstance(call, call.person, employment, call.session);
    return { companyKWInfo: Object.fromEntries(kwFields.map((name) => [name, instance[name]])) };
  }),

  centralUnconfirmed('POST /user/logout', ({ session }) => {
    // Open to unconfirmed sessions too, so a sign-in still waiting for its code can be given up.
    endSession(session.token);
    return { success: true };
  }),
];
