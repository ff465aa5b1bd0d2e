/*
 * Draws a portrait as a PNG without an image library. A hash of the key picks the colours, a
 * function gives the colour of each pixel, and `png` packs the rows into checksummed chunks.
 */
import { createHash } from 'node:crypto';
import { deflateSync } from 'node:zlib';

const width = 144;
const height = 176;

const crc32 = (bytes: Buffer): number => {
  let crc = ~0;
  for (const byte of bytes) {
    crc ^= byte;
    for (let bit = 0; bit < 8; bit += 1) crc = (crc >>> 1) ^ (crc & 1 ? 0xedb88320 : 0);
  }
  // `>>> 0` makes the result unsigned, as `writeUInt32BE` throws on a negative number.
  return ~crc >>> 0;
};

const chunk = (name: string, data: Buffer): Buffer => {
  const named = Buffer.concat([Buffer.from(name, 'latin1'), data]);
  // The 8 extra bytes are the length in front and the checksum behind; the length counts the data
  // alone, the checksum also covers the name.
  const framed = Buffer.alloc(named.length + 8);
  framed.writeUInt32BE(data.length, 0);
  named.copy(framed, 4);
  framed.writeUInt32BE(crc32(named), named.length + 4);
  return framed;
};

const png = (pixelAt: (x: number, y: number) => readonly number[]): Buffer => {
  // Each row starts with a filter byte, left at 0 for unfiltered, hence the `+ 1`.
  const rows = Buffer.alloc(height * (width * 3 + 1));
  for (let y = 0; y < height; y += 1) {
    for (let x = 0; x < width; x += 1) rows.set(pixelAt(x, y), y * (width * 3 + 1) + 1 + x * 3);
  }
  const header = Buffer.alloc(13);
  header.writeUInt32BE(width, 0);
  header.writeUInt32BE(height, 4);
  header.set([8, 2], 8);
  return Buffer.concat([
    Buffer.from('89504e470d0a1a0a', 'hex'),
    chunk('IHDR', header),
    chunk('IDAT', deflateSync(rows)),
    chunk('IEND', Buffer.alloc(0)),
  ]);
};

const backgrounds = [
  [205, 224, 233],
  [234, 218, 200],
  [212, 228, 208],
  [229, 211, 224],
] as const;
const skins = [
  [244, 208, 180],
  [214, 163, 122],
  [150, 102, 72],
  [98, 64, 46],
] as const;
const hairs = [
  [46, 34, 30],
  [112, 70, 40],
  [196, 152, 84],
  [90, 90, 96],
] as const;
const shirts = [
  [44, 82, 110],
  [140, 62, 52],
  [58, 108, 84],
  [88, 70, 120],
] as const;

/** A drawn head and shoulders, different for each key and the same at every start. */
export const portrait = (key: string): Buffer => {
  const dice = createHash('sha256').update(key).digest();
  // A byte of 6 with four choices gives index 2.
  const pick = <T>(choices: readonly T[], i: number): T => choices[(dice[i] ?? 0) % choices.length] as T;
  const [background, skin, hair, shirt] = [
    pick(backgrounds, 0),
    pick(skins, 1),
    pick(hairs, 2),
    pick(shirts, 3),
  ];
  const isInside = (x: number, y: number, cx: number, cy: number, rx: number, ry: number): boolean =>
    ((x - cx) / rx) ** 2 + ((y - cy) / ry) ** 2 <= 1;
  // The first match wins, so shapes are tested from front to back. At (72, 50) the face is skipped
  // because y is not above 58, and the hair shows as a fringe.
  return png((x, y) => {
    if (isInside(x, y, 72, 76, 28, 35) && y > 58) return skin;
    if (isInside(x, y, 72, 70, 33, 37)) return hair;
    if (x > 60 && x < 84 && y > 100 && y < 126) return skin;
    if (isInside(x, y, 72, 180, 60, 62)) return shirt;
    return background;
  });
};
