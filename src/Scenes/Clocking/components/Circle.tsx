import { Circle as Arc, Svg } from '@/platform/vector';

interface CircleProps {
  /** Outer diameter. */
  size: number;
  thickness: number;
  /** Share of the circle that is filled, clockwise from the top; more than a whole circle looks like one. */
  progress: number;
  color: string;
  /** Of what is not filled yet. */
  trackColor: string;
}

/** A ring that fills. */
export function Circle({ size, thickness, progress, color, trackColor }: CircleProps) {
  const radius = (size - thickness) / 2;
  const length = 2 * Math.PI * radius;
  const filled = Math.min(Math.max(progress, 0), 1) * length;
  const ring = { cx: size / 2, cy: size / 2, r: radius, strokeWidth: thickness, fill: 'none' };
  return (
    <Svg width={size} height={size} viewBox={`0 0 ${size} ${size}`}>
      <Arc {...ring} stroke={trackColor} />
      {filled > 0 && (
        <Arc
          {...ring}
          stroke={color}
          strokeLinecap="butt"
          strokeDasharray={`${filled} ${length - filled}`}
          // Circles begin at three o'clock, clocks at twelve.
          strokeDashoffset={length / 4}
        />
      )}
    </Svg>
  );
}
