import { useEffect, useLayoutEffect, useRef, useState, type ReactNode } from 'react';
import { Animated, Platform, StyleSheet, TextInput, View } from 'react-native';

import { Text } from '@/components/Text';
import { makeStyles } from '@/components/theme';
import { Color, Radius, Space } from '@/core/theme';

import { PinKeys } from './PinKeys';

export const PIN_LENGTH = 4;

interface PincodeInputProps {
  /** Shown above the dots. */
  label?: string;
  /** The digits typed so far; its owner keeps them. */
  value?: string;
  maxLength?: number;
  onChange?: (value: string) => void;
  /** The return key of a keyboard. */
  onSubmit?: () => void;
  /** For a PIN: the app's own number keys in place of the system's keyboard, which offers the codes of SMS. */
  hasKeys?: boolean;
  /** The dots shake each time this number grows. */
  wrongTries?: number;
  /** Between the dots and the keys. */
  children?: ReactNode;
}

/** A code as dots. The input itself lies unseen over them, so that a long press there offers to paste. */
export function PincodeInput({
  label = '',
  value = '',
  maxLength = PIN_LENGTH,
  onChange,
  onSubmit,
  hasKeys = false,
  wrongTries = 0,
  children,
}: PincodeInputProps) {
  const styles = useStyles();
  const input = useRef<TextInput>(null);
  const shift = useShake(wrongTries);

  // Fast fingers type the next digit before the last one is drawn.
  const typed = useRef(value);
  // At every drawing: an owner who refuses a code leaves the value as it was.
  useLayoutEffect(() => {
    typed.current = value;
  });

  useEffect(() => focus(input.current), []);

  /**
   * Whoever comes back to a whole code has tried it. The input then holds a space in its place, which gives way to a new
   * code, and to Backspace.
   */
  const [isTried, setTried] = useState(false);

  const change = (text: string) => {
    setTried(false);
    const digits = text.replace(/\s/g, '');
    const next = digits.slice(0, maxLength);
    // Letters come from a paste; digits beyond the last dot change nothing.
    if (/^\d*$/.test(digits) && next !== typed.current) {
      typed.current = next;
      onChange?.(next);
    }
  };
  const press = (text: string) => {
    // A click has taken the focus; what the change opens gives it back to where it was.
    if (Platform.OS === 'web') focus(input.current);
    change(text);
  };

  return (
    <View testID="root" style={[styles.root, hasKeys && styles.withKeys]}>
      <Text isBold style={styles.label}>
        {label}
      </Text>
      <Animated.View style={[styles.dots, { transform: [{ translateX: shift }] }]}>
        {Array.from({ length: maxLength }, (_, index) => (
          <View
            key={index}
            testID={index < value.length ? 'dot-filled' : 'dot-empty'}
            style={[styles.dot, index < value.length && styles.filled]}
          />
        ))}
        <TextInput
          ref={input}
          testID="pincode-input"
          accessibilityLabel={label}
          value={isTried ? ' ' : value}
          onChangeText={change}
          onBlur={() => setTried(value.length === maxLength)}
          onSubmitEditing={onSubmit}
          submitBehavior="submit"
          autoCorrect={false}
          autoCapitalize="none"
          caretHidden
          underlineColorAndroid="transparent"
          {...(hasKeys ? pinKeyboard : codeKeyboard)}
          style={styles.input}
        />
      </Animated.View>
      {children}
      {hasKeys && (
        <PinKeys
          onDigit={(digit) => press(typed.current + digit)}
          onDelete={() => press(typed.current.slice(0, -1))}
        />
      )}
    </View>
  );
}

const pinKeyboard = { inputMode: 'none', autoComplete: 'off' } as const;
const codeKeyboard = {
  keyboardType: Platform.OS === 'ios' ? 'number-pad' : 'numeric',
  autoComplete: Platform.OS === 'android' ? 'sms-otp' : 'one-time-code',
} as const;

/** A browser would scroll a page that is still sliding in. */
function focus(input: TextInput | null) {
  (input as { focus(options?: FocusOptions): void } | null)?.focus({ preventScroll: true });
}

function useShake(count: number) {
  const [shift] = useState(() => new Animated.Value(0));
  const shaken = useRef(count);
  useEffect(() => {
    if (count > shaken.current) {
      Animated.sequence(
        [12, -10, 8, -5, 0].map((toValue) =>
          Animated.timing(shift, { toValue, duration: 60, useNativeDriver: Platform.OS !== 'web' }),
        ),
      ).start();
    }
    shaken.current = count;
  }, [count, shift]);
  return shift;
}

const DOT = 16;

const useStyles = makeStyles((colors) => ({
  root: { alignItems: 'center' },
  withKeys: { flex: 1, alignSelf: 'stretch' },
  label: { textAlign: 'center' },
  dots: {
    flexDirection: 'row',
    justifyContent: 'center',
    gap: Space.size2x,
    paddingHorizontal: Space.size3x,
    paddingVertical: Space.size2_5x,
  },
  dot: { width: DOT, height: DOT, borderRadius: Radius.round, backgroundColor: Color.lightGrey },
  // The outline keeps a bright accent in sight outdoors.
  filled: {
    backgroundColor: colors.ORANGE,
    borderWidth: 1.5,
    borderColor: Color.black,
    transform: [{ scale: 1.2 }],
  },
  // iOS takes no touch on what is quite transparent. The text stands at the left: a touch beside it leads to its end.
  input: {
    ...StyleSheet.absoluteFill,
    opacity: Platform.OS === 'ios' ? 0.02 : 0,
    color: Color.transparent,
    textAlign: 'left',
  },
}));
