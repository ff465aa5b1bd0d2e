/*
 * Sizes the picture of an empty state by the space available.
 */
import type { ImageStyle } from 'react-native';

/**
 * A space of 400 gives 120; one of 200 gives 60, which `minHeight` raises to 80.
 */
export const imageHeight = (availableSpace: number): number => Math.round(availableSpace * 0.3);

export const imageStyle: ImageStyle = { width: '100%', minHeight: 80, maxHeight: 150 };
