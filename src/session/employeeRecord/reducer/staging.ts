/*
 * Turns the stored record of a new employee into the state of the slice. `mergeDetails` lays the
 * answer over the fields that are held, then `takeStagingDetails` settles the country, splits the
 * reviewer's comments between fields and files, and collects documents, attachments and steps. It
 * builds a new state and leaves the old one alone. Values that the answer lacks are partly kept
 * from the state and partly reset, so each field has its own rule.
 */
import { isValidDate } from '@/core/dates';
import { ObjectExt } from '@/core/helpers/ObjectExt';
import { StringExt } from '@/core/helpers/StringExt';
import {
  initialAuthorization,
  type AuthorizationState,
  type EmployeeDetails,
  type OnboardingDocument,
  type ReferenceValue,
  type ReviewerComment,
} from '@/core/state/authorization';

/** The record of a new employee as the company's service keeps it until they start. */
export type StagingDetails = Partial<EmployeeDetails> & { Qualifications?: OnboardingDocument[] | null };

export interface StagingAnswer {
  serverResponse: StagingDetails;
  /** Names by code. */
  countries: Record<string, string>;
  shouldCapitalize: boolean;
}

/**
 * The empty text stands for left out or unreadable, and the join before a save relies on it to
 * keep the value from here. Null is a real answer and passes through; a bare text such as 'text'
 * becomes ''.
 */
const toReference = (value: unknown): ReferenceValue => {
  if (value === undefined) return '';
  const isUsable = !value || (ObjectExt.isObject(value) && 'Name' in value);
  return isUsable ? (value as ReferenceValue) : '';
};

/** `details` laid over the record being edited. */
export const mergeDetails = (fields: EmployeeDetails, details: StagingDetails): EmployeeDetails => ({
  ...fields,
  ...details,
  Title: toReference(details.Title),
  Gender: toReference(details.Gender),
  Nationality: toReference(details.Nationality),
});

/**
 * 'Documents:file-2' gives 'file-2', and 'FirstName' gives undefined, which marks a comment on a
 * field.
 */
const fileKeyOf = ({ FieldName }: ReviewerComment): string | undefined => FieldName?.split(':')[1];

function addFileComments(
  documents: OnboardingDocument[],
  comments: readonly ReviewerComment[],
): OnboardingDocument[] {
  // When two comments name the same file, the later one wins.
  const byFile = new Map(
    comments.flatMap((comment) => {
      const key = fileKeyOf(comment);
      return key ? [[key, comment.Comments] as const] : [];
    }),
  );
  return documents.map((document) =>
    // Documents to sign have no files.
    document.Files
      ? {
          ...document,
          Files: document.Files.map((file) =>
            file.GuidKey && byFile.has(file.GuidKey) ? { ...file, Comment: byFile.get(file.GuidKey) } : file,
          ),
        }
      : document,
  );
}

export function takeStagingDetails(
  state: AuthorizationState,
  { serverResponse: details, countries, shouldCapitalize }: StagingAnswer,
): AuthorizationState {
  const toCapitals = <T extends string | null>(text: T): T => StringExt.toUpperCase(text, shouldCapitalize);
  const comments = Array.isArray(details.Comments) ? details.Comments : [];

  // A key that is present in the answer wins even if it is null; only absent ones leave the held
  // value, apart from the three references, which become ''.
  const merged = mergeDetails(state.fields, details);
  let { countryCode } = state;
  let { Country } = merged;
  // Name and code must agree. A name given by the answer decides the code, which is empty if the
  // name is unknown; without a name the held code decides, and AU is the last resort.
  if (Country) {
    countryCode = ObjectExt.getCountryCode(Country, countries) ?? '';
  } else if (countries[countryCode]) {
    Country = countries[countryCode]!;
  } else {
    Country = 'Australia';
    countryCode = 'AU';
  }

  return {
    ...state,
    // As received: the forms compare what is typed with it.
    serverOnbFields: { ...details, Options: null },
    fields: {
      ...merged,
      Options: null,
      BirthDate: isValidDate(merged.BirthDate) ? merged.BirthDate : null,
      FirstName: toCapitals(merged.FirstName),
      FamilyName: toCapitals(merged.FamilyName),
      // Nobody can type it in, and no step goes on without it.
      Email: toCapitals(merged.Email || state.fields.Email),
      SecondaryEmail: toCapitals(merged.SecondaryEmail),
      Country: toCapitals(Country),
      PostalCountry: toCapitals(merged.PostalCountry),
    },
    countryCode,
    postalCountryCode: merged.PostalCountry
      ? (ObjectExt.getCountryCode(merged.PostalCountry, countries) ?? '')
      : state.postalCountryCode,
    // What was wrong with the values from before isn't with these.
    errors: {},
    comments: {
      ...initialAuthorization().comments,
      ...Object.fromEntries(
        comments
          .filter((comment) => comment.FieldName && !fileKeyOf(comment))
          .map(({ FieldName, Comments }) => [FieldName, Comments]),
      ),
    },
    enabledSteps: details.Options
      ? {
          SuperannuationEnabled: Boolean(details.Options.SuperannuationEnabled),
          TFNDeclarationEnabled: Boolean(details.Options.TFNDeclarationEnabled),
        }
      : state.enabledSteps,
    allUploadedDocuments: addFileComments(
      [...(details.Documents ?? []), ...(details.Qualifications ?? [])],
      comments,
    ),
    superAttachments: (details.OtherInfo?.AU_Super_Choice?.Attachments ?? []).map(({ Name, GuidKey }) => ({
      name: Name,
      guidKey: GuidKey,
    })),
    managerPhone: details.Phone ?? '',
    onBoardingStatus: details.Status ?? state.onBoardingStatus,
    sendOnboardingCodeLoading: false,
  };
}
