/*
 * Checks that every app text whose name begins with "tab_" has a German text that isn't empty, in
 * the same section.
 */
import { dictionaries } from '../src/localisation/defaults';
import { germanTexts } from './data/texts';

it('has a German text for each tab, as a row in two languages looks broken', () => {
  const tabs = Object.entries(dictionaries).flatMap(([section, texts]) =>
    Object.keys(texts).flatMap((name) => (name.startsWith('tab_') ? [[section, name] as const] : [])),
  );
  // Guards the next check, which an empty list of tabs would pass.
  expect(tabs).toContainEqual(['OffersAndBids', 'tab_Offers']);
  expect(tabs.filter(([section, name]) => !germanTexts[section]?.[name])).toEqual([]);
});
