export const computeChartSum = (sections: readonly { value?: number }[]): number =>
  sections.reduce((sum, { value = 0 }) => sum + value, 0);

/** What fits the middle of a ring. */
export const formatValue = (value: number): number | string => (value > 99 ? '99+' : value);

/** The largest value of all columns, at least 0. */
export const getMaxValue = (columns: readonly (readonly { value: number }[])[]): number =>
  Math.max(0, ...columns.flat().map(({ value }) => value));

export const calculateRelativeValue = (value: number, max: number, scale: number): number =>
  (scale * value) / max;
