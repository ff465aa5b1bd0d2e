/*
 * Keeps the tax declaration and the choice of a superannuation fund, together with the search for
 * funds and the attached files. `prepareForm` fills the gaps of a form from its blank version in
 * the state, and the fund handlers go through `changeFund`, which rebuilds the nested path down to
 * the fund. A fund can be picked and then completed by a look-up, or be filled from its USI alone.
 * `withAllForms` gives comparisons a state in which merely opening a page makes no difference.
 */
import { actionTypes } from '@/core/actionTypes';
import { ObjectExt } from '@/core/helpers/ObjectExt';
import type { Handler, HandlerTable } from '@/core/reducer';
import type {
  AuthorizationState,
  OtherInfo,
  SuperChoice,
  SuperFundDetails,
  TaxFileDeclaration,
} from '@/core/state/authorization';

const { SEARCH_SUPERANNUATION_FUNDS, SET_FUND_BY_USI } = actionTypes;

/** A fund as the look-ups of the central service give it. */
export interface FundRecord {
  Address?: {
    Line1?: string | null;
    Line2?: string | null;
    Postcode?: number | string | null;
    StateTerritoryCode?: string | null;
    SuburbLocalityName?: string | null;
  } | null;
  Identifier?: { Value?: number | string | null } | null;
  OrganisationName?: { Name?: string | null } | null;
  FundProduct?: { Usi?: number | string | null } | null;
}

/**
 * Only null and undefined become empty; a zero stays as '0'.
 */
const toText = (value: number | string | null | undefined): string => String(value ?? '');

/**
 * Empty lines are left out before joining, so 'Level 3' and '' give 'Level 3' with no blank behind
 * it.
 */
const addressOf = ({ Address }: FundRecord) => ({
  Address: [Address?.Line1, Address?.Line2].filter(Boolean).join(' '),
  Postcode: toText(Address?.Postcode),
  State: toText(Address?.StateTerritoryCode),
  Suburb: toText(Address?.SuburbLocalityName),
});

/**
 * `withAllForms` walks through these keys too, so a form added here is also made ready before
 * records are compared. A page that isn't listed gets no block.
 */
const forms: Record<string, keyof OtherInfo | undefined> = {
  TFNDeclarationPage: 'AU_TFN_Dec',
  SuperannuationChoiceForm: 'AU_Super_Choice',
};

/**
 * Null and {} both count as not filled in, so neither hides a filled block in the stored record.
 */
const isFilled = (form: unknown): boolean => ObjectExt.isObject(form) && Object.keys(form).length > 0;

/**
 * The fund needs a spread of its own: with { Fund: { USI: 'X' } } the outer one would replace the
 * whole blank fund and lose its other members. A missing `form` leaves the blank values.
 */
const fillForm = (
  blank: OtherInfo,
  name: keyof OtherInfo,
  form: Partial<TaxFileDeclaration & SuperChoice> | null | undefined,
) => ({
  ...blank[name],
  ...form,
  // The service may leave out members of the fund, too.
  ...(name === 'AU_Super_Choice' && { Fund: { ...blank.AU_Super_Choice.Fund, ...form?.Fund } }),
});

/** Gets the form of the page that opens ready; answers given earlier stay. */
const prepareForm: Handler<AuthorizationState> = (state, { fieldName }: { fieldName: string }) => {
  const { fields, serverOnbFields, OtherInfo: blank } = state;
  let held = fields.OtherInfo;
  const name = forms[fieldName];
  if (name) {
    // The order matters: answers held here come before those last received, which serve only when
    // nothing is held.
    const filled = [held?.[name], serverOnbFields.OtherInfo?.[name]].find(isFilled);
    held = { ...held, [name]: fillForm(blank, name, filled) };
  }
  const declaration = held?.AU_TFN_Dec;
  // Runs for other pages as well, as long as a declaration is held. An address already in the form
  // is never replaced.
  if (declaration && !declaration.TFNEmail) {
    held = { ...held, AU_TFN_Dec: { ...declaration, TFNEmail: fields.Email ?? '' } };
  }
  // The same state object comes back when nothing had to be prepared.
  return held === fields.OtherInfo ? state : { ...state, fields: { ...fields, OtherInfo: held } };
};

/** The state with every form ready, as after all steps. */
export const withAllForms = (state: AuthorizationState): AuthorizationState =>
  Object.keys(forms).reduce((ready, fieldName) => prepareForm(ready, { fieldName }), state);

type FundChange = (fund: SuperFundDetails, action: any, blank: SuperFundDetails) => SuperFundDetails;

/**
 * `change` gets the current fund, the action and the blank fund, and returns the whole new fund;
 * the rest of the choice stays. If no choice is held yet, the blank one is the start. `changes`
 * sets fields of the slice beside the record, such as emptied errors.
 */
const changeFund =
  (change: FundChange, changes: Partial<AuthorizationState> = {}): Handler<AuthorizationState> =>
  (state, action) => {
    const { fields, OtherInfo: blank } = state;
    const choice = fields.OtherInfo?.AU_Super_Choice ?? blank.AU_Super_Choice;
    const Fund = change(choice.Fund, action, blank.AU_Super_Choice.Fund);
    return {
      ...state,
      fields: { ...fields, OtherInfo: { ...fields.OtherInfo, AU_Super_Choice: { ...choice, Fund } } },
      ...changes,
    };
  };

export const superannuationHandlers: HandlerTable<AuthorizationState> = {
  [actionTypes.ADD_OTHER_INFO_FIELD]: prepareForm,

  [SEARCH_SUPERANNUATION_FUNDS.REQUEST]: {
    superannuationFunds: [],
    isSuperannuationFundsSearching: true,
  },
  [SEARCH_SUPERANNUATION_FUNDS.SUCCESS]: (state, { funds }) => ({
    ...state,
    superannuationFunds: funds,
    isSuperannuationFundsSearching: false,
  }),
  [SEARCH_SUPERANNUATION_FUNDS.FAILURE]: { isSuperannuationFundsSearching: false },
  [actionTypes.RESET_SUPERANNUATION_FUNDS]: { superannuationFunds: [] },

  [actionTypes.SET_SUPERANNUATION_FUND_INITIAL_DATA]: changeFund(
    (_fund, { data }, blank) => ({ ...blank, ...data }),
    { superannuationFunds: [] },
  ),
  [actionTypes.SET_SUPERANNUATION_FUND]: changeFund(
    (fund, { fund: found }: { fund: FundRecord }) => ({
      ...fund,
      ...addressOf(found),
      USI: toText(found.FundProduct?.Usi),
    }),
    { errors: {}, isSuperannuationFundsSearching: false },
  ),
  [actionTypes.RESET_SUPERANNUATION_FUND]: changeFund((_fund, _action, blank) => ({ ...blank }), {
    errors: {},
  }),

  [SET_FUND_BY_USI.REQUEST]: changeFund(
    (fund) => ({ ...fund, ABN: '', Name: '', Address: '', Suburb: '', State: '', Postcode: '' }),
    { isUSIAutofillSuccessful: undefined },
  ),
  [SET_FUND_BY_USI.SUCCESS]: changeFund(
    (fund, { fund: found }: { fund: FundRecord }) => ({
      ...fund,
      ...addressOf(found),
      ABN: toText(found.Identifier?.Value),
      Name: toText(found.OrganisationName?.Name),
    }),
    { errors: {}, isUSIAutofillSuccessful: true },
  ),
  [SET_FUND_BY_USI.FAILURE]: { isUSIAutofillSuccessful: false },
  [actionTypes.RESET_USI_AUTOFILL_SUCCESSFUL]: { isUSIAutofillSuccessful: undefined },

  [actionTypes.SET_SUPER_ATTACHMENTS]: (state, { payload }) => ({
    ...state,
    superAttachments: [...state.superAttachments, ...payload],
  }),
  // The payload is the key itself here, not an attachment. Names may repeat, so the key decides.
  [actionTypes.DELETE_SUPER_ATTACHMENT]: (state, { payload }) => ({
    ...state,
    superAttachments: state.superAttachments.filter(({ guidKey }) => guidKey !== payload),
  }),
  // An unknown key changes no attachment.
  [actionTypes.UPDATE_SUPER_ATTACHMENT_NAME]: (state, { payload: { guidKey, value } }) => ({
    ...state,
    superAttachments: state.superAttachments.map((attachment) =>
      attachment.guidKey === guidKey ? { ...attachment, name: value } : attachment,
    ),
  }),
};
