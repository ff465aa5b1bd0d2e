import type { ComponentType, SVGProps } from 'react';

/** A browser draws these itself. */
export const Svg = 'svg' as unknown as ComponentType<SVGProps<SVGSVGElement>>;
export const Path = 'path' as unknown as ComponentType<SVGProps<SVGPathElement>>;
export const Circle = 'circle' as unknown as ComponentType<SVGProps<SVGCircleElement>>;
