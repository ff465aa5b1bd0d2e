/*
 * Checks the path texts of the geometry functions as exact strings, then renders the charts and
 * compares the paths they draw with what the same functions give. The middle of the donut is
 * checked by the texts it shows.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Path } from 'react-native-svg';

import { BubbleChart } from './BubbleChart';
import { DonutChart, type DonutRing } from './DonutChart';
import { DonutChartInnerContent } from './DonutChartInnerContent';
import { makeArc, makeCircle, makeHalfCircle } from './geometry';

/**
 * The paths in the order in which they are rendered, which is also the order the tests expect.
 */
const paths = () =>
  screen.UNSAFE_queryAllByType(Path).map(({ props }) => props as { d: string; fill?: string });

test.each([
  [makeArc(100, 100, 50.5, 0, 90), 'M 150.5 100 A 50.5 50.5 0 0 0 100 49.5'],
  [makeCircle(100, 100, 50.5), 'M49.5,100 a50.5,50.5 0 1,0 101,0 a50.5,50.5 0 1,0 -101,0'],
  [makeHalfCircle(60, 70, 30), 'M90,70 a30,30 0 1,0 -60,0'],
])('%s', (path, expected) => expect(path).toBe(expected));

test.each([
  [359.6, 'circle'],
  [359.4, 1],
  [180, 0],
])('an arc of %s degrees', (angle, expected) => {
  // Lower-case "a" occurs in circles only. In an arc the eighth word is the flag for more than
  // half a turn: 359.6 rounds to 360 and closes, 359.4 sets the flag, and exactly 180 doesn't.
  const path = makeArc(0, 0, 10, 0, angle);
  expect(path.includes('a') ? 'circle' : Number(path.split(' ')[7])).toBe(expected);
});

const ring = (values: number[], max?: number): DonutRing => ({
  max,
  sections: values.map((value) => ({ value, color: 'red', radius: 45, width: 10 })),
});

test('sections follow each other, and move when their values change', () => {
  const { rerender } = render(<DonutChart data={[ring([5, -3, 5], 20)]} />);
  // A band from 45 to 55 has its middle at 50 and its centre at 55,55.
  const at = (start: number, end: number) => makeArc(55, 55, 50, start, end - 1e-12);
  // Of 20, a value of 5 takes 90 degrees; -3 counts as 0 and still gets a path, without length.
  expect(paths().map(({ d }) => d)).toEqual([at(0, 90), at(90, 90), at(90, 180)]);
  rerender(<DonutChart data={[ring([3, 1])]} />);
  expect(paths().map(({ d }) => d)).toEqual([at(0, 270), at(270, 360)]);
  // A sum of 0 leaves nothing to divide by, so no arcs come out.
  rerender(<DonutChart data={[ring([0, 0])]} />);
  expect(paths()).toEqual([]);
});

test.each([
  [
    [150, 7],
    ['99+', '/', '7'],
  ],
  [[99], ['99']],
  [[1, 2, 3], []],
])('the middle of %j', (values, expected) => {
  render(<DonutChartInnerContent data={values.map((value) => ({ value, color: 'red' }))} />);
  expect(screen.queryAllByText(/./).map(({ children }) => children.join(''))).toEqual(expected);
});

test('half discs stand in proportion to the largest value, discs under the axis in their own size', () => {
  const item = (value: number, isBelowAxis = false) => ({ value, isBelowAxis, color: 'red' });
  render(<BubbleChart data={[[item(3)], [item(6)], [item(4, true)], []]} />);
  // Until the layout event brings a width, nothing is drawn. The largest half disc, 6, gets radius
  // 60 and 3 gets 30, while the 4 under the axis stays 4.
  expect(paths()).toEqual([]);
  fireEvent(screen.getByTestId('root'), 'layout', { nativeEvent: { layout: { width: 100 } } });
  const drawn = paths().filter(({ fill }) => fill === 'red');
  expect(drawn.map(({ d }) => d)).toEqual([
    makeHalfCircle(20, 70, 30),
    makeHalfCircle(40, 70, 60),
    makeCircle(60, 85, 4),
  ]);
  expect(paths().at(-1)!.d).toBe('M 80,70 V 55');
});
