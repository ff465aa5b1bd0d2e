import type { StoreReviewPlatform } from './storeReview.types';

export const storeReview: StoreReviewPlatform = {
  isAvailable: async () => false,
  request: async () => undefined,
};
