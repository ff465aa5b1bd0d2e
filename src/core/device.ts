import { Platform } from 'react-native';

import { device } from '@/platform/device';
import { locales } from '@/platform/locales';

/** Facts about the phone, read afresh at each use. Insets are in layout points. */
export class Device {
  /** The preferred language and region: "en-au". The phone may add a script, and preferences behind a single letter. */
  static get locale(): string {
    const tag = (locales.getLanguageTags()[0] ?? '').toLowerCase().replace(/-\w-.*/, '');
    const [region = ''] = /-([a-z]{2}|\d{3})\b/.exec(tag) ?? [];
    return `${tag.split('-')[0]}${region}`;
  }

  static get language(): string {
    return Device.locale.split('-')[0] ?? '';
  }

  static get uniqueId(): string {
    return device.uniqueId;
  }

  static get hasNotch(): boolean {
    return device.hasNotch;
  }

  static get isIpad(): boolean {
    return device.modelId.includes('iPad');
  }

  static get safeAreaTop(): number {
    if (Platform.OS !== 'ios' || Device.isIpad) {
      return 0;
    }
    return Device.hasNotch ? 40 : 20;
  }

  static get safeAreaBottom(): number {
    return Platform.OS === 'ios' && Device.hasNotch ? 34 : 0;
  }

  /** An iPhone with a notch. */
  static get hasSafeArea(): boolean {
    return Device.safeAreaTop > 0 && Device.safeAreaBottom > 0;
  }

  /** The system's text size, to one decimal. */
  static async getFontScale(): Promise<number> {
    return Math.round((await device.getFontScale()) * 10) / 10;
  }
}
