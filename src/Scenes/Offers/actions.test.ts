import '@/slices';
import { answerWith, later } from '@/core/answers.testing';
import { makeTestStore } from '@/core/testStore.testing';

import { acceptOffer, getBids, getOffers } from './actions';

const offer = (GuidKey: string, DateTimeStart: string) => ({ GuidKey, DateTimeStart });

test('a slow answer does not replace a newer one, and its asker still gets it', async () => {
  const { dispatch, getState } = makeTestStore();
  const slow = later<unknown>();
  const newer = [
    offer('late', '2026-03-02T18:00'),
    offer('next day', '2026-03-03T09:00'),
    offer('early', '2026-03-02T06:00'),
  ];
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

test('after a failed load no offer is left to accept, while shifts to bid for stay', async () => {
  const { dispatch, getState } = makeTestStore();
  const records = [{ ...offer('a', '2026-03-02T18:00'), DTRStart: '2026-03-02T18:00' }];
  answerWith({ GetRosterOffers: records, ShiftBid: records });
  await dispatch(getOffers());
  await dispatch(getBids());
  answerWith({});
  expect(await dispatch(getOffers())).toBeUndefined();
  await dispatch(getBids());

  expect(getState().offersReducer).toMatchObject({ hasOffersListError: true, offersByDate: {} });
  expect(getState().offersReducer.offersByDate).toEqual({});
  expect(Object.keys(getState().bidsReducer.bidsByDate)).toEqual(['2026-03-02']);
});

test.each([
  ['accepts', { Success: true }, { isOfferAcceptLoaded: true, hasOfferAcceptError: false }],
  ['refuses', { Success: false }, { isOfferAcceptLoaded: false, hasOfferAcceptError: true }],
  ['fails', undefined, { isOfferAcceptLoaded: false, hasOfferAcceptError: true }],
])('the service %s an acceptance', async (_, answer, flags) => {
  const { dispatch, getState } = makeTestStore();
  const asked = answerWith({ ConfirmOffer: answer });
  const done = dispatch(acceptOffer('key', 2));
  expect(getState().appSettingsReducer.isGlobalLoaderVisible).toBe(true);
  await done;
  expect(asked[0]!.body).toMatchObject({ RosterOfferGuidKey: 'key', OfferType: 2 });
  expect(getState().offersReducer).toMatchObject({ ...flags, isOfferAcceptLoading: false, lastOfferType: 2 });
  expect(getState().appSettingsReducer.isGlobalLoaderVisible).toBe(false);
});
