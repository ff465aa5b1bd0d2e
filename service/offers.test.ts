/** @jest-environment node */
import { rosterOf } from './roster';
import { startTestService } from './testClient';

let service: Awaited<ReturnType<typeof startTestService>>;
beforeAll(async () => (service = await startTestService()));
beforeEach(() => service.call('POST', '/_demo/reset'));
afterAll(() => service.stop());

test('an offered shift goes to the first one who accepts, and onto the roster once', async () => {
  const people = [await service.signIn('ava'), await service.signIn('mia')];
  // Both get an offer of the same barista shift, each under a key of their own. The other seeded
  // shift that starts at 06:30 is open for bids and offered to nobody.
  const offerOf = async ({ work }: (typeof people)[0]) => {
    const { data } = await work('POST', '/Roster/GetRosterOffers', {});
    return data.find(({ DateTimeStart }: { DateTimeStart: string }) => DateTimeStart.includes('T06:30'));
  };
  const [avas, mias] = await Promise.all(people.map(offerOf));
  const accept = (person: number, { GuidKey, OfferType }: typeof avas) =>
    people[person]!.work('POST', '/Roster/ConfirmOffer', { RosterOfferGuidKey: GuidKey, OfferType });

  // An offer is looked up by its key and its employee together, so Mia's key finds nothing for Ava
  // and the shift stays free.
  expect((await accept(0, mias)).status).toBe(404);
  expect((await accept(0, avas)).status).toBe(200);
  expect(await accept(1, mias)).toMatchObject({
    status: 409,
    data: { Message: expect.stringContaining('taken') },
  });
  expect(await offerOf(people[1]!)).toBeUndefined();

  // The first answer may have been lost on the way.
  expect((await accept(0, avas)).status).toBe(200);
  // The roster's start only has to begin the offer's DateTimeStart, whatever follows it there. A
  // single match shows that the repeated acceptance added no second item.
  const taken = rosterOf(people[0]!.instance.userGuidKey).filter(({ start }) =>
    avas.DateTimeStart.startsWith(start),
  );
  expect(taken).toHaveLength(1);
});
