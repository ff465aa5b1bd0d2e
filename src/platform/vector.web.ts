import type { ComponentType, SVGProps } from 'react';

/** A browser draws these itself. */
const element = <E extends SVGElement>(name: string) => name as unknown as ComponentType<SVGProps<E>>;

export const Svg = element<SVGSVGElement>('svg');
export const Path = element<SVGPathElement>('path');
export const Circle = element<SVGCircleElement>('circle');
export const Defs = element<SVGDefsElement>('defs');
export const Line = element<SVGLineElement>('line');
export const Pattern = element<SVGPatternElement>('pattern');
export const Rect = element<SVGRectElement>('rect');
