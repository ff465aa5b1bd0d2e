/** A form's type names the boundary between its parts, which only the one who sends it knows. */
export function withoutFormType(
  headers: Record<string, string> = {},
  body?: unknown,
): Record<string, string> {
  if (!(body instanceof FormData)) return headers;
  return Object.fromEntries(
    Object.entries(headers).filter(([name]) => name.toLowerCase() !== 'content-type'),
  );
}
