/*
 * Takes an employee through the setup of face recognition, from the settings to the pending
 * approval, with camera access granted in advance. The pictures are taken in a fixed order, and
 * the request log shows whether they arrived in it.
 */
import { asked, button, expect, openSettings, signIn, test, withCamera } from './helpers';

test.use(withCamera);

test('three pictures of the face go to the manager', async ({ page, request }) => {
  await signIn(page);
  await openSettings(page);
  await button(page, 'Face recognition').click();

  const setUp = button(page, 'Set up Face Recognition');
  // A locator is looked up anew at each use, so the same one serves for the button here and for
  // the one under the instructions.
  await setUp.click();
  await expect(page.getByText('You will need to take three pictures')).toBeVisible();
  await setUp.click();
  for (const title of [
    'Look directly at the camera',
    'Look slightly to the left',
    'Look slightly to your right',
  ]) {
    await expect(page.getByText(title, { exact: true })).toBeVisible();
    await button(page, 'Capture photo').click();
    await button(page, 'Next').click();
  }
  await button(page, 'Send').click();
  await button(page, 'OK').click();
  await expect(page.getByText('Pending approval')).toBeVisible();
  await expect(setUp).toBeHidden();

  // The pictures travel together in the body of one request, and the order of its entries counts
  // too.
  const [sent] = await asked(request, '/Employee/AddFaceImages');
  expect(sent!.body.map(({ FacePictureSide }: { FacePictureSide: number }) => FacePictureSide)).toEqual([
    2, 3, 4,
  ]);
});
