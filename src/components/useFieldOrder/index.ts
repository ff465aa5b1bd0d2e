import { useRef } from 'react';
import type { TextInput } from 'react-native';

/**
 * Lets the return key lead through a form: `const field = useFieldOrder(['old', 'new'], save)`, then
 * `<FormTextField {...field('old')} />`. Names of fields that aren't shown are passed over.
 */
export function useFieldOrder<N extends string>(names: readonly N[], onLast?: () => void) {
  const inputs = useRef(new Map<N, TextInput>());
  return (name: N) => {
    const following = names.slice(names.indexOf(name) + 1);
    return {
      ref: (input: TextInput | null) => {
        if (input) inputs.current.set(name, input);
        else inputs.current.delete(name);
      },
      returnKeyType: following.length > 0 ? ('next' as const) : ('done' as const),
      onSubmit: () => {
        const next = following.find((candidate) => inputs.current.has(candidate));
        if (next) inputs.current.get(next)?.focus();
        else onLast?.();
      },
    };
  };
}
