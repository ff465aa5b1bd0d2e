/*
 * Checks that the name tables on Icon turn dashed glyph names into camel-cased keys, and what a
 * malformed name draws and warns about.
 */
import { render, screen } from '@testing-library/react-native';

import { Icon, type IconName } from '.';

test('names join the set and the glyph', () => {
  expect(Icon.kw.arrowRightFilled).toBe('kw/arrow-right-filled');
  expect(Icon.ion.mdArrowDropleftCircle).toBe('ion/md-arrow-dropleft-circle');
});

// With 'kw/lock/old' whatever follows the second slash is dropped, so 'lock' is looked up and
// nothing is warned. An unknown glyph of a known set still leaves its empty box.
test.each([
  ['kw/lock/old', true, undefined],
  ['kw/unknown', true, 'There is no unknown icon in Kestrowane font.'],
  ['kw', true, 'There is no undefined icon in Kestrowane font.'],
  ['other/lock', false, 'Unknown icons set: "other"'],
])('"%s" keeps its place: %p, warning: %p', (name, isDrawn, warning) => {
  const warn = jest.spyOn(console, 'warn').mockImplementation(() => {});
  render(<Icon name={name as IconName} />);
  expect(Boolean(screen.queryByTestId('root', { includeHiddenElements: true }))).toBe(isDrawn);
  expect(warn.mock.calls).toEqual(warning ? [[warning]] : []);
  warn.mockRestore();
});
