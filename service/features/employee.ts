/*
 * Lets employees see and change their own profile, settings, personal details and face pictures.
 * Details and the state of the face pictures live in one record per employee, which recordOf
 * creates at first use and which the later calls change in place. Settings are kept on the
 * employee instead, so removing the faces has to touch both. A changed bank account and new face
 * pictures each raise a flag of their own, but GetDetails shows the two as one.
 */
import { FacePictureSide } from '../../src/core/codes';
import { fullName, type Employee } from '../data/employees';
import { checkNumbers } from '../numbers';
import { portrait } from '../portrait';
import { bool, filledText, list, oneOf, optional, read, record, text } from '../read';
import { refuse } from '../refusal';
import { FileReply, tenant } from '../router';
import { part, world } from '../world';
import { withPickedItems } from './onboarding';

interface OwnRecord {
  details: Record<string, unknown>;
  /** Changes wait for a manager's approval. */
  hasPendingStaging: boolean;
  /**
   * The sides that were taken, not the pictures themselves; empty means that no face is
   * registered.
   */
  faceSides: number[];
  /** So do the pictures of the face. */
  hasFacesToApprove: boolean;
}

/** What employees changed of their own records, by employee. */
const ownRecords = part<Record<string, OwnRecord>>('ownRecords', () => ({}));

/**
 * Name, phone and email come from the employee's data, the rest is the same for everybody. The
 * email belongs to the person who holds this employment and is undefined if nobody does.
 */
const firstDetails = (employee: Employee): Record<string, unknown> => ({
  FirstName: employee.FirstName,
  FamilyName: employee.LastName,
  Email: world.people.find(({ employments }) =>
    employments.some(({ employeeKey }) => employeeKey === employee.GuidKey),
  )?.email,
  BirthDate: '1994-05-17T00:00',
  Title: null,
  Gender: null,
  Nationality: null,
  Country: 'Australia',
  Address: '12 Harbour Street',
  Suburb: 'Sydney',
  State: 'New South Wales',
  PostCode: '2000',
  Mobile: employee.Phone,
  BankName: 'First Harbour Bank',
  BankBSB: '062-000',
  BankState: 'New South Wales',
  BankAccountNumber: '12345678',
  BankAccountName: fullName(employee),
  EmergencyContact: 'Jo Brooks',
  EmergencyContactRelationship: 'Sister',
  EmergencyContactMobile: '+61400000777',
  CanEditVisaType: true,
});

/**
 * The new record is stored as well as returned, so callers may change what they get and the next
 * call sees it.
 */
const recordOf = (employee: Employee): OwnRecord =>
  (ownRecords()[employee.GuidKey] ??= {
    details: firstDetails(employee),
    hasPendingStaging: false,
    faceSides: [],
    hasFacesToApprove: false,
  });

const picture = { PictureData: filledText, FacePictureSide: oneOf(...Object.values(FacePictureSide)) };

/**
 * Looks at the opening bytes only. Eight base64 characters hold six bytes, or twelve hex digits,
 * and the first six digits are compared. The picture has to be bare base64: with a "data:" prefix
 * the opening would not match.
 */
const isPicture = (base64: string): boolean =>
  ['ffd8ff', '89504e', '524946'].includes(
    Buffer.from(base64.slice(0, 8), 'base64').toString('hex').slice(0, 6),
  );

export const employeeRoutes = [
  tenant('POST /account/GetProfile', ({ employee }) => ({
    GuidKey: employee.GuidKey,
    FirstName: employee.FirstName,
    LastName: employee.LastName,
    EmployeeCode: employee.EmployeeCode,
    HasAvatar: employee.hasAvatar,
  })),

  tenant('GET /Common/UserSettings', ({ employee }) => employee.settings),

  tenant('PUT /Common/UserSettings', ({ employee, body }) => {
    const { LoginUsingFaceEnabled } = read(body, { LoginUsingFaceEnabled: optional(bool) });
    // Compared with undefined because false is a real choice; a setting that was not sent stays as
    // it is.
    if (LoginUsingFaceEnabled !== undefined) employee.settings.LoginUsingFaceEnabled = LoginUsingFaceEnabled;
    return { Success: true };
  }),

  tenant('GET /Employee/Avatar', ({ company, query }) => {
    const { employeeGuidKey } = read(query, { employeeGuidKey: filledText });
    // The company has to match too, so a key from another company gets the same 404 as an unknown
    // one.
    const shown = world.employees.find(
      ({ GuidKey, companyId }) => GuidKey === employeeGuidKey && companyId === company.id,
    );
    if (!shown?.hasAvatar) return refuse(404, 'There is no picture of this employee.');
    return new FileReply(portrait(shown.GuidKey), 'image/png');
  }),

  tenant('POST /Employee/GetDetails', ({ employee }) => {
    const { details, hasPendingStaging, faceSides, hasFacesToApprove } = recordOf(employee);
    return {
      ...details,
      IsReadOnly: false,
      HasPendingStaging: hasPendingStaging || hasFacesToApprove,
      HasFaceImages: faceSides.length > 0,
    };
  }),

  tenant('POST /Employee/Save', ({ employee, body }) => {
    // Checks these three fields only; what is saved further down is taken from the whole body.
    read(body, { FirstName: filledText, FamilyName: filledText, Email: text });
    checkNumbers(body);
    const own = recordOf(employee);
    // Refused before anything changes, so a waiting change is not overwritten by a later one.
    if (own.hasPendingStaging) refuse(409, 'Your last changes still wait for approval.');
    // These two come with the form but are no details of the employee. Left in, they would be
    // stored and sent back by GetDetails.
    const { TimezoneOffset: _offset, Password: _password, ...saved } = body as Record<string, unknown>;
    const changed = withPickedItems(saved);
    // A new bank account is paid into only after somebody has looked at it.
    own.hasPendingStaging = changed.BankAccountNumber !== own.details.BankAccountNumber;
    // All or nothing: a new Mobile sent along with a new BankAccountNumber is not stored either.
    // Otherwise the sent fields replace the old ones, and fields that were not sent stay. A body
    // without BankAccountNumber counts as a changed account, since undefined differs from the
    // stored number.
    if (!own.hasPendingStaging) own.details = { ...own.details, ...changed };
    return {
      Success: true,
      Message: own.hasPendingStaging
        ? 'Your changes have been sent for approval.'
        : 'Your details have been saved.',
    };
  }),

  tenant('POST /Employee/DetectFace', ({ body }) => {
    const { PictureData } = read(body, picture);
    return isPicture(PictureData)
      ? { Success: true }
      : { Success: false, Message: 'No face was found in this picture. Please take it again.' };
  }),

  tenant('POST /Employee/AddFaceImages', ({ employee, body }) => {
    // The body is a bare list; wrapping it gives the reader a named field to check.
    const { pictures } = read({ pictures: body }, { pictures: list(record(picture)) });
    const sides = pictures.map((entry) => entry.FacePictureSide).sort();
    // Sorting makes the order of the pictures irrelevant. Two sides, or one side twice as in
    // "2,2,4", fail this comparison.
    if (sides.join() !== '2,3,4') {
      return { Success: false, Message: 'Please take one picture from each of the three sides.' };
    }
    Object.assign(recordOf(employee), { faceSides: sides, hasFacesToApprove: true });
    return { Success: true };
  }),

  tenant('DELETE /Employee/DeleteRegisteredFaces', ({ employee }) => {
    Object.assign(recordOf(employee), { faceSides: [], hasFacesToApprove: false });
    // Without registered faces there is nothing left to log in with, so the setting goes off
    // together with them.
    employee.settings.LoginUsingFaceEnabled = false;
    return { Success: true };
  }),
];
