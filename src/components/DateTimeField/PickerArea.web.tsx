import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';

import { FocusLine } from '@/components/FocusLine';
import { now, parse, toDay } from '@/core/dates';

import type { PickerAreaProps } from './PickerArea.types';

const inputs = {
  date: { type: 'date', pattern: 'YYYY-MM-DD', max: 'YYYY-MM-DD' },
  time: { type: 'time', pattern: 'HH:mm', max: null },
  datetime: { type: 'datetime-local', pattern: 'YYYY-MM-DDTHH:mm', max: 'YYYY-MM-DDT23:59' },
} as const;

/** The browser's own input lies unseen over the field, which shows the value in the app's format. */
export function PickerArea({
  mode,
  value,
  startsAt,
  isFutureAllowed,
  label,
  isRequired,
  onPick,
  children,
}: PickerAreaProps) {
  const input = useRef<HTMLInputElement>(null);
  const [isFocused, setIsFocused] = useState(false);
  const { type, pattern, max } = inputs[mode];
  const date = parse(value || null);
  const shown = date.isValid() ? date.format(pattern) : '';

  // Not a controlled input: React would put the old value back while a year is half typed.
  const synchronise = () => {
    if (input.current && input.current.value !== shown) input.current.value = shown;
  };
  useEffect(synchronise, [shown]);

  return (
    <View>
      {children}
      {isFocused && <FocusLine />}
      <input
        ref={input}
        type={type}
        aria-label={label}
        aria-required={isRequired}
        max={isFutureAllowed || !max ? undefined : now().format(max)}
        defaultValue={shown}
        onChange={({ target: { value: typed } }) => {
          if (mode === 'time') onPick(typed && `${toDay(now())}T${typed}`);
          // While a year is typed, the browser reports the years 0002, 0020 and 0202.
          else if (!typed.startsWith('0')) onPick(typed);
        }}
        onClick={({ currentTarget }) => {
          // The picker opens at the input's value, which is taken back before anybody could take it for an answer.
          const start = parse(startsAt || null);
          if (!currentTarget.value && start.isValid()) currentTarget.value = start.format(pattern);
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
