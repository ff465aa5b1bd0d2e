/*
 * A search field that keeps its own text and reports it once typing pauses. Each change shows at
 * once but restarts the timer, so `onChange` gets only the last text.
 */
import { useEffect, useRef, useState } from 'react';

import { SearchInput } from './SearchInput';

interface NavSearchFieldProps {
  placeholder: string;
  /** Gets the text, without blanks around it, once typing has paused. */
  onChange: (text: string) => void;
  testID?: string;
  accessibilityLabel?: string;
  /** Length of the pause in ms. */
  changeTimeoutDuration?: number;
}

export function NavSearchField({
  placeholder,
  onChange,
  testID = 'search-field',
  accessibilityLabel = placeholder,
  changeTimeoutDuration = 300,
}: NavSearchFieldProps) {
  const [text, setText] = useState('');
  const changeTimeoutId = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Drops a waiting report when the field goes, so `onChange` isn't called after that.
  useEffect(() => () => clearTimeout(changeTimeoutId.current), []);

  const change = (next: string) => {
    setText(next);
    clearTimeout(changeTimeoutId.current);
    // With 300 ms, "a" typed at 0 and "an" at 200 give one report, "an", at 500. Clearing waits as
    // well.
    changeTimeoutId.current = setTimeout(() => onChange(next.trim()), changeTimeoutDuration);
  };
  return (
    <SearchInput
      testID={testID}
      placeholder={placeholder}
      accessibilityLabel={accessibilityLabel}
      value={text}
      onChangeText={change}
      onClear={() => change('')}
    />
  );
}
