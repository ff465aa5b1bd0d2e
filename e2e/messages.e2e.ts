/*
 * Checks chats and notifications: writing, reading, searching, paging back, and what becomes of a
 * message when the line is slow or broken. Most steps compare the page with the service's record
 * of requests, because a message sent twice or lost may not show at once. Faults stay in force
 * until they are replaced or cleared, so the tests clear them before they expect a message to go
 * through.
 */
import type { Page } from '@playwright/test';

import { asked, button, expect, hold, setFaults, signIn, test } from './helpers';

test.beforeEach(({ page }) => signIn(page));

/** The list of chats lies below and shows the last message too. */
const conversation = (page: Page) => page.getByTestId('chat-messages');

/**
 * The pattern takes text made up of digits alone, so the tab's own label is not mistaken for the
 * count.
 */
const badge = (page: Page) => page.getByTestId('ess-messages-tab').getByText(/^\d+$/);

/**
 * Does not wait for the message to arrive, so that callers can look at the moment in between or at
 * a failure.
 */
async function write(page: Page, text: string) {
  await page.getByTestId('message-field').fill(text);
  await page.getByTestId('send-button').click();
}

test('a new chat: a message is read and answered, and the next answer shows on another page', async ({
  page,
}) => {
  // The count is compared with this later. The first answer arrives in the open chat and adds
  // nothing, the second arrives while another tab is open and makes it one more, and opening the
  // chat brings it back.
  const before = Number(await badge(page).innerText());
  await page.getByTestId('floating-button').click();
  await page.getByTestId('input').fill('ega');
  await page.getByText('Sol Vega').click();
  await write(page, 'Are you in today?');
  await expect(page.getByTestId('mark-read')).toBeVisible();
  await expect(conversation(page).getByText('Yes, that works for me.')).toBeVisible();
  await expect(page.getByTestId('nav-title')).toHaveText('Sol Vega');

  // The path is 120 letters without a break (30 times 4), which must wrap inside its bubble. The
  // ratio of 1 below demands that the whole of it is in view.
  const address = `https://kestrowane.example/${'menu'.repeat(30)}`;
  // On a phone the keyboard stays open.
  await expect(page.getByTestId('message-field')).toBeFocused();
  await write(page, address);
  await expect(conversation(page).getByText(address)).toBeInViewport({ ratio: 1 });
  await page.getByTestId('ess-clockin-tab').click();
  await expect(badge(page)).toHaveText(String(before + 1));
  await button(page, /^Sol Vega\. /).click();
  await expect(page.getByTestId('nav-title')).toHaveText('Sol Vega');
  await expect(badge(page)).toHaveText(String(before));
});

test('nothing typed is lost on a broken line, and nothing is sent twice on a slow one', async ({
  page,
  request,
}) => {
  await page.getByText('Mia Novak').click();
  const path = '/conversation/CreateConversationMessage';
  // No number of times is given, so each attempt fails until the faults are cleared.
  await setFaults(request, { path, status: 503 });
  await write(page, 'See you at nine');
  await button(page, 'OK').click();
  // The text goes back to the field, from where the next press sends it again.
  await expect(page.getByTestId('message-field')).toHaveValue('See you at nine');

  await setFaults(request);
  const letThrough = await hold(page, path);
  // Counts what reached the service. The difference to an earlier count matters, as the refused
  // attempt may be in the record too.
  const countSent = async () => (await asked(request, path)).length;
  const before = await countSent();
  await page.getByTestId('send-button').dblclick();
  // Typed while the sending is held. When the answer comes, it must not empty the field and take
  // the new text along.
  await page.getByTestId('message-field').fill('Bring');
  letThrough();
  await expect.poll(countSent).toBe(before + 1);
  await expect(page.getByTestId('message-field')).toHaveValue('Bring');
  await expect(page.getByTestId('mark-sending')).toBeHidden();
  await expect(conversation(page).getByText('See you at nine')).toHaveCount(1);

  // The message arrives; its answer and the look-up after it are lost with the line.
  const lookUp = '/conversation/GetConversationMessages';
  // With both requests failing, the page can't tell whether the message arrived, so it reports a
  // failure although the service has it.
  await setFaults(request, { path, status: 502, afterwards: true }, { path: lookUp, status: 502 });
  await write(page, 'On my way');
  await button(page, 'OK').click();
  await setFaults(request);
  // Sending the same text again has to end in one message, not two. The reload makes sure that the
  // count comes from the service and not from what the page remembers.
  await page.getByTestId('send-button').click();
  await expect(page.getByTestId('message-field')).toHaveValue('');
  await page.reload();
  await page.getByText('Mia Novak').click();
  await expect(conversation(page).getByText('On my way')).toHaveCount(1);
});

test('a chat is read from its oldest message on, and a wheel goes back from a found one', async ({
  page,
  request,
}) => {
  await page.getByText('Mia Novak').click();
  await expect(conversation(page).getByText('See you tomorrow.')).toBeVisible();
  // A DevTools session works in Chromium alone. It gives the accessibility tree, whose order is
  // what a screen reader follows and can differ from the order on the screen.
  const tree = await page.context().newCDPSession(page);
  const { nodes } = await tree.send('Accessibility.getFullAXTree');
  const byId = new Map(nodes.map((node) => [node.nodeId, node]));
  // Walks the tree from its root, taking each node's name before its children. A child that is not
  // in the map adds an empty text.
  const read = (id = nodes[0]!.nodeId): string =>
    (byId.get(id)?.name?.value ?? '') + (byId.get(id)?.childIds ?? []).map(read).join(' ');
  // The three texts must come in this order, oldest first. The s flag lets the dots run across
  // line breaks.
  expect(read()).toMatch(/The new menu is up.*See you tomorrow\..*All good, it is quiet/s);
  await page.goBack();
  await button(page, 'Search').click();
  await page.getByTestId('input').fill('oat milk');
  await page
    .getByText(/oat milk/)
    .first()
    .click();
  await expect(conversation(page).getByText('oat milk')).toBeInViewport();
  const path = '/conversation/GetConversationMessages';
  const before = (await asked(request, path)).length;
  // The wheel turns whatever lies under the pointer, so the pointer has to be over the messages
  // first. A negative distance scrolls up, towards older ones.
  await conversation(page).hover();
  await page.mouse.wheel(0, -360);
  await expect.poll(async () => (await asked(request, path)).length).toBe(before + 1);
});

test('a message of years ago is found in a chat of thousands, which ends with the next one', async ({
  page,
}) => {
  await button(page, 'Search').click();
  await page.getByTestId('input').fill('my first day');
  await page.getByText(/Today is/).click();
  await expect(page.getByText(/Where do I find you/)).toBeInViewport();
  // Although the chat holds thousands, fewer than a hundred messages of the other side may be in
  // the document at a time.
  expect(await page.getByTestId('other-message').count()).toBeLessThan(100);
  await write(page, 'That was long ago');
  // The view was far back in the chat, and writing has to bring it to the newest message.
  await expect(conversation(page).getByText('That was long ago')).toBeInViewport();
});

test('notifications open, are read, and are deleted in one go', async ({ page }) => {
  await page.getByTestId('notifications-tab').click();
  await page.getByTestId('notification-item').first().click();
  await page.getByRole('link').click();
  await expect(page.getByTestId('nav-title')).toHaveText('Confirm your hours');
  await page.goBack();
  await page.getByTestId('nav-back-arrow-button').click();
  await expect(page.getByTestId('unread-dot')).toHaveCount(1);

  await page.getByTestId('select-button').click();
  await button(page, 'Delete all').click();
  // Without the anchors the name would match "Delete all" too.
  await button(page, /^Delete$/).click();
  await button(page, 'Got it').click();
  await expect(page.getByText('No notifications')).toBeVisible();
});
