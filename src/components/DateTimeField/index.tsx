/*
 * Shows a day or a time of one date-time string and lets the user pick, type or clear it.
 * `PickerArea` reports unfinished input as a draft, which changes only what is shown, and a
 * finished pick, which `pickDate` merges into the value before it goes to `onChange`. The value
 * itself belongs to the parent: unless that passes the new one back, the old one stays on show.
 * Without editing, the same content stands in a plain labelled group.
 */
import { useState } from 'react';
import { Platform, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { disabledGround, fieldRow, FloatingPlaceholder } from '@/components/FloatingPlaceholder';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { Touchable } from '@/components/Touchable';
import { c } from '@/core/constants';
import { DateTimeHelper, isValidDate } from '@/core/dates';
import { Color, FontFamily } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

import { pickDate, type DateTimeMode } from './pickDate';
import { PickerArea } from './PickerArea';

export interface DateTimeFieldProps {
  /** What is shown and picked, a day by default. */
  mode?: DateTimeMode;
  /** "YYYY-MM-DDTHH:mm", or empty */
  value?: string | null;
  /** Where the picker opens while the field is empty; by default today. */
  startsAt?: string;
  placeholder?: string;
  required?: boolean;
  /** Gets the whole date-time, of which the pick changed only its own part; "" when cleared. */
  onChange?: (value: string) => void;
  /**
   * Takes away the picker, both icons and the required mark, but keeps the normal colours.
   */
  isReadOnly?: boolean;
  /**
   * False takes away the picker and both icons too, and also greys the field and reports it as
   * disabled; the required mark stays.
   */
  editable?: boolean;
  isIconHidden?: boolean;
  /** False leaves no day after today to pick. */
  isFutureAllowed?: boolean;
  /** Offers to empty the field. */
  isCleanable?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  /**
   * The placeholder stands in when this is left out, but not for an empty string.
   */
  accessibilityLabel?: string;
}

export function DateTimeField({
  mode = 'date',
  value,
  startsAt = '',
  placeholder = '',
  required = false,
  onChange,
  isReadOnly = false,
  editable = true,
  isIconHidden = false,
  isFutureAllowed = true,
  isCleanable = false,
  style,
  testID = 'root',
  accessibilityLabel,
}: DateTimeFieldProps) {
  const { Common } = useScreenTexts();
  const [draft, setDraft] = useState('');
  // An empty draft makes `pickDate` return null, so the value is shown as it is. With
  // "2026-03-02T06:00" and a draft of "07:30" in time mode, "2026-03-02T07:30" is shown while the
  // parent still holds the old time. The limit of today isn't passed here, so a later day can show
  // as a draft and still be refused as a pick.
  const shown = pickDate(value ?? '', mode, draft) ?? (value || null);
  const isEmpty = !isValidDate(shown);
  const isOpenable = editable && !isReadOnly;
  // Goes by what is shown, so a valid draft in an empty field already brings up the button.
  const isClearShown = isOpenable && isCleanable && !isEmpty;
  const text = DateTimeHelper.format(shown, mode === 'time' ? c.TIME_FORMAT_CLIENT : c.DATE_FORMAT_CLIENT);
  const label = accessibilityLabel ?? placeholder;

  const content = (
    <View>
      <View style={[styles.row, isClearShown && styles.besideClear, !editable && disabledGround]}>
        <Text numberOfLines={1} style={[styles.value, isEmpty && styles.empty, !editable && styles.disabled]}>
          {text}
        </Text>
        {isOpenable && !isIconHidden && (
          <Icon
            name={mode === 'time' ? Icon.ion.mdTime : Icon.ion.mdCalendar}
            size={18}
            color={Color.darkGrey}
          />
        )}
      </View>
      <FloatingPlaceholder placeholder={placeholder} required={required && !isReadOnly} isStartAnimate />
    </View>
  );

  return (
    <View testID={testID} style={style}>
      {isOpenable ? (
        <PickerArea
          mode={mode}
          value={value ?? ''}
          startsAt={startsAt}
          isFutureAllowed={isFutureAllowed}
          label={label}
          displayValue={text}
          isRequired={required}
          onDraft={setDraft}
          onPick={(picked) => {
            // The draft goes first, whether or not the pick is allowed; left in place, it would go
            // on hiding the value.
            setDraft('');
            // Null means a day after today where none is allowed: the parent hears nothing, and
            // the field shows its old value again.
            const next = pickDate(value ?? '', mode, picked, isFutureAllowed);
            if (next !== null) onChange?.(next);
          }}
        >
          {content}
        </PickerArea>
      ) : (
        <View
          accessible
          // A browser gives names to groups, not to bare text, and reads the text by itself.
          role="group"
          accessibilityLabel={Platform.OS === 'web' ? label : `${label}, ${text}`}
          accessibilityState={{ disabled: !editable }}
        >
          {content}
        </View>
      )}
      {isClearShown && (
        <Touchable
          testID="clear-button"
          accessibilityLabel={`${Common.btn_Clear} ${label}`}
          onPress={() => onChange?.('')}
          style={styles.clear}
        >
          <Icon name={Icon.ion.mdCloseCircle} size={18} color={Color.darkGrey} />
        </Touchable>
      )}
    </View>
  );
}

/**
 * The clear button lies over the right end of the row, so `besideClear` keeps 36 free there for as
 * long as it is shown.
 */
const styles = StyleSheet.create({
  row: fieldRow,
  value: { flex: 1, fontFamily: FontFamily.semibold },
  empty: { fontFamily: FontFamily.regular, color: Color.grey },
  disabled: { color: Color.darkGrey },
  besideClear: { paddingRight: 36 },
  clear: { position: 'absolute', right: 0, bottom: 0, paddingTop: 9, alignItems: 'flex-end' },
});
