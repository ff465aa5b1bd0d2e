import type { PickerError } from './pickers.types';

export const pickerError = (code: string): PickerError =>
  Object.assign(new Error('Closed without a choice'), { code });

export const cancelCodes = { image: 'E_PICKER_CANCELLED', document: 'DOCUMENT_PICKER_CANCELED' } as const;

export const documentTypes = { allFiles: '*/*', images: 'image/*', pdf: 'application/pdf' } as const;
