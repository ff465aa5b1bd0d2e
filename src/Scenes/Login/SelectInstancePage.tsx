/*
 * Lets somebody pick one of the companies handed in with the route, and gives the picked one back
 * through onSelect. The page remembers the key of the marked row and looks the company up in the
 * list on each render. The heading depends on why the page was opened: a plain title for a first
 * choice, or an alert about an unavailable company. Logging out is the other way off the page.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { Icon } from '@/components/Icon';
import { InstanceList, type InstanceKey } from '@/components/InstanceList';
import { LinkText } from '@/components/LinkText';
import { Text } from '@/components/Text';
import { useAppDispatch } from '@/core/hooks';
import type { Instance } from '@/core/state/user';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { useLoginTexts } from '@/localisation/t';
import type { ScreenProps } from '@/navigation/screenProps';
import { logout } from '@/session/actions/logout';

interface Data {
  instances: Instance[];
  /**
   * Receives the full record from instances, not the key that the list reports. The page doesn't
   * wait for the result or close itself afterwards.
   */
  onSelect: (instance: Instance) => unknown;
  /** Nothing has gone wrong: the person only has to say where they work today. */
  isFirstChoice?: boolean;
}

/** Offers the person's companies when they are in none, or can't enter theirs. Whoever opened it goes on from there. */
export function SelectInstancePage({ route }: ScreenProps<Data>) {
  const l = useScreenTexts();
  const t = useLoginTexts();
  const dispatch = useAppDispatch();
  // The page can't be opened without data: the assertion silences the type, and taking the fields
  // from undefined would throw.
  const { instances, onSelect, isFirstChoice } = route.data!;
  // Starts without a key, which matches no company, so nothing is marked at first.
  const [selectedInstance, setSelectedInstance] = useState<Partial<InstanceKey>>({});
  // Both parts of the key must agree. Two rows with instance 7 but users 'a' and 'b' are different
  // choices, and comparing the instance alone would hand over whichever came first. If the marked
  // company is no longer in the list, nothing is found and Next is disabled again.
  const selected = instances.find(
    ({ instanceId, userGuidKey }) =>
      instanceId === selectedInstance.instanceId && userGuidKey === selectedInstance.userGuidKey,
  );

  // Without isFirstChoice the page presents itself as a problem, with a red icon and a message, so
  // a caller with nothing wrong to report has to set it.
  return (
    <View style={styles.page}>
      {isFirstChoice ? (
        <Text variant="title" style={styles.title}>
          {l.Account.ttl_SelectCompany}
        </Text>
      ) : (
        <>
          <Icon name={Icon.ion.iosAlert} size={78} color={Color.red} style={styles.icon} />
          <Text style={styles.message}>{t.Login.str_CompanyUnavailable}</Text>
        </>
      )}
      <View style={styles.list}>
        <InstanceList
          instances={instances}
          onInstanceSelect={setSelectedInstance}
          selectedInstance={selectedInstance}
          isRadioButtonVisible
        />
      </View>
      <Button
        text={l.Common.btn_Next}
        isDisabled={!selected}
        onPress={() => selected && onSelect(selected)}
        style={styles.button}
      />
      <LinkText text={l.Navigation.menu_Logout} onPress={() => dispatch(logout())} style={styles.logout} />
    </View>
  );
}

/**
 * The list takes the height that is left, so Next and the logout link stay in view below it
 * however many companies there are.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.white },
  title: { textAlign: 'center', marginTop: Space.size5x, marginBottom: Space.size2x },
  icon: { alignSelf: 'center', marginTop: Space.size4x },
  message: { textAlign: 'center', marginHorizontal: Space.size3x, marginVertical: Space.size2x },
  list: { flex: 1 },
  button: { margin: Space.size2x },
  // Without it, somebody whose companies are all unavailable could never leave this page on an iPhone.
  logout: { alignSelf: 'center', paddingVertical: Space.size1_5x, marginBottom: Space.size1x },
});
