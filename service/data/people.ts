import { guid } from '../keys';

export type RegionKey = 'ap' | 'eu' | 'test';

/** The link between a person's sign-in and one of their jobs. */
export interface Employment {
  companyId: string;
  /** Key of the employee record in the company. */
  employeeKey: string;
  /** False until the person has entered the employee code. */
  isConfirmed: boolean;
}

/** Somebody who can sign in at a region's central service. */
export interface Person {
  id: string;
  region: RegionKey;
  email: string;
  /** Null when the person signs in through the company's single sign-on only. */
  password: string | null;
  hasTemporaryPassword: boolean;
  mobileNumber: string | null;
  isTwoFactorEnabled: boolean;
  wrongPasswords: number;
  onboardingCode: string | null;
  employments: Employment[];
  userChoices: Record<string, unknown>;
  /** What the person is there to show; printed beside the sign-in. */
  shows: string;
}

const job = (companyId: string, name: string, isConfirmed = true): Employment => ({
  companyId,
  employeeKey: guid(companyId, 'employee', name),
  isConfirmed,
});

export const person = (id: string, shows: string, details: Partial<Person> = {}): Person => ({
  id,
  region: 'ap',
  email: `${id}@demo.example`,
  password: 'Sunrise-6am',
  hasTemporaryPassword: false,
  mobileNumber: null,
  isTwoFactorEnabled: false,
  wrongPasswords: 0,
  onboardingCode: null,
  employments: [],
  userChoices: {},
  shows,
  ...details,
});

export const seedPeople = (): Person[] => [
  person('ava', 'an employee of one company', { employments: [job('harbour', 'ava')] }),
  person('ben', 'two jobs in one company and one in another', {
    employments: [job('harbour', 'ben-kitchen'), job('harbour', 'ben-events'), job('northside', 'ben')],
  }),
  person('mia', 'a manager', { employments: [job('harbour', 'mia')] }),
  person('noah', 'a manager of the second company', { employments: [job('northside', 'noah')] }),
  person('tom', 'a temporary password that must be replaced', {
    password: 'Welcome-1',
    hasTemporaryPassword: true,
    employments: [job('harbour', 'tom')],
  }),
  person('sam', 'an SMS code at sign-in (see /_demo/outbox)', {
    mobileNumber: '+61400000104',
    isTwoFactorEnabled: true,
    employments: [job('harbour', 'sam')],
  }),
  person('kim', 'an employee who is late for a shift: clock in, and the manager sees it', {
    employments: [job('harbour', 'kim')],
  }),
  person('nora', 'a new employee: starts the onboarding', { onboardingCode: '246801' }),
  person('omar', 'an employee with a second job to onboard for', {
    onboardingCode: '135791',
    employments: [job('northside', 'omar')],
  }),
  person('ella', 'an unconfirmed link: asks for the employee code H-1008', {
    employments: [job('harbour', 'ella', false)],
  }),
  person('sol', 'single sign-on (choose it on the login page)', {
    password: null,
    employments: [job('harbour', 'sol')],
  }),
  person('lena', 'a user of the region Europe/USA', {
    region: 'eu',
    employments: [job('northside', 'lena')],
  }),
  person('tess', 'a user of the hidden test region', {
    region: 'test',
    employments: [job('harbour', 'tess')],
  }),
];

/** What somebody who wants to try the app needs to know, one line a person. */
export const demoSignIns = (): { email: string; password: string; shows: string }[] => [
  ...seedPeople().map(({ email, password, shows }) => ({ email, password: password ?? '', shows })),
  { email: 'nils@demo.example', password: '', shows: 'new without an account: onboarding code 975310' },
  {
    email: 'maya@demo.example',
    password: '',
    shows: 'new, approved at once, so that she can sign: onboarding code 112358',
  },
  { email: 'petra@demo.example', password: '', shows: 'new, documents to sign: onboarding code 864209' },
];
