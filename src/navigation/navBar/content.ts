/*
 * Works out what the navigation bar shows from a route and the app's state, and returns it as
 * plain data: a title, a left control and a right control. Each of the three is settled by its own
 * function, which only reads its arguments. Rules are tried from top to bottom and the first that
 * fits wins, so their order is part of the behaviour. A left press is merely named here; the
 * component that draws the bar turns the name into an action.
 */
import { MssPageEnum } from '@/core/codes';
import { isSame } from '@/core/helpers/records';
import type { RootState } from '@/core/state';
import type { OnboardingDocument } from '@/core/state/authorization';
import type { MSSFilter } from '@/core/state/records';
import { allSearchedPages, getEmployeeSearch, searchedPages } from '@/session/filters/employeeSearch';

import type { Route } from '../pages';

/** What stands in the middle of the bar. */
export type NavBarTitle =
  | { kind: 'text'; text: string }
  | { kind: 'day'; day: string }
  | {
      kind: 'employeeSearch';
      /**
       * Null when the route's `index` belongs to none of the searched pages.
       */
      page: MssPageEnum | null;
      /**
       * On the results page this is the text of the search; on the search page it is the employee
       * of an active search, or empty.
       */
      text: string;
      isOnResults: boolean;
      autoFocus: boolean;
    }
  | { kind: 'countries' | 'nationalities' | 'employees' | 'detailsValues' };

/** What a press on the left control does, as things stand now. */
export type LeftPress =
  | 'openDrawer'
  | 'goBack'
  | 'pop'
  | 'callback'
  | 'closeDepartment'
  | 'closeOffersDay'
  | 'showMonth'
  | 'closeClockOutReview'
  | 'leaveSearch'
  | 'leaveSendOffer'
  | 'warnAboutUpload'
  | 'askAboutChanges'
  | 'askAboutSignature';

/**
 * `control` is the look and `press` the effect, and they vary apart: the same 'back' may close a
 * department, show the month or warn about an upload.
 */
export interface NavBarLeft {
  control: 'back' | 'menu' | 'backText' | 'cancelText' | 'glyph';
  /** Of a glyph. */
  icon?: string;
  press: LeftPress;
}

export type NavBarRight =
  | { kind: 'loader' | 'messages' | 'reset' | 'selectAll' | 'cancelSelection' }
  | { kind: 'today'; isLoading: boolean }
  | { kind: 'apply'; isDisabled: boolean }
  | { kind: 'glyph'; icon: string }
  | {
      kind: 'list';
      page: MssPageEnum;
      /** Whether the list shows one searched employee; null without a search button. */
      isSearched: boolean | null;
      isFiltered: boolean;
      /** The filter stands in a menu, beside the selection of several rows. */
      hasOptions: boolean;
    };

export interface NavBarContent {
  title: NavBarTitle;
  left: NavBarLeft | null;
  right: NavBarRight | null;
}

/** All rules of the navigation bar: what it shows and does on a page, given the state of the app. */
export function getNavBarContent(route: Route, state: RootState): NavBarContent {
  return { title: getTitle(route, state), left: getLeft(route, state), right: getRight(route, state) };
}

/**
 * Finds the searched page whose `index` equals the route's and reads its search from the state.
 * The employee is passed on only while that search is active, whereas the text is passed on
 * regardless. With no matching page, `page` is null and both strings are empty.
 */
const searchOf = (index: number, state: RootState) => {
  const page = allSearchedPages.find((name) => searchedPages[name].index === index) ?? null;
  const { isActive, employee, text } = page
    ? getEmployeeSearch(state, page)
    : { isActive: false, employee: '', text: '' };
  return { page, employee: isActive ? employee : '', text };
};

// Views inside a page that have a way back of their own.

const isAgenda = ({ title }: Route, state: RootState) =>
  title === 'CalendarPage' && !state.calendarReducer.isCalendarDisplayed;

/**
 * The flag can still be set when another page is shown, so the title is checked as well; without
 * it a review left open would change the back button elsewhere.
 */
const isClockOutReview = ({ title }: Route, state: RootState) =>
  title === 'ClockingPage' && state.routerReducer.clockOutTab;

/**
 * Removes the left control and turns the right one into 'cancelSelection'. Both sides ask this one
 * function, so they switch together.
 */
const isSelecting = ({ title }: Route, state: RootState) =>
  title === 'TimesheetAuthorisation' && state.timesheetAuthorisationReducer.multiselectMode;

/**
 * Search pages are recognised by title alone and come first. A page that matches no rule shows its
 * `navTitle`, or an empty title if it has none.
 */
function getTitle(route: Route, state: RootState): NavBarTitle {
  const { title, index, navTitle } = route;
  const { selectedRosterDate } = state.rosterReducer;
  switch (title) {
    case 'EmployeeSearchPage':
    case 'FilteredEmployeesPage': {
      const { page, employee, text } = searchOf(index, state);
      const isOnResults = title === 'FilteredEmployeesPage';
      return {
        kind: 'employeeSearch',
        page,
        text: isOnResults ? text : employee,
        isOnResults,
        autoFocus: !isOnResults && !!route.autoFocus,
      };
    }
    case 'Countries':
      return { kind: 'countries' };
    case 'Nationalities':
      return { kind: 'nationalities' };
    case 'Employees':
      return { kind: 'employees' };
    case 'NewTimesheetDetailsValuesPage':
      return { kind: 'detailsValues' };
  }
  if (title === 'OffersPage' && selectedRosterDate !== null) {
    return { kind: 'day', day: selectedRosterDate };
  }
  if (isAgenda(route, state)) {
    return { kind: 'day', day: state.calendarReducer.selectedDay };
  }
  return { kind: 'text', text: navTitle || '' };
}

/**
 * Icons that stand for leaving the page. With any other icon, or none, `getLeftPress` ends at
 * 'openDrawer' unless an earlier rule applies.
 */
const backGlyphs = ['ion/ios-arrow-back', 'ion/md-close'];

/**
 * Cases that fix both look and effect return early, before `getLeftPress` is asked, so presses
 * such as 'closeDepartment' and 'pop' never come from there. After them the route's icon decides
 * the look, and a page without an icon gets no left control.
 */
function getLeft(route: Route, state: RootState): NavBarLeft | null {
  const { title, navBarLeftIcon: icon } = route;
  if (isSelecting(route, state)) {
    return null;
  }
  if (title === 'Attendance' && state.attendanceReducer.departmentKey) {
    return { control: 'back', press: 'closeDepartment' };
  }
  if (title === 'OffersPage' && state.rosterReducer.selectedRosterDate !== null) {
    return { control: 'back', press: 'closeOffersDay' };
  }
  if (title === 'MessagesPage') {
    return state.messagesReducer.isMessagesBulkActionsMode ? null : { control: 'menu', press: 'openDrawer' };
  }
  if (icon === 'cancel') {
    return { control: 'cancelText', press: 'pop' };
  }
  const press = getLeftPress(route, state);
  // These inner views show the back arrow whatever icon their route carries, so this has to come
  // before the switch on the icon.
  if (isAgenda(route, state) || isClockOutReview(route, state)) {
    return { control: 'back', press };
  }
  if (title === 'SelectMSSFilter') {
    return { control: 'backText', press };
  }
  switch (icon) {
    case undefined:
    case null:
    case '':
      return null;
    case 'ion/ios-arrow-back':
      return { control: 'back', press };
    case 'ion/md-menu':
      return { control: 'menu', press };
    default:
      // An icon without a look of its own is passed on by name. 'ion/md-close' ends here and,
      // being among `backGlyphs`, has the press 'goBack' unless a more specific rule took it.
      return { control: 'glyph', icon, press };
  }
}

/**
 * Rules that warn or ask come before the route's own callback, so a callback cannot skip the
 * question about unsaved changes. The plain choice between 'goBack' and 'openDrawer' is the last
 * resort.
 */
function getLeftPress(route: Route, state: RootState): LeftPress {
  const { title, index } = route;
  const isBack = backGlyphs.includes(route.navBarLeftIcon ?? '');
  const documents = state.authorizationReducer;
  if (title === 'SendOfferPage') {
    return 'leaveSendOffer';
  }
  if (isAgenda(route, state)) {
    return 'showMonth';
  }
  if (title === 'DocumentEditorPage') {
    // Uploads outrank edits: with one file pending and a field changed as well, the answer is
    // 'warnAboutUpload'.
    if (documents.documentsPendingToUpload.length > 0 || documents.isUploadingOnboardingDocuments) {
      return 'warnAboutUpload';
    }
    if (isChanged(documents.currentEditableDocument, documents.currentDocumentWithoutChanges)) {
      return 'askAboutChanges';
    }
  }
  if (title === 'SigningDocuments' && documents.isDocumentsSigned) {
    return 'askAboutSignature';
  }
  if (route.navBarLeftCallback) {
    return 'callback';
  }
  if (isClockOutReview(route, state)) {
    return 'closeClockOutReview';
  }
  // If no searched page has this index there is no search to leave, and the press falls through to
  // 'goBack'.
  if (isBack && title === 'EmployeeSearchPage' && searchOf(index, state).page) {
    return 'leaveSearch';
  }
  return isBack ? 'goBack' : 'openDrawer';
}

/** A new document has no earlier state to go back to, so there is nothing to ask about. */
function isChanged(edited: OnboardingDocument, before: OnboardingDocument): boolean {
  // The edits are laid over the earlier document, so a field missing from `edited` counts as
  // unchanged, while one emptied from '7' to '' counts as a change. An earlier document of `{}`
  // has 0 keys, which gives false before anything is compared.
  return Object.keys(before).length > 1 && !isSame({ ...before, ...edited }, before);
}

/**
 * A null `ActiveItems` counts as 0 items, like an empty array; a single filter with one item makes
 * the result true.
 */
const hasActiveFilters = (filters: MSSFilter[]) =>
  filters.some(({ ActiveItems }) => (ActiveItems?.length ?? 0) > 0);

/**
 * Precedence runs from a fetch in progress, through two pages known by title, to the name in the
 * route's `navBarRightIcon`.
 */
function getRight(route: Route, state: RootState): NavBarRight | null {
  const { title, navBarRightIcon: icon } = route;
  const search = state.employeeSearchReducer;
  // No title is checked, so the loader takes the right side on every page, whichever one started
  // the fetch, and stands in for the usual buttons until all four flags are off.
  if (
    state.authorizationReducer.gettingDocumentTemplate ||
    state.payslipsReducer.gettingCertainPayslip ||
    state.noticeboardReducer.isFetchingNoticeAttachment ||
    state.timesheetEditorReducer.isFetchingTimesheetAttachment
  ) {
    return { kind: 'loader' };
  }
  if (title === 'MessagesPage') {
    return { kind: 'messages' };
  }
  if (title === 'CalendarPage') {
    return { kind: 'today', isLoading: state.calendarReducer.getCalendarByRangeLoading };
  }
  switch (icon) {
    case 'rightTimesheetAuthorisation': {
      const { activeScreen, filters } = state.timesheetAuthorisationReducer;
      // While rows are being selected the search, filter and menu give way to the way out of the
      // selection; the left side is empty then, so this is the only control.
      return isSelecting(route, state)
        ? { kind: 'cancelSelection' }
        : {
            kind: 'list',
            page: MssPageEnum.timesheetAuth,
            isSearched: search.isActiveTimesheetAuthFilter,
            isFiltered: hasActiveFilters(filters),
            hasOptions:
              state.accessLevelPermissionsReducer.canEditTimesheetAuthorisation && activeScreen !== 0,
          };
    }
    case 'rightAttendance':
      return {
        kind: 'list',
        page: MssPageEnum.attendance,
        isSearched: search.isActiveAttendanceFilter,
        isFiltered: hasActiveFilters(state.attendanceReducer.filters),
        hasOptions: false,
      };
    case 'rightApprovals':
      return {
        kind: 'list',
        page: MssPageEnum.approvals,
        isSearched: search.isActiveApprovalsFilter,
        isFiltered: hasActiveFilters(state.approvalsReducer.filters),
        hasOptions: false,
      };
    case 'rightMSSDashboard':
      return {
        kind: 'list',
        page: MssPageEnum.dashboard,
        isSearched: null,
        isFiltered: hasActiveFilters(state.MSSDashboardReducer.filters),
        hasOptions: false,
      };
    case 'rightLanguages':
      return { kind: 'reset' };
    case 'rightAvailableEmployees':
      return { kind: 'selectAll' };
  }
  if (title === 'SelectMSSFilter') {
    const { isFiltersListLoading, isApplyingFilters } = state.MSSFilterReducer;
    return { kind: 'apply', isDisabled: isFiltersListLoading || isApplyingFilters };
  }
  // An icon name without a case above is handed on as a glyph; a missing or empty one leaves the
  // right side bare.
  return icon ? { kind: 'glyph', icon } : null;
}
