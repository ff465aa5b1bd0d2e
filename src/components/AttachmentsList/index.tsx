/*
 * Draws one card for each attachment entry and, if canAdd is set, a button below them. The list
 * holds no state of its own. Props that it doesn't use itself are gathered in actions and handed
 * to every card, so a new member of AttachmentActions gets there without a change here.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { RoundAddButton } from '@/components/RoundAddButton';
import type { AttachmentEntry } from '@/core/state/records';
import { useScreenTexts } from '@/localisation/l';

import { AttachmentCard, type AttachmentActions } from './AttachmentCard';

export { AttachmentCard };

interface AttachmentsListProps extends AttachmentActions {
  attachments: readonly AttachmentEntry[];
  canAdd?: boolean;
  /**
   * Only asks for a new entry; its card appears once the owner passes a longer list.
   */
  onAdd?: () => void;
  rootStyle?: StyleProp<ViewStyle>;
  attachmentStyle?: StyleProp<ViewStyle>;
  buttonStyle?: StyleProp<ViewStyle>;
}

/** The attachments of a record. Its owner keeps them; every change goes there. */
export function AttachmentsList({
  attachments,
  canAdd = false,
  onAdd,
  rootStyle,
  attachmentStyle,
  buttonStyle,
  ...actions
}: AttachmentsListProps) {
  const { AppCommon } = useScreenTexts();
  // Each guidKey has to be unique in the list, as React tells the cards apart by it. The titles
  // count positions instead: when the first of three entries goes, the other two become 1 and 2.
  return (
    <View testID="attachments" style={rootStyle}>
      {attachments.map((entry, index) => (
        <AttachmentCard
          key={entry.guidKey}
          {...entry}
          {...actions}
          title={`${AppCommon.lbl_Attachment} ${index + 1}`}
          style={attachmentStyle}
        />
      ))}
      {canAdd && (
        <View style={[styles.add, buttonStyle]}>
          <RoundAddButton
            testID="add-attachment"
            size="medium"
            label={AppCommon.btn_AddAttachment}
            onPress={() => onAdd?.()}
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ add: { alignItems: 'flex-start' } });
