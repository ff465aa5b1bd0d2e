/*
 * Checks how a choice in one filter affects the others: which filters open again, when the list
 * stays untouched, and which parent choices narrow a filter's values.
 */
import { FilterType } from '@/core/codes';
import type { MSSFilter } from '@/core/state/records';

import { getParentItems, setActiveItems } from './choice';

const { location, department, role } = FilterType;
const items = (...keys: string[]) => keys.map((GuidKey) => ({ GuidKey, Name: GuidKey }));

const filter = (type: FilterType, parents: FilterType[] | null, chosen: string[] | null): MSSFilter => ({
  FilterItemGuidKey: `filter ${type}`,
  Name: '',
  FilterType: type,
  ParentFilterTypes: parents,
  ActiveItems: chosen && items(...chosen),
});
/**
 * A chain in which each filter names just its direct parent. Changing location therefore opens
 * department but leaves role's 'cook' alone, as the second case below expects.
 */
const filters = [
  filter(location, null, ['pier', 'harbour']),
  filter(department, [location], ['kitchen']),
  filter(role, [department], ['cook']),
];
const keysOf = (list: MSSFilter[]) =>
  list.map(({ ActiveItems }) => ActiveItems && ActiveItems.map(({ GuidKey }) => GuidKey));

test.each([
  ['the same in another order', 0, items('harbour', 'pier'), [['pier', 'harbour'], ['kitchen'], ['cook']]],
  ['another one, which opens what is right below it', 0, items('pier'), [['pier'], null, ['cook']]],
  ['none', 1, items(), [['pier', 'harbour'], [], null]],
])('choosing %s', (_, position, chosen, expected) => {
  // setActiveItems serves as a React state updater, so it must return new objects and leave its
  // input as it was.
  const before = structuredClone(filters);
  expect(keysOf(setActiveItems(filters, filters[position]!, chosen))).toEqual(expected);
  expect(filters).toEqual(before);
});

test('choosing none where nothing was chosen changes nothing', () => {
  // null and an empty choice count as equal, so department keeps 'kitchen'. `toBe` asks for the
  // very same array, with which React can skip the update.
  const open = [filter(location, null, null), filters[1]!];
  expect(setActiveItems(open, open[0]!, [])).toBe(open);
});

test('values are narrowed by what is chosen above them', () => {
  expect(getParentItems(filters, filters[1]!)).toEqual([
    { FilterType: location, GuidKeys: ['pier', 'harbour'] },
  ]);
  expect(getParentItems(filters, filters[0]!)).toBeNull();
  expect(getParentItems([filter(location, null, [])], filters[1]!)).toBeNull();
});
