import { requireNativeModule } from 'expo';
import { fetch } from 'expo/fetch';
import { Platform } from 'react-native';

import type { DownloadOptions, Files } from './files.types';
import { freeName } from './freeName';
import { isFileReply } from './isFileReply';

/** The local module `modules/phone-files`. */
interface PhoneFilesModule {
  /** Android: copies a file among the phone's downloads, under a free name, and answers its content address. */
  saveToDownloads(path: string, name: string, mime: string): Promise<string>;
  /** iOS: shows a file in the system's document viewer. */
  preview(path: string): Promise<void>;
}

const loadNative = () => requireNativeModule<PhoneFilesModule>('PhoneFiles');

async function saveTemporary(name: string, bytes: Uint8Array): Promise<string> {
  const { Directory, File, Paths } = await import('expo-file-system');
  const folder = new Directory(Paths.cache, 'opened');
  if (folder.exists) folder.delete();
  folder.create();
  const file = new File(folder, name);
  file.create();
  file.write(bytes);
  return file.uri;
}

async function save(name: string, bytes: Uint8Array, mime: string): Promise<string> {
  const { File, Paths } = await import('expo-file-system');
  const folder = Platform.OS === 'android' ? Paths.cache : Paths.document;
  const file = new File(
    folder,
    freeName(name, (wanted) => new File(folder, wanted).exists),
  );
  let isKept = false;
  try {
    file.create();
    file.write(bytes);
    if (Platform.OS === 'android') return await loadNative().saveToDownloads(file.uri, name, mime);
    isKept = true;
    return file.uri;
  } finally {
    if (!isKept && file.exists) file.delete();
  }
}

async function download(url: string, options: DownloadOptions) {
  const { method, headers, body, timeoutMs, name, isTemporary } = options;
  const controller = new AbortController();
  const timer = setTimeout(() => controller.abort(), timeoutMs);
  try {
    const response = await fetch(url, {
      method: method.toUpperCase(),
      headers,
      body,
      signal: controller.signal,
    });
    const { status } = response;
    const mime = response.headers.get('content-type')?.split(';')[0] ?? 'application/octet-stream';
    if (!isFileReply(response, name)) return { status, errorBody: await response.text() };
    const bytes = await response.bytes();
    // Android takes what came before a cut for the whole file. The length is that of a packed answer on its way.
    const length = response.headers.get('content-encoding')
      ? 0
      : Number(response.headers.get('content-length'));
    if (controller.signal.aborted || bytes.length < length) throw new Error('The download was cut');
    if (bytes.length === 0) return { status };
    return { status, path: await (isTemporary ? saveTemporary(name, bytes) : save(name, bytes, mime)) };
  } finally {
    clearTimeout(timer);
  }
}

async function open(path: string, mime: string): Promise<void> {
  if (Platform.OS === 'ios') {
    await loadNative().preview(path);
    return;
  }
  const { startActivityAsync } = await import('expo-intent-launcher');
  const { File } = await import('expo-file-system');
  const GRANT_READ = 1;
  await startActivityAsync('android.intent.action.VIEW', {
    data: path.startsWith('content:') ? path : new File(path).contentUri,
    type: mime,
    flags: GRANT_READ,
  });
}

export const files: Files = {
  download,
  open,
  async appendToForm(form, field, { uri, name, type }) {
    // The phone's forms take the place of a file, which the type of the browser's forms doesn't know, and escape its
    // name themselves.
    form.append(field, { uri, name, type } as unknown as Blob);
  },
};
