import { useState } from 'react';
import type { TextInput } from 'react-native';

import { createFieldOrder } from './order';

/**
 * Lets the return key lead through a form: `const field = useFieldOrder(['old', 'new'], save)`, then
 * `<FormTextField {...field('old')} />`. Names of fields that aren't shown are passed over.
 */
export function useFieldOrder<N extends string>(names: readonly N[], onLast?: () => void) {
  const [fields] = useState(() => createFieldOrder<TextInput>(names));
  return (name: N) => ({
    ref: (input: TextInput | null) => (input ? fields.add(name, input) : undefined),
    returnKeyType: fields.isLast(name) ? ('done' as const) : ('next' as const),
    onSubmit: () => {
      const next = fields.after(name)[0];
      if (next) fields.get(next)?.focus();
      else onLast?.();
    },
  });
}
