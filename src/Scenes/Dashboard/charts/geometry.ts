/**
 * Path texts of the charts. Angles are in degrees, from 12 o'clock on clockwise; `isCounterClockwise` mirrors them.
 */

export function polarToCartesian(
  cx: number,
  cy: number,
  radius: number,
  angle: number,
  isCounterClockwise = false,
): { x: number; y: number } {
  const theta = ((angle - 90) * Math.PI) / 180;
  return {
    x: cx + radius * Math.cos(theta) * (isCounterClockwise ? -1 : 1),
    y: cy + radius * Math.sin(theta),
  };
}

/** In two halves: an arc that ends where it begins isn't drawn. */
export const makeCircle = (x: number, y: number, r: number): string =>
  `M${x - r},${y} a${r},${r} 0 1,0 ${2 * r},0 a${r},${r} 0 1,0 -${2 * r},0`;

/** The upper half. */
export const makeHalfCircle = (x: number, y: number, r: number): string =>
  `M${x + r},${y} a${r},${r} 0 1,0 -${2 * r},0`;

export function makeArc(
  x: number,
  y: number,
  r: number,
  startAngle: number,
  endAngle: number,
  isCounterClockwise = false,
): string {
  if (Math.round(Math.abs(endAngle - startAngle)) >= 360) {
    return makeCircle(x, y, r);
  }
  const from = polarToCartesian(x, y, r, endAngle, isCounterClockwise);
  const to = polarToCartesian(x, y, r, startAngle, isCounterClockwise);
  const isLarge = endAngle - startAngle > 180 ? 1 : 0;
  return ['M', from.x, from.y, 'A', r, r, 0, isLarge, isCounterClockwise ? 1 : 0, to.x, to.y].join(' ');
}
