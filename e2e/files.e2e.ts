import { expect, test } from '@playwright/test';

import { withCamera } from './helpers';

test.use(withCamera);

test('a photo taken with the browser camera is large enough to read a document in', async ({ page }) => {
  await page.goto('/?gallery=FilePicker');
  await page.getByRole('button', { name: 'Choose a file', exact: true }).click();
  await page.getByRole('button', { name: 'Capture photo' }).click();
  // At once: the camera has not started yet.
  await page.getByTestId('shutter').click();
  await page.getByTestId('next').click();
  await expect(page.getByText('Photo.jpg')).toBeVisible();
  const width = () =>
    page.evaluate(() => document.querySelector<HTMLImageElement>('img[src^="blob:"]')?.naturalWidth);
  await expect.poll(width).toBeGreaterThanOrEqual(1280);
});

test('a signature comes out as it was drawn, on white', async ({ page }) => {
  await page.goto('/?gallery=SignaturePad');
  const pad = (await page.getByTestId('signature').boundingBox())!;
  await page.mouse.move(pad.x + 50, pad.y + 50);
  await page.mouse.down();
  await page.mouse.move(pad.x + 150, pad.y + 50, { steps: 10 });
  await page.mouse.up();
  await page.getByRole('button', { name: 'Sign', exact: true }).click();

  const image = page.getByTestId('preview').locator('img');
  await expect(image).toHaveAttribute('src', /^data:image\/png;base64,iVBOR/);
  const pixels = await image.evaluate(async (element: HTMLImageElement) => {
    await element.decode();
    const context = document.createElement('canvas').getContext('2d')!;
    context.drawImage(element, 0, 0);
    return [50, 90].map((y) => [...context.getImageData(100, y, 1, 1).data]);
  });
  expect(pixels).toEqual([
    [20, 23, 28, 255],
    [255, 255, 255, 255],
  ]);
});
