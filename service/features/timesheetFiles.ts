/*
 * Stores and serves what lies with a timesheet: files and the signatures of approvers. An upload
 * comes first and is tied to no timesheet yet; the key it answers goes into a later save of the
 * timesheet, which makes the attachment. Downloads and all work with signatures begin with
 * findTimesheet, so the same access rule holds as for the timesheet itself.
 */
import { fullName } from '../data/employees';
import { timesheetAttachmentTypes } from '../data/payLists';
import { findFile, keepFile, uploadedFile } from '../files';
import { newGuid } from '../keys';
import { pdf } from '../pdf';
import { filledText, number, optional, read, record } from '../read';
import { refuse } from '../refusal';
import { employeeAskedFor, FileReply, tenant, type EmployeeCall } from '../router';
import { findTimesheet } from './timesheetEditor';

const upload = (call: EmployeeCall) => {
  // Stands before keepFile, so that nothing is stored when the caller is refused for this
  // employee.
  employeeAskedFor(call, read(call.query, { employeeGuidKey: filledText }).employeeGuidKey);
  return { GuidKey: keepFile(call.company.id, uploadedFile(call)), Success: true };
};

const download = (call: EmployeeCall) => {
  const { attachments, start } = findTimesheet(call);
  const attachment =
    attachments.find(({ GuidKey }) => GuidKey === call.params.attachment) ??
    refuse(404, 'There is no such file.');
  // The path names the attachment, and its contentKey leads to the file. Where no content is kept,
  // as for demo data, a receipt is written on the spot.
  const { type, content } = findFile(attachment.contentKey) ?? {
    type: 'application/pdf',
    content: pdf('Receipt', [`For a shift on ${start.slice(0, 10)}`]),
  };
  return new FileReply(content, type, attachment.name);
};

const sign = (call: EmployeeCall) => {
  const timesheet = findTimesheet(call);
  const sent = read(call.body, {
    ApproverName: filledText,
    SignatureBase64: filledText,
    Coordinates: optional(record({ Latitude: number, Longitude: number })),
  });
  // The approver's name is taken as it was sent, collectedBy is the calling employee. The time is
  // UTC, cut to the minute: 2024-03-04T09:15:30.000Z becomes 2024-03-04T09:15.
  timesheet.signatures.push({
    GuidKey: newGuid(),
    name: sent.ApproverName,
    collectedBy: fullName(call.employee),
    signedAt: new Date().toISOString().slice(0, 16),
    base64: sent.SignatureBase64,
    position: sent.Coordinates
      ? { latitude: sent.Coordinates.Latitude, longitude: sent.Coordinates.Longitude }
      : null,
  });
  return { Success: true };
};

const signatureOf = (call: EmployeeCall) =>
  findTimesheet(call).signatures.find(({ GuidKey }) => GuidKey === call.params.signature) ??
  refuse(404, 'There is no such signature.');

/** What lies with a timesheet: files and signatures. */
export const timesheetFileRoutes = [
  tenant('GET /Timesheet/AttachmentTypeList', () => timesheetAttachmentTypes),
  tenant('POST /Timesheet/TimesheetAttachment', upload),
  tenant('GET /Timesheet/:key/Attachment/:attachment', download),

  tenant('POST /Timesheet/:key/Signature', sign),
  tenant('GET /Timesheet/:key/Signature/:signature', (call) => {
    const signature = signatureOf(call);
    return {
      Data: {
        ApproverName: signature.name,
        CollectedBy: signature.collectedBy,
        LastEdit: signature.signedAt,
        SignatureBase64: signature.base64,
        Coordinates: signature.position && {
          Latitude: signature.position.latitude,
          Longitude: signature.position.longitude,
        },
      },
    };
  }),
  tenant('DELETE /Timesheet/:key/Signature/:signature', (call) => {
    const signature = signatureOf(call);
    const timesheet = findTimesheet(call);
    // The signature found above is the object from the list itself, so comparing by identity takes
    // out that one alone.
    timesheet.signatures = timesheet.signatures.filter((entry) => entry !== signature);
    return { Success: true };
  }),
];
