type Fields = Record<string, any>;

export const ObjectExt = {
  /** A record, an error or a reply; not null, a list, a text or a number. */
  isObject(value: unknown): value is Fields {
    return typeof value === 'object' && value !== null && !Array.isArray(value);
  },

  /**
   * The record reached by following `path`: the very one, so that callers can write to it. A missing
   * step gives an empty record.
   */
  getNestedLink(record: Fields | null | undefined, path?: readonly string[] | null): Fields {
    return (path ?? []).reduce<Fields>((link, key) => link[key] ?? {}, record ?? {});
  },

  /** The key under which `value` stands. */
  getKey(record: Fields | null | undefined, value: unknown): string | undefined {
    return Object.keys(record ?? {}).find((key) => record![key] === value);
  },

  /** The code of the country called `name`, in any letter case. */
  getCountryCode(
    name: string | null | undefined,
    countries: Record<string, string> | null | undefined,
  ): string | undefined {
    const wanted = name?.trim().toLowerCase();
    return Object.keys(countries ?? {}).find((code) => countries![code]?.toLowerCase() === wanted);
  },

  /** A copy without the fields that hold no value. */
  sanitise<T extends object>(record: T): { [K in keyof T]?: NonNullable<T[K]> } {
    return Object.fromEntries(
      Object.entries(record).filter(([, value]) => value !== null && value !== undefined),
    ) as { [K in keyof T]?: NonNullable<T[K]> };
  },

  /** JSON text as a value; null for what is not JSON. */
  parse<T = any>(text: string | null | undefined): T | null {
    try {
      return JSON.parse(text ?? 'null') as T;
    } catch {
      return null;
    }
  },
};
