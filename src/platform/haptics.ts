import type { Haptics } from './haptics.types';

// A phone without a motor, or with it switched off, is no failure.
const play = async (step: (haptics: typeof import('expo-haptics')) => Promise<void>): Promise<void> => {
  try {
    await step(await import('expo-haptics'));
  } catch {}
};

export const haptics: Haptics = {
  tap: () => void play((h) => h.selectionAsync()),
  success: () => void play((h) => h.notificationAsync(h.NotificationFeedbackType.Success)),
  warning: () => void play((h) => h.notificationAsync(h.NotificationFeedbackType.Warning)),
  error: () => void play((h) => h.notificationAsync(h.NotificationFeedbackType.Error)),
};
