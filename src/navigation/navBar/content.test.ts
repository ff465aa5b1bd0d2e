/*
 * Checks the rules of the navigation bar with a table: each row gives a page, changes to the state
 * and the part of the content it expects. For every row a new state is built, the changes are laid
 * over it slice by slice, and the page's route goes with it to `getNavBarContent`. Small builders
 * ahead of the table make the filters, permissions and documents that rows have in common.
 */
import { freshInitialState, type RootState } from '@/core/state';

import { _navPages, type PageName, type Route } from '../pages';
import { getNavBarContent, type NavBarContent } from './content';

/**
 * A row names only the slices and fields it cares about; the rest keep their initial values.
 */
type Changes = { [K in keyof RootState]?: Partial<RootState[K]> };

/**
 * The changes are written into the state in place, so each call needs a state of its own and rows
 * must not share one. `more` is laid over the page's route, which lets a row set `index`,
 * `autoFocus` or `navBarLeftCallback` without touching the page table.
 */
const contentOf = (page: PageName, changes: Changes = {}, more: Partial<Route> = {}) => {
  const state = freshInitialState();
  for (const [slice, fields] of Object.entries(changes)) {
    // The merge is one level deep: a field that is named is replaced whole, so an object such as
    // `offersByDate` has to be given in full.
    Object.assign(state[slice as keyof RootState], fields);
  }
  return getNavBarContent({ ..._navPages[page], ...more }, state);
};

/**
 * The cast allows a filter with nothing but `ActiveItems`, the one field of a filter that the
 * rules read. Null and an empty array are both passed by a row below, as both must count as no
 * choice.
 */
const filter = (ActiveItems: { GuidKey: string; Name: string }[] | null) =>
  [{ ActiveItems }] as RootState['attendanceReducer']['filters'];
/**
 * One chosen item in one filter is enough to expect `isFiltered: true`.
 */
const chosen = filter([{ GuidKey: '1', Name: 'Bar' }]);
/**
 * Rows spread this and override what differs. Spelling out the flags as false makes a row fail
 * when one of them is on unexpectedly, which leaving them out would hide.
 */
const list = { kind: 'list', isSearched: false, isFiltered: false, hasOptions: false };
/**
 * Sets both conditions behind `hasOptions`. Of the combinations used below, only (1, true) yields
 * true; (0, true) and (1, false) each lack one half.
 */
const authorisation = (activeScreen: 0 | 1, canEditTimesheetAuthorisation: boolean): Changes => ({
  timesheetAuthorisationReducer: { activeScreen },
  accessLevelPermissionsReducer: { canEditTimesheetAuthorisation },
});

/**
 * The shared starting point of the document rows. Its `Comments` is empty before and after
 * editing, so the rows also show that an empty field alone is not taken for a change.
 */
const licence = { DocumentNumber: '7', Comments: '', Files: [{ GuidKey: 'f', Name: 'front' }] };
/**
 * The edited document comes first and the earlier one second. Passing `{}` as the second stands
 * for a new document, which has nothing to compare with.
 */
const editing = (currentEditableDocument: object, currentDocumentWithoutChanges: object): Changes => ({
  authorizationReducer: { currentEditableDocument, currentDocumentWithoutChanges },
});

/**
 * The order is that of the callback's parameters: name, page, changes to the state, expected
 * content and, optionally, fields of the route.
 */
type Row = [string, PageName, Changes, Partial<NavBarContent>, Partial<Route>?];

// Several rows come in pairs, a view inside a page and another page with the same flag still set.
// The second kind guards the title checks in the rules: with `clockOutTab` true,
// 'RosterDetailsPage' must still answer 'goBack' and not 'closeClockOutReview'.
test.each<Row>([
  [
    'a main page',
    'Timesheets',
    {},
    {
      title: { kind: 'text', text: 'Timesheets' },
      left: { control: 'menu', press: 'openDrawer' },
      right: null,
    },
  ],
  ['a page below', 'OfferDetailsPage', {}, { left: { control: 'back', press: 'goBack' } }],
  ['a signature', 'SignaturePage', {}, { left: { control: 'cancelText', press: 'pop' } }],
  [
    "a caller's own way back",
    'AccountValidationPage',
    {},
    { left: { control: 'back', press: 'callback' } },
    { navBarLeftCallback: () => {} },
  ],

  ['the month', 'CalendarPage', {}, { title: { kind: 'text', text: 'Calendar' } }],
  [
    'one day of the calendar',
    'CalendarPage',
    {
      calendarReducer: {
        isCalendarDisplayed: false,
        selectedDay: '2024-05-06',
        getCalendarByRangeLoading: true,
      },
    },
    {
      title: { kind: 'day', day: '2024-05-06' },
      left: { control: 'back', press: 'showMonth' },
      right: { kind: 'today', isLoading: true },
    },
  ],
  [
    'an open day of offers',
    'OffersPage',
    {
      rosterReducer: { selectedRosterDate: '2024-05-06' },
      offersReducer: { offersByDate: { '2024-05-06': [] } },
    },
    {
      title: { kind: 'day', day: '2024-05-06' },
      left: { control: 'back', press: 'closeOffersDay' },
    },
  ],
  [
    'a day whose last offer was taken',
    'OffersPage',
    { rosterReducer: { selectedRosterDate: '2024-05-06' } },
    { title: { kind: 'text', text: 'Offers' }, left: { control: 'menu', press: 'openDrawer' } },
  ],
  [
    'the clock-out review',
    'ClockingPage',
    { routerReducer: { clockOutTab: true } },
    { left: { control: 'back', press: 'closeClockOutReview' } },
  ],
  [
    'another page while the review was left open',
    'RosterDetailsPage',
    { routerReducer: { clockOutTab: true } },
    { left: { control: 'back', press: 'goBack' } },
  ],
  [
    'messages',
    'MessagesPage',
    {},
    { left: { control: 'menu', press: 'openDrawer' }, right: { kind: 'messages' } },
  ],
  [
    'selected messages',
    'MessagesPage',
    { messagesReducer: { isMessagesBulkActionsMode: true } },
    { left: null, right: { kind: 'messages' } },
  ],

  [
    'attendance, searched and filtered',
    'Attendance',
    { employeeSearchReducer: { isActiveAttendanceFilter: true }, attendanceReducer: { filters: chosen } },
    { right: { ...list, page: '100', isSearched: true, isFiltered: true } as NavBarContent['right'] },
  ],
  [
    'an open department',
    'Attendance',
    { attendanceReducer: { departmentKey: 'bar' } },
    { left: { control: 'back', press: 'closeDepartment' } },
  ],
  [
    'filters without a choice',
    'MSSDashboardPage',
    { MSSDashboardReducer: { filters: [...filter(null), ...filter([])] } },
    { right: { ...list, page: '400', isSearched: null } as NavBarContent['right'] },
  ],
  [
    'no-shows',
    'TimesheetAuthorisation',
    authorisation(0, true),
    { right: { ...list, page: '200' } as NavBarContent['right'] },
  ],
  [
    'timesheets to authorise',
    'TimesheetAuthorisation',
    authorisation(1, true),
    { right: { ...list, page: '200', hasOptions: true } as NavBarContent['right'] },
  ],
  [
    'timesheets without the right to change them',
    'TimesheetAuthorisation',
    authorisation(1, false),
    { right: { ...list, page: '200' } as NavBarContent['right'] },
  ],
  [
    'selected timesheets',
    'TimesheetAuthorisation',
    { timesheetAuthorisationReducer: { multiselectMode: true } },
    { left: null, right: { kind: 'cancelSelection' } },
  ],
  [
    'another page while timesheets stay selected',
    'Attendance',
    { timesheetAuthorisationReducer: { multiselectMode: true } },
    { left: { control: 'menu', press: 'openDrawer' } },
  ],
  [
    'the filter page while it applies',
    'SelectMSSFilter',
    { MSSFilterReducer: { isApplyingFilters: true } },
    { left: { control: 'backText', press: 'goBack' }, right: { kind: 'apply', isDisabled: true } },
  ],

  [
    'the search over leave approvals',
    'EmployeeSearchPage',
    { employeeSearchReducer: { isActiveApprovalsFilter: true, filteredEmployeeApprovals: 'Ava Lim' } },
    {
      title: { kind: 'employeeSearch', page: '300', text: 'Ava Lim', isOnResults: false, autoFocus: true },
      left: { control: 'back', press: 'leaveSearch' },
    },
    { index: 3, autoFocus: true },
  ],
  [
    'the employees found',
    'FilteredEmployeesPage',
    { employeeSearchReducer: { filteredTextTimesheetAuth: 'ava' } },
    {
      title: { kind: 'employeeSearch', page: '200', text: 'ava', isOnResults: true, autoFocus: false },
      left: { control: 'back', press: 'goBack' },
    },
    { index: 2 },
  ],

  [
    'any page while a file is on its way',
    'CalendarPage',
    { noticeboardReducer: { isFetchingNoticeAttachment: true } },
    { right: { kind: 'loader' } },
  ],
  [
    'a document whose files are still to be sent',
    'DocumentEditorPage',
    { authorizationReducer: { documentsPendingToUpload: [{ name: 'front.jpg' }] } },
    { left: { control: 'back', press: 'warnAboutUpload' } },
  ],
  [
    'an unchanged document',
    'DocumentEditorPage',
    editing({ ...licence, Files: [{ ...licence.Files[0] }] }, licence),
    { left: { control: 'back', press: 'goBack' } },
  ],
  [
    'a document with a renamed file',
    'DocumentEditorPage',
    editing({ ...licence, Files: [{ GuidKey: 'f', Name: 'back' }] }, licence),
    { left: { control: 'back', press: 'askAboutChanges' } },
  ],
  [
    'a document with an emptied field, beside one that was empty',
    'DocumentEditorPage',
    editing({ ...licence, DocumentNumber: '' }, licence),
    { left: { control: 'back', press: 'askAboutChanges' } },
  ],
  [
    'a new document',
    'DocumentEditorPage',
    editing(licence, {}),
    { left: { control: 'back', press: 'goBack' } },
  ],
  [
    'signed documents without their code',
    'SigningDocuments',
    { authorizationReducer: { isDocumentsSigned: true } },
    { left: { control: 'back', press: 'askAboutSignature' } },
  ],
])('%s', (_name, page, changes, expected, route = {}) => {
  // Only the properties a row lists are compared, at every depth, so 'a page below' says nothing
  // about the title. A listed null is still a strict demand: `left: null` fails if any control is
  // shown.
  expect(contentOf(page, changes, route)).toMatchObject(expected);
});
