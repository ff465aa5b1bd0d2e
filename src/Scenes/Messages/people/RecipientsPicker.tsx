/*
 * Lists the colleagues one can write to in sections, under a search field. The fetch fills the
 * recipients in the store, and typing filters them here without another request. A press looks for
 * a chat with that person among the held chats and hands its key, or null, to the caller together
 * with the name and the employee's key.
 */
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { AlphabetSectionList } from '@/components/AlphabetSectionList';
import { EmployeeAvatar } from '@/components/EmployeeAvatar';
import { ListError } from '@/components/ListPage';
import { Skeleton } from '@/components/Skeleton';
import { Text } from '@/components/Text';
import { Touchable } from '@/components/Touchable';
import { AlphabetListExt } from '@/core/helpers/AlphabetListExt';
import { sameNames } from '@/core/helpers/sameNames';
import { useAppDispatch, useAppSelector, useVisit } from '@/core/hooks';
import type { MessageRecipient } from '@/core/state/messages';
import { Color, Space } from '@/core/theme';

import { findChatWith } from '../merge';
import { SearchModal } from '../search/SearchModal';
import { fetchRecipients } from './actions';

interface RecipientsPickerProps {
  /** The key of the chat is null when there is none yet. */
  onRecipientPress: (chatGuidKey: string | null, fullName: string, employeeGuidKey: string) => void;
  onClose: () => void;
}

/**
 * Empty parts are dropped before joining, so a missing family name leaves no blank at the end.
 */
const fullNameOf = ({ FirstName, FamilyName }: MessageRecipient) =>
  [FirstName, FamilyName].filter(Boolean).join(' ');

/** The service gives no employee code here. */
const workplaceOf = ({ LDR }: MessageRecipient) =>
  [LDR?.Role, LDR?.Department, LDR?.Location].filter(Boolean).join(', ');

/** Whom to write to: everybody the service names, but the user. */
export function RecipientsPicker({ onRecipientPress, onClose }: RecipientsPickerProps) {
  const dispatch = useAppDispatch();
  const { recipients, isFetchingRecipients, chats } = useAppSelector((state) => state.messagesReducer);
  const guidKey = useAppSelector((state) => state.userReducer.guidKey);
  const [query, setQuery] = useState('');
  // Kept here because the reducer's FAILURE entry only ends the fetching and records no error.
  const [hasFailed, setHasFailed] = useState(false);

  const fetch = async () => {
    // Cleared before the request, so a retry takes the error away at once instead of after the
    // answer.
    setHasFailed(false);
    setHasFailed(!(await dispatch(fetchRecipients())));
  };
  useVisit(() => void fetch());

  const sections = useMemo(() => {
    // Only the case is levelled. Blanks count: "ann " finds Ann Lee but not Lee Ann. An empty
    // query is part of each name and so keeps everybody but the user.
    const wanted = query.toLowerCase();
    const found = recipients.filter(
      (one) => one.EmployeeGuidKey !== guidKey && fullNameOf(one).toLowerCase().includes(wanted),
    );
    return AlphabetListExt.create(found, 'FirstName');
  }, [recipients, guidKey, query]);

  // Taken from all recipients and not from the found ones, so the workplace under a name does not
  // come and go while the search narrows the list.
  const alike = useMemo(() => sameNames(recipients.map(fullNameOf)), [recipients]);

  // The error and the skeleton stand in only while no recipients are held. Once there are some, a
  // failed or running fetch leaves the list on screen.
  return (
    <SearchModal query={query} onChange={setQuery} onClose={onClose}>
      {!recipients.length && hasFailed ? (
        <ListError onRetry={fetch} />
      ) : !recipients.length && isFetchingRecipients ? (
        <Skeleton rowHeight={62} />
      ) : (
        <AlphabetSectionList
          data={sections}
          keyExtractor={({ EmployeeGuidKey }) => EmployeeGuidKey}
          renderItem={({ item }) => (
            <Touchable
              testID="recipient"
              onPress={() =>
                onRecipientPress(
                  findChatWith(chats, item.EmployeeGuidKey),
                  fullNameOf(item),
                  item.EmployeeGuidKey,
                )
              }
              style={styles.row}
            >
              <EmployeeAvatar
                employee={{
                  EmployeeName: fullNameOf(item),
                  EmployeeGuidKey: item.EmployeeGuidKey,
                  HasAvatar: item.HasAvatar,
                }}
              />
              <View style={styles.name}>
                <Text numberOfLines={1}>{fullNameOf(item)}</Text>
                {alike.has(fullNameOf(item)) && (
                  <Text variant="caption" color={Color.darkGrey} numberOfLines={1}>
                    {workplaceOf(item)}
                  </Text>
                )}
              </View>
            </Touchable>
          )}
        />
      )}
    </SearchModal>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Space.size1_5x, paddingHorizontal: Space.size2x },
  name: { flex: 1 },
});
