import type { LocalFile } from './files.types';
import { cancelCodes, documentTypes, pickerError } from './pickerError';
import type { Pickers } from './pickers.types';

function pick(accept: string, isMultiple: boolean, cancelCode: string): Promise<LocalFile[]> {
  return new Promise((resolve, reject) => {
    const input = document.createElement('input');
    input.type = 'file';
    input.accept = accept;
    input.multiple = isMultiple;
    input.style.display = 'none';
    // Only an element of the page can be driven by browser tests.
    document.body.append(input);
    const settle = () => {
      input.remove();
      const files = Array.from(input.files ?? []);
      if (files.length === 0) {
        reject(pickerError(cancelCode));
        return;
      }
      resolve(
        files.map((file) => ({
          uri: URL.createObjectURL(file),
          name: file.name,
          type: file.type || 'application/octet-stream',
        })),
      );
    };
    input.addEventListener('change', settle);
    input.addEventListener('cancel', settle);
    input.click();
  });
}

export const pickers: Pickers = {
  cancelCodes,
  documentTypes,
  pickImages: ({ allowMultiple }) => pick(documentTypes.images, allowMultiple, cancelCodes.image),
  pickDocument: async ({ types }) => {
    const accept = types.includes(documentTypes.allFiles) ? '' : types.join(',');
    const [file] = await pick(accept, false, cancelCodes.document);
    return file!;
  },
};
