/** @jest-environment node */
import http from 'node:http';

import { notify } from './messages';
import { startTestService } from './testClient';

let service: Awaited<ReturnType<typeof startTestService>>;
beforeAll(async () => (service = await startTestService()));
beforeEach(() => service.call('POST', '/_demo/reset'));
afterAll(() => service.stop());

/** Somebody with a phone that keeps what it hears. */
const withPhone = async (name: string) => {
  // Pushes wait here in order of arrival until `hears` takes them out.
  const heard: any[] = [];
  const request = http.get(`${service.origin}/_demo/push?deviceToken=${name}`, (response) => {
    response.on('data', (chunk: Buffer) => {
      // One chunk can carry several events, so each line that starts with "data: " is parsed by
      // itself and other lines are passed over.
      for (const [, text = ''] of chunk.toString().matchAll(/^data: (.*)$/gm)) {
        const push = JSON.parse(text);
        // The payload travels as a JSON string inside the push, so it needs a second parse before
        // tests can look into it.
        heard.push({ ...push, payload: JSON.parse(push.data.aps.additionalPayload) });
      }
    });
  });
  // An 'error' event without a listener would be thrown, for instance when a connection is cut.
  request.on('error', () => undefined);
  const { data } = await service.call('POST', '/central/ap/user/login/', {
    body: { email: `${name}@demo.example`, password: 'Sunrise-6am', deviceToken: name },
  });
  // The login names an endpoint and a token for each job; this phone talks to the first one.
  const [{ endpointUrl, sessionToken: token, userGuidKey }] = data.instances;
  const ask = async (path: string, body: object) =>
    (await service.call('POST', `${endpointUrl}/conversation/${path}`, { token, body })).data;
  // Looks up to 100 times, 30 ms apart, so it gives up after about three seconds, well beyond the
  // 700 ms that a delivery waits. A push that is found leaves the list, so the next call for the
  // same kind waits for a later one.
  const hears = async (ActionType: number) => {
    for (let turn = 0; turn < 100; turn += 1) {
      const found = heard.find(({ payload }) => payload.ActionType === ActionType);
      if (found) return heard.splice(heard.indexOf(found), 1)[0];
      await new Promise((resolve) => setTimeout(resolve, 30));
    }
    throw new Error(`${name} heard nothing of the kind ${ActionType}`);
  };
  return { ask, hears, key: userGuidKey as string, hangUp: () => request.destroy() };
};

it('carries a message to the other phone and its ticks back', async () => {
  // Mia needs a listening phone too: if no phone heard the push, the demo would read and answer
  // for her, and ReadAtUTC would not stay null until she marks the message.
  const [ava, mia] = await Promise.all([withPhone('ava'), withPhone('mia')]);
  const text = 'Is the pier open?';
  const made = await ava.ask('CreateConversation', { Message: text, RecipientGuidKeys: [mia.key] });
  const { GuidKey: messageKey } = made.CreateConversationMessageResponseData;

  const arrived = await mia.hears(0);
  expect(arrived).toMatchObject({
    title: 'Ava Brooks',
    message: text,
    payload: { Data: { Name: 'Ava Brooks' } },
  });
  expect(arrived.payload.Data.Messages[0]).toMatchObject({ Message: text, IsOwner: false, ReadAtUTC: null });
  // Each call uses up one status push: the first tells of the delivery, the second of the reading.
  const receipt = async () => (await ava.hears(2)).payload.Data[0];
  expect(await receipt()).toMatchObject({
    ConversationMessageGuidKey: messageKey,
    Recipients: [{ DeliveredAtUTC: expect.any(String), ReadAtUTC: null }],
  });
  await mia.ask('MarkConversationMessagesAsRead', { ConversationMessageGuids: [messageKey] });
  expect((await receipt()).Recipients[0].ReadAtUTC).toEqual(expect.any(String));

  // The same message sent again after a lost answer stands there once.
  const again = {
    ConversationGuidKey: made.GuidKey,
    ClientMessageGuidKey: 'sent-by-ava',
    Message: 'And now?',
  };
  // Both calls carry the same ClientMessageGuidKey and run one after the other, so the second must
  // find the message that the first has stored.
  const [first, second] = [
    await ava.ask('CreateConversationMessage', again),
    await ava.ask('CreateConversationMessage', again),
  ];
  expect(second.GuidKey).toBe(first.GuidKey);

  // A deleted chat comes back with what is written later, and only that.
  await mia.ask('DeleteConversation', { ConversationGuidKeys: [made.GuidKey] });
  // A new client key makes this a message of its own rather than another repeat.
  await ava.ask('CreateConversationMessage', { ...again, ClientMessageGuidKey: 'b', Message: 'Hello?' });
  const of = { ConversationGuidKey: made.GuidKey, Take: 50, Skip: 0, Type: 0 };
  expect((await mia.ask('GetConversationMessages', of)).map(({ Message }: any) => Message)).toEqual([
    'Hello?',
  ]);
  [ava, mia].forEach(({ hangUp }) => hangUp());
});

it('finds a word far back in a long chat, at the offset that loads it as the oldest message', async () => {
  const ava = await withPhone('ava');
  const { Results } = await ava.ask('SearchConversationMessages', { Text: 'OAT milk', Type: 0 });
  const { Offset, ConversationGuidKey, ConversationMessageGuidKey } = Results.at(-1);
  // Offset counts from the newest message back to the hit, and a page of chat runs from oldest to
  // newest. With an Offset of 45, taking 45 puts the hit at index 0.
  const page = await ava.ask('GetConversationMessages', {
    ConversationGuidKey,
    Take: Offset,
    Skip: 0,
    Type: 0,
  });
  expect([page.length, page[0].GuidKey]).toEqual([Offset, ConversationMessageGuidKey]);
  ava.hangUp();
});

it('notifies an employee, with the badge and the page behind it', async () => {
  const ava = await withPhone('ava');
  const route = { Type: 1, Value: 'offer-1' };
  // Called directly, not over HTTP: the push still arrives because the service shares this
  // process's state.
  notify(ava.key, { title: 'New offer', text: 'Friday, 9:00', route });
  const { badge, payload } = await ava.hears(1);
  // Four of the seeded open shifts are offered to Ava: the wedding, the brunch and two as barista.
  // The badge and MessagesCount come from the same unread count.
  expect(payload).toMatchObject({ Route: route, Data: { OffersCount: 4, MessagesCount: badge } });
  const [newest] = await ava.ask('GetConversationMessages', {
    ConversationGuidKey: null,
    Take: 20,
    Skip: 0,
    Type: 1,
  });
  expect(newest).toMatchObject({ Title: 'New offer', ReadAtUTC: null });
  ava.hangUp();
});
