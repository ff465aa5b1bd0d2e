/*
 * Makes its children pressable and asks for a day or a time with the system's picker. A press
 * turns the stored text into a moment to start from; the picked moment is turned back into text
 * and handed to onPick, which gets just the day or just the time. Android opens a dialog and
 * answers directly, while otherwise a sheet holds a draft until it is confirmed.
 */
import { lazy, Suspense, useState } from 'react';
import { Modal, Platform, Pressable, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { Loader } from '@/components/Loader';
import { Text } from '@/components/Text';
import { Touchable } from '@/components/Touchable';
import {
  DateTimeHelper,
  DAY_FORMAT,
  isValidDate,
  mergeDayTime,
  now,
  parse,
  toDay,
  toServer,
} from '@/core/dates';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import { Color, Radius, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

import type { PickerAreaProps } from './PickerArea.types';
import type { DateTimeMode } from './pickDate';

/**
 * Shared by the lazy component and the Android call, so the picker's module is loaded at first use
 * and not with the screen.
 */
const loadPicker = () => import('@react-native-community/datetimepicker');
const SystemPicker = lazy(loadPicker);

/*
 * The phone's pickers know moments only. A time is put on a day on which no clock in the world was changed, and a day
 * gets its noon, so that what is read of the moment is what was picked.
 */
const toMoment = (mode: DateTimeMode, value: string): Date =>
  parse(mode === 'time' ? mergeDayTime('2024-01-15', value) : `${toDay(value)}T12:00`).toDate();

/**
 * Undoes toMoment: 06:15 goes in as 15 January 2024 at 06:15 and comes out as 06:15, and 1 May
 * goes in as its noon and comes out as the day.
 */
const toPicked = (mode: DateTimeMode, moment: Date): string =>
  DateTimeHelper.format(moment, mode === 'time' ? 'HH:mm' : DAY_FORMAT);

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
  // Does two jobs: the sheet is open while this is set, and it holds the moment turned to so far.
  const [draft, setDraft] = useState<Date | null>(null);
  // The end of today, so that the noon standing for today is within the limit. A time has no limit
  // here, as its moment lies on a fixed day that says nothing about the future.
  const maximumDate = isFutureAllowed || mode === 'time' ? undefined : now().endOf('day').toDate();

  const askAndroid = async (start: Date) => {
    const { DateTimePickerAndroid } = await loadPicker();
    DateTimePickerAndroid.open({
      mode,
      value: start,
      maximumDate,
      is24Hour: !DateTimeHelper.is12h,
      // The dialog has its own confirm button, so its answer goes out at once without a draft.
      onValueChange: (_event, date) => onPick(toPicked(mode, date)),
      onDismiss: () => undefined,
      onError: ErrorExt.log,
    });
  };
  const open = () => {
    // The first valid one of value and startsAt is taken, else the present. With an empty value
    // and a startsAt of 06:15, the picker opens at 06:15.
    const start = toMoment(mode, [value, startsAt].find(isValidDate) ?? toServer(now()));
    // The press doesn't wait for the promise, so a failed load has to be caught here.
    if (Platform.OS === 'android') askAndroid(start).catch(ErrorExt.log);
    else setDraft(start);
  };
  // Cancel, the backdrop and the system's back request all come here and drop the draft without a
  // pick.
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
                  // Closing first does no harm to the next line: draft is this render's constant
                  // and keeps its value after the state is cleared.
                  close();
                  onPick(toPicked(mode, draft));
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
                  maximumDate={maximumDate}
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

/**
 * The backdrop's flex takes the height that the sheet leaves, which pushes the sheet to the
 * bottom. The least height of 216 keeps the sheet from jumping when the loader gives way to the
 * picker.
 */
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
  // The system's picker has a size of its own.
  picker: { minHeight: 216, alignItems: 'center', justifyContent: 'center' },
});
