/*
 * Renders a form field that looks like an input but is chosen on another page: a press calls
 * `goTo`, and the owner passes the result back as `value`. The field keeps no choice of its own.
 * Errors come from `isError` or from the form's `errors`, and the same message goes both to the
 * line under the field and to the accessibility hint. Being disabled or read-only stops the press
 * and takes away the arrow.
 */
import { memo, useId } from 'react';
import { Platform, StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { FieldErrorLine, fieldErrorText } from '@/components/FieldErrorLine';
import { disabledGround, fieldRow, FloatingPlaceholder } from '@/components/FloatingPlaceholder';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import type { FieldErrors } from '@/components/withFormValidation';
import { Color, FontFamily } from '@/core/theme';
import { dictionaries } from '@/localisation/l';

export interface SelectionFieldProps {
  /** The display text of the current choice. */
  value?: string;
  /** The field's key in `errors`. */
  name?: string;
  placeholder?: string;
  required?: boolean;
  /** A small line under the value. */
  label?: string;
  /** Opens the page to choose on; the choice comes back as `value`. */
  goTo?: () => void;
  isDisabled?: boolean;
  /**
   * Locks the field like `isDisabled`, but keeps the normal colours, and the placeholder stands in
   * its raised place even without a value.
   */
  isReadOnly?: boolean;
  isIconHidden?: boolean;
  hasWarning?: boolean;
  /** A green check mark before the value. */
  isLeftIconShown?: boolean;
  /**
   * Hides the title from sight only; it stays in the accessible label.
   */
  isPlaceholderHidden?: boolean;
  valueCanBeMoreThanLine?: boolean;
  errors?: FieldErrors;
  /**
   * Shows the error whatever `errors` holds, so `name` isn't needed for it.
   */
  isError?: boolean;
  alertMessage?: string;
  /**
   * Goes to the error line, so it is lost when `hideErrorField` is set.
   */
  hintText?: string;
  /** A reviewer's remark on the value. */
  comment?: string | null;
  isRedLine?: boolean;
  /** Leaves out the underline as well. */
  hideErrorField?: boolean;
  style?: StyleProp<ViewStyle>;
  customInputStyles?: StyleProp<TextStyle>;
  /**
   * Reaches the arrow only, not the warning icon beside it.
   */
  customIconStyles?: StyleProp<ViewStyle>;
  testID?: string;
  /**
   * Replaces the label made of title, value and small line. An empty string counts as given, since
   * only null or undefined falls back.
   */
  accessibilityLabel?: string;
}

/**
 * An empty `value` means that nothing is chosen: the placeholder then lies in the row, ending 28
 * before the right edge so that it doesn't run under the arrow. With a value it moves up. The hint
 * prefers an actual error over the notice that the field is required, and a locked field gets no
 * such notice, as nobody could act on it.
 */
function SelectionFieldView({
  value = '',
  name = '',
  placeholder,
  required = false,
  label = '',
  goTo,
  isDisabled = false,
  isReadOnly = false,
  isIconHidden = false,
  hasWarning = false,
  isLeftIconShown = false,
  isPlaceholderHidden = false,
  valueCanBeMoreThanLine = false,
  errors,
  isError = false,
  alertMessage = dictionaries.AppCommon.msg_IncorrectField,
  hintText,
  comment,
  isRedLine,
  hideErrorField = false,
  style,
  customInputStyles,
  customIconStyles,
  testID,
  accessibilityLabel,
}: SelectionFieldProps) {
  const { colors } = useThemeColors();
  // An empty placeholder falls back to `name` too, which `??` would not do.
  const title = placeholder || name;
  // Both locks act alike on the press, the icons and the hint. The grey ground, the grey text and
  // the disabled state depend on `isDisabled` alone.
  const isLocked = isDisabled || isReadOnly;
  // With `name="Country"` and `errors={{ Country: true }}` the field is wrong even though
  // `isError` is false.
  const showError = isError || errors?.[name];
  // Links the field to its error line for a browser's screen reader. It is unique to each mounted
  // field, so two fields of the same name don't point to one another's error.
  const errorID = useId();

  return (
    <View testID={testID} style={[styles.field, style]}>
      <Touchable
        // Without anywhere to go it is a line to read.
        accessibilityRole={isReadOnly || !goTo ? 'text' : 'button'}
        // Where bare text can't have a name.
        {...(Platform.OS === 'web' && (isReadOnly || !goTo) && { role: 'group' })}
        accessibilityLabel={
          accessibilityLabel ?? [title, value, label].filter((text) => text?.trim()).join(', ')
        }
        accessibilityHint={
          showError
            ? fieldErrorText(value, alertMessage)
            : required && !isLocked
              ? fieldErrorText('')
              : undefined
        }
        accessibilityState={{ disabled: isDisabled }}
        {...(Platform.OS === 'web' && showError && { 'aria-describedby': errorID })}
        disabled={isLocked || !goTo}
        pressedOpacity={0.9}
        onPress={() => goTo?.()}
      >
        <View style={[styles.row, isDisabled && disabledGround]}>
          {isLeftIconShown && (
            <Icon
              name={Icon.ion.iosCheckmarkCircleOutline}
              size={18}
              color={colors.GREEN}
              style={styles.leftIcon}
            />
          )}
          <Text
            numberOfLines={valueCanBeMoreThanLine ? undefined : 1}
            style={[styles.value, isDisabled && styles.disabled, customInputStyles]}
          >
            {value}
          </Text>
          {!isLocked && !isIconHidden && (
            <>
              {hasWarning && <Icon name={Icon.mc.alertCircleOutline} size={18} color={Color.red} />}
              <Icon name={Icon.ion.iosArrowForward} size={18} style={customIconStyles} />
            </>
          )}
        </View>
        {label !== '' && (
          <Text variant="caption" color={Color.darkGrey} style={styles.label}>
            {label}
          </Text>
        )}
      </Touchable>
      {!isPlaceholderHidden && (
        <FloatingPlaceholder
          placeholder={title}
          required={required}
          isStartAnimate={value !== '' || isReadOnly}
          style={value === '' && !isLocked && !isIconHidden && styles.besideArrow}
        />
      )}
      {!hideErrorField && (
        <FieldErrorLine
          value={value}
          errorID={errorID}
          disableLine={isDisabled && !comment}
          showError={showError}
          alertMessage={alertMessage}
          hintText={hintText}
          comment={comment}
          isRedLine={isRedLine}
        />
      )}
    </View>
  );
}

/**
 * Skips rendering while all props are the same by identity. An owner that makes a new `goTo`,
 * `style` or `errors` on each render gets no gain from it.
 */
export const SelectionField = memo(SelectionFieldView);
// Without this, tools would show the name of the inner function.
SelectionField.displayName = 'SelectionField';

const styles = StyleSheet.create({
  field: { marginTop: 4 },
  row: fieldRow,
  leftIcon: { marginRight: -2 },
  value: { flex: 1, minHeight: 22, fontFamily: FontFamily.semibold },
  disabled: { color: Color.darkGrey },
  label: { marginTop: -5, paddingBottom: 2 },
  besideArrow: { right: 28 },
});
