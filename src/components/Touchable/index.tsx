import { createContext, useCallback, useContext, useRef, type ReactNode } from 'react';
import {
  Platform,
  Pressable,
  StyleSheet,
  type PressableProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native';

import { CrashReporter } from '@/core/crashReporter';
import { TouchTarget } from '@/core/theme';

export interface TouchableProps extends Omit<PressableProps, 'style' | 'children'> {
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  /** How far it dims while pressed; 1 shows nothing. */
  pressedOpacity?: number;
  /** Its ground while pressed. */
  pressedColor?: string;
}

/** Browsers know only the single states: `aria-checked`, `aria-selected` and so on. A button is pressed, not selected. */
const toAria = ({ accessibilityRole = 'button', accessibilityState = {} }: PressableProps) =>
  Object.fromEntries(
    Object.entries(accessibilityState).map(([name, value]) => [
      name === 'selected' && accessibilityRole === 'button' ? 'aria-pressed' : `aria-${name}`,
      value,
    ]),
  );

const takesSpace = ['checkbox', 'menuitem', 'radio', 'switch', 'tab'];

/** In a browser the toolkit takes Space for buttons only, and scrolls the page with it elsewhere. */
const pressedBySpace = Platform.select({
  web: {
    onKeyDown(event: KeyboardEvent) {
      const control = event.currentTarget as HTMLElement;
      const isMeant = event.target === control && takesSpace.includes(control.getAttribute('role') ?? '');
      if (event.key !== ' ' || !isMeant) return;
      event.preventDefault();
      if (!event.repeat) control.click();
    },
  } as object,
});

/** What a screen reader offers on every touchable below, as a list does for the actions behind its rows. */
export const InheritedActions = createContext<
  Pick<PressableProps, 'accessibilityActions' | 'onAccessibilityAction'>
>({});

/** Anything that takes a press: dims under the finger, is never smaller than a fingertip, and is a button to a screen reader. */
export function Touchable({ style, pressedOpacity = 0.5, pressedColor, children, ...rest }: TouchableProps) {
  const inherited = useContext(InheritedActions);
  return (
    <Pressable
      accessibilityRole="button"
      {...pressedBySpace}
      {...inherited}
      {...toAria(rest)}
      {...rest}
      style={({ pressed }) => [
        styles.target,
        style,
        pressed && { opacity: pressedOpacity, ...(pressedColor && { backgroundColor: pressedColor }) },
      ]}
    >
      {children}
    </Pressable>
  );
}

/**
 * For a control, or a view around some, that must not take the focus from a field when it is pressed. On phones
 * nothing does; in a browser the field would be left before the press counts.
 */
export const keepsFocus = Platform.select({
  web: { onMouseDown: (event: { preventDefault(): void }) => event.preventDefault() } as object,
});

/** One press, one request: further presses count only when the first one's promise is settled. */
export function useOnePress(onPress: (() => unknown) | undefined): () => void {
  const isBusy = useRef(false);
  return useCallback(() => {
    if (isBusy.current) return;
    const result = onPress?.();
    if (result instanceof Promise) {
      isBusy.current = true;
      result.catch(CrashReporter.notifyDefect).finally(() => {
        isBusy.current = false;
      });
    }
  }, [onPress]);
}

const styles = StyleSheet.create({
  target: {
    minHeight: TouchTarget,
    minWidth: TouchTarget,
    justifyContent: 'center',
    // A double click would leave its text marked.
    ...Platform.select({ web: { userSelect: 'none' } as ViewStyle }),
  },
});
