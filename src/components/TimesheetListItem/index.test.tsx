/*
 * Renders the card with different props and checks its four texts, their colour and the colour of
 * the bar. A second test finds the marks by the names a screen reader gets.
 */
import { render, screen } from '@testing-library/react-native';

import { Color, themes } from '@/core/theme';

import { TimesheetListItem } from '.';

const { ACCENT, GREEN } = themes.espresso;
const day = { adjustedDateTimeStart: '2022-04-22T08:00:00', adjustedDateTimeEnd: '2022-04-22T14:00:00' };
const times = '(8:00 - 14:00)';

// Each row holds a name, the props, the four texts in the order day, month, time, details, then
// the bar's colour and the text's. The leave rows omit isLeaveType and so rely on its default.
test.each([
  [
    'leave',
    { ...day, status: 0, shiftType: 'Paid' },
    ['22', 'Apr, Fri', times, 'Leave (Paid)'],
    ACCENT,
    ACCENT,
  ],
  ['leave of no known kind', { ...day, shiftType: null }, ['22', 'Apr, Fri', times, 'Leave'], ACCENT, ACCENT],
  [
    'authorised work',
    { ...day, status: 0, isLeaveType: false, location: 'Harbour', role: 'Baker' },
    ['22', 'Apr, Fri', times, 'Harbour, Baker'],
    GREEN,
    Color.black,
  ],
  [
    'work that is neither authorised nor timed',
    {
      adjustedDateTimeStart: null,
      adjustedDateTimeEnd: null,
      status: 3,
      isLeaveType: false,
      department: 'Bar',
    },
    ['--:--', '--:--', '(--:-- - --:--)', 'Bar'],
    Color.darkGrey,
    Color.darkGrey,
  ],
])('shows %s', (_name, props, texts, bar, ink) => {
  render(<TimesheetListItem {...props} />);
  const shown = ['day', 'month', 'time', 'details'].map((id) => screen.getByTestId(id));
  expect(shown.map((text) => text.props.children)).toEqual(texts);
  shown.forEach((text) => expect(text).toHaveStyle({ color: ink }));
  // The card is the outermost view, so it comes first among whatever has this id.
  expect(screen.getAllByTestId('root')[0]).toHaveStyle({ borderLeftColor: bar });
});

test('its marks have names', () => {
  render(<TimesheetListItem {...day} status={0} isLeaveType={false} hasAttachment />);
  expect(screen.getByLabelText('Attachments')).toBeTruthy();
  expect(screen.getByLabelText('Authorised')).toBeTruthy();
});
