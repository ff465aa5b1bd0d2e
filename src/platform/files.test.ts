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

/** What the phone's side of a request has; it takes a cut answer for a whole one, as Android does. */
interface Answer {
  headers: Record<string, string>;
  /** Come before anybody reads. */
  early?: string;
  /** Comes to whoever reads the answer as a stream, before its end. */
  late?: string;
  isCut?: boolean;
}

let mockAnswer: Answer;
const mockBytes = (text = '') => new TextEncoder().encode(text);

jest.mock('expo/src/winter/fetch/ExpoFetchModule', () => {
  const { EventEmitter } = require('node:events');
  return {
    ExpoFetchModule: {
      NativeRequest: class {
        async start() {}
        cancel() {}
      },
      NativeResponse: class extends EventEmitter {
        get _rawHeaders() {
          return Object.entries(mockAnswer.headers);
        }
        get status() {
          return 200;
        }
        async startStreaming() {
          const { early, late, isCut } = mockAnswer;
          if (late === undefined) return mockBytes(early);
          this.emit('didReceiveResponseData', mockBytes(early));
          setImmediate(() => {
            this.emit('didReceiveResponseData', mockBytes(late));
            this.emit(isCut ? 'didFailWithError' : 'didComplete', 'unexpected end of stream');
          });
          return null;
        }
        async arrayBuffer() {
          return mockBytes(`${mockAnswer.early ?? ''}${mockAnswer.late ?? ''}`).buffer;
        }
        async text() {
          return mockAnswer.early ?? '';
        }
      },
    },
  };
});

const receive = (name: string, answer: Answer, isTemporary?: boolean) => {
  mockAnswer = answer;
  return files.download('https://host.example', { method: 'get', timeoutMs: 1000, name, isTemporary });
};

const download = (name: string, isTemporary?: boolean, type = 'application/pdf') =>
  receive(name, { headers: { 'content-type': type }, early: name }, isTemporary);

test.each<[string, Answer, boolean]>([
  ['a whole file', { headers: { 'content-length': '4' }, early: 'ab', late: 'cd' }, true],
  ['one of unknown length', { headers: {}, early: 'ab', late: 'cd' }, true],
  [
    'one packed for the way',
    { headers: { 'content-length': '9', 'content-encoding': 'br' }, early: 'abcd' },
    true,
  ],
  ['a cut', { headers: {}, early: 'ab', late: 'c', isCut: true }, false],
  ['a cut before anybody read', { headers: { 'content-length': '4' }, early: 'ab' }, false],
])('%s', async (_name, answer, isKept) => {
  mockDisk.clear();
  const path = await receive('payslip.pdf', answer, true).then(
    (result) => 'path' in result,
    () => false,
  );
  expect(path).toBe(isKept);
  expect([...mockDisk.values()].map(String)).toEqual(isKept ? [String(mockBytes('abcd'))] : []);
});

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
