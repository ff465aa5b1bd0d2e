/*
 * Sets up people who are about to start at a company, along with the document types, qualification
 * types and contracts that their records draw on. `newcomer` gives a complete record with plain
 * defaults, and `seedNewcomers` overrides single fields so that each sample stands at a different
 * point of the process. Contracts are stored as functions that fill in the two names, and are
 * listed for signing by their titles.
 */
import { OnboardingStatus } from '../../src/core/codes';
import { guid } from '../keys';
import type { RegionKey } from './people';

/** Somebody who is to start at a company and fills in their own record first. */
export interface Newcomer {
  email: string;
  /**
   * Differs from sample to sample and is kept as text, so a leading zero would survive.
   */
  code: string;
  region: RegionKey;
  companyId: string;
  /** Where the code for the signature goes. */
  mobile: string;
  /** The record as the app edits it. */
  details: Record<string, unknown>;
  documents: object[];
  qualifications: object[];
  /** What the company's reviewer wrote about single fields. */
  comments: { FieldName: string; Comments: string }[];
  /** The company approves the record the moment that it arrives, and has documents to sign. */
  isApprovedAtOnce: boolean;
  /**
   * Null in each seeded record, even the one that is already waiting for signing.
   */
  signature: string | null;
}

/**
 * The key depends on the name alone, so a document type and a qualification type of the same name
 * would get the same key.
 */
const type = (Name: string, IsRequired: boolean) => ({
  GuidKey: guid('document-type', Name),
  Name,
  IsRequired,
  IsDefault: false,
});

export const documentTypes = [type('Proof of identity', true), type('Working rights', false)];

/**
 * The spread adds the expiry rule that plain document types lack. Being required and needing an
 * expiry date are separate: first aid is optional but has to carry a date once it is given.
 */
export const qualificationTypes = [
  { ...type('Food safety certificate', true), IsExpiryDateRequired: true },
  { ...type('First aid certificate', false), IsExpiryDateRequired: true },
  { ...type('Driving licence', false), IsExpiryDateRequired: false },
];

/**
 * Arrays and `details` are made anew in each call, so no two newcomers share them. Overrides by
 * spread are shallow: replacing `details` drops every default in it, which is why Petra's record
 * repeats her name, email and country and has no `CanEditVisaType`.
 */
const newcomer = (email: string, code: string, FirstName: string, FamilyName: string): Newcomer => ({
  email,
  code,
  region: 'ap',
  companyId: 'harbour',
  mobile: '+61400000555',
  details: {
    FirstName,
    FamilyName,
    Email: email,
    Country: 'Australia',
    Status: OnboardingStatus.forApproval,
    CanEditVisaType: true,
  },
  documents: [],
  qualifications: [],
  comments: [],
  isApprovedAtOnce: false,
  signature: null,
});

/**
 * Has to be a function, because `contracts` is declared further down and reading it while the
 * module loads would throw. The titles serve as both name and source of the key, so renaming a
 * contract also changes its `ContentGuidKey`.
 */
export const documentsToSign = () =>
  Object.keys(contracts).map((Name) => ({ ContentGuidKey: guid('contract', Name), Name }));

/** What stands in the documents to sign, by their names. */
export const contracts: Record<string, (employee: string, company: string) => string[]> = {
  'Employment contract': (employee, company) => [
    `This agreement is made between ${company} ("the employer") and ${employee} ("the employee").`,
    '',
    '1. Position',
    'The employee works as a casual team member at the places that the roster names.',
    '',
    '2. Hours',
    'Hours are offered by roster, with at least three hours a shift and an unpaid break after five hours.',
    '',
    '3. Pay',
    'Wages are paid every second week into the bank account in the employee record, with a payslip.',
    'Superannuation is paid into the fund that the employee has chosen.',
    '',
    '4. Leave',
    'Absences are reported in the app before the shift begins.',
    '',
    '5. End of employment',
    'Either side may end this agreement with one week of notice in writing.',
  ],
  'House rules': (employee, company) => [
    `These rules hold for everybody who works at ${company}. They were handed to ${employee}.`,
    '',
    'Come on time, rested and in clean working clothes.',
    'Wash your hands before each shift and after each break.',
    'Report accidents and near misses to the manager on duty at once.',
    'Keep the emergency exits clear.',
    'What you learn about guests and colleagues stays at work.',
  ],
};

/**
 * Nora and Nils keep all defaults, Omar has a reviewer's remark, Maya is approved on arrival, and
 * Petra starts at signing with both contracts attached. The `FieldName` of a remark has to be a
 * key of `details`, as `FirstName` is here.
 */
export const seedNewcomers = (): Newcomer[] => [
  newcomer('nora@demo.example', '246801', 'Nora', 'Quinn'),
  {
    ...newcomer('omar@demo.example', '135791', 'Omar', 'Haddad'),
    comments: [{ FieldName: 'FirstName', Comments: 'Please write it as in your passport.' }],
  },
  newcomer('nils@demo.example', '975310', 'Nils', 'Berg'),
  {
    ...newcomer('maya@demo.example', '112358', 'Maya', 'Costa'),
    isApprovedAtOnce: true,
  },
  {
    ...newcomer('petra@demo.example', '864209', 'Petra', 'Lang'),
    details: {
      FirstName: 'Petra',
      FamilyName: 'Lang',
      Email: 'petra@demo.example',
      Country: 'Australia',
      Status: OnboardingStatus.forSigning,
    },
    documents: documentsToSign(),
  },
];
