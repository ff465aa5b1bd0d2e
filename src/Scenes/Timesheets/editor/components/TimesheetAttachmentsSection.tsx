/*
 * Lists a timesheet's attachments as cards and connects each card's actions to the store: choosing
 * a type, uploading, viewing, and removing the file or the whole entry. Adding puts an entry
 * without a file into the state first; its type and file are then filled in from the card.
 * Permissions, combined with whether the entry was added here and whether the timesheet has an id,
 * decide what a card offers. The type is picked on another page, which answers through a callback.
 */
import { memo, useContext } from 'react';
import { View } from 'react-native';

import { AttachmentCard } from '@/components/AttachmentsList';
import type { FileSource, PickedFile } from '@/components/FilePicker';
import { RoundAddButton } from '@/components/RoundAddButton';
import { FileExt } from '@/core/helpers/FileExt';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { getRandomUUID } from '@/core/sharedFunctions';
import type { TimesheetAttachmentEntry } from '@/core/state/timesheetEditor';
import { screenTexts, useScreenTexts } from '@/localisation/l';
import { _navPages } from '@/navigation/pages';

import {
  addAttachment,
  removeAttachment,
  removeAttachmentFile,
  setAttachmentType,
  uploadAttachmentFile,
  viewTimesheetAttachment,
} from '../actions';
import { getAttachmentPermissions } from '../permissions';
import { getOrigin, useEditorShell } from '../shell';
import type { AttachmentTypesProps } from '../TypePages';
import { EditorModeContext, usePermissions } from '../usePermissions';

import { SectionContainer } from './controls';

/**
 * `isNew` marks the entry as added in this editor: the card won't open it, but somebody who may
 * only add can still remove it. The key is made here and serves both React and the later removal.
 */
const newAttachment = (): TimesheetAttachmentEntry => ({
  TimesheetAttachmentGuidKey: getRandomUUID(),
  ContentGuidKey: '',
  AttachmentTypeGuidKey: '',
  AttachmentTypeName: '',
  FileName: '',
  isFileLoading: false,
  isFileLoaded: false,
  hasFileError: false,
  isNew: true,
});

/** The name that a file gets on the service tells where it came from. */
function toUpload(file: PickedFile, source: FileSource): PickedFile {
  // Taken from `screenTexts` and not from the hook, because this runs in an event handler, where
  // hooks can't be called. A gallery file "a.jpg" becomes the attachment text, an underscore and
  // "a.jpg"; files from any other source get the document text and pass through `fixExtension`.
  const { AppCommon, TimesheetEditor } = screenTexts;
  return source === 'gallery'
    ? { ...file, name: `${TimesheetEditor.str_Attachment}_${file.name}` }
    : { ...file, name: FileExt.fixExtension(`${AppCommon.str_Document}_${file.name}`) };
}

export const TimesheetAttachmentsSection = memo(function TimesheetAttachmentsSection() {
  const { TimesheetEditor } = useScreenTexts();
  const dispatch = useAppDispatch();
  const attachments = useAppSelector((state) => state.timesheetEditorReducer.attachments);
  const { isAttachmentAddable } = usePermissions(getAttachmentPermissions);
  // The key falls back to the position with `||` and not `??`, so that an empty key falls back
  // too; several entries with empty keys would otherwise clash.
  return (
    <SectionContainer isEmpty={attachments.length === 0} message={TimesheetEditor.msg_NoTimesheetAttachments}>
      <View testID="attachments">
        {attachments.map((entry, index) => (
          <TimesheetAttachmentCard
            key={entry.TimesheetAttachmentGuidKey || index}
            title={`${TimesheetEditor.lbl_Attachment.toLocaleLowerCase()} ${index + 1}`}
            entry={entry}
          />
        ))}
      </View>
      {isAttachmentAddable && (
        <RoundAddButton
          testID="addButton"
          label={TimesheetEditor.btn_AddAttachment}
          onPress={() => dispatch(addAttachment(newAttachment()))}
        />
      )}
    </SectionContainer>
  );
});

interface TimesheetAttachmentCardProps {
  title: string;
  entry: TimesheetAttachmentEntry;
}

const TimesheetAttachmentCard = memo(function TimesheetAttachmentCard({
  title,
  entry,
}: TimesheetAttachmentCardProps) {
  const { TimesheetEditor } = useScreenTexts();
  const dispatch = useAppDispatch();
  const { navigator } = useEditorShell();
  // `timesheetId` may be absent. `canOpen` demands it, which is what the `timesheetId!` in
  // `onFetch` relies on: loosen the one and the other may pass undefined.
  const { isNew: isNewTimesheet, timesheetId } = useContext(EditorModeContext);
  const employeeGuidKey = useAppSelector((state) => state.timesheetEditorReducer.employee.EmployeeGuidKey);
  const can = usePermissions(getAttachmentPermissions);
  // An entry without the flag counts as not added here.
  const { TimesheetAttachmentGuidKey: key, ContentGuidKey, FileName, isFileLoading, isNew = false } = entry;

  // Pushes the page with a callback that holds the entry as it was when the card was last drawn
  // before the press.
  const openTypes = () => {
    const pageProps: AttachmentTypesProps = { onSelect: (type) => dispatch(setAttachmentType(entry, type)) };
    navigator.push({ ..._navPages.AttachmentTypesPage, pageProps: { ...pageProps } });
  };

  // A file has a name only once it has content or is loading: with an empty `ContentGuidKey` and
  // no loading the name is '', while a loading file without a name shows the general label. On
  // upload, `getOrigin` is dispatched first and its result spread into the arguments, so it must
  // return a plain object at once and not a promise. Being spread last, its fields would win over
  // the ones above.
  return (
    <AttachmentCard
      title={title}
      guidKey={key}
      type={{ guidKey: entry.AttachmentTypeGuidKey, name: entry.AttachmentTypeName }}
      file={{
        guidKey: ContentGuidKey,
        name: ContentGuidKey || isFileLoading ? FileName || TimesheetEditor.lbl_Attachment : '',
        type: '',
        uri: '',
        isLoading: isFileLoading,
      }}
      isCameraHidden
      // What was added here may be taken away again by those who may only add.
      canRemove={can.isAttachmentEditable || (isNew && can.isAttachmentAddable)}
      canOpen={can.isAttachmentDownloadable && Boolean(timesheetId) && !isNew}
      onSelectType={openTypes}
      onUpload={(_key, file, source) =>
        dispatch(
          uploadAttachmentFile({
            attachment: entry,
            file: toUpload(file, source),
            employeeGuidKey,
            ...dispatch(getOrigin(isNewTimesheet)),
          }),
        )
      }
      onFetch={() => dispatch(viewTimesheetAttachment(timesheetId!, key, FileName))}
      onRemoveFile={() => dispatch(removeAttachmentFile(entry))}
      onRemove={() => dispatch(removeAttachment(key))}
    />
  );
});
