/*
 * Draws one file as a row: its name, which opens the file, and controls to edit the name, retry
 * and remove. The row itself keeps only whether the name is being edited; the rest comes from the
 * owner, and changes go back through the callbacks. A press opens the copy on the device by
 * dispatching viewFile, or else asks the owner to fetch the file. While isFetching is set, a
 * loader takes the place of the controls.
 */
import { useState } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { FormTextField } from '@/components/FormTextField';
import { Icon } from '@/components/Icon';
import { Loader } from '@/components/Loader';
import { Text } from '@/components/Text';
import { keepsFocus, Touchable, useOnePress } from '@/components/Touchable';
import { viewFile } from '@/core/files';
import { useAppDispatch } from '@/core/hooks';
import { Color, Space, TouchTarget } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

interface AttachmentFileRowProps {
  /** The service's key of the stored file; empty until it is stored. */
  guidKey: string;
  /**
   * Also read out as the label of the row, and added to the labels of the controls so that a
   * screen reader can tell the rows apart.
   */
  name: string;
  /** MIME type */
  type?: string;
  /** Where the file lies on the device; empty when it must first be fetched. */
  uri?: string;
  /**
   * Blocks opening as well, and marks the row as busy to a screen reader.
   */
  isFetching?: boolean;
  /**
   * Not enough by itself: a file with an empty guidKey can't be opened, even if its uri is known.
   */
  canOpen?: boolean;
  canEdit?: boolean;
  canRemove?: boolean;
  /** A file that is not on the device is to be opened. */
  onFetch?: (guidKey: string, name: string, type: string) => unknown;
  /** Offered for a file that could not be stored. */
  onRetry?: () => void;
  /** Another file is on its way: this one has to wait. */
  isRetryDisabled?: boolean;
  /**
   * Called straight from the press. The row asks for no confirmation and stays until the owner
   * stops rendering it.
   */
  onRemove?: (guidKey: string) => void;
  /**
   * Called for each change that the field reports, not once at the end of editing. The field shows
   * the name prop, so the owner has to pass the new name back.
   */
  onChangeName?: (guidKey: string, name: string) => void;
  rootStyle?: StyleProp<ViewStyle>;
}

/** The line of one file: a tap opens it. */
export function AttachmentFileRow({
  guidKey,
  name,
  type = '',
  uri = '',
  isFetching = false,
  canOpen = false,
  canEdit = false,
  canRemove = false,
  onFetch,
  onRetry,
  isRetryDisabled = false,
  onRemove,
  onChangeName,
  rootStyle,
}: AttachmentFileRowProps) {
  const { AppCommon, Common } = useScreenTexts();
  const dispatch = useAppDispatch();
  // Ends with submit, with blur or with a second press on the edit control. canEdit decides only
  // whether that control is offered, so turning it off doesn't close a field that is already open.
  const [isEditing, setIsEditing] = useState(false);
  // With canOpen true, guidKey 'F' and no fetch running the row opens; with guidKey '' it stays
  // closed until the file has been stored.
  const isOpenable = canOpen && guidKey !== '' && !isFetching;

  const open = useOnePress(() =>
    uri && type ? dispatch(viewFile({ pathToFile: uri, mime: type })) : onFetch?.(guidKey, name, type),
  );

  // The role follows canOpen and not isOpenable: a file that can't be opened just now is announced
  // as a disabled button, while one that is only listed is announced as text. A red name marks a
  // file that has onRetry, so passing that callback is also what shows the failure.
  return (
    <View testID="attachment-file" style={[styles.row, rootStyle]}>
      {isEditing ? (
        <View style={styles.file}>
          <FileIcon />
          <FormTextField
            autoFocus
            hideErrorField
            value={name}
            maxLength={LONGEST_NAME}
            placeholder=" "
            accessibilityLabel={Common.btn_Edit}
            onChange={(text) => onChangeName?.(guidKey, text)}
            onSubmit={() => setIsEditing(false)}
            onBlur={() => setIsEditing(false)}
            containerStyles={styles.field}
            inputStyle={styles.input}
          />
        </View>
      ) : (
        <Touchable
          testID="open"
          accessibilityRole={canOpen ? 'button' : 'text'}
          accessibilityLabel={name}
          accessibilityState={{ disabled: canOpen && !isOpenable, busy: isFetching }}
          disabled={!isOpenable}
          onPress={open}
          style={styles.file}
        >
          <FileIcon />
          <Text
            numberOfLines={1}
            ellipsizeMode="middle"
            color={onRetry ? Color.red : undefined}
            style={styles.name}
          >
            {name}
          </Text>
        </Touchable>
      )}
      {isFetching ? (
        <Loader size="small" style={styles.loader} />
      ) : (
        <>
          {canEdit && (
            <Touchable
              // Leaving the field would end editing, and the press then start it again.
              {...keepsFocus}
              testID="edit"
              accessibilityLabel={`${Common.btn_Edit} ${name}`}
              accessibilityState={{ selected: isEditing }}
              onPress={() => setIsEditing(!isEditing)}
              style={styles.control}
            >
              <Icon name={Icon.ion.mdCreate} size={18} color={isEditing ? Color.lightGrey : Color.darkGrey} />
            </Touchable>
          )}
          {onRetry && (
            <Touchable
              testID="retry"
              accessibilityLabel={`${AppCommon.btn_Retry} ${name}`}
              accessibilityState={{ disabled: isRetryDisabled }}
              disabled={isRetryDisabled}
              onPress={onRetry}
              style={styles.control}
            >
              <Icon
                name={Icon.ion.mdRefresh}
                size={22}
                color={isRetryDisabled ? Color.lightGrey : Color.darkGrey}
              />
            </Touchable>
          )}
          {canRemove && (
            <Touchable
              testID="remove"
              accessibilityLabel={`${Common.btn_Delete} ${name}`}
              onPress={() => onRemove?.(guidKey)}
              style={styles.control}
            >
              <Icon name={Icon.ion.mdClose} size={24} color={Color.darkGrey} />
            </Touchable>
          )}
        </>
      )}
    </View>
  );
}

/**
 * The most characters that the name field accepts. It can stand below the component because it is
 * read only when a row renders, after the module has loaded.
 */
const LONGEST_NAME = 250;

/**
 * Used by both the editing and the reading form of the row, so the icon stays the same when one
 * replaces the other.
 */
const FileIcon = () => <Icon name={Icon.kw.documentUpload} size={24} />;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: TouchTarget,
    borderBottomWidth: 1,
    borderBottomColor: Color.lightGrey,
  },
  file: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-start',
    gap: Space.size1x,
  },
  name: { flex: 1 },
  field: { flex: 1, marginTop: 0 },
  input: { minHeight: TouchTarget, paddingTop: 0, paddingBottom: 0 },
  loader: { flex: 0, width: TouchTarget },
  control: { alignItems: 'center' },
});
