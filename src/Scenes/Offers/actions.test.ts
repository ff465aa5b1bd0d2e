/*
 * Runs the offer and bid actions on a test store with prepared answers, and reads the result from
 * the slices. Each test opens its own store, says what the service answers, dispatches and then
 * compares. The cases cover answers that overtake each other, loads that fail, and above all
 * changes whose answer is lost, where the actions must find out from the lists or the calendar
 * what became of them.
 */
import '@/slices';
import { answerWith, later } from '@/core/answers.testing';
import { makeTestStore } from '@/core/testStore.testing';

import { acceptOffer, declineOffer, getBids, getOffers, placeBid, withdrawBid } from './actions';

/** What was tried in one session is nothing to the next one. */
const open = () => makeTestStore({ userReducer: { sessionToken: `${Math.random()}` } });

/**
 * Just the key and the start, which is what sorting into days needs here.
 */
const offer = (GuidKey: string, DateTimeStart: string) => ({ GuidKey, DateTimeStart });

test('a slow answer does not replace a newer one, and its asker still gets it', async () => {
  const { dispatch, getState } = open();
  const slow = later<unknown>();
  // Out of order on purpose: the result must be grouped by day and sorted by start within it, so
  // 'early' comes before 'late'. The record with a null start appears under no day.
  const newer = [
    offer('late', '2026-03-02T18:00'),
    offer('next day', '2026-03-03T09:00'),
    // One odd record leaves the others where they are.
    { GuidKey: 'without a day', DateTimeStart: null },
    offer('early', '2026-03-02T06:00'),
  ];
  // Taken in the order of asking: the first load waits for `slow`, the second is answered at once.
  // A third load would find nothing to call.
  const turns = [slow.answer, () => newer];
  answerWith({ GetRosterOffers: () => turns.shift()!() });
  const first = dispatch(getOffers());
  await dispatch(getOffers());
  slow.give([offer('old', '2026-01-01T09:00')]);

  expect(await first).toEqual([offer('old', '2026-01-01T09:00')]);
  const { offersByDate } = getState().offersReducer;
  expect(
    Object.entries(offersByDate).map(([day, list]) => [day, ...list.map(({ GuidKey }) => GuidKey)]),
  ).toEqual([
    ['2026-03-02', 'early', 'late'],
    ['2026-03-03', 'next day'],
  ]);
});

test('a load that fails leaves what stands', async () => {
  const { dispatch, getState } = open();
  // With both `DateTimeStart` and `DTRStart`, the same records serve as offers and as bids.
  const records = [{ ...offer('a', '2026-03-02T18:00'), DTRStart: '2026-03-02T18:00' }];
  answerWith({ GetRosterOffers: records, ShiftBid: records });
  await dispatch(getOffers());
  await dispatch(getBids());
  // No answers are prepared from here on, so both loads that follow fail.
  answerWith({});
  expect(await dispatch(getOffers())).toBeUndefined();
  await dispatch(getBids());

  expect(getState().offersReducer.hasOffersListError).toBe(true);
  expect(Object.keys(getState().offersReducer.offersByDate)).toEqual(['2026-03-02']);
  expect(Object.keys(getState().bidsReducer.bidsByDate)).toEqual(['2026-03-02']);
});

// A refusal is an answer that arrives with `Success: false`; it must end as an error just like a
// failed request.
test.each([
  ['accepts', { Success: true }, { isOfferAcceptLoaded: true, hasOfferAcceptError: false }],
  ['refuses', { Success: false }, { isOfferAcceptLoaded: false, hasOfferAcceptError: true }],
])('the service %s an acceptance', async (_, answer, flags) => {
  const { dispatch, getState } = open();
  const asked = answerWith({ ConfirmOffer: answer });
  const done = dispatch(acceptOffer('key', 2));
  // Looked at before the wait, as the loader has to show from the moment of the dispatch.
  expect(getState().appSettingsReducer.isGlobalLoaderVisible).toBe(true);
  await done;
  expect(asked[0]!.body).toMatchObject({ RosterOfferGuidKey: 'key', OfferType: 2 });
  // `lastOfferType` is the 2 from the request's payload and is kept after a refusal too.
  expect(getState().offersReducer).toMatchObject({ ...flags, isOfferAcceptLoading: false, lastOfferType: 2 });
  expect(getState().appSettingsReducer.isGlobalLoaderVisible).toBe(false);
});

test('a press drops no list that is on its way', async () => {
  const { dispatch, getState } = open();
  const slow = later<object[]>();
  answerWith({ 'GET ShiftBid': slow.answer, 'POST key': { Success: true } });
  // This load is still open while the bid is placed. A bid that succeeds starts no load of its
  // own, so the loaded flag at the end can come only from this one.
  const loading = dispatch(getBids());
  await dispatch(placeBid('key'));
  slow.give([]);
  await loading;
  expect(getState().bidsReducer.isBidsListLoaded).toBe(true);
});

/**
 * Given as an answer, it makes the request fail: the change may have been made, but its answer
 * never arrives.
 */
const cut = new Error('cut');
const times = { DateTimeStart: '2026-03-02T18:00', DateTimeEnd: '2026-03-02T22:00' };
/**
 * Serves as offer and as bid. `isAccepted` compares the hours and `LDR` with the calendar.
 */
const shift = { GuidKey: 'key', ...times, DTRStart: times.DateTimeStart, LDR: { Location: 'Pier Hall' } };
/**
 * The event's key differs from the shift's, so a match can come only from type, status, hours and
 * place. With 'Harbour Street' the hours still agree but the place does not, and the shift counts
 * as taken by somebody else.
 */
const inCalendar = (Type: number, Status: number, Location = 'Pier Hall') => [
  { GuidKey: 'other', Type, Status, ...times, LDR: { Location } },
];

// What the service holds after a change whose answer was lost tells whether it was made.
test.each([
  [
    'accepted',
    acceptOffer('key', 0),
    { GetRosterOffers: [], GetCalendarByDateRange: inCalendar(4, 7) },
    true,
  ],
  ['accepted, to be approved', acceptOffer('key', 1), { GetCalendarByDateRange: inCalendar(5, 10) }, true],
  ['accepted, and not approved', acceptOffer('key', 1), { GetCalendarByDateRange: inCalendar(5, 3) }, false],
  ['not accepted', acceptOffer('key', 0), { GetCalendarByDateRange: inCalendar(5, 8) }, false],
  [
    'taken by somebody else, with one elsewhere at its hours',
    acceptOffer('key', 0),
    { GetRosterOffers: [], GetCalendarByDateRange: inCalendar(4, 7, 'Harbour Street') },
    false,
  ],
  ['declined', declineOffer('key'), { GetRosterOffers: [] }, true],
  ['not declined', declineOffer('key'), {}, false],
  ['bid for', placeBid('key'), { 'GET ShiftBid': [{ ...shift, Status: 1 }] }, true],
  ['not bid for', placeBid('key'), {}, false],
  ['withdrawn', withdrawBid('key'), {}, true],
  ['beyond all knowledge', withdrawBid('key'), { 'GET ShiftBid': cut }, false],
])('a shift that was %s', async (_, change, now, isDone) => {
  const { dispatch, getState } = open();
  const answers: Record<string, unknown> = {
    GetRosterOffers: [shift],
    'GET ShiftBid': [{ ...shift, Status: 0 }],
  };
  answerWith(answers);
  // The lists have to be there before the change: `acceptOffer` looks its offer up in the store,
  // and without one `isAccepted` says false.
  await dispatch(getOffers());
  await dispatch(getBids());
  // Who comes back to the app meanwhile has the list loaded again.
  const ConfirmOffer = () => dispatch(getOffers()).then(() => cut);
  // Changes the very object that `answerWith` was given, so the new answers hold from now on.
  // `now` says what the service holds after the change, while the requests for the changes
  // themselves are cut in each row.
  Object.assign(answers, now, { ConfirmOffer, DeclineOffer: cut, 'POST key': cut, 'DELETE key': cut });
  // The rows mix thunks that resolve with a boolean and with nothing; the cast gives `dispatch`
  // one type for them.
  await dispatch(change as ReturnType<typeof placeBid>);
  // After a failure the list is loaded again without being waited for; this lets that work finish
  // before the state is read.
  await new Promise(setImmediate);

  const { offersReducer: offers, bidsReducer: bids, alertReducer } = getState();
  // A row touches one of the two slices, and the other stays false. What remains unconfirmed must
  // also be told in an alert.
  expect([
    offers.isOfferAcceptLoaded || offers.isOfferDeclineLoaded,
    bids.isBidPlacementLoaded || bids.isBidWithdrawalLoaded,
  ]).toContain(isDone);
  expect(Boolean(alertReducer.alertText)).toBe(!isDone);
  // These rows answer with no offers, and the reload during the acceptance or the check after the
  // decline must have emptied the list.
  if ('GetRosterOffers' in now) expect(offers.offersByDate).toEqual({});
});

test('who accepts again after a lost answer has the shift, though the service refuses to give it twice', async () => {
  const { dispatch, getState } = open();
  const answers: Record<string, unknown> = { GetRosterOffers: [shift] };
  answerWith(answers);
  await dispatch(getOffers());
  Object.assign(answers, { ConfirmOffer: cut, GetCalendarByDateRange: cut });
  // Neither the answer nor the calendar can be had, so the first try counts as failed. The offer
  // stays in the list, where the second try finds it.
  expect(await dispatch(acceptOffer('key', 0))).toBe(false);
  Object.assign(answers, {
    ConfirmOffer: { Success: false },
    GetCalendarByDateRange: inCalendar(4, 7),
  });
  // The request equals the earlier one, so the calendar is looked into before anything is sent.
  // The shift is found there, and the prepared refusal does not count.
  expect(await dispatch(acceptOffer('key', 0))).toBe(true);
  expect(getState().offersReducer.isOfferAcceptLoaded).toBe(true);
});

test('what a manager has yet to approve may be accepted, though the calendar knows nothing of it', async () => {
  const { dispatch, getState } = open();
  answerWith({ ConfirmOffer: cut, GetRosterOffers: [], GetCalendarByDateRange: [] });
  // Type 1 is not `OfferType.roster`, so `acceptOffer` brings its own text for an outcome that
  // stays unknown.
  await dispatch(acceptOffer('key', 1));
  expect(getState().alertReducer.alertText).toMatch(/may have accepted/);
});
