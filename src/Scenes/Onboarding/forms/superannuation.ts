import { SuperFund } from '@/core/codes';
import type { RootState } from '@/core/state';
import type { ScreenTexts } from '@/localisation/l';

/** Where the choice and its fund lie in the record. */
export const pathChoice = ['OtherInfo', 'AU_Super_Choice'] as const;
export const pathFund = [...pathChoice, 'Fund'] as const;

/** Of both kinds of funds. */
export const superannuationOrder = [
  'SuperfundOption',
  'TaxFileNumber',
  'USI',
  'Name',
  'ABN',
  'Address',
  'Suburb',
  'State',
  'Postcode',
  'Phone',
  'AccountMemberId',
  'AccountName',
  'ESA',
  'BankAccountName',
  'BSB',
  'AccountNumber',
];

/** The kinds of funds by their code less one. */
export const getFundKinds = ({ Onboarding }: ScreenTexts): string[] => [
  Onboarding.menu_SuperannuationFunds0,
  Onboarding.menu_SuperannuationFunds1,
  Onboarding.menu_SuperannuationFunds2,
];

export const isSuperAttachmentsListSupported = ({ userReducer }: RootState): boolean =>
  userReducer.superChoiceAttachmentsSupported;

export const isSuperAttachmentsListEmpty = ({ authorizationReducer }: RootState): boolean =>
  authorizationReducer.superAttachments.length === 0;

const isSelfManaged = ({ authorizationReducer }: RootState): boolean =>
  authorizationReducer.fields.OtherInfo?.AU_Super_Choice?.SuperfundOption === SuperFund.smsf;

/** A self-managed fund needs a document that proves it, where the company takes documents. */
export const isProofMissing = (state: RootState): boolean =>
  isSelfManaged(state) && isSuperAttachmentsListSupported(state) && isSuperAttachmentsListEmpty(state);
