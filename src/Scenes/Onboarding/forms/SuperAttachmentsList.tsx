/*
 * Shows the super attachments kept in the store and lets the user rename, remove and add them.
 * Each of these dispatches an action, and the rows are drawn again from the store, so no copy of
 * the list is held here. While onboarding data is being saved, the rows are disabled and the add
 * button is gone.
 */
import { useRef } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { FilePicker, type FilePickerHandle } from '@/components/FilePicker';
import { RoundAddButton } from '@/components/RoundAddButton';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import {
  deleteSuperAttachment,
  updateSuperAttachmentName,
  uploadSuperAttachments,
} from '@/session/employeeRecord/actions/documents';

import { UploadedFileRow } from '../documents/UploadedFileRow';

/** The documents that prove a self-managed fund. */
export function SuperAttachmentsList({ style }: { style?: StyleProp<ViewStyle> }) {
  const { AppCommon } = useScreenTexts();
  const dispatch = useAppDispatch();
  // The picker is opened through this handle and not by a prop. It is null until the picker is
  // mounted, hence the optional call in onPress.
  const picker = useRef<FilePickerHandle>(null);
  // Rows are keyed by guidKey and not by name, so two files with the same name stay apart and a
  // rename keeps its row mounted.
  const attachments = useAppSelector((state) => state.authorizationReducer.superAttachments);
  // Only the button depends on this flag; the picker stays mounted during a save, so its handle
  // remains valid.
  const isDisabled = useAppSelector((state) => state.authorizationReducer.savingOnboardingData);
  return (
    <View testID="root" style={style}>
      {attachments.map(({ name, guidKey }) => (
        <View key={guidKey} testID="attachment">
          <UploadedFileRow
            fileName={name}
            isDisabled={isDisabled}
            onChange={(fileName) => dispatch(updateSuperAttachmentName(guidKey, fileName))}
            removeFile={() => dispatch(deleteSuperAttachment(guidKey))}
          />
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

const styles = StyleSheet.create({ add: { justifyContent: 'flex-start', marginTop: Space.size1x } });
