/*
 * Feeds raw touch events to the pad and compares the SVG paths that come out.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { Path } from 'react-native-svg';

import { SignaturePad, type SignaturePadHandle } from '.';

/**
 * Where the pad's top left corner lies on the page.
 */
const corner = { x: 0, y: 200 };

/** Where a finger is on the page, and in the view that lies there. */
const at = (identifier: string, x: number, y: number, view = corner) => {
  // The test speaks in pad units; the page position adds the corner, so (10, 10) is (10, 210) on
  // the page.
  const touch = { identifier, pageX: x + corner.x, pageY: y + corner.y };
  const place = { locationX: touch.pageX - view.x, locationY: touch.pageY - view.y };
  return { nativeEvent: { ...touch, ...place, changedTouches: [{ ...touch, ...place }] } };
};
/**
 * An empty path draws no element, so a cleared pad gives an empty list.
 */
const strokes = () => screen.UNSAFE_queryAllByType(Path).map(({ props }) => props.d);

// Finger 2 leaves no trace. The last move is reported from a view at y 140, so its own location
// says 50, yet the pad must draw -10. Clearing in the middle of a stroke also ends it: what the
// finger does afterwards draws nothing.
test('draws what one finger writes, until it is cleared', () => {
  const pad = createRef<SignaturePadHandle>();
  const onStrokeEnd = jest.fn();
  render(<SignaturePad ref={pad} onStrokeEnd={onStrokeEnd} />);
  const surface = screen.getByTestId('signature');

  fireEvent(surface, 'responderGrant', at('1', 10, 10));
  fireEvent(surface, 'responderMove', at('2', 300, 200));
  fireEvent(surface, 'responderMove', at('1', 20, 30));
  fireEvent(surface, 'responderMove', at('1', 20, -10, { x: 0, y: 140 }));
  expect(onStrokeEnd).not.toHaveBeenCalled();
  fireEvent(surface, 'responderRelease', at('1', 20, -10));
  expect(strokes()).toEqual(['M10 10Q10 10 15 20Q20 30 20 10L20 -10']);
  expect(onStrokeEnd).toHaveBeenCalledTimes(1);

  fireEvent(surface, 'responderGrant', at('1', 50, 50));
  act(() => pad.current!.clear());
  fireEvent(surface, 'responderMove', at('1', 60, 60));
  fireEvent(surface, 'responderRelease', at('1', 60, 60));
  expect(strokes()).toEqual([]);
});
