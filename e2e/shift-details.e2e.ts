import { expect, test } from '@playwright/test';

const place = { latitude: -33.85, longitude: 151.21 };

test.use({ permissions: ['geolocation'], geolocation: place });

interface Asked {
  path: string;
  body: { [field: string]: unknown };
}

test('somebody without a rostered shift chooses the work, clocks in and moves on to other work', async ({
  page,
  request,
}) => {
  await request.post('/_demo/reset');
  await page.goto('/');
  await page.getByTestId('username-field').fill('sam@demo.example');
  await page.getByTestId('password-field').fill('Sunrise-6am');
  await page.getByTestId('login-button').click();
  await expect(page.getByText("Please enter the code we've sent you")).toBeVisible();
  const sent = (await (await request.get('/_demo/outbox')).json()) as { code: string }[];
  await page.keyboard.type(sent.at(-1)!.code);
  await page.getByRole('button', { name: 'Next' }).click();

  const choose = async (field: string, choice: string) => {
    // A slow finger taps twice.
    await page.getByRole('button', { name: new RegExp(`^${field}`) }).dblclick();
    await page.getByRole('button', { name: choice, exact: true }).click();
    await expect(page.getByRole('button', { name: `${field}, ${choice}` })).toBeVisible();
  };
  const next = page.getByTestId('shift-details-next');

  await page.getByText('Clocking', { exact: true }).last().click();
  await page.getByText('Change', { exact: true }).click();
  await choose('Location', 'Harbour Street');
  await expect(next).toBeDisabled();
  await choose('Department', 'Kitchen');
  await choose('Role', 'Cook');
  await next.click();
  await expect(page.getByText('Harbour Street, Kitchen, Cook')).toBeVisible();
  await page.getByRole('button', { name: 'START WORK' }).click();

  await page.getByRole('button', { name: 'Shift transfer' }).click();
  await choose('Role', 'Barista');
  await next.click();
  await expect(page.getByText('Role: Barista')).toBeVisible();
  await request.put('/_demo/faults', { data: [{ path: '/Clocking/ShiftTransfer', status: 500, times: 1 }] });
  await page.getByRole('button', { name: 'Transfer', exact: true }).click();
  await page.getByRole('button', { name: 'OK' }).click();
  await next.click();
  await page.getByRole('button', { name: 'Transfer', exact: true }).click();
  await expect(page.getByText('Pier Hall, Events, Barista')).toBeVisible();

  const asked = (await (await request.get('/_demo/requests')).json()) as Asked[];
  const transfers = asked.filter(({ path, body }) => path.endsWith('/Clocking/ShiftTransfer') && body);
  expect(transfers).toHaveLength(2);
  expect(transfers[1]!.body).toMatchObject({
    Coordinates: { Latitude: place.latitude, Longitude: place.longitude },
  });
});
