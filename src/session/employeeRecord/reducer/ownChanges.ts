import { ObjectExt } from '@/core/helpers/ObjectExt';
import { isSame, withOwnChanges } from '@/core/helpers/records';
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

const keyOf = ({ Files, DocumentTypeGuidKey }: OnboardingDocument) =>
  Files?.[0]?.GuidKey ?? Files?.[0]?.localId ?? DocumentTypeGuidKey;

function toParts(state: AuthorizationState): RecordParts {
  const { countryCode, postalCountryCode, allUploadedDocuments, superAttachments } = state;
  // Neither the password of the account nor a form that a step has only got ready is a change.
  const { OtherInfo: forms, Password, ...fields } = withAllForms(state).fields;
  return {
    ...(forms as object),
    details: { ...fields, countryCode, postalCountryCode },
    documents: Object.fromEntries(allUploadedDocuments.map((document) => [keyOf(document), document])),
    attachments: Object.fromEntries(superAttachments.map((file) => [file.guidKey, file])),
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
    const changed = withOwnChanges({ ...sent[name] }, foreign, own);
    const joined = withOwnChanges({ ...known[name] }, own, changed);
    for (const [first = '', ...rest] of WHOLES) {
      if (isSame(own[first], foreign[first])) continue;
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
