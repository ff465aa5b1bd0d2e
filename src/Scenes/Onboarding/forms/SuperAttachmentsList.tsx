import { useRef } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { AttachmentFileRow } from '@/components/AttachmentFileRow';
import { FilePicker, type FilePickerHandle } from '@/components/FilePicker';
import { RoundAddButton } from '@/components/RoundAddButton';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import {
  deleteSuperAttachment,
  updateSuperAttachmentName,
  uploadSuperAttachments,
} from '@/session/account/documents';

/** The documents that prove a self-managed fund. */
export function SuperAttachmentsList({ style }: { style?: StyleProp<ViewStyle> }) {
  const { AppCommon } = useScreenTexts();
  const dispatch = useAppDispatch();
  const picker = useRef<FilePickerHandle>(null);
  const attachments = useAppSelector((state) => state.authorizationReducer.superAttachments);
  const isDisabled = useAppSelector((state) => state.authorizationReducer.savingOnboardingData);
  return (
    <View testID="root" style={style}>
      {attachments.map(({ name, guidKey }) => (
        <View key={guidKey} testID="attachment">
          <SuperAttachmentRow value={name} guidKey={guidKey} isDisabled={isDisabled} />
        </View>
      ))}
      {!isDisabled && (
        <RoundAddButton
          testID="button"
          label={AppCommon.btn_AddAttachment}
          onPress={() => picker.current?.show()}
          style={styles.add}
        />
      )}
      <FilePicker
        ref={picker}
        allowMultiple
        isConfirmationRequired
        onSelect={(files) => dispatch(uploadSuperAttachments(files))}
      />
    </View>
  );
}

/** The name before its last dot, and the rest, which nobody edits. */
export const parseFile = (name: string): [name: string, extension: string] => {
  const dot = name.lastIndexOf('.');
  return dot < 0 ? [name, ''] : [name.slice(0, dot), name.slice(dot)];
};

interface SuperAttachmentRowProps {
  value: string;
  guidKey: string;
  isDisabled?: boolean;
}

function SuperAttachmentRow({ value, guidKey, isDisabled = false }: SuperAttachmentRowProps) {
  const dispatch = useAppDispatch();
  const [name, extension] = parseFile(value);
  return (
    <AttachmentFileRow
      guidKey={guidKey}
      name={name}
      canEdit={!isDisabled}
      canRemove={!isDisabled}
      onChangeName={(_key, text) => dispatch(updateSuperAttachmentName(guidKey, text + extension))}
      onRemove={() => dispatch(deleteSuperAttachment(guidKey))}
    />
  );
}

const styles = StyleSheet.create({ add: { justifyContent: 'flex-start', marginTop: Space.size1x } });
