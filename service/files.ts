import { newGuid } from './keys';
import { refuse } from './refusal';
import type { UploadedFile } from './router';
import { part } from './world';

/** Beside the world, which is copied at every change: a file never changes, and the world names those that count. */
const contents = new Map<string, Buffer>();

/** Files that were sent in, by key. */
const files = part<Record<string, { companyId: string; type: string }>>('files', () => ({}));

/** The one file of an upload. */
export const uploadedFile = ({ files: sent }: { files: UploadedFile[] }): UploadedFile =>
  sent.find(({ field }) => field === 'fileupload') ?? refuse(400, 'The file is missing.');

/** Answers the key under which others find it. */
export const keepFile = (companyId: string, { type, content }: UploadedFile): string => {
  const key = newGuid();
  files()[key] = { companyId, type };
  contents.set(key, content);
  return key;
};

export const hasFile = (companyId: string, key: string): boolean => files()[key]?.companyId === companyId;

/** None for the files of the demo data, which are written when somebody opens them. */
export const findFile = (key: string): { type: string; content: Buffer } | undefined => {
  const [file, content] = [files()[key], contents.get(key)];
  return file && content && { type: file.type, content };
};
