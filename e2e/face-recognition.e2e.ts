import { expect, test } from '@playwright/test';

test.use({
  permissions: ['camera'],
  launchOptions: {
    executablePath: process.env.CHROMIUM_PATH ?? '/usr/bin/chromium',
    args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'],
  },
});

test('three pictures of the face go to the manager', async ({ page, request }) => {
  await request.post('/_demo/reset');
  await page.goto('/');
  await page.getByTestId('username-field').fill('ava@demo.example');
  await page.getByTestId('password-field').fill('Sunrise-6am');
  await page.getByTestId('login-button').click();
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByTestId('settings-button').click();
  await page.getByRole('button', { name: 'Face recognition' }).click();

  const setUp = page.getByRole('button', { name: 'Set up Face Recognition' });
  await setUp.click();
  await expect(page.getByText('You will need to take three pictures')).toBeVisible();
  await setUp.click();
  for (const title of [
    'Look directly at the camera',
    'Look slightly to the left',
    'Look slightly to your right',
  ]) {
    await expect(page.getByText(title, { exact: true })).toBeVisible();
    await page.getByRole('button', { name: 'Capture photo' }).click();
    await page.getByRole('button', { name: 'Next' }).click();
  }
  await page.getByRole('button', { name: 'Send' }).click();
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(page.getByText('Pending approval')).toBeVisible();
  await expect(setUp).toBeHidden();

  const calls = (await (await request.get('/_demo/requests')).json()) as { path: string; body: any }[];
  const sent = calls.find(({ path }) => path.endsWith('/Employee/AddFaceImages'))!.body;
  expect(sent.map(({ FacePictureSide }: { FacePictureSide: number }) => FacePictureSide)).toEqual([2, 3, 4]);
});
