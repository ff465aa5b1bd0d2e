import { View } from 'react-native';

import { AttachmentFileRow } from '@/components/AttachmentFileRow';
import { FieldErrorLine } from '@/components/FieldErrorLine';

interface UploadedFileRowProps {
  /** With its ending, which stays when the file gets another name. */
  fileName: string;
  /** The file can be looked at only. */
  isDisabled?: boolean;
  /** It isn't on the service yet. */
  isUploading?: boolean;
  uploadingFailure?: boolean;
  isReuploading?: boolean;
  /** Some file is on its way. */
  uploadDocumentRequest?: boolean;
  reuploadFile?: () => void;
  removeFile?: () => void;
  onChange?: (fileName: string) => void;
  /** Of a reviewer. */
  comment?: string;
}

function parseFile(fileName: string) {
  const dot = fileName.lastIndexOf('.');
  return dot === -1
    ? { name: fileName, extension: '' }
    : { name: fileName.slice(0, dot), extension: fileName.slice(dot) };
}

/** One file of the onboarding: its way to the service, another name, and its removal. */
export function UploadedFileRow({
  fileName,
  isDisabled = false,
  isUploading = false,
  uploadingFailure = false,
  isReuploading = false,
  uploadDocumentRequest = false,
  reuploadFile,
  removeFile,
  onChange,
  comment = '',
}: UploadedFileRowProps) {
  const { name, extension } = parseFile(fileName);
  const hasFailed = isUploading && uploadingFailure && !isReuploading;
  return (
    <View testID="uploaded-file">
      <AttachmentFileRow
        guidKey={fileName}
        name={name}
        isFetching={!isDisabled && isUploading && !hasFailed}
        canEdit={!isDisabled && !isUploading}
        canRemove={!isDisabled}
        onChangeName={(_key, text) => onChange?.(text + extension)}
        onRetry={hasFailed && !isDisabled ? reuploadFile : undefined}
        isRetryDisabled={uploadDocumentRequest}
        onRemove={removeFile}
      />
      {comment !== '' && <FieldErrorLine disableLine disableErrorDescription comment={comment} />}
    </View>
  );
}
