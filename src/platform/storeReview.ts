import type { StoreReviewPlatform } from './storeReview.types';

export const storeReview: StoreReviewPlatform = {
  isAvailable: async () => (await import('expo-store-review')).isAvailableAsync(),
  request: async () => (await import('expo-store-review')).requestReview(),
};
