import '@/slices';
import { makeTestStore } from '@/core/testStore.testing';
import { http } from '@/platform/http';

import { acceptOffer, getBids, getOffers } from './actions';

const offer = (GuidKey: string, DateTimeStart: string) => ({ GuidKey, DateTimeStart });
const answer = (body: unknown, status = 200) => ({ status, bodyString: JSON.stringify(body) });

function setUp() {
  const request = jest.spyOn(http, 'request').mockReset();
  return { ...makeTestStore(), request };
}

test('a slow answer does not replace a newer one, and its asker still gets it', async () => {
  const { request, dispatch, getState } = setUp();
  let answerFirst = (_: ReturnType<typeof answer>) => {};
  request.mockReturnValueOnce(new Promise((resolve) => (answerFirst = resolve)));
  const first = dispatch(getOffers());
  request.mockResolvedValueOnce(
    answer([
      offer('late', '2026-03-02T18:00'),
      offer('next day', '2026-03-03T09:00'),
      offer('early', '2026-03-02T06:00'),
    ]),
  );
  await dispatch(getOffers());
  answerFirst(answer([offer('old', '2026-01-01T09:00')]));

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
  const { request, dispatch, getState } = setUp();
  request.mockResolvedValue(answer([{ ...offer('a', '2026-03-02T18:00'), DTRStart: '2026-03-02T18:00' }]));
  await dispatch(getOffers());
  await dispatch(getBids());
  request.mockResolvedValue(answer({ Message: 'Out of order' }, 500));
  expect(await dispatch(getOffers())).toBeUndefined();
  await dispatch(getBids());

  expect(getState().offersReducer).toMatchObject({ hasOffersListError: true, offersByDate: {} });
  expect(getState().offersReducer.offersByDate).toEqual({});
  expect(Object.keys(getState().bidsReducer.bidsByDate)).toEqual(['2026-03-02']);
});

test.each([
  ['accepts', answer({ Success: true }), { isOfferAcceptLoaded: true, hasOfferAcceptError: false }],
  ['refuses', answer({ Success: false }), { isOfferAcceptLoaded: false, hasOfferAcceptError: true }],
  ['fails', answer({}, 500), { isOfferAcceptLoaded: false, hasOfferAcceptError: true }],
])('the service %s an acceptance', async (_, reply, flags) => {
  const { request, dispatch, getState } = setUp();
  request.mockResolvedValue(reply);
  const done = dispatch(acceptOffer('key', 2));
  expect(getState().appSettingsReducer.isGlobalLoaderVisible).toBe(true);
  await done;
  expect(JSON.parse(String(request.mock.calls[0]![1].body))).toMatchObject({
    RosterOfferGuidKey: 'key',
    OfferType: 2,
  });
  expect(getState().offersReducer).toMatchObject({ ...flags, isOfferAcceptLoading: false, lastOfferType: 2 });
  expect(getState().appSettingsReducer.isGlobalLoaderVisible).toBe(false);
});
