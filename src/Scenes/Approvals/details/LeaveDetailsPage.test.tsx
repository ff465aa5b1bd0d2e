/*
 * Runs the page of a leave request against the real store and navigator, with the answers of the
 * service scripted by path, and checks what is sent, what shows and whether the page closes.
 * `open` does what a press on a row leads to: it selects the row, pushes the route and renders the
 * page. An answer given as a function can change while the page stays open, which is how the tests
 * play retries and decisions by others. Store and navigator are shared, so each test begins by
 * signing in anew and resetting the routes.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { answerWith, later, reply } from '@/core/answers.testing';
import { LeaveApprovalsAction as action } from '@/core/codes';
import { comeBack } from '@/core/comeBack.testing';
import { store } from '@/core/store';
import { navigator } from '@/navigation/navigator';
import { _navPages, type Route } from '@/navigation/pages';
import { files } from '@/platform/files';

import { refreshLeaveRequests, selectLeaveRequest } from '../actions';
import { enterCompany, request } from '../approvals.testing';
import { LeaveDetailsPage } from './LeaveDetailsPage';

// The page is rendered without a safe area provider, so the insets are fixed.
jest.mock('react-native-safe-area-context', () => ({
  useSafeAreaInsets: () => ({ top: 0, bottom: 0, left: 0, right: 0 }),
}));
/**
 * Jest lifts `jest.mock` above this line and lets a factory use outside variables only when their
 * names begin with `mock`.
 */
let mockKeys = 0;
jest.mock('expo-crypto', () => ({ randomUUID: () => `key ${++mockKeys}` }));

const { dispatch, getState } = store;

/**
 * Without `IsProcessed` the request counts as undecided. Tests spread their changes over this.
 */
const details = {
  EmployeeName: 'Ann',
  EmployeeCode: 'H-1',
  DateTimeStart: '2024-03-06T08:00',
  DateTimeEnd: '2024-03-07T17:30',
  HoursRequested: 7.5,
  Comments: 'A wedding',
  ManagerComments: null,
};
/**
 * A refusal that carries this becomes a question on the page; pressing its label sends back the
 * hash and response 1.
 */
const problem = {
  Title: 'Rostered',
  Message: 'Ann is rostered.',
  ProblemHash: 'hash',
  PossibleResponses: [{ Response: 1, ResponseLabel: 'Approve anyway' }],
};

/**
 * The empty async `act` lets pending promises finish and applies the renders that follow from
 * them.
 */
const settle = () => act(async () => {});

async function open(answers: Record<string, unknown>, name = 'Ann') {
  // A decision makes the list load again, so it has an empty answer by default; a test's own
  // answers win.
  const asked = answerWith({ '/LeaveRequest': [], ...answers });
  // Has to come before the page is rendered: it resets the details and leaves there what the row
  // knows, such as the name.
  act(() => dispatch(selectLeaveRequest(request(name))));
  navigator.push({ ..._navPages.LeaveDetails, LeaveRequestGuidKeys: [`leave of ${name}`] });
  // The navigator's own route object, since `isOpen` and `popPage` are asked about it later.
  const route = navigator.getCurrentRoutes().at(-1) as Route;
  const page = render(
    <Provider store={store}>
      <LeaveDetailsPage testID="screen" route={route} navigator={navigator} />
    </Provider>,
  );
  await settle();
  // A function, because `asked` goes on growing after the page has opened.
  const confirmed = () => asked.filter(({ path }) => path.includes('Confirm')).map(({ body }) => body);
  return { page, route, confirmed, isOpen: () => navigator.isOpen(route) };
}

beforeEach(() => {
  // At this moment the sample leave, which starts on 6 March, still lies ahead. `nextTick` and
  // `setImmediate` stay real, so async work can finish without a test moving the clock.
  jest.useFakeTimers({ now: new Date('2024-03-05T10:00'), doNotFake: ['nextTick', 'setImmediate'] });
  enterCompany();
  navigator.resetTo({ ..._navPages.Approvals });
});
afterEach(() => jest.useRealTimers());

const press = async (id: string) => {
  fireEvent.press(screen.getByTestId(id));
  await settle();
};
/**
 * The names come in the order of this array, not in that of the screen.
 */
const buttons = () =>
  ['approve', 'decline', 'unauthorise', 'delete'].filter((name) => screen.queryByTestId(`${name}-button`));

test('the answers to the questions go out with the comment as it is then', async () => {
  // The first attempt is refused with a question, the second is accepted.
  const replies = [{ Success: false, Problems: [problem] }, { Success: true }];
  const { confirmed, isOpen } = await open({
    '/LeaveRequest/Details': details,
    '/LeaveRequest/Confirm': () => replies.shift(),
  });
  expect(screen.getByText('7.50')).toBeTruthy();
  await press('approve-button');
  // Typed only after the refusal: the second attempt must read the comment anew instead of
  // repeating the stored payload, which has null.
  fireEvent.changeText(screen.getByLabelText('Manager Comments:'), 'Have fun');
  fireEvent.press(screen.getByText('Approve anyway'));
  await settle();

  const sent = { LeaveRequestGuidKeys: ['leave of Ann'], Action: action.approve };
  expect(confirmed()).toMatchObject([
    { ...sent, Comments: null, ProblemsToOverride: [] },
    { ...sent, Comments: 'Have fun', ProblemsToOverride: [{ ProblemHash: 'hash', Response: 1 }] },
  ]);
  expect(isOpen()).toBe(false);
  expect(getState().approvalsReducer.statusTab).toBe(1);
});

// The last two columns are the action sent and the tab afterwards. The approve button sends
// `cancel` when a cancellation was requested. Approving and cancelling move the list to the
// processed tab, 1; deleting and unauthorising leave it at 0.
test.each([
  ['open', {}, ['approve', 'decline'], 'approve', action.approve, 1],
  ['to be cancelled', { CancellationRequested: true }, ['approve', 'decline'], 'approve', action.cancel, 1],
  ['processed', { IsProcessed: true }, ['unauthorise', 'delete'], 'delete', action.delete, 0],
  [
    'pre-approved',
    { IsMultipleChoices: true },
    ['approve', 'unauthorise', 'delete'],
    'unauthorise',
    action.unauthorise,
    0,
  ],
])('what can be done with a request that is %s', async (_, changes, shown, name, sent, tab) => {
  const { confirmed } = await open({
    '/LeaveRequest/Details': { ...details, ...changes },
    '/LeaveRequest/Confirm': { Success: true },
  });
  expect(buttons()).toEqual(shown);
  await press(`${name}-button`);
  expect(confirmed()).toMatchObject([{ Action: sent }]);
  expect(getState().approvalsReducer.statusTab).toBe(tab);
});

test('leave that is over is taken back only with the right to', async () => {
  Object.assign(getState().accessLevelPermissionsReducer, { canUnauthoriseOrDeleteLeaveInThePast: false });
  // The leave ends at exactly the moment the clock stands at, so this also holds the boundary: it
  // counts as over already.
  const { confirmed } = await open({
    '/LeaveRequest/Details': { ...details, IsProcessed: true, DateTimeEnd: '2024-03-05T10:00' },
  });
  await press('delete-button');
  expect(confirmed()).toEqual([]);
});

test('nothing can be decided before the details are there, and they can be asked for again', async () => {
  // Without a first answer the load fails, and only the retry brings the details.
  const answers = [undefined, details];
  await open({ '/LeaveRequest/Details': () => answers.shift() });
  expect(buttons()).toEqual([]);
  fireEvent.press(screen.getByText('Try again'));
  await settle();
  expect(buttons()).toEqual(['approve', 'decline']);
});

test('a late answer of the request before stays away from the next one', async () => {
  const late = later();
  const { page, route } = await open({ '/LeaveRequest/Details': late.answer });
  navigator.popPage(route);
  // The page leaves the screen slowly, while the next one is open already.
  await open({ '/LeaveRequest/Details': { HoursRequested: 8 } }, 'Bea');
  // The clean-up of the first page runs only now. Selecting Bea has begun a newer visit, so it
  // must not reset her details.
  page.unmount();
  await act(async () => late.give(details));
  // Bea's answer holds no name, so hers can only come from the row. The late answer would have
  // brought 'Ann', 7.5 hours and a comment.
  expect(getState().approvalsReducer.leaveDetails).toMatchObject({ EmployeeName: 'Bea', HoursRequested: 8 });
  expect(getState().approvalsReducer.leaveDetails.Comments).toBeUndefined();
});

// The last two columns say whether the page closes before the answer comes, and whether it is open
// at the end. A 404 closes it, since nothing can be decided any more; a plain refusal leaves it
// open.
test.each([
  ['without a question', { Success: false }, false, true],
  ['after its page has closed', { Success: false, Problems: [problem] }, true, false],
  ['of leave that is gone', reply(404, {}), false, false],
])('a refusal %s is told, and asks nothing', async (_, refusal, isClosed, staysOpen) => {
  const answer = later();
  const { route, isOpen } = await open({
    '/LeaveRequest/Details': details,
    '/LeaveRequest/Confirm': answer.answer,
  });
  await press('approve-button');
  // From here `isOpen` answers false, so the problems in the answer are told as an error instead
  // of being stored as questions.
  if (isClosed) navigator.popPage(route);
  await act(async () => answer.give(refusal));
  expect(getState().approvalsReducer.leaveRequestProblems).toEqual([]);
  expect(getState().alertReducer.alertText).toMatch(/^Sorry, an error occurred/);
  expect(isOpen()).toBe(staysOpen);
  expect(getState().appSettingsReducer.isGlobalLoaderVisible).toBe(false);
});

test('a request that somebody else has answered leaves the list, and the reason stays to be read', async () => {
  const answers: Record<string, unknown> = { '/LeaveRequest': [request('Ann'), request('Bea')] };
  await open(answers);
  // Opening the page of a request doesn't load the list, so Ann and Bea are put there first.
  await act(() => dispatch(refreshLeaveRequests()));
  const Message = 'This request has been answered already.';
  // In the first round the reload after the refusal brings a list without Ann. In the second it
  // fails, and the list stays as it was, with the service's message still showing.
  for (const [list, left] of [
    [[request('Bea')], ['Bea']],
    [undefined, ['Bea']],
  ]) {
    await open({
      '/LeaveRequest': list,
      '/LeaveRequest/Details': details,
      '/LeaveRequest/Confirm': { Success: false, Message },
    });
    fireEvent.press(screen.getAllByTestId('approve-button').at(-1)!);
    await settle();
    expect(getState().approvalsReducer.leaveRequests.map(({ EmployeeName }) => EmployeeName)).toEqual(left);
    expect(getState().alertReducer.alertText).toBe(Message);
    screen.unmount();
  }
});

// The first word decides: 'Approved' is what an approval should have led to, so the page closes
// without an alert. 'Declined' means that somebody else decided otherwise, so the page stays and
// the error is told.
test.each([
  ['Approved on 5 March', true],
  ['Declined on 5 March', false],
])('leave whose approval went unanswered and that reads "%s"', async (ApprovalDetails, isTaken) => {
  let isDecided = false;
  const answer = later();
  const { isOpen } = await open({
    '/LeaveRequest/Details': () => (isDecided ? { ...details, IsProcessed: true, ApprovalDetails } : details),
    '/LeaveRequest/Confirm': answer.answer,
  });
  await press('approve-button');
  isDecided = true;
  // The phone was put away and taken up again: the page knows before the request ends.
  await comeBack();
  // The decision itself ends in an error, so its outcome is looked up in the details.
  await act(async () => answer.give(new Error('cut')));
  expect(isOpen()).toBe(!isTaken);
  expect(Boolean(getState().alertReducer.alertText)).toBe(!isTaken);
});

test('who comes back sees what others have done meanwhile, and keeps what was typed', async () => {
  let answer: object | undefined = details;
  await open({ '/LeaveRequest/Details': () => answer });
  const comment = () => screen.getByLabelText('Manager comment');
  fireEvent.changeText(comment(), 'Have fun');
  // A reload that fails must leave the details and buttons that are there.
  answer = undefined;
  await comeBack();
  expect(buttons()).toEqual(['approve', 'decline']);
  // Bob's comment arrives while the request is still undecided, so the typed one stays in its
  // place.
  answer = { ...details, HoursRequested: 15, ManagerComments: 'By Bob' };
  await comeBack();
  expect(screen.getByText('15.00')).toBeTruthy();
  expect(comment().props.value).toBe('Have fun');
  // Now `IsProcessed` differs from what the page had, so the typed comment is dropped and Bob's
  // shows.
  answer = { ...details, IsProcessed: true, ManagerComments: 'By Bob' };
  await comeBack();
  expect(buttons()).toEqual(['unauthorise', 'delete']);
  expect(getState().approvalsReducer.leaveDetails.ManagerComments).toBe('By Bob');
});

test('a file is fetched once, and a failure ends only its own loading', async () => {
  const file = (Name: string) => ({
    ContentGuidKey: Name,
    Name,
    Extension: '.pdf',
    AttachmentTypeName: 'Letter',
  });
  const download = jest.spyOn(files, 'download').mockImplementation(async (url) => {
    if (url.endsWith('bad.pdf')) throw new Error('cut');
    return { status: 200, path: '/stored.pdf' };
  });
  const view = jest.spyOn(files, 'open').mockResolvedValue();
  await open({ '/LeaveRequest/Details': { ...details, Attachments: [file('a.pdf'), file('bad.pdf')] } });
  // The third press finds the stored path and opens it without a download: two downloads, one of
  // them failed, and two openings.
  for (const name of ['a.pdf', 'bad.pdf', 'a.pdf']) {
    fireEvent.press(screen.getByRole('button', { name }));
    await settle();
  }
  expect(download).toHaveBeenCalledTimes(2);
  expect(view.mock.calls).toEqual([
    ['/stored.pdf', 'application/pdf'],
    ['/stored.pdf', 'application/pdf'],
  ]);
  const { Attachments } = getState().approvalsReducer.leaveDetails;
  // The failed file has no path and is no longer loading, while the other keeps its path.
  expect(Attachments!.map((entry) => [entry.file.uri, entry.file.isLoading])).toEqual([
    ['/stored.pdf', false],
    ['', false],
  ]);
});
