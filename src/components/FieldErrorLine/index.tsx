import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/Icon';
import { Moving } from '@/components/Moving';
import { Text } from '@/components/Text';
import { Color, LineHeight } from '@/core/theme';
import { screenTexts, useScreenTexts } from '@/localisation/l';

/** What is wrong with a field: an empty one is always "required", whatever its owner says. */
export const fieldErrorText = (value: unknown, alertMessage?: string | null): string =>
  value === '' || value === 0 || value === null || value === undefined
    ? screenTexts.AppCommon.msg_RequiredField
    : alertMessage || screenTexts.AppCommon.msg_IncorrectField;

interface FieldErrorLineProps {
  value?: string | number | null;
  /** A text turns the error on as well; another text shows it anew. */
  showError?: boolean | string | null;
  alertMessage?: string | null;
  hintText?: string;
  /** A reviewer's remark on the value. */
  comment?: string | null;
  isRedLine?: boolean;
  disableLine?: boolean;
  disableErrorDescription?: boolean;
  /** For the control above, to say that this text describes it. */
  errorID?: string;
}

/** The end of a form field: its underline, what is wrong, a reviewer's remark and a hint. */
export function FieldErrorLine({
  value,
  showError = false,
  alertMessage,
  hintText = '',
  comment,
  isRedLine = false,
  disableLine = false,
  disableErrorDescription = false,
  errorID,
}: FieldErrorLineProps) {
  useScreenTexts();
  const isShown = Boolean(showError);
  const shift = { isOn: isShown, translateY: [-10, 4], duration: 350 } as const;

  return (
    <View
      style={[
        styles.box,
        !disableLine && styles.line,
        isRedLine && styles.redLine,
        disableErrorDescription && styles.bare,
        hintText !== '' && styles.withHint,
      ]}
    >
      {!disableErrorDescription && (
        // The room stays while there is no error, so that nothing below the field moves.
        <View style={styles.room}>
          {isShown && (
            <Moving key={String(showError)} {...shift} enters opacity={[0, 1]}>
              <Text
                nativeID={errorID}
                variant="caption"
                color={Color.red}
                accessibilityRole="alert"
                accessibilityLiveRegion="polite"
                style={Boolean(comment) && styles.besideComment}
              >
                {fieldErrorText(value, alertMessage)}
              </Text>
            </Moving>
          )}
        </View>
      )}
      {Boolean(comment) && (
        <Moving
          {...shift}
          translateY={disableErrorDescription ? undefined : shift.translateY}
          style={[styles.comment, disableErrorDescription && styles.bareComment]}
        >
          <View style={styles.commentIcon}>
            <Icon name={Icon.mc.alertCircleOutline} size={18} color={Color.red} />
          </View>
          <Text variant="caption" color={Color.red} style={styles.commentText}>
            {comment}
          </Text>
        </Moving>
      )}
      {hintText !== '' && (
        <Moving {...shift}>
          <Text variant="small" color={Color.darkGrey}>
            {hintText}
          </Text>
        </Moving>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { paddingBottom: 10 },
  line: { borderTopWidth: StyleSheet.hairlineWidth, borderColor: Color.lightGrey },
  redLine: { borderColor: Color.red },
  bare: { paddingBottom: 0 },
  withHint: { marginBottom: 10 },
  room: { minHeight: LineHeight.caption },
  besideComment: { marginLeft: 25 },
  comment: { flexDirection: 'row', alignItems: 'center', marginVertical: 5 },
  bareComment: { marginVertical: 0, top: 2 },
  commentIcon: { width: 25 },
  commentText: { flex: 1 },
});
