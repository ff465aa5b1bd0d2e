/*
 * Collects the touches of one finger into SVG path text, draws it and exports the drawing as a
 * PNG. The running stroke lives in a ref and its text in state for drawing; on release it is added
 * to the finished strokes. Only the first finger counts until it is lifted or the pad is cleared.
 * In read-only mode there is no drawing surface, just the image.
 */
import { memo, useImperativeHandle, useRef, useState, type Ref } from 'react';
import {
  Image,
  Platform,
  StyleSheet,
  useWindowDimensions,
  View,
  type GestureResponderEvent,
} from 'react-native';
import Svg, { Path, Rect } from 'react-native-svg';

import { usePageWidth } from '@/core/hooks';
import { Color } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

export interface SignatureExport {
  error: Error | null;
  /** The PNG of the whole pad in Base64, without a "data:" prefix. */
  data: string;
}

export interface SignaturePadHandle {
  /**
   * Failures to export come back in `error` with empty `data`, so check that before using the
   * image.
   */
  getBase64(): Promise<SignatureExport>;
  clear(): void;
}

interface SignaturePadProps {
  ref?: Ref<SignaturePadHandle>;
  /** The image address to show when read-only. */
  value?: string;
  isReadOnly?: boolean;
  /** A scrolling page holds still from here to `onStrokeEnd`. */
  onStrokeStart?: () => void;
  /**
   * Also called when the system takes the touch away, so a page that was held still is let go.
   */
  onStrokeEnd?: () => void;
}

/** Sign with a finger or the mouse, or look at a stored signature. */
export function SignaturePad({
  ref,
  value = '',
  isReadOnly = false,
  onStrokeStart,
  onStrokeEnd,
}: SignaturePadProps) {
  const { Onboarding } = useScreenTexts();
  const { height } = useWindowDimensions();
  const width = usePageWidth();
  const svg = useRef<Svg>(null);
  // A window 800 high gives a pad of 280. Strokes are kept in units from the pad's corner and
  // don't scale when this changes.
  const frame = { width, height: Math.round(height * 0.35) };
  const [done, setDone] = useState('');
  const [live, setLive] = useState('');
  // A ref, as moves can follow one another faster than renders, and each must build on the last
  // point. Null means that no finger is writing.
  const stroke = useRef<Stroke | null>(null);

  // The handle can stay the same for good: it uses only refs and state setters, which don't
  // change.
  useImperativeHandle(
    ref,
    () => ({
      getBase64: () => toPng(svg.current),
      clear() {
        stroke.current = null;
        setDone('');
        setLive('');
      },
    }),
    [],
  );

  const start = ({ nativeEvent }: GestureResponderEvent) => {
    const { identifier, locationX: x, locationY: y, pageX, pageY } = nativeEvent;
    // Page position minus position in the pad gives the pad's corner: page y 210 and local y 10
    // make `top` 200. A later page y of 190 is then -10, above the pad. This holds only while the
    // pad doesn't move on the page.
    stroke.current = { finger: identifier, path: `M${x} ${y}`, x, y, left: pageX - x, top: pageY - y };
    setLive(toPath(stroke.current));
    onStrokeStart?.();
  };

  const move = ({ nativeEvent }: GestureResponderEvent) => {
    const current = stroke.current;
    // A palm on the glass doesn't write.
    const touch = nativeEvent.changedTouches.find(({ identifier }) => identifier === current?.finger);
    if (!current || !touch) return;
    extend(current, touch.pageX - current.left, touch.pageY - current.top);
    setLive(toPath(current));
  };

  // Serves both release and termination. After `clear()` there is no stroke left, so a late
  // release adds nothing.
  const end = () => {
    const current = stroke.current;
    if (!current) return;
    stroke.current = null;
    // Builds on the latest finished text, and `toPath` closes the gap to the last point.
    setDone((strokes) => strokes + toPath(current));
    setLive('');
    onStrokeEnd?.();
  };

  return (
    <View testID="signature-pad" style={[styles.frame, frame]}>
      {isReadOnly ? (
        value !== '' && (
          <Image
            testID="preview"
            source={{ uri: value }}
            accessibilityLabel={Onboarding.ttl_Signature}
            resizeMode="contain"
            style={styles.fill}
          />
        )
      ) : (
        <View
          testID="signature"
          accessible
          accessibilityRole="image"
          accessibilityLabel={Onboarding.ttl_Signature}
          onStartShouldSetResponder={() => true}
          onResponderTerminationRequest={() => false}
          onResponderGrant={start}
          onResponderMove={move}
          onResponderRelease={end}
          onResponderTerminate={end}
          style={[styles.fill, stillUnderFinger]}
        >
          <Svg ref={svg} width="100%" height="100%" pointerEvents="none">
            <Rect width="100%" height="100%" fill={Color.white} />
            <Ink path={done} />
            <Ink path={live} />
          </Svg>
        </View>
      )}
    </View>
  );
}

/**
 * One stroke in progress; `extend` changes it in place.
 */
interface Stroke {
  finger: string;
  path: string;
  /** The last point; the path ends half-way before it, so that corners become curves. */
  x: number;
  y: number;
  /** The pad's corner. Beside the pad Android tells where the finger is in the view that it has got to. */
  left: number;
  top: number;
}

/**
 * Adds a curve to the middle between the last point and the new one, with the last point as its
 * control. From (10, 10) to (20, 30) that is "Q10 10 15 20". Read the old point before it is
 * overwritten.
 */
function extend(stroke: Stroke, x: number, y: number): void {
  stroke.path += `Q${stroke.x} ${stroke.y} ${(stroke.x + x) / 2} ${(stroke.y + y) / 2}`;
  stroke.x = x;
  stroke.y = y;
}

/**
 * The stored path stops half-way, so a straight line leads on to the finger. It isn't stored, as
 * the next curve starts from the middle. A mere tap gives "M10 10L10 10", which the round caps
 * show as a dot.
 */
const toPath = ({ path, x, y }: Stroke): string => `${path}L${x} ${y}`;

/**
 * While a finger moves only the live path changes; memo spares the finished strokes a new render
 * on each move.
 */
const Ink = memo(function Ink({ path }: { path: string }) {
  return path === '' ? null : (
    <Path
      d={path}
      stroke={Color.black}
      strokeWidth={4}
      strokeLinecap="round"
      strokeLinejoin="round"
      fill="none"
    />
  );
});

/**
 * Both failures below resolve rather than reject. The white rectangle in the drawing gives the PNG
 * a white ground instead of a transparent one.
 */
const toPng = (svg: Svg | null): Promise<SignatureExport> =>
  new Promise((resolve) => {
    if (!svg) {
      resolve({ error: new Error('There is nothing to export'), data: '' });
      return;
    }
    svg.toDataURL((data?: string) =>
      resolve(data ? { error: null, data } : { error: new Error('The signature was not drawn'), data: '' }),
    );
  });

/** A browser would scroll the page, or select its text. */
const stillUnderFinger = Platform.select({
  web: { touchAction: 'none', userSelect: 'none', cursor: 'crosshair' } as object,
});

const styles = StyleSheet.create({
  frame: {
    maxWidth: '100%',
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: Color.grey,
    backgroundColor: Color.white,
  },
  fill: { width: '100%', height: '100%' },
});
