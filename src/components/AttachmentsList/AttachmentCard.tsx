import { useRef } from 'react';
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';

import { AttachmentFileRow } from '@/components/AttachmentFileRow';
import { Button } from '@/components/Button';
import { Card } from '@/components/Card';
import { FilePicker, type FilePickerHandle, type FileSource, type PickedFile } from '@/components/FilePicker';
import { SelectionField } from '@/components/SelectionField';
import type { AttachmentEntry } from '@/core/state/records';
import { Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

/** What may be done with the attachments, and who does it. The key of the entry always comes first. */
export interface AttachmentActions {
  /** The kinds that the document choice offers; all when left out. */
  acceptableDocumentTypes?: readonly string[];
  /** Leaves only files that are there already. */
  isCameraHidden?: boolean;
  canOpen?: boolean;
  canEdit?: boolean;
  /** Also to choose another type. Nothing of it while the file is on its way. */
  canRemove?: boolean;
  onSelectType?: (guidKey: string, typeKey: string) => void;
  onUpload?: (guidKey: string, file: PickedFile, source: FileSource) => unknown;
  onFetch?: (guidKey: string, fileKey: string, name: string, mime: string) => unknown;
  onChangeName?: (guidKey: string, name: string) => void;
  onRemoveFile?: (guidKey: string) => void;
  onRemove?: (guidKey: string) => void;
}

type AttachmentCardProps = AttachmentEntry &
  AttachmentActions & { title: string; style?: StyleProp<ViewStyle> };

export function AttachmentCard({
  guidKey,
  type,
  file,
  title,
  acceptableDocumentTypes,
  isCameraHidden = false,
  canOpen = false,
  canEdit = false,
  canRemove = false,
  onSelectType,
  onUpload,
  onFetch,
  onChangeName,
  onRemoveFile,
  onRemove,
  style,
}: AttachmentCardProps) {
  const { AppCommon } = useScreenTexts();
  const picker = useRef<FilePickerHandle>(null);
  // The answer to an upload brings the entry back as it was when the upload began.
  const isFixed = !canRemove || file.isLoading;
  return (
    <Card
      testID="attachment"
      title={title}
      isReadOnly={isFixed}
      onRemove={() => onRemove?.(guidKey)}
      style={style}
    >
      <SelectionField
        hideErrorField
        valueCanBeMoreThanLine
        placeholder={AppCommon.str_Type}
        value={type.name}
        isReadOnly={isFixed}
        goTo={() => onSelectType?.(guidKey, type.guidKey)}
      />
      {file.name ? (
        <AttachmentFileRow
          guidKey={file.guidKey}
          name={file.name}
          type={file.type}
          uri={file.uri}
          isFetching={file.isLoading}
          canOpen={canOpen}
          canEdit={canEdit}
          canRemove={canRemove}
          onFetch={(fileKey, name, mime) => onFetch?.(guidKey, fileKey, name, mime)}
          onRemove={() => onRemoveFile?.(guidKey)}
          onChangeName={(_fileKey, name) => onChangeName?.(guidKey, name)}
        />
      ) : (
        <Button
          testID="upload"
          text={AppCommon.btn_UploadFile}
          isDisabled={!type.guidKey}
          onPress={() => picker.current?.show()}
          style={styles.upload}
        />
      )}
      <FilePicker
        ref={picker}
        acceptableDocumentTypes={acceptableDocumentTypes}
        isCameraButtonHidden={isCameraHidden}
        onSelect={([picked], source) => picked && onUpload?.(guidKey, picked, source)}
      />
    </Card>
  );
}

const styles = StyleSheet.create({ upload: { marginTop: Space.size1_5x } });
