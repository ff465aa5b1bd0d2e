/*
 * Walks through the bundled iOS and Android apps on a simulated phone, pressing controls by name
 * and waiting for texts. Two tables of steps describe the employee's and the manager's walk; the
 * first test runs both on one phone, and the second covers a notification, a refused camera and
 * the way back. Each test starts a phone of its own, checks it for faults after the journey and
 * turns it off in any case.
 */
import { PushRouteType } from '../src/core/codes';
import { expect, PASSWORD, test } from './helpers';
import { startPhone } from './phone/startPhone';

/**
 * The presses happen in order, and the text is looked for after the last one.
 */
type Step = [presses: string[], sees: string];

const back = 'Back';
const menu = 'nav-menu-button';

/**
 * Each row starts on the page where the row before it ended, so rows can't be moved freely. The
 * last one ends at the login page, where the next person signs in.
 */
const asEmployee: Step[] = [
  [['ess-clockin-tab', 'start-work-button'], 'FINISH WORK'],
  [['ess-messages-tab', 'Mia Novak'], 'other-message'],
  [[back, 'ess-calendar-tab'], 'Roster (Confirmed)'],
  [['calendar-add-button'], 'Leave'],
  [[back, 'ess-offers-tab'], '1 Shift'],
  [['ess-timesheets-tab', 'timesheet'], 'Allowances (1)'],
  [[back, menu, 'notice-board-button', 'Fire drill'], 'Notice'],
  [[back, menu, 'payslips-button', 'payslip'], 'A file'],
  [['Done', back, menu, 'personal-details-button'], 'Brooks'],
  [[back, menu, 'settings-button', 'Face recognition'], 'Set up Face Recognition'],
  [['Set up Face Recognition'], 'You will need to take three pictures'],
  [['Close', back, 'Security Settings'], 'Change password'],
  [[back, back, menu, 'logout-button'], 'Log in'],
];

const asManager: Step[] = [
  [[menu, 'switch-to-mss-button'], 'Attendance'],
  [['mss-attendance-tab'], 'Kitchen'],
  [['mss-timesheet-auth-tab', 'unauthorised-tab'], 'Unauthorised'],
  [['mss-approvals-tab'], 'Approvals'],
  [[menu, 'logout-button'], 'Log in'],
];

const toRoster = { Route: { Type: PushRouteType.rosterDay, Value: [] } };

type Phone = ReturnType<typeof startPhone>;

const signIn = async (phone: Phone, person: string) => {
  await phone.type('username-field', `${person}@demo.example`);
  await phone.type('password-field', PASSWORD);
  await phone.press('login-button');
};

/**
 * `seen` returns a list, so the text must equal a whole entry, a shown text or a test name; a part
 * of one doesn't count.
 */
const sees = (phone: Phone, text: string, after: string) =>
  expect.poll(phone.seen, { message: after }).toContain(text);

// The other journeys run in a browser, which leaves out what only phones have. These run the code of the phone
// builds, as it was bundled, on a phone whose native side alone is made up.
for (const platform of ['ios', 'android'] as const) {
  const onPhone = (title: string, journey: (phone: Phone) => Promise<void>) =>
    test(`a release build for ${platform} ${title}`, async ({ baseURL, request }) => {
      const phone = startPhone(platform, baseURL!);
      try {
        await journey(phone);
        expect(phone.faults).toEqual([]);
        const sent: any[] = await (await request.get('/_demo/events')).json();
        const reported = sent.flatMap(({ body }) => body.events ?? []);
        // `flatMap` keeps an undefined value, so an event without a list of `exceptions` would
        // fail here too.
        expect(reported.flatMap(({ exceptions }) => exceptions)).toEqual([]);
      } finally {
        // Runs after a failure as well, because the app's timers would otherwise go on calling it
        // after the test.
        phone.turnOff();
      }
    });

  onPhone('signs in, clocks in and opens its pages', async (phone) => {
    for (const [person, steps] of Object.entries({ ava: asEmployee, mia: asManager })) {
      await signIn(phone, person);
      for (const [presses, seen] of steps) {
        await phone.press(...presses);
        await sees(phone, seen, presses.join(', '));
      }
    }
  });

  onPhone('gets along with the phone around it', async (phone) => {
    await signIn(phone, 'ava');
    await phone.press('ess-clockin-tab');

    phone.receive('New roster', toRoster);
    // The title is the name to press. It comes within reach once the app has scheduled the
    // notification and agreed to a banner.
    await phone.press('New roster');
    await sees(phone, 'Roster (Confirmed)', 'the notification');

    await phone.press(back, menu, 'settings-button', 'Face recognition', 'Set up Face Recognition');
    await phone.press('Set up Face Recognition');
    await sees(phone, 'Can we access your camera?', 'the refused camera');
    await phone.press('No');

    // The page has to survive the time in the background, since `Close` is pressed on it next.
    phone.leaveAndReturn();
    await phone.press('Close');
    if (platform === 'android') phone.pressBack();
    else await phone.press(back);
    await phone.press('Security Settings');
    await sees(phone, 'Change password', 'the way back');
  });
}
