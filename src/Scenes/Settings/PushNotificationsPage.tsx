/*
 * Loads the notification preferences into the store and shows each as a switch. The loading flag
 * and the options come from the store, and the page itself remembers only whether the last load
 * failed. The error view runs the same load again. A switch keeps no value of its own: it sends an
 * update and draws what the store holds.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

import { ListError } from '@/components/ListPage';
import { LoadingContainer } from '@/components/LoadingContainer';
import { Text } from '@/components/Text';
import { ToggleRow } from '@/components/ToggleRow';
import { useOnePress } from '@/components/Touchable';
import { getPushNotifications, updatePushNotification } from '@/core/appActions';
import { useAppDispatch, useAppSelector, useVisit } from '@/core/hooks';
import type { PushNotificationOption } from '@/core/state/appSettings';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

/** What the person wants to hear of; a manager has options of their own. */
export function PushNotificationsPage() {
  const dispatch = useAppDispatch();
  const l = useScreenTexts();
  const isLoading = useAppSelector((state) => state.appSettingsReducer.isLoadingPushNotifications);
  const options = useAppSelector((state) => state.appSettingsReducer.pushNotificationsOptions);

  const [hasFailed, setHasFailed] = useState(false);

  // A falsy answer from the action counts as failure. The flag changes only when an answer is in,
  // so a retry that succeeds brings the list back.
  const load = async () => setHasFailed(!(await dispatch(getPushNotifications())));
  // Before anything is painted: what is left of an earlier visit may be the other side's.
  useVisit(() => void load());

  return (
    <LoadingContainer isLoading={isLoading} style={styles.page}>
      {hasFailed ? (
        <ListError onRetry={load} />
      ) : (
        <ScrollView contentContainerStyle={styles.content}>
          {options.map((option) => (
            <Option key={option.NotificationGuidKey} option={option} />
          ))}
          <Text variant="caption" color={Color.grey} style={styles.note}>
            {l.Settings.msg_PushNotificationsNote}
          </Text>
        </ScrollView>
      )}
    </LoadingContainer>
  );
}

/**
 * Hooks cannot be called inside the map above, so each option is a component with a useOnePress of
 * its own. The update carries a copy of the whole option with just IsActive turned round, from
 * true to false for an active one; the object in the store is not changed here.
 */
function Option({ option }: { option: PushNotificationOption }) {
  const dispatch = useAppDispatch();
  // The request itself reports a failure and turns the switch back.
  const toggleOption = useOnePress(() =>
    dispatch(updatePushNotification({ ...option, IsActive: !option.IsActive })),
  );
  return (
    <ToggleRow
      testID="push-notification-item"
      title={option.NotificationName}
      description={option.Description}
      isActive={option.IsActive}
      isUnderlined
      onChange={toggleOption}
    />
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: Color.white },
  content: { paddingHorizontal: Space.size2x },
  note: { paddingVertical: Space.size2x },
});
