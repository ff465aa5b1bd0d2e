import { OnboardingStatus } from '../../src/core/codes';
import { guid } from '../keys';
import type { RegionKey } from './people';

/** Somebody who is to start at a company and fills in their own record first. */
export interface Newcomer {
  email: string;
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
  signature: string | null;
}

const type = (Name: string, IsRequired: boolean) => ({
  GuidKey: guid('document-type', Name),
  Name,
  IsRequired,
  IsDefault: false,
});

export const documentTypes = [type('Proof of identity', true), type('Working rights', false)];

export const qualificationTypes = [
  { ...type('Food safety certificate', true), IsExpiryDateRequired: true },
  { ...type('First aid certificate', false), IsExpiryDateRequired: true },
  { ...type('Driving licence', false), IsExpiryDateRequired: false },
];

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
  signature: null,
});

export const seedNewcomers = (): Newcomer[] => [
  newcomer('nora@demo.example', '246801', 'Nora', 'Quinn'),
  {
    ...newcomer('omar@demo.example', '135791', 'Omar', 'Haddad'),
    comments: [{ FieldName: 'FirstName', Comments: 'Please write it as in your passport.' }],
  },
  newcomer('nils@demo.example', '975310', 'Nils', 'Berg'),
  {
    ...newcomer('petra@demo.example', '864209', 'Petra', 'Lang'),
    details: {
      FirstName: 'Petra',
      FamilyName: 'Lang',
      Email: 'petra@demo.example',
      Country: 'Australia',
      Status: OnboardingStatus.forSigning,
    },
    documents: ['Employment contract', 'House rules'].map((Name) => ({
      ContentGuidKey: guid('contract', Name),
      Name,
    })),
  },
];
