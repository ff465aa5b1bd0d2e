import { expect, PASSWORD, test } from './helpers';
import { startPhone } from './phone/startPhone';

type Step = [presses: string[], sees: string];

const back = 'Back';

const asEmployee: Step[] = [
  [['ess-clockin-tab', 'start-work-button'], 'FINISH WORK'],
  [['ess-messages-tab', 'Mia Novak'], 'other-message'],
  [[back, 'ess-calendar-tab'], 'Roster (Confirmed)'],
  [['calendar-add-button'], 'Leave'],
  [[back, 'ess-offers-tab'], '1 Shift'],
  [['ess-timesheets-tab', 'timesheet'], 'Allowances (1)'],
  [[back, 'notice-board-button', 'Fire drill'], 'Notice'],
  [[back, 'payslips-button'], 'Payslips'],
  [['personal-details-button'], 'Brooks'],
  [['settings-button', 'Face recognition'], 'Set up Face Recognition'],
  [['Set up Face Recognition'], 'You will need to take three pictures'],
  [['Close', back, 'Security Settings'], 'Change password'],
  [[back, 'logout-button'], 'Log in'],
];

const asManager: Step[] = [
  [['switch-to-mss-button'], 'Attendance'],
  [['mss-attendance-tab'], 'Kitchen'],
  [['mss-timesheet-auth-tab', 'unauthorised-tab'], 'Unauthorised'],
  [['mss-approvals-tab'], 'Approvals'],
  [['logout-button'], 'Log in'],
];

// The other journeys run in a browser, which leaves out what only phones have. These run the code of the phone
// builds, as it was bundled, on a phone whose native side alone is made up.
for (const platform of ['ios', 'android'] as const) {
  test(`a release build for ${platform} signs in, clocks in and opens its pages`, async ({ baseURL }) => {
    const phone = startPhone(platform, baseURL!);
    try {
      for (const [person, steps] of Object.entries({ ava: asEmployee, mia: asManager })) {
        await phone.type('username-field', `${person}@demo.example`);
        await phone.type('password-field', PASSWORD);
        await phone.press('login-button');
        for (const [presses, sees] of steps) {
          await phone.press(...presses);
          await expect.poll(phone.seen, { message: presses.join(', ') }).toContain(sees);
        }
      }
      expect(phone.faults).toEqual([]);
    } finally {
      phone.turnOff();
    }
  });
}
