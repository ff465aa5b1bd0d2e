import { SuperFund } from '@/core/codes';
import { ObjectExt } from '@/core/helpers/ObjectExt';
import { applyChanges, isSame } from '@/core/helpers/records';
import type { Handler } from '@/core/reducer';
import type {
  AuthorizationState,
  OnboardingDocument,
  RecordParts,
  SuperAttachment,
} from '@/core/state/authorization';

import { withStoredFiles } from '../saveBody';
import { withAllForms } from './superannuation';

/*
 * Whole records travel, and the same one may be open on a laptop and on a phone, and in the office. So a save loads it
 * again first, and what was changed here since goes into that.
 */

/** Those of one type without a file are told apart by their position: the service may write numbers and dates otherwise. */
function keyOf({ Files, DocumentTypeGuidKey: type }: OnboardingDocument, earlier: OnboardingDocument[]) {
  const alike = earlier.filter(
    (each) => each.DocumentTypeGuidKey === type && !withStoredFiles(each).Files?.length,
  );
  return Files?.[0]?.GuidKey ?? Files?.[0]?.localId ?? `${type} ${alike.length}`;
}

function toParts(state: AuthorizationState): RecordParts {
  const { countryCode, postalCountryCode, allUploadedDocuments, superAttachments } = state;
  // Neither the password of the account nor a form that a step has only got ready is a change.
  const { OtherInfo: forms, Password, ...fields } = withAllForms(state).fields;
  // The proof is sent with a self-managed fund only, so it is part of no other record.
  const proof = forms?.AU_Super_Choice?.SuperfundOption === SuperFund.smsf ? superAttachments : [];
  return {
    ...(forms as object),
    details: { ...fields, countryCode, postalCountryCode },
    documents: Object.fromEntries(
      allUploadedDocuments.map((document, index, all) => [keyOf(document, all.slice(0, index)), document]),
    ),
    attachments: Object.fromEntries(proof.map((file) => [file.guidKey, file])),
  };
}

/** As the service has it: without a number that is known to be wrong, and files that never got there. */
const toStoredParts = (state: AuthorizationState): RecordParts =>
  toParts({
    ...state,
    fields: { ...state.fields, ...(state.errors.BankBSB && { BankBSB: null }) },
    allUploadedDocuments: state.allUploadedDocuments.map(withStoredFiles),
  });

/** Whether something here isn't on the service yet. */
export const hasOwnChanges = (state: AuthorizationState): boolean => !isSame(toParts(state), state.known);

const contact = (prefix: string) =>
  ['', 'Relationship', 'Mobile', 'Phone'].map((end) => `${prefix}EmergencyContact${end}`);

/**
 * Half from here and half from elsewhere they would be nobody's account, home, contact or fund: where the first field
 * of a row differs, it says whose the others are.
 */
const WHOLES = [
  ['BankAccountNumber', 'BankBSB', 'BankName', 'BankState'],
  ['Address', 'Suburb', 'PostCode', 'State', 'Country', 'countryCode'],
  ['PostalAddress', 'PostalSuburb', 'PostalPostCode', 'PostalState', 'PostalCountry', 'postalCountryCode'],
  contact(''),
  contact('Secondary'),
  ['SuperfundOption', 'Fund', 'RelevantDocsAttached'],
];

/** The service may tidy a text: blanks, case and punctuation don't make another name, street or account. */
const toPlain = (value: unknown) =>
  typeof value === 'string' ? value.replace(/[\s\p{P}]/gu, '').toUpperCase() : value;

/** The record of `theirs`, which is as the service has it now, with what was changed here. */
function join(state: AuthorizationState, theirs: AuthorizationState): AuthorizationState {
  const { known = {}, sent = known } = state;
  const mine = toParts(state);
  const others = toParts(theirs);
  for (const name of ['Title', 'Gender', 'Nationality']) {
    // Left out of the answer, or unreadable.
    if (theirs.fields[name] === '') others.details![name] = state.fields[name];
  }
  const joinPart = (name: string): Record<string, any> => {
    const [own, foreign] = [{ ...mine[name] }, { ...others[name] }];
    // What went out from here is nobody else's change, also when its answer was lost.
    const changed = applyChanges({ ...sent[name] }, foreign, own);
    const joined = applyChanges({ ...known[name] }, own, changed);
    for (const [first = '', ...rest] of WHOLES) {
      if (isSame(toPlain(own[first]), toPlain(foreign[first]))) continue;
      const owner = isSame(joined[first], own[first]) ? own : foreign;
      for (const field of rest) joined[field] = owner[field];
    }
    return joined;
  };

  const { countryCode, postalCountryCode, ...details } = joinPart('details');
  const [own, foreign] = [state, theirs].map(({ fields }) => ObjectExt.sanitise({ ...fields.OtherInfo }));
  const forms = Object.keys({ ...own, ...foreign });
  return {
    ...state,
    fields: {
      ...state.fields,
      ...details,
      OtherInfo: forms.length ? Object.fromEntries(forms.map((name) => [name, joinPart(name)])) : null,
    },
    countryCode,
    postalCountryCode,
    allUploadedDocuments: Object.values<OnboardingDocument>(joinPart('documents')).filter(Boolean),
    superAttachments: Object.values<SuperAttachment>(joinPart('attachments')).filter(Boolean),
  };
}

/** `take` puts a loaded record into the slice. Before a save (`isForSaving`) what was changed here stays. */
export const takeRecord =
  (take: Handler<AuthorizationState>): Handler<AuthorizationState> =>
  (state, action) => {
    const theirs = take(state, action);
    const taken = action.isForSaving ? join(state, theirs) : theirs;
    return { ...taken, known: toStoredParts(theirs), sent: toStoredParts(taken) };
  };
