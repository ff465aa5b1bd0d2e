export const NumberExt = {
  /** `value` as text, rounded to at most `digits` decimals, without trailing zeros. */
  trimDecimal(value: number, digits = 2): string {
    // Through the decimal text, as 1.005 * 100 is a little less than 100.5.
    const rounded = Number(`${Math.round(Number(`${Math.abs(value)}e${digits}`))}e-${digits}`);
    // A text with an exponent of its own takes no second one.
    return String(Number.isNaN(rounded) ? Number(value.toFixed(digits)) : Math.sign(value) * rounded);
  },
};
