import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { Button } from '@/components/Button';
import { Icon } from '@/components/Icon';
import { InstanceList, type InstanceKey } from '@/components/InstanceList';
import { Text } from '@/components/Text';
import type { Instance } from '@/core/state/user';
import { Color, Space } from '@/core/theme';
import { l } from '@/localisation/l';
import { useLoginTexts } from '@/localisation/t';
import type { ScreenProps } from '@/navigation/screenProps';

interface Data {
  instances: Instance[];
  onSelect: (instance: Instance) => unknown;
}

/** Offers the person's companies when the last one can't be entered. Whoever opened it goes on from there. */
export function SelectInstancePage({ route }: ScreenProps<Data>) {
  const t = useLoginTexts();
  const { instances, onSelect } = route.data!;
  const [selectedInstance, setSelectedInstance] = useState<Partial<InstanceKey>>({});
  const selected = instances.find(
    ({ instanceId, userGuidKey }) =>
      instanceId === selectedInstance.instanceId && userGuidKey === selectedInstance.userGuidKey,
  );

  return (
    <SafeAreaView style={styles.page}>
      <Icon name={Icon.ion.iosAlert} size={78} color={Color.red} style={styles.icon} />
      <Text style={styles.message}>{t.Login.str_CompanyUnavailable}</Text>
      <View style={styles.list}>
        <InstanceList
          instances={instances}
          onInstanceSelect={setSelectedInstance}
          selectedInstance={selectedInstance}
          isRadioButtonVisible
        />
      </View>
      <Button
        text={l.Common.btn_Next || 'Next'}
        isDisabled={!selected}
        onPress={() => selected && onSelect(selected)}
        style={styles.button}
      />
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.white },
  icon: { alignSelf: 'center', marginTop: Space.size4x },
  message: { textAlign: 'center', marginHorizontal: Space.size3x, marginVertical: Space.size2x },
  list: { flex: 1 },
  button: { margin: Space.size2x },
});
