import { useEffect, useEffectEvent, useRef, useState, type KeyboardEvent } from 'react';
import { View } from 'react-native';

import { FocusLine } from '@/components/FocusLine';
import { now, toDay, toServer } from '@/core/dates';

import type { PickerAreaProps } from './PickerArea.types';

const opensPicker = ({ key, altKey }: KeyboardEvent) => altKey || key === ' ' || key === 'F4';

/** Safari reports each turn of an open picker's wheels as a choice, and leaves the input when the picker closes. */
const isSafari = navigator.vendor.startsWith('Apple');

/**
 * The browser's own input lies unseen over the field, which shows the value in the app's format. What is typed counts
 * when the input is left, or by Enter: on the way to 25 December 2027 there is one in the year 202, and a 2 December.
 */
export function PickerArea({
  mode,
  value,
  startsAt,
  isFutureAllowed,
  label,
  isRequired,
  onDraft,
  onPick,
  children,
}: PickerAreaProps) {
  const input = useRef<HTMLInputElement>(null);
  const draft = useRef('');
  const isTyping = useRef(false);
  const [isFocused, setIsFocused] = useState(false);
  const toInput = (text: string) => (mode === 'time' ? toServer(text).slice(11) : toDay(text));
  const shown = toInput(value);

  // Not a controlled input: React would put the old value back while a year is half typed.
  const synchronise = () => {
    if (input.current && input.current.value !== shown) input.current.value = shown;
  };
  useEffect(synchronise, [shown]);

  const takeDraft = (text: string) => {
    draft.current = text;
    onDraft(text);
  };
  const settle = () => {
    const picked = draft.current;
    isTyping.current = false;
    takeDraft('');
    if (picked) onPick(picked);
  };

  // React's own `onChange` also comes while a picker is open, the browser's when it has closed.
  const onClosed = useEffectEvent(() => {
    if (!isTyping.current && !isSafari) settle();
  });
  useEffect(() => {
    const element = input.current!;
    const listen = () => onClosed();
    element.addEventListener('change', listen);
    return () => element.removeEventListener('change', listen);
  }, []);

  return (
    <View>
      {children}
      {isFocused && <FocusLine />}
      <input
        ref={input}
        type={mode}
        aria-label={label}
        aria-required={isRequired}
        // Also keeps a typed year to four digits.
        max={mode === 'time' ? undefined : isFutureAllowed ? '9999-12-31' : toDay(now())}
        defaultValue={shown}
        onInput={({ currentTarget: { value: text } }) => {
          // The years 0002, 0020 and 0202 are on the way to one.
          takeDraft(mode === 'date' && text.startsWith('0') ? '' : text);
        }}
        onKeyDown={(event) => {
          if (event.key === 'Enter') settle();
          else isTyping.current = !opensPicker(event);
        }}
        onClick={({ currentTarget }) => {
          settle();
          // The picker opens at the input's value, which is taken back before anybody could take it for an answer.
          if (!currentTarget.value) currentTarget.value = toInput(startsAt);
          try {
            currentTarget.showPicker();
          } catch {
            // Some embedded pages may not open it; the value can still be typed.
          }
          synchronise();
        }}
        onFocus={() => setIsFocused(true)}
        onBlur={() => {
          setIsFocused(false);
          settle();
          synchronise();
        }}
        style={{
          position: 'absolute',
          inset: 0,
          width: '100%',
          height: '100%',
          margin: 0,
          padding: 0,
          border: 0,
          boxSizing: 'border-box',
          fontSize: 16,
          opacity: 0,
          cursor: 'pointer',
        }}
      />
    </View>
  );
}
