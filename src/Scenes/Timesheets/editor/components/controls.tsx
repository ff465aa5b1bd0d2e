import { Children, useContext, type ComponentProps, type ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';

import { DateTimeField, type DateTimeFieldProps } from '@/components/DateTimeField';
import { FormTextField } from '@/components/FormTextField';
import { Icon } from '@/components/Icon';
import { NoResultsStub } from '@/components/NoResultsStub';
import { SelectionField } from '@/components/SelectionField';
import { Text } from '@/components/Text';
import { useAppSelector } from '@/core/hooks';
import type { TimesheetCheck } from '@/core/state/timesheetEditor';
import { Color, Space } from '@/core/theme';

import { EditorShellContext } from '../shell';
import { getWarning } from '../validation';

/** Under whatever takes input. */
export const underlined: ViewStyle = { borderBottomWidth: 1, borderBottomColor: Color.lightGrey };

/** A line of the form: two fields side by side, or one over the whole width. */
export function Row({ children }: { children: ReactNode }) {
  const cells = Children.toArray(children);
  return cells.length === 2 ? (
    <View style={[styles.row, styles.pair]}>
      <View style={styles.half}>{cells[0]}</View>
      <View style={styles.half}>{cells[1]}</View>
    </View>
  ) : (
    <View style={styles.row}>{children}</View>
  );
}

type DatePickerProps = Omit<DateTimeFieldProps, 'editable' | 'isReadOnly' | 'style'> & {
  isEditable: boolean;
};

export const DatePicker = ({ isEditable, ...rest }: DatePickerProps) => (
  <DateTimeField {...rest} editable={isEditable} style={isEditable && underlined} />
);

type ItemPickerProps = Pick<
  ComponentProps<typeof SelectionField>,
  'value' | 'placeholder' | 'testID' | 'required'
> & {
  isEditable: boolean;
  onPress: () => void;
};

export const ItemPicker = ({ isEditable, onPress, ...rest }: ItemPickerProps) => (
  <SelectionField
    {...rest}
    hideErrorField
    valueCanBeMoreThanLine
    isDisabled={!isEditable}
    goTo={onPress}
    style={isEditable && underlined}
  />
);

/** A value that the form works out. */
export const Field = ({ placeholder, value }: { placeholder: string; value: string }) => (
  <FormTextField isReadOnly hideErrorField placeholder={placeholder} value={value} />
);

/** What is wrong with the field above it. */
export const Warning = ({ text }: { text: string }) => (
  <View style={styles.warning}>
    <Icon name={Icon.ion.iosAlert} size={18} color={Color.red} />
    <Text isBold variant="caption" color={Color.red} accessibilityRole="alert" style={styles.text}>
      {text}
    </Text>
  </View>
);

interface FieldWarningProps {
  check: TimesheetCheck;
  /** A field that can't be changed has no warning. */
  isVisible?: boolean;
}

/** The warning of a check. It keeps its place, to which the form scrolls, also while it is hidden. */
export function FieldWarning({ check, isVisible = true }: FieldWarningProps) {
  const text = useAppSelector(getWarning(check));
  const anchor = useContext(EditorShellContext)?.anchor(check);
  return (
    <View ref={anchor} collapsable={false}>
      {isVisible && text !== '' && <Warning text={text} />}
    </View>
  );
}

interface SectionContainerProps {
  isEmpty?: boolean;
  message?: string;
  children?: ReactNode;
}

/** The frame of a section, with what it says while it has nothing to list. */
export const SectionContainer = ({ isEmpty = false, message, children }: SectionContainerProps) => (
  <View style={styles.section}>
    {isEmpty && <NoResultsStub text={message} />}
    {children}
  </View>
);

const styles = StyleSheet.create({
  row: { marginTop: Space.size2x },
  pair: { flexDirection: 'row', justifyContent: 'space-between' },
  half: { flexGrow: 1, width: '45%', maxWidth: '45%' },
  warning: { flexDirection: 'row', alignItems: 'center', gap: Space.size0_75x, paddingTop: Space.size0_75x },
  text: { flex: 1 },
  section: { paddingVertical: Space.size2_5x },
});
