/**
 * `text` with its placeholders "{0}", "{1}" and so on replaced by `values`, taken as plain text. No text
 * gives "", so that a text missing from a company's strings never breaks a screen.
 */
export function fill(
  text: string | null | undefined,
  ...values: (string | number | null | undefined)[]
): string {
  return (text ?? '').replace(/\{(\d+)\}/g, (placeholder, index: string) =>
    Number(index) < values.length ? String(values[Number(index)] ?? '') : placeholder,
  );
}
