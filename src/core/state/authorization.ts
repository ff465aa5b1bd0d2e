/*
 * Describes everything the onboarding and the password recovery keep, and builds its blank start.
 * The employee's record is held twice, once as edited and once as the service last gave it, so
 * changes can be told from what was received. Blank tax and super forms lie beside it as
 * templates, and the reviewer's comments have a structure of their own that mirrors the fields.
 * The rest is lists for pickers and uploads, and a set of flags for each request. Names in
 * capitals mostly follow the service, so changing their case would break the exchange.
 */
import { OnboardingStatus, SmsfAcceptContributions } from '@/core/codes';

import type { ReferenceItem } from './records';

/** A picked reference item; an unusable answer of the service becomes the empty text. */
export type ReferenceValue = ReferenceItem | '' | null;

/** A file on the service (`GuidKey`), or one picked on the phone that waits, is sent or has failed. */
export interface OnboardingFile {
  /** Tells a picked file from others with the same name until it has a key. */
  localId?: string;
  /**
   * Missing until the service has the file, so its presence tells a stored file from a picked one.
   */
  GuidKey?: string;
  /**
   * The service's name for the file; a picked file has the lower-case `name` below instead, so a
   * display has to consider both.
   */
  Name?: string;
  /** Of a reviewer. */
  Comment?: string;
  uri?: string;
  type?: string;
  name?: string;
  uploadingFailure?: boolean;
  isReuploading?: boolean;
}

/**
 * Every field is optional because one type covers documents with files, documents to sign, and the
 * empty object that the editor starts with.
 */
export interface OnboardingDocument {
  DocumentTypeGuidKey?: string | null;
  DocumentNumber?: string | null;
  DateIssued?: string | null;
  ExpiryDate?: string | null;
  Comments?: string | null;
  Files?: OnboardingFile[] | null;
  /** Documents to sign have these instead. */
  ContentGuidKey?: string;
  Name?: string;
  comment?: string;
}

export interface DocumentType extends ReferenceItem {
  /** Only of qualifications. */
  IsExpiryDateRequired?: boolean;
}

/**
 * Names only a type that must be supplied; the document itself is found in the employee's lists by
 * the same DocumentTypeGuidKey.
 */
export interface MandatoryDocument {
  DocumentTypeGuidKey: string;
  Name: string;
}

export interface SuperFundDetails {
  ABN: string;
  Name: string;
  Address: string;
  Suburb: string;
  State: string;
  Postcode: string;
  Phone: string;
  USI: string;
  AccountName: string;
  AccountMemberId: string;
  ESA: string;
  BSB: string;
  AccountNumber: string;
  /** Only self-managed funds have it. */
  BankAccountName?: string;
  WillSMSFAcceptContributions: SmsfAcceptContributions;
}

export interface TaxFileDeclaration {
  Basis: string;
  /**
   * Null means not answered yet. Since 0 is a number that an answer may hold, test for null and
   * not for falsiness.
   */
  IsAUResident: number | null;
  TaxFreeThresholdClaimed: number | null;
  HasLoanProgram: number | null;
  HasFinancialSupplementDebt?: number | null;
  TitleOption: number | null;
  TFNOption: number | null;
  OtherGivenNames: string | null;
  PreviousSurname: string;
  TFNEmail: string;
}

export interface SuperChoice {
  SuperfundOption: number | null;
  /**
   * Always present, even before an option is picked: the blank form has a fund whose texts are all
   * empty.
   */
  Fund: SuperFundDetails;
  RelevantDocsAttached: number;
  Attachments?: { GuidKey: string; Name: string }[];
}

export interface OtherInfo {
  AU_TFN_Dec: TaxFileDeclaration;
  AU_Super_Choice: SuperChoice;
}

/** Which optional steps the onboarding has. */
export interface EnabledSteps {
  /**
   * Both are required here but partial in EmployeeDetails.Options, so an answer that leaves one
   * out needs a value from elsewhere; the initial state has false for both.
   */
  SuperannuationEnabled: boolean;
  TFNDeclarationEnabled: boolean;
}

/** On a field, or on an uploaded file: then a colon and the file's key follow. */
export interface ReviewerComment {
  FieldName?: string | null;
  Comments: string;
}

/** The employee's own record, under the service's names; fields that are not listed are kept as sent. */
export interface EmployeeDetails {
  /**
   * No value can be '' or null: Address starts as '', BirthDate and PassportNumber as null, and
   * the type lets the service send null for either kind. Code that asks whether a field is filled
   * must treat both as empty.
   */
  Address: string | null;
  BankAccountName: string | null;
  BankAccountNumber: string | null;
  BankBSB: string | null;
  BankName: string | null;
  BankState: string | null;
  BirthDate: string | null;
  /**
   * The flat list as received. The same comments sorted by field are in
   * AuthorizationState.comments, which is never null.
   */
  Comments: ReviewerComment[] | null;
  Country: string | null;
  Documents: OnboardingDocument[] | null;
  QualificationDocuments: OnboardingDocument[] | null;
  Email: string | null;
  EmergencyContact: string | null;
  EmergencyContactMobile: string | null;
  EmergencyContactPhone: string | null;
  EmergencyContactRelationship: string | null;
  FamilyName: string | null;
  FirstName: string | null;
  Gender: ReferenceValue;
  MandatoryDocuments: MandatoryDocument[] | null;
  MandatoryQualifications: MandatoryDocument[] | null;
  Mobile: string | null;
  Nationality: ReferenceValue;
  /** What the service sends here goes to `enabledSteps`. */
  Options: Partial<EnabledSteps> | null;
  /**
   * Null or incomplete where forms haven't been filled in, so neither form may be read without a
   * check; the complete blank ones are in AuthorizationState.OtherInfo.
   */
  OtherInfo: Partial<OtherInfo> | null;
  PassportCountry: string | null;
  PassportNumber: string | null;
  Phone: string | null;
  PostCode: string | null;
  PostalAddress: string | null;
  PostalCountry: string | null;
  PostalPostCode: string | null;
  PostalState: string | null;
  PostalSuburb: string | null;
  SecondaryEmail: string | null;
  SecondaryEmergencyContact: string | null;
  SecondaryEmergencyContactMobile: string | null;
  SecondaryEmergencyContactPhone: string | null;
  SecondaryEmergencyContactRelationship: string | null;
  State: string | null;
  Status: OnboardingStatus;
  Suburb: string | null;
  TaxFileNumber: string | null;
  Title: ReferenceValue;
  VisaExpiry: string | null;
  VisaNumber: string | null;
  /**
   * Unlike Gender, Nationality and Title, this can't be the empty text, so a check for null is
   * enough.
   */
  VisaType: ReferenceItem | null;
  CanEditVisaType: boolean;
  /**
   * Lets unlisted fields travel through an edit and back. The price is that a misspelt name still
   * compiles and reads as unknown, so add a field above before using it.
   */
  [field: string]: unknown;
}

/**
 * One list feeds both the type of the comments and their blank start, so a name added here appears
 * in both. Without `as const` the names would widen to string and the type would no longer know
 * its keys.
 */
const commentedFields = [
  'FirstName',
  'FamilyName',
  'Gender',
  'BirthDate',
  'Nationality',
  'TaxFileNumber',
  'Country',
  'State',
  'Suburb',
  'PostCode',
  'Address',
  'Mobile',
  'Phone',
  'Email',
  'SecondaryEmail',
  'BankName',
  'BankBSB',
  'BankState',
  'BankAccountNumber',
  'BankAccountName',
  'PostalCountry',
  'PostalState',
  'PostalSuburb',
  'PostalPostCode',
  'PostalAddress',
  'PassportNumber',
  'PassportCountry',
  'EmergencyContact',
  'EmergencyContactRelationship',
  'EmergencyContactMobile',
  'EmergencyContactPhone',
  'SecondaryEmergencyContact',
  'SecondaryEmergencyContactRelationship',
  'SecondaryEmergencyContactPhone',
  'SecondaryEmergencyContactMobile',
] as const;

/** A reviewer's comments by field. */
export type OnboardingComments = Record<(typeof commentedFields)[number], string> & {
  /**
   * Nested like the forms, but a comment is text even where the form's answer is a number.
   */
  OtherInfo: {
    /**
     * Takes its keys from the declaration, so a question added there needs a blank comment in the
     * initial state too. The two extra names have comments but no field in TaxFileDeclaration.
     */
    AU_TFN_Dec: Record<
      keyof TaxFileDeclaration | 'SeniorsTaxOffsetClaimed' | 'SpecialRebatesClaimed',
      string
    >;
    /**
     * The fund reuses the type of the form, so its comments lie under the same names as the values
     * they are about.
     */
    AU_Super_Choice: { SuperfundOption: string; Fund: SuperFundDetails; RelevantDocsAttached: string };
  };
};

/** A super attachment as the form shows it. */
export interface SuperAttachment {
  /**
   * Lower-case names, unlike the GuidKey and Name of SuperChoice.Attachments, so entries must be
   * mapped when they pass between the two.
   */
  name: string;
  guidKey: string;
}

export interface AddressSuggestion {
  id: string;
  text: string;
  /** Ranges of `text` that match, as "0-3,8-11". */
  highlight?: string | null;
}

/** A result of the fund search. */
export interface FundMatch {
  /**
   * May arrive as a number, while SuperFundDetails.ABN is text: convert it before storing or
   * comparing, since 123 === '123' is false.
   */
  ABN: { Value: number | string };
  FundName: { Name: string };
  /**
   * The whole location may be missing, and so may each part of it. A numeric postcode has lost any
   * leading zero: 0800 arrives as 800.
   */
  Location?: { Postcode?: number | string; StateTerritoryCode?: string };
}

/** What a person fills in: the details, the forms and the lists, each by the names of what is changed as one. */
export type RecordParts = Record<string, Record<string, unknown>>;

export interface AuthorizationState {
  /** The details being edited, and as the service last gave them. */
  fields: EmployeeDetails;
  /**
   * Starts as an empty object, which means that nothing has been received; a field that is missing
   * here is not the same as an empty one.
   */
  serverOnbFields: Partial<EmployeeDetails>;
  /** The blank forms; only copied, never changed. */
  OtherInfo: OtherInfo;
  /**
   * Complete from the start, with '' for no comment, so a screen can read any field without a
   * check.
   */
  comments: OnboardingComments;
  /** True, or the message to show. */
  errors: Record<string, boolean | string>;
  managerPhone: string;
  Message: string;
  onBoardingCode: string;
  endpointUrl: string;
  emailForForgotPass: string;
  ForgotPassValidationCode: string;
  secureMobile: string;
  /**
   * Home and postal address each have a country code, and a list of suggestions below, so that a
   * search for one doesn't fill the other.
   */
  countryCode: string;
  postalCountryCode: string;
  allUploadedDocuments: OnboardingDocument[];
  documentTypes: DocumentType[];
  qualificationTypes: DocumentType[];
  /**
   * These are files, not documents: a picked file waits here apart from the OnboardingDocument it
   * is meant for.
   */
  documentsPendingToUpload: OnboardingFile[];
  autofillAddresses: AddressSuggestion[];
  autofillPostalAddresses: AddressSuggestion[];
  superannuationFunds: FundMatch[];
  superAttachments: SuperAttachment[];
  onBoardingStepsStatus: { status?: number };
  persDetailsStatus: { status?: number; [field: string]: unknown };
  /**
   * The document in the editor; the next field is its counterpart before the edits. They must be
   * separate objects, nested files included, or a change to one would show in both and no
   * difference could be found.
   */
  currentEditableDocument: OnboardingDocument;
  currentDocumentWithoutChanges: OnboardingDocument;
  /** Suggestions by country code, "_" and the text searched for. */
  cachedAddresses: Record<string, AddressSuggestion[]>;
  /**
   * Separate from fields.Status: at the start this is forApproval and that is draft, so neither
   * can be read in place of the other.
   */
  onBoardingStatus: OnboardingStatus;
  enabledSteps: EnabledSteps;
  showAddpostalAddress: boolean;
  showAddbankAccount: boolean;
  showAddemergencyContact: boolean;
  changingPassword: boolean;
  changedPassword: boolean;
  sendOnboardingCodeLoading: boolean;
  /**
   * The recovery has three stages, asking for a code, checking it and changing the password. Each
   * has its own request and success flag, so the success of one stage doesn't look like that of
   * the next.
   */
  forgotPasswordRequest: boolean;
  forgotPasswordSuccess: boolean;
  forgotPasswordCheckRequest: boolean;
  forgotPasswordCheckSuccess: boolean;
  forgotPasswordChangeRequest: boolean;
  forgotPasswordChangeSuccess: boolean;
  savingOnboardingData: boolean;
  isUploadingOnboardingDocuments: boolean;
  isSearchingAddresses: boolean;
  isDocumentsSigned: boolean;
  submitConfirmationCodeRequest: boolean;
  submitConfirmationCodeSuccess: boolean;
  queryConfirmationCodeRequest: boolean;
  queryConfirmationCodeSuccess: boolean;
  gettingDocumentTemplate: boolean;
  gettingGeneratedDocument: boolean;
  gotGeneratedDocument: boolean;
  isValidatingPhone: boolean;
  isSuperannuationFundsSearching: boolean;
  authorizationEmployeeSaving: boolean;
  getAuthEmployeeLoading: boolean;
  /** A new value for every failure, so that a second one in a row is noticed. */
  changePasswordError: unknown;
  /**
   * Null while no upload is under way.
   */
  currentUploadingDocument: OnboardingFile | null;
  pathToPdf: string | null;
  /** The record as the service last had it, and as it last went out from here: nobody may know whether it arrived. */
  known?: RecordParts;
  sent?: RecordParts;
  /** Unset until a fund was looked up by its USI. */
  isUSIAutofillSuccessful?: boolean;
  /** The checked code, and the address it was given with. */
  onboardingCode?: string;
  onboardingEmail?: string;
  /**
   * Optional, so undefined can mean that nobody has asked yet, while false is an answer.
   */
  userExists?: boolean;
  saveOnboardingStatus?: OnboardingStatus;
  getAuthEmployeeLoaded?: boolean;
  getAuthEmployeeError?: unknown;
  authorizationEmployeeSaved?: boolean;
  authorizationEmployeeSaveError?: unknown;
  Success?: boolean;
  /**
   * The first document has index 0, so compare with undefined; a test for truthiness would take it
   * for no document.
   */
  currentEditableDocumentIndex?: number;
  reuploadingDocument?: OnboardingFile | null;
  queryConfirmationCodeFailure?: unknown;
}

/**
 * Gives a new object on each call, because the blank form and the comments each need a fund and
 * must not share one. BankAccountName is left out, as it belongs to self-managed funds alone.
 */
const blankFund = (): SuperFundDetails => ({
  ABN: '',
  Name: '',
  Address: '',
  Suburb: '',
  State: '',
  Postcode: '',
  Phone: '',
  USI: '',
  AccountName: '',
  AccountMemberId: '',
  ESA: '',
  BSB: '',
  AccountNumber: '',
  WillSMSFAcceptContributions: SmsfAcceptContributions.no,
});

/**
 * Builds everything anew on each call, so resetting the state can't bring back values from an
 * earlier session through a shared object. The employee's own OtherInfo starts as null, while the
 * template beside it is complete, ready to be copied when a form is first filled in.
 */
export const initialAuthorization = (): AuthorizationState => ({
  fields: {
    Address: '',
    BankAccountName: '',
    BankAccountNumber: '',
    BankBSB: '',
    BankName: '',
    BankState: '',
    BirthDate: null,
    Comments: null,
    Country: '',
    Documents: null,
    QualificationDocuments: null,
    Email: '',
    EmergencyContact: '',
    EmergencyContactMobile: '',
    EmergencyContactPhone: '',
    EmergencyContactRelationship: '',
    FamilyName: '',
    FirstName: '',
    Gender: null,
    MandatoryDocuments: null,
    MandatoryQualifications: null,
    Mobile: '',
    Nationality: null,
    Options: null,
    OtherInfo: null,
    PassportCountry: null,
    PassportNumber: null,
    Phone: '',
    PostCode: '',
    PostalAddress: '',
    PostalCountry: '',
    PostalPostCode: '',
    PostalState: '',
    PostalSuburb: '',
    SecondaryEmail: '',
    SecondaryEmergencyContact: '',
    SecondaryEmergencyContactMobile: '',
    SecondaryEmergencyContactPhone: '',
    SecondaryEmergencyContactRelationship: '',
    State: '',
    Status: OnboardingStatus.draft,
    Suburb: '',
    TaxFileNumber: '',
    Title: null,
    VisaExpiry: null,
    VisaNumber: null,
    VisaType: null,
    CanEditVisaType: false,
  },
  OtherInfo: {
    AU_TFN_Dec: {
      Basis: '',
      IsAUResident: null,
      TaxFreeThresholdClaimed: null,
      HasLoanProgram: null,
      HasFinancialSupplementDebt: null,
      TitleOption: null,
      TFNOption: null,
      OtherGivenNames: null,
      PreviousSurname: '',
      TFNEmail: '',
    },
    AU_Super_Choice: { SuperfundOption: null, Fund: blankFund(), RelevantDocsAttached: 0 },
  },
  comments: {
    ...(Object.fromEntries(commentedFields.map((field) => [field, ''])) as Record<
      (typeof commentedFields)[number],
      string
    >),
    OtherInfo: {
      AU_TFN_Dec: {
        Basis: '',
        IsAUResident: '',
        TaxFreeThresholdClaimed: '',
        SeniorsTaxOffsetClaimed: '',
        SpecialRebatesClaimed: '',
        HasLoanProgram: '',
        HasFinancialSupplementDebt: '',
        TitleOption: '',
        TFNOption: '',
        OtherGivenNames: '',
        PreviousSurname: '',
        TFNEmail: '',
      },
      AU_Super_Choice: { SuperfundOption: '', Fund: blankFund(), RelevantDocsAttached: '' },
    },
  },
  managerPhone: '',
  Message: '',
  onBoardingCode: '',
  endpointUrl: '',
  emailForForgotPass: '',
  ForgotPassValidationCode: '',
  secureMobile: '',
  countryCode: '',
  postalCountryCode: '',
  allUploadedDocuments: [],
  documentTypes: [],
  qualificationTypes: [],
  documentsPendingToUpload: [],
  autofillAddresses: [],
  autofillPostalAddresses: [],
  superannuationFunds: [],
  superAttachments: [],
  errors: {},
  serverOnbFields: {},
  onBoardingStepsStatus: {},
  persDetailsStatus: {},
  currentEditableDocument: {},
  currentDocumentWithoutChanges: {},
  cachedAddresses: {},
  onBoardingStatus: OnboardingStatus.forApproval,
  enabledSteps: { SuperannuationEnabled: false, TFNDeclarationEnabled: false },
  showAddpostalAddress: false,
  showAddbankAccount: false,
  showAddemergencyContact: false,
  changingPassword: false,
  changedPassword: false,
  changePasswordError: false,
  sendOnboardingCodeLoading: false,
  forgotPasswordRequest: false,
  forgotPasswordSuccess: false,
  forgotPasswordCheckRequest: false,
  forgotPasswordCheckSuccess: false,
  forgotPasswordChangeRequest: false,
  forgotPasswordChangeSuccess: false,
  savingOnboardingData: false,
  isUploadingOnboardingDocuments: false,
  isSearchingAddresses: false,
  isDocumentsSigned: false,
  submitConfirmationCodeRequest: false,
  submitConfirmationCodeSuccess: false,
  queryConfirmationCodeRequest: false,
  queryConfirmationCodeSuccess: false,
  gettingDocumentTemplate: false,
  gettingGeneratedDocument: false,
  gotGeneratedDocument: false,
  isValidatingPhone: false,
  isSuperannuationFundsSearching: false,
  authorizationEmployeeSaving: false,
  getAuthEmployeeLoading: false,
  currentUploadingDocument: null,
  pathToPdf: null,
  isUSIAutofillSuccessful: undefined,
});
