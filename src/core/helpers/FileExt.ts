/** MIME types by lower-case extension. */
export const MimeType: Readonly<Record<string, string>> = {
  '.pdf': 'application/pdf',
  '.jpg': 'image/jpeg',
  '.jpeg': 'image/jpeg',
  '.png': 'image/png',
  '.gif': 'image/gif',
  '.heic': 'image/heic',
  '.webp': 'image/webp',
  '.bmp': 'image/bmp',
  '.tif': 'image/tiff',
  '.tiff': 'image/tiff',
  '.txt': 'text/plain',
  '.csv': 'text/csv',
  '.rtf': 'application/rtf',
  '.zip': 'application/zip',
  '.doc': 'application/msword',
  '.docx': 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  '.xls': 'application/vnd.ms-excel',
  '.xlsx': 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  '.ppt': 'application/vnd.ms-powerpoint',
  '.pptx': 'application/vnd.openxmlformats-officedocument.presentationml.presentation',
  '.mp4': 'video/mp4',
  '.mov': 'video/quicktime',
};

/** What may be uploaded as a document: iOS tells by the file's extension, Android by its MIME type. */
export const AllowedDocumentTypes = {
  ios: ['pdf', 'PDF', 'jpg', 'JPG', 'jpeg', 'JPEG', 'png', 'PNG'],
  android: ['application/pdf', 'image/jpeg', 'image/jpg', 'image/png'],
};

type Name = string | null | undefined;

const splitName = (name: string): [base: string, extension: string] => {
  const dot = name.lastIndexOf('.');
  return dot > 0 ? [name.slice(0, dot), name.slice(dot)] : [name, ''];
};

export const FileExt = {
  /** The MIME type of an extension, with or without its dot, in any letter case. */
  getMimeType(extension: Name): string {
    const key = (extension ?? '').trim().toLowerCase().replace(/^\.?/, '.');
    return MimeType[key] ?? 'application/octet-stream';
  },

  /** The extension of a MIME type, with its dot; "" for an unknown one. */
  getExtensionFromMimeType(mime: Name): string {
    const wanted = mime?.toLowerCase() === 'image/jpg' ? 'image/jpeg' : mime?.toLowerCase();
    return Object.keys(MimeType).find((extension) => MimeType[extension] === wanted) ?? '';
  },

  /** The file name with an extension that agrees with its MIME type; unchanged when the type is unknown. */
  replaceFileExtensionBasedOnType(name: string, mime: Name): string {
    const [base, extension] = splitName(name);
    const fitting = FileExt.getExtensionFromMimeType(mime);
    return !fitting || MimeType[extension.toLowerCase()] === MimeType[fitting] ? name : base + fitting;
  },

  /** The extension of a file name without its dot. */
  getPlainExtensionFromName: (name: Name): string => splitName(name ?? '')[1].slice(1),

  /** The file name with a lower-case extension, as the service expects uploads. */
  fixExtension(name: string): string {
    const [base, extension] = splitName(name);
    return base + extension.toLowerCase();
  },
};
