/*
 * Puts thin services between the app and the platform modules, adding defaults, fallbacks and
 * small calculations. Toasts, images, hashes and amounts are handed back to the caller. The push
 * methods return nothing and log the platform's failures instead. The only state kept here is
 * whether the review dialog has been found available.
 */
import { fromByteArray } from 'base64-js';

import { ErrorExt } from '@/core/helpers/ErrorExt';
import { Currency } from '@/core/helpers/Currency';
import { NumberExt } from '@/core/helpers/NumberExt';
import { Color, type ThemeColors } from '@/core/theme';
import { hashing } from '@/platform/hashing';
import { imageResize } from '@/platform/imageResize';
import type { ImageSize, ResizedImage } from '@/platform/imageResize.types';
import { locales } from '@/platform/locales';
import { push } from '@/platform/push';
import type { LocalNotification, PushCallbacks, PushNotification } from '@/platform/push.types';
import { storeReview } from '@/platform/storeReview';
import { toast } from '@/platform/toast';
import type { ToastHandle, ToastPosition } from '@/platform/toast.types';

export const ToastService = {
  /** `duration` is a name of the overlay's durations; anything else is the short one. */
  show(
    text?: string | null,
    duration?: unknown,
    colors: Partial<ThemeColors> = {},
    position: ToastPosition = toast.positions.BOTTOM,
  ): ToastHandle {
    return toast.show(text ?? '', {
      duration: duration === 'LONG' ? toast.durations.LONG : toast.durations.SHORT,
      position,
      backgroundColor: colors.ORANGE ?? Color.grey,
      textColor: Color.black,
      shadow: true,
      animation: true,
      hideOnPress: true,
      delay: 0,
    });
  },
};

/**
 * Only a yes is remembered; after a no, the next request asks again.
 */
let isReviewAvailable = false;

export const StoreReview = {
  /** The system decides whether it shows anything, and never tells. */
  async request(): Promise<void> {
    isReviewAvailable ||= await storeReview.isAvailable();
    if (isReviewAvailable) {
      await storeReview.request();
    }
  },
};

export const ImageService = {
  getSize: (uri: string): Promise<ImageSize> => imageResize.getSize(uri),
  async scaleToHeight(uri: string, height = 1): Promise<ResizedImage> {
    const size = await ImageService.getSize(uri);
    // Keeps the proportions: 400 by 200 at height 100 becomes 200 wide. The width isn't rounded.
    return imageResize.resize(uri, { width: (size.width * height) / size.height, height });
  },
};

export const HashingService = {
  /** The SHA-256 digest as 64 hexadecimal digits. */
  hash: (text: string): Promise<string> => hashing.sha256(text),
  // Splits 'ff0a' into 'ff' and '0a'. An odd last digit would be dropped, and text without a pair
  // gives an empty list.
  match: (digits: string): string[] => digits.match(/../g) ?? [],
  // `parseInt` can't be passed to `map` directly, since it would take the index as its radix.
  map: (pairs: string[]): number[] => pairs.map((pair) => parseInt(pair, 16)),
  /** The Base64 text of the SHA-256 digest: always 44 characters. */
  async encode(text: string): Promise<string> {
    // The digits are turned back into the 32 bytes they stand for; encoding the digits as text
    // would give 88 characters.
    const bytes = HashingService.map(HashingService.match(await HashingService.hash(text)));
    return fromByteArray(Uint8Array.from(bytes));
  },
};

export const L10n = {
  /** The amount behind the symbol of the device's first currency. */
  formatCurrency(value: number): string {
    const amount = NumberExt.trimDecimal(value, 2);
    // Without a currency, or with one that has no symbol in the table, the amount stands alone.
    // Nothing is converted.
    const symbol = Currency[locales.getCurrencies()[0] ?? ''];
    return symbol ? `${symbol} ${amount}` : amount;
  },
};

const CHANNEL = { id: 'kw-push-notifications-channel', name: 'KW Push Notifications Channel' };

/** A phone without push service still does everything else. */
export const PushNotificationsService = {
  // The channel comes first; if creating it fails, the callbacks aren't configured and the error
  // is logged.
  configure(callbacks: PushCallbacks): void {
    push
      .createChannel(CHANNEL)
      .then(() => push.configure(callbacks))
      .catch(ErrorExt.log);
  },
  setAppIconBadgeNumber(count: number): void {
    push.setBadgeNumber(count).catch(ErrorExt.log);
  },
  sendLocalNotification(details: LocalNotification): void {
    // The details come last, so a field given there wins over these defaults.
    push.presentLocal({ local: true, channelId: CHANNEL.id, ...details }).catch(ErrorExt.log);
  },
  popInitialNotification(callback: (notification: PushNotification | null) => void): void {
    // The error handler is the second argument, not a `catch`, so an exception in `callback` can't
    // make it run twice.
    push.popInitialNotification().then(callback, (error) => {
      ErrorExt.log(error);
      callback(null);
    });
  },
};
