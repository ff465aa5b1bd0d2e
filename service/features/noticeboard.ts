/*
 * Shows the notices of the caller's company, either current or past, and hands out their files.
 * The list gives only names and keys of files; the content is fetched by a second call with such a
 * key.
 */
import { notices, type Notice } from '../data/notices';
import { now } from '../dates';
import { oneOf, pageOf, read } from '../read';
import { refuse } from '../refusal';
import { FileReply, tenant, type EmployeeCall } from '../router';

/**
 * A notice without an end never becomes past. One that has not started yet counts as current.
 */
const isPast = ({ end }: Notice): boolean => end !== null && end < now();

const listNotices = ({ company, query }: EmployeeCall) => {
  const { noticeBoardType } = read(query, { noticeBoardType: oneOf('0', '1') });
  // '1' asks for past notices and '0' for the others, so each notice is in exactly one of the two
  // lists.
  const found = notices(company.id).filter((notice) => isPast(notice) === (noticeBoardType === '1'));
  return pageOf(found, query).map(({ files, ...notice }) => ({
    GuidKey: notice.GuidKey,
    Title: notice.title,
    Content: notice.content,
    DateStart: notice.start,
    DateEnd: notice.end,
    AllLocations: notice.locations === null,
    Locations: notice.locations ?? [],
    AllDepartments: notice.departments === null,
    Departments: notice.departments ?? [],
    NoticeBoardAttachments: files.map(({ GuidKey, name, extension }) => ({
      GuidKey,
      FileName: name,
      FileExtension: extension,
    })),
  }));
};

const getAttachment = ({ company, params }: EmployeeCall) => {
  // Searches only the company's own notices, so a key from elsewhere gives a 404.
  const file =
    notices(company.id)
      .flatMap(({ files }) => files)
      .find(({ GuidKey }) => GuidKey === params.key) ?? refuse(404, 'There is no such file.');
  return new FileReply(file.content(), file.type, `${file.name}${file.extension}`);
};

export const noticeboardRoutes = [
  tenant('GET /NoticeBoard', listNotices),
  tenant('GET /NoticeBoard/GetAttachment/:key', getAttachment),
];
