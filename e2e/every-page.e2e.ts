/*
 * Opens the app's pages one after another and gathers what is wrong with each of them. Five walks
 * map a page name to the way there from the page before, so the order of the entries is the route
 * itself. Each walk becomes one test on one browser page, where inspect takes a step, waits for
 * the expected page and measures it at two widths. Faults of layout, naming and errors are
 * collected and compared with an empty list at the end, while a page that doesn't open or has no
 * way out stops its walk at once.
 */
import type { Page } from '@playwright/test';

import type { PageName } from '@/navigation/pages';

import {
  button,
  choose,
  drawSignature,
  expect,
  field,
  menu,
  newestCode,
  openMenu,
  openYesterday,
  pick,
  signIn,
  test,
} from './helpers';
import {
  dress,
  findBarriers,
  findCutTexts,
  findHeadingFaults,
  listenToErrors,
  readThemes,
  shownPage,
  waitUntilSettled,
  type Look,
} from './pageChecks';

// Granted beforehand, as no step answers a browser prompt; clocking in needs the position.
test.use({ permissions: ['camera', 'geolocation'], geolocation: { latitude: -33.85, longitude: 151.21 } });

type Open = (page: Page) => Promise<unknown>;
/** From the page before to this one, as a person would go. */
type Walk = Partial<Record<PageName, Open>>;

/**
 * Pages underneath stay in the document, so a test id can occur more than once. The filter leaves
 * the copies that can be seen.
 */
const id = (page: Page, name: string) => page.getByTestId(name).filter({ visible: true });
/**
 * Here and in press, first() is needed because Playwright refuses to click a locator that matches
 * several elements.
 */
const tap = (name: string | RegExp) => (page: Page) => button(page, name).first().click();
const press = (testId: string) => (page: Page) => id(page, testId).first().click();
/**
 * Pages name their exit differently, so one step covers three labels. The anchors keep out longer
 * names that merely contain one of them, such as "Back to sign-in".
 */
const back: Open = (page) =>
  button(page, /^(Back|Cancel|Close)$/)
    .first()
    .click();
const next = tap('Next');
const row: Open = (page) => id(page, 'timesheet').first().click();
/**
 * Looks inside the attachment, so that another button named "Type" on the page isn't pressed. Both
 * the leave form and the timesheet use it.
 */
const typeOfAttachment: Open = (page) => id(page, 'attachment').getByRole('button', { name: 'Type' }).click();

/**
 * Joins several actions into one, each awaited before the next begins. The result is an Open
 * again, so it can stand wherever a single step can.
 */
const steps =
  (...all: Open[]): Open =>
  async (page) => {
    for (const step of all) await step(page);
  };
const fromMenu =
  (entry: string): Open =>
  (page) =>
    openMenu(page, entry);
/**
 * Loads the start address before signing in, because signIn opens the app by itself only on a
 * blank page. Without a password here, the default of signIn applies.
 */
const as =
  (person: string, password?: string): Open =>
  async (page) => {
    await page.goto('/');
    await signIn(page, person, password);
  };
const logOut = fromMenu('logout');

/**
 * The reset of a password runs through the first four entries, each relying on the one before; the
 * later ones start over from the front page. With satisfies the exact keys stay known, so
 * everyPage below stops compiling when a page name has no step.
 */
const atTheDoor = {
  LoginPage: (page) => page.goto('/'),
  ForgotPasswordPage: (page) => page.getByText('Forgot your password?').click(),
  ConfirmResetPasswordPage: steps(
    (page) => field(page, 'Email').fill('ava@demo.example'),
    tap('Reset password'),
    tap('OK'),
  ),
  // The code comes from the reset that the step before asked for. newestCode waits until the demo
  // has sent one, so no pause is needed.
  ChangePasswordWithCodePage: async (page) => {
    await page.getByLabel('Enter a reset password code').fill(await newestCode(page.request));
    await button(page, 'Change password').click();
  },
  EnterOnboardingCode: steps(
    (page) => page.goto('/'),
    (page) =>
      page
        .getByText(/onboarding/i)
        .last()
        .click(),
  ),
  CreatePasswordPage: as('tom', 'Welcome-1'),
  SelectInstancePage: as('ben'),
  SelectEntryPoint: as('omar'),
  AccountValidationPage: as('sam'),
} satisfies Walk;

/**
 * Between the lists of choices each step first goes back to the form, since a list covers the
 * question that opens the next one. A form is only filled in by the step that leaves it, for
 * instance the personal details on the way to BankAccountPage.
 */
const asNewEmployee = {
  SetPassword: (page) => page.goto('/?email=maya@demo.example&code=112358'),
  Step1Page: steps(
    (page) => field(page, 'Create Password').fill('Sunrise-6am'),
    (page) => field(page, 'Confirm Password').fill('Sunrise-6am'),
    next,
  ),
  Titles: tap(/^Title name/),
  Gender: steps(back, tap(/^Gender/)),
  Nationalities: steps(back, tap(/^Nationality/)),
  VisaTypes: steps(back, tap(/^Visa/)),
  Countries: steps(back, tap(/^Country/)),
  States: steps(back, tap(/^State/)),
  BankAccountPage: steps(
    back,
    (page) => pick(page, /^Title name/, 'Ms'),
    (page) => pick(page, /^Gender/, 'Female'),
    (page) => page.getByLabel('Date of birth').fill('1994-05-17'),
    (page) => field(page, 'Address').pressSequentially('12 harb'),
    (page) => page.getByText('12 Harbour Street, Sydney').click(),
    (page) => field(page, 'Mobile').fill('0400 000 555'),
    next,
  ),
  TFNDeclarationPage: steps((page) => field(page, 'BSB Code').pressSequentially('062000'), next),
  TFNOptions: tap(/What is your tax file number/),
  SuperannuationChoiceForm: steps(
    back,
    (page) => pick(page, /What is your tax file number/, 'Enter your tax file number (TFN).'),
    (page) => pick(page, /^Title name/, 'Ms'),
    (page) => field(page, 'Tax file number (TFN)').fill('123 456 782'),
    (page) => pick(page, /On what basis/, 'Casual employment'),
    (page) => pick(page, /Australian resident/, 'A working holiday maker'),
    (page) => pick(page, /tax-free threshold/, 'No'),
    (page) => pick(page, /Higher Education/, 'No'),
    next,
  ),
  ChooseSuperannuationFund: tap(/future super/),
  Step4Page: steps(
    back,
    (page) => pick(page, /future super/, 'The super fund nominated by my employer'),
    next,
  ),
  UploadsPage: next,
  DocumentEditorPage: tap('Add Document'),
  DocumentTypes: tap(/^Choose type/),
  // The same address as for SetPassword, but by now Maya has created a password, so the app asks
  // for it instead. This entry therefore has to come after Step1Page.
  ValidateOnboardingPassword: (page) => page.goto('/?email=maya@demo.example&code=112358'),
  // A different person takes over here, whose address leads straight to the documents.
  SigningDocuments: (page) => page.goto('/?email=petra@demo.example&code=864209'),
  SignaturePage: async (page) => {
    const sign = button(page, 'Sign documents');
    await expect(sign).toBeVisible();
    for (const document of await page.getByTestId('generated-document').all()) {
      // The wait for the new browser page starts together with the click; begun afterwards, it
      // could miss a viewer that opens quickly.
      const [viewer] = await Promise.all([page.context().waitForEvent('page'), document.click()]);
      await viewer.close();
    }
    await page.getByRole('checkbox').click();
    await sign.click();
  },
  OnboardingFinal: steps(drawSignature, tap(/^Sign$/), async (page) => {
    // Filling starts only when the field has the focus, which shows that the question for the code
    // is open.
    await expect(field(page, 'Security code')).toBeFocused();
    await field(page, 'Security code').fill(await newestCode(page.request));
    await button(page, 'Continue').click();
  }),
} satisfies Walk;

/**
 * The number of back steps equals the pages stacked up so far. CalendarPage, for example, needs
 * three, for the breakdown, the hours and the notification, before the tabs can be reached. Adding
 * a page in between changes that count for the entry that follows.
 */
const asEmployee = {
  MessagesPage: as('ava'),
  Dialog: (page) => page.getByText('Mia Novak').first().click(),
  NotificationDetails: steps(back, press('notifications-tab'), (page) =>
    page.getByText('Confirm your hours').click(),
  ),
  AnnualWageConfirmHours: (page) => page.getByRole('link').first().click(),
  AnnualWageFullBreakdown: press('breakdown'),
  CalendarPage: steps(back, back, back, press('ess-calendar-tab')),
  RosterDetailsPage: (page) => page.getByText('Roster (Confirmed)').first().click(),
  CalendarOptionsPage: steps(back, press('calendar-add-button')),
  SelectPreloaded: press('leave-type-button'),
  Select: steps(back, press('add-attachment'), typeOfAttachment),
  OffersPage: steps(back, back, press('ess-offers-tab')),
  OfferDetailsPage: steps((page) => page.getByText('1 Shift').first().click(), tap(/8:00 AM - 2:00 PM/)),
  BidDetailsPage: steps(
    back,
    back,
    (page) => page.getByRole('tab', { name: /^Bids/ }).click(),
    (page) => page.getByText('2 Shifts').click(),
    tap(/3:00 PM - 10:00 PM/),
  ),
  Timesheets: steps(back, back, press('ess-timesheets-tab')),
  NewTimesheetPage: row,
  NewTimesheetDetailsValuesPage: steps(tap('Details'), tap(/^Location/)),
  AllowanceTypesPage: steps(back, tap(/^Allowances/), tap(/add an allowance/i), tap(/^Type/)),
  AttachmentTypesPage: steps(back, tap(/^Attachments/), tap('Add an attachment'), typeOfAttachment),
  TimesheetApproverPage: steps(back, tap(/^Approvals/), tap(/^Sign$/)),
} satisfies Walk;

/**
 * Several people share this walk. A change of person goes through the menu's logout or the button
 * on the lock screen, because a sign-in needs the login page.
 */
const asEmployeeFromTheMenu = {
  SettingsPage: steps(as('ava'), fromMenu('settings')),
  PushNotificationsPage: tap('Push notifications'),
  Theme: steps(back, tap('Theme')),
  Languages: steps(back, tap('Select language')),
  FaceRecognition: steps(back, tap('Face recognition')),
  FaceRecognitionSetup: tap('Set up Face Recognition'),
  SecuritySettings: steps(back, back, tap('Security Settings')),
  ChangePasswordPage: tap('Change password'),
  EnterPhoneNumber: steps(back, press('two-factor-auth-switcher')),
  PincodeChange: steps(back, press('pin-switcher')),
  PersonalDetails: steps(back, back, back, fromMenu('personal-details')),
  Noticeboard: steps(back, fromMenu('notice-board')),
  NoticePage: (page) => page.getByText('Fire drill').click(),
  Payslips: steps(back, fromMenu('payslips')),
  ClockingPage: steps(back, press('ess-clockin-tab')),
  NPS: steps(
    (page) => menu(page).click(),
    (page) => page.getByTestId('side-menu-role').click({ delay: 800 }),
    (page) => button(page, 'Close menu').click({ position: { x: 385, y: 300 } }),
    press('start-work-button'),
  ),
  LockScreen: async (page) => {
    // The lock is switched on directly in the browser's storage. The running app isn't told of it,
    // so the page must be reloaded for the lock to show. The next entry starts on that lock screen
    // and leaves it by logging out.
    await page.evaluate(() => {
      localStorage.setItem('kestrowane.isPincodeEnabled', 'true');
      localStorage.setItem('kestrowane.pincode', '1357');
    });
    await page.reload();
  },
  ClockingShiftEditor: steps(
    press('lock-screen-logout'),
    as('sam'),
    async (page) => page.getByTestId('pincode-input').fill(await newestCode(page.request)),
    next,
    press('ess-clockin-tab'),
    (page) => page.getByText('Change', { exact: true }).click(),
  ),
  ShiftDetails: tap(/^Location/),
  ShiftTransferEditor: steps(back, back, press('start-work-button'), tap('Shift transfer')),
  CovidSurvey: steps(back, logOut, as('noah'), (page) => menu(page).click(), tap('CoronaVirus Health Check')),
  FlexiblePayScreen: steps(
    back,
    logOut,
    as('omar'),
    (page) => page.getByRole('radio', { name: 'Login' }).click(),
    next,
    press('ess-timesheets-tab'),
    tap('Get paid early?'),
  ),
} satisfies Walk;

/**
 * Begins by switching Mia to the manager's side; the tabs used afterwards belong to that side. The
 * shift opened for AttendanceDetails is also the one offered in the two entries after it.
 */
const asManager = {
  MSSDashboardPage: steps(as('mia'), fromMenu('switch-to-mss')),
  AttendanceSummaryPage: press('dashboard-attendance-button'),
  Attendance: steps(back, press('mss-attendance-tab')),
  SelectMSSFilter: tap('Filter'),
  SelectMSSFilterValue: press('filter'),
  EmployeeSearchPage: steps(back, back, tap('Search')),
  // No press is needed here: typing a name into the search already leads to this page.
  FilteredEmployeesPage: (page) => page.getByTestId('attendance-employee-search-field').fill('leo'),
  AttendanceDetails: steps(
    back,
    (page) => id(page, 'departments-list-item').filter({ hasText: 'Kitchen' }).click(),
    (page) => id(page, 'attendance-shift').filter({ hasText: 'Kim Tran' }).click(),
  ),
  SendOfferPage: steps(press('attendance-replace-button'), tap('No, proceed with offer')),
  AvailableEmployees: steps(press('duplicate-shift-button'), tap('Find People')),
  TimesheetAuthorisation: steps(back, back, back, press('mss-timesheet-auth-tab')),
  QuickAuthorisation: steps(openYesterday, press('unauthorised-tab'), (page) =>
    choose(page, id(page, 'timesheet-auth-item').filter({ hasText: 'No end time' }).first(), 'Set end time'),
  ),
  Employees: steps(back, press('timesheet-auth-add-button'), tap(/^Employee/)),
  Approvals: steps(back, back, press('mss-approvals-tab')),
  LeaveDetails: steps(press('show-all-tab'), press('leave-request-item')),
} satisfies Walk;

/** The app's own start is no page to open, and nothing leads to the other one. */
export const everyPage: Record<Exclude<PageName, 'AfterSplash' | 'SmsAuthFinal'>, Open> = {
  ...atTheDoor,
  ...asNewEmployee,
  ...asEmployee,
  ...asEmployeeFromTheMenu,
  ...asManager,
};

/** A page that insists on an answer is left by giving one. */
const wayOut = /^(Back|Menu|Cancel|Close|Log ?out|Log in|Back to sign-in|Create|Not for me)$/i;

/** A page takes a moment to hear of a new width; what is wrong then passes. */
async function findLasting(look: () => Promise<string[]>): Promise<string[]> {
  // Holds the result of the latest look only, so a fault that has passed in the meantime isn't
  // returned.
  let faults: string[] = [];
  const isSound = async () => (faults = await look()).length === 0;
  // Looks again until nothing is found or two seconds are over. The time-out is swallowed on
  // purpose: the caller gets the remaining faults as a list, and the walk can go on to the next
  // page.
  await expect
    .poll(isSound, { timeout: 2_000 })
    .toBe(true)
    .catch(() => {});
  return faults;
}

/** All that is wrong with the pages of a walk. */
async function inspect(page: Page, walk: Walk, themes: Look[]): Promise<string[]> {
  const faults: string[] = [];
  // Shared with report, which reads it at the moment of a fault. An error that reaches the
  // listener between two checks is thus filed under the page being visited then.
  let name = '';
  const report = (fault: string) => faults.push(`${name}: ${fault}`);
  listenToErrors(page, report);
  // Object.entries keeps the order in which such keys were written, and the walk depends on it.
  for (const [title, open] of Object.entries(walk) as [PageName, Open][]) {
    name = title;
    await test.step(name, async () => {
      await open(page);
      // This one page goes by another name in the app than in the list of pages; for the others
      // both are the same.
      const shown = title === 'AvailableEmployees' ? 'AvailableEmployeesScreen' : title;
      // Checked before anything is measured, as otherwise the faults of the previous page could be
      // reported under this name.
      await expect.poll(() => shownPage(page)).toBe(shown);
      await waitUntilSettled(page);
      await expect(
        button(page, wayOut)
          .or(page.getByRole('link', { name: wayOut }))
          .first(),
      ).toBeVisible();
      // The index pairs each width with a theme: 320 goes with the first, 390 with the second.
      // Since 390 comes last, the following page is opened at that width, and the click 385 points
      // across in NPS wouldn't fit into 320.
      for (const [index, width] of [320, 390].entries()) {
        await page.setViewportSize({ width, height: 844 });
        for (const fault of await findLasting(() => findHeadingFaults(page))) report(`${fault} at ${width}`);
        await dress(page, themes[index]!);
        for (const cut of await findLasting(() => findCutTexts(page))) report(`cut off at ${width}: ${cut}`);
        // To look at the pages: SHOTS names a folder.
        if (process.env.SHOTS) await page.screenshot({ path: `${process.env.SHOTS}/${name}-${width}.png` });
      }
      for (const barrier of await findBarriers(page, themes.at(-1)!)) report(barrier);
    });
  }
  return faults;
}

/**
 * The keys complete the titles of the tests, so they have to read well after "every page".
 */
const walks = {
  'before the sign-in': atTheDoor,
  'of a new employee': asNewEmployee,
  'of an employee': asEmployee,
  'behind the menu': asEmployeeFromTheMenu,
  'of a manager': asManager,
};

for (const [place, walk] of Object.entries(walks)) {
  test(`every page ${place} opens, fits, leads out and shuts nobody out`, async ({ page }) => {
    // One test visits a whole walk, at two widths per page, and needs far more time than a single
    // journey.
    test.setTimeout(180_000);
    const themes = await readThemes(page);
    // A control that never appears fails after 20 seconds, at the step where it is missing,
    // instead of using up the three minutes of the walk.
    page.setDefaultTimeout(20_000);
    expect(await inspect(page, walk, themes)).toEqual([]);
  });
}
