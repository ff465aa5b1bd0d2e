import { SuperFund, type OnboardingStatus } from '@/core/codes';
import { ObjectExt } from '@/core/helpers/ObjectExt';
import type { RootState } from '@/core/state';
import type { AuthorizationState, EmployeeDetails, OnboardingDocument } from '@/core/state/authorization';

type Body = Record<string, unknown>;

const withoutSpaces = (value: unknown): unknown =>
  typeof value === 'string' ? value.replace(/\s/g, '') : value;

const orNull = (value: unknown): unknown => (value === '' ? null : value);

/** What both saves do to the record. */
function toSent(fields: EmployeeDetails, { useKWDictionariesSupported }: RootState['userReducer']): Body {
  const { HasPendingStaging, IsReadOnly, VisaType, ...kept } = fields;
  // Companies with lists of their own know an item by its key, the others by its name.
  const toPicked = (value: unknown): unknown =>
    ObjectExt.isObject(value) && 'GuidKey' in value && 'Name' in value
      ? value[useKWDictionariesSupported ? 'GuidKey' : 'Name']
      : value;
  return {
    ...kept,
    ...(VisaType ? { VisaTypeGuidKey: VisaType.GuidKey } : { VisaType }),
    Title: toPicked(fields.Title),
    Gender: toPicked(fields.Gender),
    Nationality: toPicked(fields.Nationality),
    EmergencyContactMobile: withoutSpaces(fields.EmergencyContactMobile),
    EmergencyContactPhone: withoutSpaces(fields.EmergencyContactPhone),
    SecondaryEmergencyContactMobile: withoutSpaces(fields.SecondaryEmergencyContactMobile),
    SecondaryEmergencyContactPhone: withoutSpaces(fields.SecondaryEmergencyContactPhone),
  };
}

/** Files that never got to the service stay behind. */
export const withStoredFiles = (document: OnboardingDocument): OnboardingDocument => ({
  ...document,
  Files: document.Files?.filter(({ GuidKey }) => GuidKey),
});

/** The documents or the qualifications, with the files that are on the service. */
function toSentDocuments(
  { allUploadedDocuments, documentTypes }: AuthorizationState,
  areQualifications: boolean,
): OnboardingDocument[] | null {
  const chosen = allUploadedDocuments.filter(
    ({ DocumentTypeGuidKey }) =>
      documentTypes.some(({ GuidKey }) => GuidKey === DocumentTypeGuidKey) !== areQualifications,
  );
  return chosen.length ? chosen.map(withStoredFiles) : null;
}

function toSentForms(
  { fields: { OtherInfo }, superAttachments }: AuthorizationState,
  areAttachmentsSupported: boolean,
): unknown {
  if (!OtherInfo) {
    return OtherInfo;
  }
  const { AU_TFN_Dec: declaration, AU_Super_Choice: choice, ...others } = OtherInfo;
  const forms: Body = { ...others };
  if (declaration !== undefined) {
    const { HasFinancialSupplementDebt, ...answers } = declaration ?? {};
    forms.AU_TFN_Dec = declaration && HasFinancialSupplementDebt === null ? answers : declaration;
  }
  if (choice === null || (choice && Object.keys(choice).length === 0)) {
    forms.AU_Super_Choice = null;
  } else if (choice && (choice.SuperfundOption ?? null) !== null) {
    const { Attachments, ...answers } = choice;
    if (choice.SuperfundOption !== SuperFund.smsf) {
      forms.AU_Super_Choice = answers;
    } else if (areAttachmentsSupported) {
      // Also an empty list, or else the service would keep the deleted ones.
      const sent = superAttachments.map(({ name, guidKey }) => ({ GuidKey: guidKey, Name: name }));
      forms.AU_Super_Choice = { ...answers, Attachments: sent };
    } else {
      forms.AU_Super_Choice = choice;
    }
  }
  return forms;
}

export function toOnboardingBody(state: RootState, status: OnboardingStatus): Body {
  const { authorizationReducer: onboarding, userReducer } = state;
  const { MandatoryDocuments, MandatoryQualifications, Comments, Options, timezoneoffset, ...kept } = toSent(
    onboarding.fields,
    userReducer,
  );
  return {
    ...kept,
    TaxFileNumber: orNull(kept.TaxFileNumber),
    BankName: orNull(kept.BankName),
    // A draft can be saved from another step. Pay must not go by a number that is known to be wrong.
    BankBSB: onboarding.errors.BankBSB ? null : orNull(kept.BankBSB),
    BankState: orNull(kept.BankState),
    BankAccountNumber: orNull(kept.BankAccountNumber),
    BankAccountName: orNull(kept.BankAccountName),
    Status: status,
    Code: onboarding.onboardingCode,
    Documents: toSentDocuments(onboarding, false),
    QualificationDocuments: toSentDocuments(onboarding, true),
    OtherInfo: toSentForms(onboarding, userReducer.superChoiceAttachmentsSupported),
  };
}

export function toEmployeeBody({ authorizationReducer, userReducer }: RootState): Body {
  // The password is that of the central account, which is none of the company's business.
  const { Password, ...body } = toSent(authorizationReducer.fields, userReducer);
  return body;
}
