import { expect, test } from '@playwright/test';

import { asked, openSettings, signIn, withCamera } from './helpers';

test.use(withCamera);

test('three pictures of the face go to the manager', async ({ page, request }) => {
  await request.post('/_demo/reset');
  await page.goto('/');
  await signIn(page);
  await openSettings(page);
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

  const sent = (await asked(request)).find(({ path }) => path.endsWith('/Employee/AddFaceImages'))!.body;
  expect(sent.map(({ FacePictureSide }: { FacePictureSide: number }) => FacePictureSide)).toEqual([2, 3, 4]);
});
