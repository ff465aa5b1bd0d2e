export const NumberExt = {
  /** `value` rounded to at most `digits` decimals, without trailing zeros. */
  trimDecimal(value: number, digits = 2): number {
    // Through the decimal text, as 1.005 * 100 is a little less than 100.5.
    const rounded = Number(`${Math.round(Number(`${Math.abs(value)}e${digits}`))}e-${digits}`);
    return Number.isNaN(rounded) ? Number(value.toFixed(digits)) : rounded && Math.sign(value) * rounded;
  },
};
