type Text = string | null | undefined;

const NO_BREAK_SPACE = '\u00a0';

export const StringExt = {
  /** The language code of a locale tag: "en-AU" and "en_AU" give "en". */
  normaliseLocale(locale: Text): string {
    const language = (locale ?? '').trim().split(/[-_]/)[0]!.toLowerCase();
    // Older Android versions call Indonesian by its former code.
    return language === 'in' ? 'id' : language;
  },

  /** 1 when version `a` is newer than `b`, -1 when it is older, else 0; compared number by number. */
  compareVersions(a: string, b: string): -1 | 0 | 1 {
    const left = a.split('.').map(Number);
    const right = b.split('.').map(Number);
    for (let i = 0; i < Math.max(left.length, right.length); i++) {
      const difference = (left[i] ?? 0) - (right[i] ?? 0);
      if (difference) {
        return difference > 0 ? 1 : -1;
      }
    }
    return 0;
  },

  /**
   * Binds the last two words, so that the last one never stands alone on its line. Long words stay apart: in large
   * type the two would be wider than a phone.
   */
  fixWidows(text: Text): string {
    return (text ?? '').replace(
      /(\S[^\S\n]+)(\S+)[^\S\n]+(\S+)(\s*)$/,
      (whole, before: string, first: string, last: string, end: string) =>
        first.length + last.length > 16 ? whole : `${before}${first}${NO_BREAK_SPACE}${last}${end}`,
    );
  },

  /** The initials of a name: the first letters of its first and last word. */
  getFirstLetters(name: Text): string {
    const words = (name ?? '').trim().split(/\s+/);
    const picked = words.length > 1 ? [words[0]!, words[words.length - 1]!] : words;
    return picked.map((word) => (Array.from(word)[0] ?? '').toUpperCase()).join('');
  },

  /** A text with what stands behind it in brackets: "Ava Brooks (H-1008)". Either may be missing. */
  withDetail(text: Text, detail: Text): string {
    return [text, detail && `(${detail})`].filter(Boolean).join(' ');
  },

  isAustralia(country: Text): boolean {
    return country?.trim().toLowerCase() === 'australia';
  },

  toUpperCase<T extends Text>(text: T, shouldCapitalize?: boolean): T {
    return (shouldCapitalize && text ? text.toUpperCase() : text) as T;
  },
};
