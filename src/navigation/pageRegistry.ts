import type { ComponentType } from 'react';

import { prepareOfflineStub } from '@/components/OfflineStub';
import { CustomStorage } from '@/core/storage';
import { LoginPage } from '@/Scenes/Login/LoginPage';

import { loadBars } from './bars';
import { AfterSplash } from './startup/AfterSplash';

/**
 * Which screen draws which page. Only this module knows the screens, and only the page renderer knows this
 * module. A feature's code is loaded when its first page opens, or before that while the app is idle.
 *
 * A feature joins with a module `src/Scenes/<Feature>/screens.ts` that exports
 * `screens: { [page title]: component }`, and its line in `features`.
 */

// Each screen names its own props; the renderer gives all of them what `ScreenProps` says.
export type Screen = ComponentType<any>;
type Screens = Record<string, Screen>;

interface Feature {
  load: () => Promise<{ screens: Screens }>;
  pages: string;
}

/** In the order in which they are loaded ahead. */
const features: Feature[] = [
  { load: () => import('@/Scenes/Login/screens'), pages: 'SelectEntryPoint SelectInstancePage' },
  {
    load: () => import('@/Scenes/Security/screens'),
    pages: 'AccountValidationPage LockScreen SmsAuthFinal SecuritySettings PincodeChange EnterPhoneNumber',
  },
  { load: () => import('@/Scenes/Messages/screens'), pages: 'MessagesPage' },
  { load: () => import('@/Scenes/Messages/conversation/screens'), pages: 'Dialog NotificationDetails' },
  {
    load: () => import('@/Scenes/Clocking/screens'),
    pages: 'ClockingPage ClockingShiftEditor ShiftTransferEditor ShiftDetails',
  },
  { load: () => import('@/Scenes/CovidSurvey/screens'), pages: 'CovidSurvey' },
  { load: () => import('@/Scenes/Calendar/screens'), pages: 'CalendarPage RosterDetailsPage' },
  { load: () => import('@/Scenes/CalendarOptions/screens'), pages: 'CalendarOptionsPage' },
  {
    load: () => import('@/Scenes/Timesheets/screens'),
    pages: `Timesheets NewTimesheetPage NewTimesheetDetailsValuesPage Employees AttachmentTypesPage
      AllowanceTypesPage TimesheetApproverPage`,
  },
  {
    load: () => import('@/Scenes/AnnualisedWage/screens'),
    pages: 'AnnualWageConfirmHours AnnualWageFullBreakdown',
  },
  { load: () => import('@/Scenes/Offers/screens'), pages: 'OffersPage OfferDetailsPage BidDetailsPage' },
  { load: () => import('@/Scenes/Noticeboard/screens'), pages: 'Noticeboard NoticePage' },
  { load: () => import('@/Scenes/Dashboard/screens'), pages: 'MSSDashboardPage AttendanceSummaryPage' },
  {
    load: () => import('@/Scenes/Attendance/screens'),
    pages: 'Attendance AttendanceDetails AvailableEmployeesScreen SendOfferPage',
  },
  {
    load: () => import('@/Scenes/Filters/screens'),
    pages: 'SelectMSSFilter SelectMSSFilterValue FilteredEmployeesPage',
  },
  {
    load: () => import('@/Scenes/TimesheetAuthorisation/screens'),
    pages: 'TimesheetAuthorisation QuickAuthorisation',
  },
  { load: () => import('@/Scenes/Approvals/screens'), pages: 'Approvals LeaveDetails' },
  {
    load: () => import('@/Scenes/Settings/screens'),
    pages: 'SettingsPage PushNotificationsPage Theme',
  },
  { load: () => import('@/Scenes/Language/screens'), pages: 'Languages' },
  { load: () => import('@/Scenes/Select/screens'), pages: 'Select SelectPreloaded' },
  { load: () => import('@/Scenes/Payslips/screens'), pages: 'Payslips' },
  { load: () => import('@/Scenes/NPS/screens'), pages: 'NPS' },
  { load: () => import('@/Scenes/FlexPay/screens'), pages: 'FlexiblePayScreen' },
  { load: () => import('@/Scenes/FaceRecognition/screens'), pages: 'FaceRecognition FaceRecognitionSetup' },
  {
    load: () => import('@/Scenes/Password/screens'),
    pages: `ForgotPasswordPage ConfirmResetPasswordPage ChangePasswordWithCodePage CreatePasswordPage
      ChangePasswordPage`,
  },
  {
    load: () => import('@/Scenes/Onboarding/screens'),
    pages: `EnterOnboardingCode Step1Page BankAccountPage Step4Page UploadsPage SetPassword OnboardingFinal
      DocumentTypes DocumentEditorPage SigningDocuments SignaturePage ValidateOnboardingPassword
      TFNDeclarationPage SuperannuationChoiceForm Countries Nationalities States Gender Titles VisaTypes
      TFNOptions ChooseSuperannuationFund PersonalDetails`,
  },
];

const loaded = new Map<Feature, Screens>();
const loading = new Map<Feature, Promise<Screens>>();

async function start(feature: Feature): Promise<Screens> {
  try {
    const { screens } = await feature.load();
    loaded.set(feature, screens);
    return screens;
  } finally {
    // A failed download is tried again by the next visit.
    loading.delete(feature);
  }
}

function load(feature: Feature): Promise<Screens> {
  const running = loading.get(feature) ?? start(feature);
  loading.set(feature, running);
  return running;
}

export interface PageEntry {
  /** The screen, when its code is already here. */
  now(): Screen | undefined;
  load(): Promise<Screen>;
}

const entryOf = (feature: Feature, title: string): PageEntry => ({
  now: () => loaded.get(feature)?.[title],
  load: async () => (await load(feature))[title],
});

export const pageRegistry: Readonly<Record<string, PageEntry | undefined>> = {
  // These two come with the app: they are the first ones to be seen.
  AfterSplash: { now: () => AfterSplash, load: async () => AfterSplash },
  LoginPage: { now: () => LoginPage, load: async () => LoginPage },
  ...Object.fromEntries(
    features.flatMap((feature) =>
      feature.pages.split(/\s+/).map((title) => [title, entryOf(feature, title)] as const),
    ),
  ),
};

const afterIdle = (): Promise<void> =>
  new Promise((resolve) => {
    if (typeof requestIdleCallback === 'function') {
      requestIdleCallback(() => resolve(), { timeout: 2000 });
    } else {
      setTimeout(resolve, 200);
    }
  });

/** A launch ends on one of these: with a stored session, under the bars. */
export async function loadFirstScreens(): Promise<void> {
  if (await CustomStorage.getItem(CustomStorage.centralApiSessionToken)) {
    const isManager = (await CustomStorage.getItem(CustomStorage.isManagerRole)) === 'true';
    const first = [isManager ? 'MSSDashboardPage' : 'MessagesPage', 'LockScreen'].map((title) =>
      pageRegistry[title]?.load(),
    );
    await Promise.allSettled([loadBars(), ...first]);
  } else {
    // Its code came with the app, but runs only when somebody asks for it.
    pageRegistry.LoginPage?.now();
  }
}

/** Brings the screens in one feature at a time, so that no touch waits for it. */
export async function prefetchScreens(): Promise<void> {
  await afterIdle();
  await loadBars().catch(() => undefined);
  prepareOfflineStub();
  for (const feature of features) {
    await afterIdle();
    if (!loaded.has(feature)) {
      // Without a network the page itself offers another try.
      await load(feature).catch(() => undefined);
    }
  }
}
