/*
 * Tests `files.download` against a disk that is a Map from path to content, and against replies
 * queued one by one. The cases cover cut and slow downloads, the folder for files that are only
 * opened, and answers whose type doesn't fit the wanted name.
 */
import { Platform } from 'react-native';

import { files } from './files';

/**
 * Jest lifts `jest.mock` above the other code and lets its factories use outside variables only
 * when their names begin with "mock".
 */
const mockDisk = new Map<string, string>();

jest.mock('expo-file-system', () => {
  // A part is a text or another entry, as in `new File(directory, name)`.
  const join = (parts: any[]) => parts.map((part) => part.uri ?? part).join('/');
  class Entry {
    uri: string;
    constructor(...parts: any[]) {
      this.uri = join(parts);
    }
    /**
     * A directory has no record of its own: it exists as long as some file lies under it, which is
     * also why `create` does nothing.
     */
    get exists() {
      return [...mockDisk.keys()].some((path) => path === this.uri || path.startsWith(`${this.uri}/`));
    }
    create() {}
    write(bytes: string) {
      mockDisk.set(this.uri, bytes);
    }
    delete() {
      [...mockDisk.keys()]
        .filter((path) => path.startsWith(this.uri))
        .forEach((path) => mockDisk.delete(path));
    }
  }
  return { File: Entry, Directory: Entry, Paths: { cache: 'cache', document: 'documents' } };
});

const mockReply = jest.fn();
// Wrapped in a function, so that `mockReply` is read at the call and not while the imports are
// still loading.
jest.mock('expo/fetch', () => ({ fetch: () => mockReply() }));

const download = (name: string, isTemporary?: boolean, type = 'application/pdf') => {
  mockReply.mockResolvedValueOnce({
    ok: true,
    status: 200,
    headers: new Headers({ 'content-type': type }),
    text: async () => name,
    bytes: async () => name,
  });
  return files.download('https://host.example', { method: 'get', timeoutMs: 1000, name, isTemporary });
};

// The body is always '%PDF', 4 bytes. A stated length of 5 therefore means a cut file, while 9
// with an encoding counts the packed bytes and must not be compared. The wait of 50 ms is over the
// limit of 20.
test.each([
  ['a whole file', { 'content-length': '4' }, 0, true],
  ['one of unknown length', {}, 0, true],
  ['one packed for the way', { 'content-length': '9', 'content-encoding': 'br' }, 0, true],
  ['a cut one', { 'content-length': '5' }, 0, false],
  ['one that took too long', {}, 50, false],
])('%s', async (_name, headers, waitMs, isKept) => {
  mockDisk.clear();
  const bytes = () => new Promise((resolve) => setTimeout(() => resolve('%PDF'), waitMs));
  mockReply.mockResolvedValueOnce({ ok: true, status: 200, headers: new Headers(headers), bytes });
  const options = { method: 'get', timeoutMs: 20, name: 'payslip.pdf' };
  const outcome = files.download('https://host.example', options);
  await (isKept ? outcome : expect(outcome).rejects.toThrow('cut'));
  // A failed download must leave nothing behind on the disk.
  expect(mockDisk.size).toBe(isKept ? 1 : 0);
});

test.each(['ios', 'android'] as const)(
  'on %s a file that is only opened replaces the last one',
  async (os) => {
    jest.replaceProperty(Platform, 'OS', os);
    mockDisk.clear();
    // Lies in the cache but outside `opened`, so it has to survive both downloads.
    mockDisk.set('cache/picture.jpg', '');
    await download('contract.pdf', true);
    expect(await download('temp.pdf', true)).toEqual({ status: 200, path: 'cache/opened/temp.pdf' });
    expect([...mockDisk.keys()]).toEqual(['cache/picture.jpg', 'cache/opened/temp.pdf']);
  },
);

// A web page counts as a file only when the wanted name is one; in place of a PDF it is an answer
// to read, and nothing is written.
test.each([
  ['application/json; charset=utf-8', 'contract.pdf', false],
  ['text/html; charset=utf-8', 'contract.pdf', false],
  ['text/html', 'timetable.html', true],
  ['application/pdf', '', false],
])('%s in answer to "%s" is a file: %s', async (type, name, isFile) => {
  mockDisk.clear();
  expect('path' in (await download(name, true, type))).toBe(isFile);
  expect(mockDisk.size).toBe(isFile ? 1 : 0);
});
