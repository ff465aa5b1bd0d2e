import { lazy, Suspense, useState } from 'react';
import { Modal, Platform, Pressable, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { Loader } from '@/components/Loader';
import { Text } from '@/components/Text';
import { Touchable } from '@/components/Touchable';
import { DateTimeHelper, now, parse } from '@/core/dates';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import { Color, Radius, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

import type { PickerAreaProps } from './PickerArea.types';
import type { DateTimeMode } from './pickDate';

const loadPicker = () => import('@react-native-community/datetimepicker');
const SystemPicker = lazy(loadPicker);

/** Android has a dialog for the day and one for the time; a pick of both asks one after the other. */
async function askAndroid(
  mode: DateTimeMode,
  value: Date,
  maximumDate: Date | undefined,
  onPick: (date: Date) => void,
): Promise<void> {
  const { DateTimePickerAndroid } = await loadPicker();
  DateTimePickerAndroid.open({
    mode: mode === 'time' ? 'time' : 'date',
    value,
    maximumDate: mode === 'time' ? undefined : maximumDate,
    is24Hour: !DateTimeHelper.is12h,
    onValueChange: (_event, date) => {
      if (mode === 'datetime') void askAndroid('time', date, undefined, onPick);
      else onPick(date);
    },
    onDismiss: () => undefined,
    onError: ErrorExt.log,
  });
}

/** Opens the phone's own picker at a press. */
export function PickerArea({
  mode,
  value,
  startsAt,
  isFutureAllowed,
  label,
  displayValue,
  onPick,
  children,
}: PickerAreaProps) {
  const { AppCommon, Common } = useScreenTexts();
  const [draft, setDraft] = useState<Date | null>(null);
  const maximumDate = isFutureAllowed ? undefined : now().endOf('day').toDate();

  const open = () => {
    const date = parse(value || startsAt || null);
    const start = (date.isValid() ? date : now()).toDate();
    if (Platform.OS === 'android') askAndroid(mode, start, maximumDate, onPick).catch(ErrorExt.log);
    else setDraft(start);
  };
  const close = () => setDraft(null);

  return (
    <>
      <Touchable accessibilityLabel={`${label}, ${displayValue}`} pressedOpacity={0.9} onPress={open}>
        {children}
      </Touchable>
      {draft && (
        <Modal transparent animationType="slide" onRequestClose={close}>
          <Pressable accessible={false} style={styles.backdrop} onPress={close} />
          <SafeAreaView edges={['bottom']} style={styles.sheet}>
            <View style={styles.bar}>
              <Touchable onPress={close}>
                <Text>{Common.btn_Cancel}</Text>
              </Touchable>
              <Text isBold numberOfLines={1} style={styles.title}>
                {label}
              </Text>
              <Touchable
                onPress={() => {
                  close();
                  onPick(draft);
                }}
              >
                <Text isBold color={Color.blue}>
                  {AppCommon.btn_Done}
                </Text>
              </Touchable>
            </View>
            <View style={styles.picker}>
              <Suspense fallback={<Loader />}>
                <SystemPicker
                  mode={mode}
                  value={draft}
                  display={mode === 'time' ? 'spinner' : 'inline'}
                  themeVariant="light"
                  maximumDate={mode === 'time' ? undefined : maximumDate}
                  onValueChange={(_event, date) => setDraft(date)}
                />
              </Suspense>
            </View>
          </SafeAreaView>
        </Modal>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, backgroundColor: Color.semiTransparentBlack },
  sheet: {
    paddingHorizontal: Space.size2x,
    backgroundColor: Color.white,
    borderTopLeftRadius: Radius.large,
    borderTopRightRadius: Radius.large,
  },
  bar: { flexDirection: 'row', alignItems: 'center', gap: Space.size1x, paddingVertical: Space.size0_5x },
  title: { flex: 1, textAlign: 'center' },
  picker: { minHeight: 216, justifyContent: 'center' },
});
