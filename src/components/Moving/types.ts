import type { ComponentType } from 'react';
import type { ViewProps } from 'react-native';

/** A value while off, and while on. */
export type Range = readonly [off: number, on: number];

/** A view that glides between two states. */
export type MovingComponent = ComponentType<
  ViewProps & {
    isOn: boolean;
    opacity?: Range;
    translateX?: Range;
    translateY?: Range;
    scale?: Range;
    /** Milliseconds. */
    duration: number;
    /** Comes in when it is first drawn, where it would otherwise stand at once. */
    enters?: boolean;
    /** The movement has come to its end. */
    onStill?: (isOn: boolean) => void;
  }
>;
