export interface StoreReviewPlatform {
  isAvailable(): Promise<boolean>;
  request(): Promise<void>;
}
