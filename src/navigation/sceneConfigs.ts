/** How a page enters and leaves the stack. A page without one shows at once. */
export interface SceneConfig {
  transition: 'pushFromRight' | 'floatFromBottom' | 'none';
  /** null: no swipe back. */
  gestures?: null;
}

export const sceneConfigs = {
  pushFromRight: { transition: 'pushFromRight' },
  pushFromRightWithoutGesture: { transition: 'pushFromRight', gestures: null },
  floatFromBottom: { transition: 'floatFromBottom' },
  floatFromBottomWithoutGesture: { transition: 'floatFromBottom', gestures: null },
  NONE: { transition: 'none', gestures: null },
} satisfies Record<string, SceneConfig>;
