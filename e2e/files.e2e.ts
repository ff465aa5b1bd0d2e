/*
 * Checks two controls that make files, each on its own gallery page without a sign-in. Both tests
 * judge the finished image rather than the screen around it: its real width for the photo, single
 * pixels for the signature.
 */
import { button, drawSignature, expect, test, withCamera } from './helpers';

test.use(withCamera);

test('a photo taken with the browser camera is large enough to read a document in', async ({ page }) => {
  await page.goto('/?gallery=FilePicker');
  await button(page, /^Choose a file$/).click();
  await button(page, 'Capture photo').click();
  // At once: the camera has not started yet.
  await page.getByTestId('shutter').click();
  await page.getByTestId('next').click();
  await expect(page.getByText('Photo.jpg')).toBeVisible();
  // Until the preview exists this gives undefined, and the poll goes on. naturalWidth is the size
  // of the picture itself, not the size at which it is shown.
  const width = () =>
    page.evaluate(() => document.querySelector<HTMLImageElement>('img[src^="blob:"]')?.naturalWidth);
  await expect.poll(width).toBeGreaterThanOrEqual(1280);
});

test('a signature comes out as it was drawn, on white', async ({ page }) => {
  await page.goto('/?gallery=SignaturePad');
  await drawSignature(page);
  await button(page, /^Sign$/).click();

  const image = page.getByTestId('preview').locator('img');
  await expect(image).toHaveAttribute('src', /^data:image\/png;base64,iVBOR/);
  const pixels = await image.evaluate(async (element: HTMLImageElement) => {
    // Drawn before it is decoded, the image could leave the canvas empty.
    await element.decode();
    const context = document.createElement('canvas').getContext('2d')!;
    context.drawImage(element, 0, 0);
    // The stroke runs level from 50 to 150 at a height of 50. The point (100, 50) therefore lies
    // on it and must be dark, while (100, 90) lies below and must be opaque white, not
    // transparent.
    return [50, 90].map((y) => [...context.getImageData(100, y, 1, 1).data]);
  });
  expect(pixels).toEqual([
    [20, 23, 28, 255],
    [255, 255, 255, 255],
  ]);
});
