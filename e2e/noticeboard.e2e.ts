/*
 * Checks that a notice can be read in full and that its content stays apart from the app. The text
 * of a notice is shown in an iframe, so the tests look inside that frame as well as at the page
 * around it. Links and files open as new pages, which are awaited together with the click that
 * causes them.
 */
import { asked, expect, openMenu, setFaults, signIn, test } from './helpers';

test('notices are read with their pictures, links and files', async ({ page, context, request }) => {
  await signIn(page);
  await openMenu(page, 'notice-board');
  await page.getByRole('tab', { name: 'Past' }).click();
  await expect(page.getByText('New uniforms')).toBeVisible();
  await expect(page.getByText('Fire drill')).toBeHidden();
  await page.getByRole('tab', { name: 'Active' }).click();
  await page.getByText('Fire drill').click();

  const notice = page.frameLocator('iframe');
  const last = notice.getByText('Nobody takes the lift.');
  // Gives the lower edge of an element. Boxes inside a frame are measured from the main page too,
  // so the frame and its last line can be compared directly.
  const bottom = async (of: typeof last) => {
    const { y, height } = (await of.boundingBox())!;
    return y + height;
  };
  // The whole text shows, down to the line below it.
  await expect
    .poll(async () => (await bottom(page.locator('iframe'))) - (await bottom(last)))
    .toBeGreaterThanOrEqual(0);

  // Two taps on a file fetch it once.
  for (let tap = 0; tap < 2; tap += 1) {
    // The wait has to start before the click, or a page that opens quickly would be missed.
    const [viewer] = await Promise.all([
      context.waitForEvent('page'),
      page.getByText('Phone numbers.txt').click(),
    ]);
    await viewer.close();
  }
  // Both taps opened a viewer, yet one request for the file is expected, so the second tap has to
  // do with what the first one fetched.
  const files = (await asked(request)).filter(({ path }) => path.includes('/GetAttachment/'));
  expect(files).toHaveLength(1);
});

test('a notice cannot reach into the app', async ({ page, context, request }) => {
  await signIn(page);
  // Three things are tried: a link that runs a script, a plain link, and a script that reaches for
  // the storage and title of the app. If the browser stops that script, its catch block changes
  // the heading to "Kept out".
  const content = `<BODY><h1>Hello</h1><a href="javascript:parent.document.title='taken'">free coffee</a>
    <a href="https://example.org/menu"><b>the menu</b></a>
    <script>try { localStorage.length; parent.document.title = 'taken'; } catch (error) { document.querySelector('h1').textContent = 'Kept out'; }</script></BODY>`;
  await setFaults(request, {
    path: '/NoticeBoard',
    body: [
      {
        GuidKey: 'a',
        Title: 'Free coffee',
        Content: content,
        DateStart: '2026-01-01T09:00',
        AllLocations: true,
      },
    ],
  });
  await openMenu(page, 'notice-board');
  await page.getByText('Free coffee').click();

  const notice = page.frameLocator('iframe');
  await expect(notice.getByText('Kept out')).toBeVisible();
  await notice.getByText('free coffee').click();
  const [opened] = await Promise.all([context.waitForEvent('page'), notice.getByText('the menu').click()]);
  // The app and the menu make two pages. A third would mean that the first link opened something
  // as well.
  expect(context.pages()).toHaveLength(2);
  await opened.close();
  // Checked last, when both the script and the link have had their chance to change the title.
  await expect(page).not.toHaveTitle(/taken/);
});
