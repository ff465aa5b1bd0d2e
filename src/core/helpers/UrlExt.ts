const decode = (text: string): string => {
  try {
    return decodeURIComponent(text.replace(/\+/g, ' '));
  } catch {
    return text;
  }
};

export const UrlExt = {
  /** The query of an address as a record of decoded values. */
  getSearchParams(link: string | null | undefined): Record<string, string> {
    const query = (link ?? '').split('#')[0]!.split('?').slice(1).join('?');
    return Object.fromEntries(
      query
        .split('&')
        .filter(Boolean)
        .map((part) => {
          const [name = '', ...value] = part.split('=');
          return [decode(name), decode(value.join('='))];
        }),
    );
  },

  /** `path` with `values` as its query: every value escaped, the order kept. */
  withQuery(path: string, values: Record<string, string | number | boolean | null | undefined>): string {
    const parts = Object.entries(values)
      .filter(([, value]) => value !== undefined)
      .map(([name, value]) => `${name}=${encodeURIComponent(String(value))}`);
    return parts.length > 0 ? `${path}?${parts.join('&')}` : path;
  },
};
