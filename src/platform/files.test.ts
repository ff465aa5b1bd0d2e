import { Platform } from 'react-native';

import { files } from './files';

const mockDisk = new Map<string, string>();

jest.mock('expo-file-system', () => {
  const join = (parts: any[]) => parts.map((part) => part.uri ?? part).join('/');
  class Entry {
    uri: string;
    constructor(...parts: any[]) {
      this.uri = join(parts);
    }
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
jest.mock('expo/fetch', () => ({ fetch: () => mockReply() }));

const download = (name: string, isTemporary?: boolean, type = 'application/pdf') => {
  mockReply.mockResolvedValueOnce({
    ok: true,
    status: 200,
    headers: { get: () => type },
    text: async () => name,
    bytes: async () => name,
  });
  return files.download('https://host.example', { method: 'get', timeoutMs: 1000, name, isTemporary });
};

test.each(['ios', 'android'] as const)(
  'on %s a file that is only opened replaces the last one',
  async (os) => {
    jest.replaceProperty(Platform, 'OS', os);
    mockDisk.clear();
    mockDisk.set('cache/picture.jpg', '');
    await download('contract.pdf', true);
    expect(await download('temp.pdf', true)).toEqual({ status: 200, path: 'cache/opened/temp.pdf' });
    expect([...mockDisk.keys()]).toEqual(['cache/picture.jpg', 'cache/opened/temp.pdf']);
  },
);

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
