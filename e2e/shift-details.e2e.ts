/*
 * Walks one person without a rostered shift through picking a location, department and role,
 * starting work, and then transferring to another role with one server error on the way. The steps
 * form a single chain, each starting from the screen the one before has left. At the end the
 * recorded requests are read, to see what the app sent besides what it showed.
 */
import { asked, button, expect, newestCode, setFaults, signIn, test } from './helpers';

const place = { latitude: -33.85, longitude: 151.21 };

test.use({ permissions: ['geolocation'], geolocation: place });

test('somebody without a rostered shift chooses the work, clocks in and moves on to other work', async ({
  page,
  request,
}) => {
  await signIn(page, 'sam');
  await expect(page.getByText("Please enter the code we've sent you")).toBeVisible();
  await page.keyboard.type(await newestCode(request));
  await button(page, 'Next').click();

  const choose = async (field: string, choice: string) => {
    // A slow finger taps twice.
    await button(page, new RegExp(`^${field}`)).dblclick();
    await page.getByRole('button', { name: choice, exact: true }).click();
    await expect(button(page, `${field}, ${choice}`)).toBeVisible();
  };
  const next = page.getByTestId('shift-details-next');

  await page.getByText('Clocking', { exact: true }).last().click();
  await page.getByText('Change', { exact: true }).click();
  await choose('Location', 'Harbour Street');
  // A location alone does not complete the form, so the way on stays shut here.
  await expect(next).toBeDisabled();
  await choose('Department', 'Kitchen');
  await choose('Role', 'Cook');
  await next.click();
  await expect(page.getByText('Harbour Street, Kitchen, Cook')).toBeVisible();
  await button(page, 'START WORK').click();

  await button(page, 'Shift transfer').click();
  await choose('Role', 'Barista');
  await next.click();
  await expect(page.getByText('Role: Barista')).toBeVisible();
  // Only the first transfer gets the 500; the person picks nothing again, and the second attempt
  // goes through.
  await setFaults(request, { path: '/Clocking/ShiftTransfer', status: 500, times: 1 });
  await button(page, /^Transfer$/).click();
  await button(page, 'OK').click();
  await next.click();
  await button(page, /^Transfer$/).click();
  await expect(page.getByText('Pier Hall, Events, Barista')).toBeVisible();

  // The refused transfer and its repeat are both recorded, hence two; index 1 is the repeat, which
  // must carry the position too.
  const transfers = (await asked(request, '/Clocking/ShiftTransfer')).filter(({ body }) => body);
  expect(transfers).toHaveLength(2);
  expect(transfers[1]!.body).toMatchObject({
    Coordinates: { Latitude: place.latitude, Longitude: place.longitude },
  });
});
