/*
 * Checks splitMessage through a table: each message is cut with links switched on, its pieces are
 * drawn back into one string with marks around them, and the string is compared.
 */
import { splitMessage } from './messageParts';

/** Highlighted pieces in brackets, links in angle brackets. */
const draw = (message: string, search?: string) =>
  splitMessage(message, search, true)
    .map(({ text, isHighlighted, link }) => {
      // Brackets go inside the angle brackets, so the cut within a link shows: the address falls
      // into two pieces, and both still carry the link.
      const shown = isHighlighted ? `[${text}]` : text;
      return link ? `<${shown}>` : shown;
    })
    .join('');

test.each([
  ['Roster and roster', ' roster ', '[Roster] and roster'],
  ['At 9.30 or 9x30', '9.30', 'At [9.30] or 9x30'],
  ['Come (soon)', '(', 'Come [(]soon)'],
  ['İstanbul pier', 'PIER', 'İstanbul [pier]'],
  ['Nothing here', 'roster', 'Nothing here'],
  ['Blanks only', '  ', 'Blanks only'],
  ['', 'a', ''],
  ['See https://a.example/b?c=1, then', '', 'See <https://a.example/b?c=1>, then'],
  [
    '(https://a.example/x_(y)) or mailto:a@b.example.',
    '',
    '(<https://a.example/x_(y))> or <mailto:a@b.example>.',
  ],
  ['Read https://a.example/roster now', 'roster', 'Read <https://a.example/><[roster]> now'],
  ['Run javascript:alert(1)', '', 'Run javascript:alert(1)'],
])('%s, searched for "%s"', (message, search, drawn) => {
  expect(draw(message, search)).toBe(drawn);
});
