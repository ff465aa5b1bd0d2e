/*
 * Draws a labelled text input with its icon, focus line, floating label and a line below for
 * errors, hints and remarks. The text on screen lives in this component's state: typing runs
 * through `format`, then goes to that state and to `onChange`, while a changed `value` from the
 * owner overwrites it during render. The error state is worked out from `isError` and `errors` and
 * feeds the error line, the accessibility hint and, on the web, the aria attributes. Props it does
 * not name fall through to the input, but cannot override those set after the spread.
 */
import { memo, useId, useState } from 'react';
import { Platform, StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { FieldErrorLine, fieldErrorText } from '@/components/FieldErrorLine';
import { disabledGround, FloatingPlaceholder, LABEL_HEIGHT } from '@/components/FloatingPlaceholder';
import { FocusLine } from '@/components/FocusLine';
import { Icon, type IconName } from '@/components/Icon';
import { TextInput, type TextInputProps } from '@/components/TextInput';
import type { FieldErrors } from '@/components/withFormValidation';
import { Color, FontFamily, LineHeight } from '@/core/theme';
import { dictionaries } from '@/localisation/l';

/**
 * Held back from the input's own props because the field handles these events itself and offers
 * them in a simpler form, and because one `style` would not tell which of its boxes is meant.
 */
type ReplacedProps = 'style' | 'onChange' | 'onChangeText' | 'onFocus' | 'onBlur' | 'onSubmitEditing';

/** Whatever is not named here goes to the text input as it is. */
export interface FormTextFieldProps extends Omit<TextInputProps, ReplacedProps> {
  value?: string;
  /** The label. */
  placeholder?: string;
  /**
   * Has no effect together with `isReadOnly`: nobody could fill the field in.
   */
  required?: boolean;
  /** The field's key in `errors`. */
  name?: string;
  /**
   * A non-empty string under the field's name is shown as the message; another truthy entry only
   * marks the field, and `alertMessage` is used.
   */
  errors?: FieldErrors;
  isError?: boolean;
  /** The error text for a filled field, unless `errors` brings one. */
  alertMessage?: string;
  hintText?: string;
  /** A reviewer's remark on the value. */
  comment?: string | null;
  isRedLine?: boolean;
  /** Leaves out the underline as well. */
  hideErrorField?: boolean;
  /**
   * Hides the text and suggests the current password by default; a caller's `autoComplete` wins,
   * as for a new password.
   */
  secure?: boolean;
  /**
   * Stops typing as `editable={false}` does, but without the disabled colours, and keeps the label
   * raised even when the field is empty.
   */
  isReadOnly?: boolean;
  /**
   * Only asks the keyboard for capitals. The text itself is not changed, so a pasted "ab" stays
   * "ab" unless `format` raises it.
   */
  isAllCaps?: boolean;
  isMultilined?: boolean;
  /** What becomes of the text at every change, before anybody sees it. */
  format?: (text: string) => string;
  srcImage?: IconName | null;
  /**
   * Gets the text after `format`, not the raw input.
   */
  onChange?: (text: string) => void;
  onFocus?: () => void;
  onBlur?: () => void;
  onSubmit?: TextInputProps['onSubmitEditing'];
  containerStyles?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  fileFieldStyle?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
  styleForPlaceholder?: StyleProp<ViewStyle>;
}

/** What password managers and the keyboard offer, where the kind of field tells it. */
const autofillByKeyboard: { [K in string]?: TextInputProps['autoComplete'] } = {
  'email-address': 'email',
  'phone-pad': 'tel',
};

function FormTextFieldView({
  ref,
  value = '',
  placeholder = '',
  required = false,
  name = '',
  errors,
  isError = false,
  alertMessage = dictionaries.AppCommon.msg_IncorrectField,
  hintText = '',
  comment,
  isRedLine,
  hideErrorField = false,
  maxLength = 50,
  secure = false,
  isReadOnly = false,
  editable = true,
  isAllCaps = false,
  isMultilined = false,
  format,
  keyboardType = 'default',
  returnKeyType = 'default',
  srcImage = null,
  testID = 'field',
  accessibilityLabel,
  onChange,
  onFocus,
  onBlur,
  onSubmit,
  containerStyles,
  style,
  fileFieldStyle,
  inputStyle,
  styleForPlaceholder,
  ...rest
}: FormTextFieldProps) {
  // Ties the input to its error line for screen readers on the web; it differs for each mounted
  // field, so two fields on a page do not share a message.
  const errorID = useId();
  const [isFocused, setIsFocused] = useState(false);

  // The field shows what is typed even when its owner keeps the text elsewhere, and follows the owner's changes.
  const [text, setText] = useState(value);
  const [lastValue, setLastValue] = useState(value);
  // Setting state during render makes React start this render again before the children see the
  // old text; the comparison ends the loop. Say the owner passes "a" and the person types "ab":
  // while `value` stays "a" nothing happens here and "ab" remains. When the owner then passes "c",
  // the text becomes "c".
  if (value !== lastValue) {
    setLastValue(value);
    setText(value);
  }

  const entry = errors?.[name];
  const showError = isError || entry;
  // An empty string or a plain `true` in `errors` has no words to show, so the general message
  // stands in.
  const message = typeof entry === 'string' && entry !== '' ? entry : alertMessage;
  // Used for typing and the focus line. The grey ground and colour depend on `editable` alone,
  // which is what sets a read-only field apart from a disabled one.
  const isEditable = editable && !isReadOnly;
  const isRequired = required && !isReadOnly;
  // "Next" keeps the keyboard up while the focus moves on.
  const submitBehavior =
    returnKeyType === 'next' ? 'submit' : returnKeyType === 'done' ? 'blurAndSubmit' : undefined;

  return (
    <View style={[styles.field, containerStyles]}>
      <View>
        <View style={[!editable && disabledGround, fileFieldStyle, style]}>
          <TextInput
            submitBehavior={submitBehavior}
            autoComplete={secure ? 'current-password' : autofillByKeyboard[keyboardType]}
            {...rest}
            {...(Platform.OS === 'web' && {
              'aria-required': isRequired,
              'aria-invalid': Boolean(showError),
              'aria-describedby': showError ? errorID : undefined,
              blurOnSubmit: !isMultilined || returnKeyType !== 'default',
            })}
            ref={ref}
            testID={testID}
            accessibilityLabel={accessibilityLabel ?? placeholder}
            accessibilityHint={
              showError ? fieldErrorText(text, message) : isRequired ? fieldErrorText('') : undefined
            }
            value={text}
            maxLength={maxLength}
            autoCapitalize={isAllCaps ? 'characters' : 'none'}
            editable={isEditable}
            secureTextEntry={secure}
            keyboardType={keyboardType}
            returnKeyType={returnKeyType}
            multiline={isMultilined}
            selectionColor={Platform.OS === 'android' ? undefined : Color.blue}
            onChangeText={(typed) => {
              // Formatted before it is stored, so the field and its owner hold the same string:
              // with an upper-casing `format`, a typed "ab" reaches both as "AB".
              const next = format ? format(typed) : typed;
              setText(next);
              onChange?.(next);
            }}
            onFocus={() => {
              setIsFocused(true);
              onFocus?.();
            }}
            onBlur={() => {
              // The label sinks back only if the field is empty, since `isStartAnimate` also looks
              // at the text.
              setIsFocused(false);
              onBlur?.();
            }}
            onSubmitEditing={onSubmit}
            style={[
              styles.input,
              isMultilined && styles.multiline,
              srcImage !== null && styles.besideIcon,
              !editable && styles.disabled,
              inputStyle,
            ]}
          />
          {srcImage !== null && (
            <View pointerEvents="none" style={styles.icon}>
              <Icon name={srcImage} size={22} color={Color.darkGrey} />
            </View>
          )}
          {isFocused && isEditable && <FocusLine />}
        </View>
        {/* After the input: browsers paint a ground behind what they fill in. */}
        <FloatingPlaceholder
          placeholder={placeholder}
          required={isRequired}
          isStartAnimate={isFocused || text !== '' || isReadOnly}
          style={[srcImage !== null && styles.labelBesideIcon, styleForPlaceholder]}
        />
      </View>
      {!hideErrorField && (
        <FieldErrorLine
          errorID={errorID}
          disableLine={!editable}
          value={text}
          hintText={hintText}
          comment={comment}
          isRedLine={isRedLine}
          showError={showError}
          alertMessage={message}
        />
      )}
    </View>
  );
}

/**
 * Skips a render when the props are shallowly equal; a handler or `errors` object created anew by
 * the owner at each render defeats that.
 */
export const FormTextField = memo(FormTextFieldView);
FormTextField.displayName = 'FormTextField';

/**
 * Shared by the input's padding and the label's offset so that both start at the same place. The
 * icon takes 6 to 28 points (6 + 22), which leaves 12 before the text.
 */
const ICON_WIDTH = 40;

const styles = StyleSheet.create({
  field: { marginTop: 4 },
  // The input covers the label's line too: one target of 48 points.
  input: {
    width: '100%',
    minHeight: 48,
    margin: 0,
    paddingTop: LABEL_HEIGHT,
    paddingBottom: 5,
    paddingHorizontal: 0,
    fontFamily: FontFamily.semibold,
  },
  multiline: { paddingTop: LABEL_HEIGHT + 1, lineHeight: LineHeight.body },
  besideIcon: { paddingLeft: ICON_WIDTH },
  disabled: { color: Color.darkGrey },
  labelBesideIcon: { left: ICON_WIDTH },
  icon: { position: 'absolute', left: 6, top: LABEL_HEIGHT + 1 },
});
