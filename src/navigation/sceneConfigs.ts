/*
 * Names the page transitions that routes can choose from, with null gestures where a variant goes
 * without them.
 */
import type { SceneConfig } from '@/core/state/router';

export const sceneConfigs = {
  pushFromRight: { transition: 'pushFromRight' },
  pushFromRightWithoutGesture: { transition: 'pushFromRight', gestures: null },
  floatFromBottom: { transition: 'floatFromBottom' },
  floatFromBottomWithoutGesture: { transition: 'floatFromBottom', gestures: null },
  NONE: { transition: 'none', gestures: null },
} satisfies Record<string, SceneConfig>;
