import { useEffect, useRef, useState } from 'react';

import { useScreenTexts } from '@/localisation/l';

import { SearchInput } from './SearchInput';

interface CountrySearchFieldProps {
  placeholder: string;
  type: 'countries' | 'nationalities';
  onChange: (text: string, type: CountrySearchFieldProps['type']) => void;
}

/** Narrows the list of the page below while it is typed in. */
export function CountrySearchField({ placeholder, type, onChange }: CountrySearchFieldProps) {
  const { AppCommon } = useScreenTexts();
  const [value, setValue] = useState('');

  const report = (text: string) =>
    onChange(/^[a-z]*$/i.test(text) ? text : AppCommon.str_NothingOnRequest, type);
  const change = (text: string) => {
    setValue(text);
    report(text);
  };

  // The next visit of the page starts with the whole list.
  const reset = useRef(() => {});
  reset.current = () => onChange('', type);
  useEffect(() => () => reset.current(), []);

  return (
    <SearchInput
      placeholder={placeholder}
      value={value}
      onChangeText={change}
      onSubmitEditing={() => report(value)}
      onClear={() => change('')}
    />
  );
}
