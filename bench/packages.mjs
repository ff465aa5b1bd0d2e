/**
 * Weighs bundled code by the package it came from, using a source map. The table below turns
 * base64 letters into digits, which are joined into signed numbers per segment; these give a width
 * and a source, and the source's path names the package that is charged.
 */
const digits = new Map(
  [...'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/'].map((letter, value) => [
    letter,
    value,
  ]),
);

/** The numbers of one segment of a source map. */
function decode(segment) {
  const numbers = [];
  let value = 0;
  let shift = 0;
  for (const letter of segment) {
    const digit = digits.get(letter);
    // Each letter carries five bits, lowest first, and 32 or more means that another follows: "gB"
    // is 0 + (1 << 5) = 32.
    value += (digit & 31) << shift;
    shift += 5;
    if (digit < 32) {
      // The lowest bit is the sign, so 32 gives 16 and 3 gives -1.
      numbers.push(value & 1 ? -(value >> 1) : value >> 1);
      value = shift = 0;
    }
  }
  return numbers;
}

/**
 * The greedy start finds the last node_modules in the path, so a nested package counts as itself
 * and not as its host.
 */
const packageOf = (source = '') =>
  /.*node_modules\/((?:@[^/]+\/)?[^/]+)/.exec(source)?.[1] ??
  (/(^|\/)src\//.test(source) ? 'the app itself' : 'other');

/** Bytes of code by package, heaviest first. */
export function weighPackages({ mappings, sources }) {
  const weights = new Map();
  // Source steps are relative across the whole map, so this is not reset at a new line as `holder`
  // is.
  let source = 0;
  for (const line of mappings.split(';')) {
    let holder;
    for (const segment of line.split(',')) {
      if (!segment) continue;
      const [width, nextSource = 0] = decode(segment);
      // A segment's first number is the distance from the one before, so it measures the code of
      // the previous holder. What follows the last segment of a line is not counted.
      if (holder) weights.set(holder, (weights.get(holder) ?? 0) + width);
      source += nextSource;
      holder = packageOf(sources[source]);
    }
  }
  return [...weights].sort(([, a], [, b]) => b - a);
}
