/*
 * Takes a new employee from an onboarding code to a signed contract. Two central routes check the
 * code, name the company's address and make the account; the tenant routes then read, save and
 * sign the same newcomer record. Its Status steers the flow: a save sets draft or forChecking, a
 * newcomer who is approved at once goes straight on to forSigning, and a confirmed signature ends
 * in approved. Files are uploaded before the save that refers to them, and the code for signing is
 * requested before it is submitted.
 */
import { OnboardingStatus } from '../../src/core/codes';
import { sendCode, useCode } from '../codes';
import { companies } from '../data/companies';
import * as dictionaries from '../data/dictionaries';
import {
  contracts,
  documentsToSign,
  documentTypes,
  qualificationTypes,
  type Newcomer,
} from '../data/newcomers';
import { person } from '../data/people';
import { hasFile, keepFile, uploadedFile } from '../files';
import { checkNumbers } from '../numbers';
import { pdf } from '../pdf';
import { filledText, isRecord, list, number, oneOf, optional, read, record, text } from '../read';
import { refuse } from '../refusal';
import { centralOpen, FileReply, tenantOpen, type CompanyCall } from '../router';
import { localisedStrings } from '../strings';
import { world } from '../world';
import { checkStrength } from './accounts';
import { checkNewcomer, newcomerByCode, newcomers } from './newcomers';

const options = { SuperannuationEnabled: true, TFNDeclarationEnabled: true };
const managerPhone = '+61400000103';

/**
 * Qualification types go through here as well, so their keys also leave under the name
 * DocumentTypeGuidKey.
 */
const mandatory = (types: typeof documentTypes) =>
  types
    .filter(({ IsRequired }) => IsRequired)
    .map(({ GuidKey, Name }) => ({ DocumentTypeGuidKey: GuidKey, Name }));

/**
 * The details are spread first so that the fields below win over anything of the same name in
 * them. The mandatory lists name every required type, whether or not something has been handed in
 * for it.
 */
const staged = ({ details, documents, qualifications, comments }: Newcomer) => ({
  ...details,
  // Beside documents to sign it is the number to call for help; in a form it is the employee's own.
  Phone: details.Status === OnboardingStatus.forSigning ? managerPhone : details.Phone,
  Documents: documents,
  Qualifications: qualifications,
  MandatoryDocuments: mandatory(documentTypes),
  MandatoryQualifications: mandatory(qualificationTypes),
  Comments: comments,
  Options: options,
});

/**
 * Tells a whole record from a bare key or name. Only the presence of GuidKey is tested, not its
 * type.
 */
const isItem = (value: unknown): value is { GuidKey: string } => isRecord(value) && 'GuidKey' in value;

/**
 * Picked items come back by key or by name and are kept as whole records. Unknown ones stay as they were sent.
 */
export const withPickedItems = (saved: Record<string, unknown>): Record<string, unknown> => {
  // A whole record passes through untouched, so saving details that were read back earlier changes
  // nothing. Inside this function the parameter hides the imported reader called list.
  const find = (list: { GuidKey: string; Name: string }[], value: unknown) =>
    isItem(value) ? value : (list.find(({ GuidKey, Name }) => value === GuidKey || value === Name) ?? value);
  // The visa type arrives under another name than it is kept by, so the sent field is taken out
  // and comes back as VisaType. The conditional spreads keep a field that wasn't sent absent,
  // instead of adding it as undefined.
  const { VisaTypeGuidKey, ...details } = saved;
  return {
    ...details,
    ...('Title' in saved && { Title: find(dictionaries.titles, saved.Title) }),
    ...('Gender' in saved && { Gender: find(dictionaries.genders, saved.Gender) }),
    ...('Nationality' in saved && { Nationality: find(dictionaries.nationalities, saved.Nationality) }),
    ...(VisaTypeGuidKey !== undefined && { VisaType: find(dictionaries.visaTypes, VisaTypeGuidKey) }),
  };
};

/**
 * Describes just enough of a document to reach its file keys. Each level may be missing, so a
 * document without files is accepted.
 */
const sentDocument = optional(list(record({ Files: optional(list(record({ GuidKey: filledText }))) })));

/**
 * Replaces the newcomer's record with what was sent. The checks on files, status and numbers come
 * before the first assignment, so a refused save leaves the old record whole.
 */
const save = (call: CompanyCall) => {
  const { Code, Status } = read(call.body, {
    Code: filledText,
    Status: oneOf(OnboardingStatus.draft, OnboardingStatus.forChecking),
    FirstName: text,
    FamilyName: text,
  });
  // This second reading serves the file check only; the lists that are kept come from the body
  // itself further down.
  const sent = read(call.body, { Documents: sentDocument, QualificationDocuments: sentDocument });
  const files = Object.values(sent).flatMap((documents) =>
    (documents ?? []).flatMap(({ Files }) => Files ?? []),
  );
  // Files have to be uploaded for this company first, as their keys come from there. With no files
  // at all the check passes.
  if (!files.every(({ GuidKey }) => hasFile(call.company.id, GuidKey))) refuse(400, 'A file is missing.');
  const newcomer = newcomerByCode(Code, call.company.id);
  // By now the documents to sign stand in the record, and a save would overwrite them.
  if (newcomer.details.Status === OnboardingStatus.forSigning)
    refuse(409, 'This record has been approved already.');
  // A draft may still hold anything.
  if (Status === OnboardingStatus.forChecking) checkNumbers(call.body);
  // A shallow copy, so that the deletions below don't reach the body of the request.
  const saved = { ...(call.body as Record<string, unknown>) };
  // Both lists are replaced, not merged: one that is missing or isn't an array empties what was
  // kept before.
  newcomer.documents = Array.isArray(saved.Documents) ? (saved.Documents as object[]) : [];
  newcomer.qualifications = Array.isArray(saved.QualificationDocuments)
    ? (saved.QualificationDocuments as object[])
    : [];
  // None of these is part of the employee's record, least of all the password.
  for (const name of [
    'Code',
    'Password',
    'TimezoneOffset',
    'Documents',
    'QualificationDocuments',
    'Qualifications',
  ]) {
    delete saved[name];
  }
  // The details are replaced as a whole too, so a field left out of this save is gone. Status
  // isn't among the deleted names and therefore enters the record from here.
  newcomer.details = withPickedItems(saved);
  newcomer.comments = [];
  // This has to follow the assignment of the details, which would otherwise put the sent status
  // back. The employee's own papers give way to those to sign, and the answer below already shows
  // the new state.
  if (newcomer.isApprovedAtOnce && saved.Status === OnboardingStatus.forChecking) {
    newcomer.details.Status = OnboardingStatus.forSigning;
    newcomer.documents = documentsToSign();
    newcomer.qualifications = [];
  }
  return staged(newcomer);
};

/**
 * Serves documents and qualifications alike. The key it returns is what a later save lists under
 * Files.
 */
const upload = (call: CompanyCall) => {
  // Code and e-mail come as JSON text inside this one field, so they are parsed and then read like
  // a body of their own.
  const { data } = read(call.body, { data: filledText });
  let proof: unknown;
  try {
    proof = JSON.parse(data);
  } catch {
    return refuse(400, '"data" is not valid JSON.');
  }
  // The newcomer itself isn't needed. The lookup stands before keepFile so that nothing is kept
  // for a code it turns down.
  newcomerByCode(read(proof, { Code: filledText, Email: filledText }).Code, call.company.id);
  return { GuidKey: keepFile(call.company.id, uploadedFile(call)), Success: true };
};

/**
 * "+61400000103" becomes "+61*****103". There are five stars whatever the length, so they don't
 * tell how many digits are hidden.
 */
const masked = (number: string): string => `${number.slice(0, 3)}*****${number.slice(-3)}`;

export const onboardingRoutes = [
  centralOpen('POST /company/checkonboardingcode', (call) => {
    const { email, onboardingCode } = read(call.body, { email: filledText, onboardingCode: filledText });
    // Looks for the address within the region first, so that an unknown e-mail gets its own
    // message before the code is examined. The address is trimmed and put in small letters to
    // match the stored one.
    const isHere = newcomers().some(
      (entry) => entry.region === call.region && entry.email === email.trim().toLowerCase(),
    );
    if (!isHere) refuse(404, 'We do not know this e-mail address.');
    // No company is passed, because at this point the app doesn't know it yet; it follows from the
    // newcomer found.
    const newcomer = checkNewcomer(email, onboardingCode);
    const company = companies.find(({ id }) => id === newcomer.companyId);
    // The app learns here where its tenant calls go, and from userExists whether an account for
    // this address exists already.
    return {
      endpointUrl: `${call.origin}/tenant/${newcomer.companyId}`,
      userExists: world.people.some((person) => person.email === newcomer.email),
      options: {
        ...options,
        KWOptions: {
          Features: company?.features,
          LocalisationStrings: localisedStrings(newcomer.companyId, call.language),
          SystemSettings: company?.systemSettings,
        },
      },
    };
  }),

  centralOpen('POST /company/createdummyaccount', ({ body, region }) => {
    const asked = read(body, { email: filledText, password: filledText, onboardingCode: filledText });
    const newcomer = newcomerByCode(asked.onboardingCode);
    // The address compared is the one in the newcomer's record, found by the code, and the new
    // account below gets that same one.
    if (world.people.some(({ email }) => email === newcomer.email))
      refuse(409, 'You already have an account.');
    checkStrength(asked.password);
    const { email, code } = newcomer;
    // The code stays with the account, and the login hands it back as onboardingCode, which leads
    // the person to the unfinished onboarding.
    world.people.push(person(email, '', { region, email, password: asked.password, onboardingCode: code }));
    return { success: true };
  }),

  tenantOpen('POST /Onboarding/GetStagingDetails', ({ body, company }) => {
    const { email, code } = read(body, { email: filledText, code: filledText });
    return staged(checkNewcomer(email, code, company.id));
  }),

  tenantOpen('POST /Common/GetAllDocumentTypes', ({ body, company }) => {
    const { Email, Code } = read(body, { Email: filledText, Code: filledText });
    // Called for its check alone; the lists are the same for every newcomer.
    checkNewcomer(Email, Code, company.id);
    return { DocumentTypes: documentTypes, QualificationTypes: qualificationTypes };
  }),

  tenantOpen('POST /Onboarding/Save', save),
  tenantOpen('POST /Onboarding/UploadDocument', upload),
  tenantOpen('POST /Onboarding/UploadQualification', upload),

  tenantOpen('GET /Onboarding/GetDocumentTemplate/:id', ({ params }) => {
    // Also the list of forms that exist: an id without a title here is refused.
    const titles: Record<string, string> = {
      AU_TFN_Dec: 'Tax file number declaration',
      AU_Super_Choice: 'Superannuation choice',
    };
    const title = titles[params.id ?? ''] ?? refuse(404, 'There is no such form.');
    const blank = ['Name', 'Date of birth', 'Address', 'Signature'].map(
      (field) => `${field}: ____________________`,
    );
    return new FileReply(pdf(title, blank), 'application/pdf', `${title}.pdf`);
  }),

  tenantOpen('POST /Onboarding/GetGeneratedDocument', ({ body, company }) => {
    const asked = read(body, { Code: filledText, Email: filledText, ContentGuidKey: filledText });
    const newcomer = checkNewcomer(asked.Email, asked.Code, company.id);
    // Saved documents are plain objects of any shape, so the key is looked for before it is
    // compared.
    const found = newcomer.documents.find(
      (entry): entry is { ContentGuidKey: string; Name: string } =>
        'ContentGuidKey' in entry && entry.ContentGuidKey === asked.ContentGuidKey,
    );
    if (!found) return refuse(404, 'There is no such document.');
    const employee = `${String(newcomer.details.FirstName)} ${String(newcomer.details.FamilyName)}`;
    // A document whose name has no contract text still gives a file, with only the closing line in
    // it.
    const lines = [
      ...(contracts[found.Name]?.(employee, company.name) ?? []),
      '',
      '',
      'Signed in the app by the employee.',
    ];
    return new FileReply(pdf(found.Name, lines), 'application/pdf', `${found.Name}.pdf`);
  }),

  tenantOpen('POST /Onboarding/RequestConfirmationCode', ({ body, company }) => {
    const { Email, Code } = read(body, { Email: filledText, Code: filledText });
    const newcomer = checkNewcomer(Email, Code, company.id);
    // Keeps codes from going out before approval and after the signature.
    if (newcomer.details.Status !== OnboardingStatus.forSigning) refuse(409, 'There is nothing to sign.');
    // The name has to be the same as in SubmitConfirmationCode, or the code would not be found
    // there. Its prefix keeps it apart from the codes for signing in.
    sendCode(`signature/${newcomer.code}`, 'sms', newcomer.mobile, (code) => `Your code to sign is ${code}.`);
    return { Mobile: masked(newcomer.mobile) };
  }),

  tenantOpen('POST /Onboarding/SubmitConfirmationCode', ({ body, company }) => {
    const asked = read(body, {
      Email: filledText,
      Code: filledText,
      DeviceId: optional(text),
      ConfirmationCode: filledText,
      SignatureBase64: filledText,
      TimezoneOffset: number,
    });
    const newcomer = checkNewcomer(asked.Email, asked.Code, company.id);
    // Comes before the record is touched, so a code that is turned down leaves it unsigned. The
    // result isn't used: a wrong code has to end the request by throwing.
    useCode(`signature/${newcomer.code}`, asked.ConfirmationCode);
    newcomer.signature = asked.SignatureBase64;
    // From here on RequestConfirmationCode refuses, and the staged details show the employee's own
    // phone again instead of the manager's.
    newcomer.details.Status = OnboardingStatus.approved;
    return { Success: true };
  }),
];
