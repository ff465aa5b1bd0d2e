type Sections<T> = Record<string, T[]>;

/** Names that begin with no letter, at the end of the list. */
const OTHER = '#';

function titleOf(name: string): string {
  // "Åland" is looked for under A.
  const first = name.trim().normalize('NFD').charAt(0).toUpperCase();
  const isLetter = first.toLowerCase() !== first || first > '\u007f';
  return isLetter ? first : OTHER;
}

const byTitle = (a: string, b: string): number =>
  Number(a === OTHER) - Number(b === OTHER) || a.localeCompare(b);

function create<T>(items: readonly T[], nameOf: (item: T) => string): Sections<T> {
  const sorted = [...items].sort((a, b) => nameOf(a).localeCompare(nameOf(b)));
  const groups = new Map<string, T[]>();
  for (const item of sorted) {
    const title = titleOf(nameOf(item));
    groups.set(title, [...(groups.get(title) ?? []), item]);
  }
  return Object.fromEntries([...groups].sort(([a], [b]) => byTitle(a, b)));
}

/** Lists in sections by first letter: a record from section title to its rows, in display order. */
export const AlphabetListExt = {
  create: <T extends object>(items: readonly T[], field: keyof T): Sections<T> =>
    create(items, (item) => String(item[field] ?? '')),

  getTemplate: (names: readonly string[]): Sections<string> => create(names, (name) => name),

  /** The sections narrowed to the names that contain `text` in any letter case. */
  filter(text: string, sections: Sections<string>): Sections<string> {
    const wanted = text.trim().toLowerCase();
    return Object.fromEntries(
      Object.entries(sections)
        .map(
          ([title, names]) => [title, names.filter((name) => name.toLowerCase().includes(wanted))] as const,
        )
        .filter(([, names]) => names.length > 0),
    );
  },
};
