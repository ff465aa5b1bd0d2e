import type { LocalFile } from './files.types';

export interface Pickers {
  /** Codes of the errors with which a picker closed without a choice rejects. */
  readonly cancelCodes: {
    readonly image: 'E_PICKER_CANCELLED';
    readonly document: 'DOCUMENT_PICKER_CANCELED';
  };
  readonly documentTypes: {
    readonly allFiles: string;
    readonly images: string;
    readonly pdf: string;
  };
  pickImages(options: { allowMultiple: boolean }): Promise<LocalFile[]>;
  pickDocument(options: { types: readonly string[] }): Promise<LocalFile>;
}

export interface PickerError extends Error {
  code: string;
}
