import Constants from 'expo-constants';

import { Region as regionCodes } from '@/core/codes';

interface StoreLinks {
  ios: string;
  android: string;
}

/** What the build supplies (`app.config.ts`, from the environment). */
interface Settings {
  centralApiUrls: { auDev: string; auProd: string; ukProd: string };
  globalApiUrl: string;
  analyticsKeyDevelopment: string;
  analyticsKeyProduction: string;
  analyticsUrl: string;
  errorReportingKey: string;
  errorReportingUrl: string;
  storeLinks: StoreLinks;
  nextAppStoreLinks: StoreLinks;
  homePageUrl: string;
  earnedWageUrl: string;
  universalLinkHost: string;
  sso: Record<string, any>;
}

const settings = (Constants.expoConfig?.extra?.settings ?? {}) as Partial<Settings>;

/** In the browser an address without a host means the origin that served the app. */
function address(setting: string | undefined): string {
  const text = setting ?? '';
  const origin = globalThis.location?.origin;
  return text.startsWith('/') && origin ? `${origin}${text}` : text;
}

export interface RegionRecord {
  id: string;
  name: string;
  /** The address of the region's central API. */
  endpoint: string;
}

/** The regions that a person can sign in to. */
export const Region = {
  auDev: { ...regionCodes.auDev, endpoint: address(settings.centralApiUrls?.auDev) },
  auProd: { ...regionCodes.auProd, endpoint: address(settings.centralApiUrls?.auProd) },
  ukProd: { ...regionCodes.ukProd, endpoint: address(settings.centralApiUrls?.ukProd) },
} as const satisfies Record<string, RegionRecord>;

/** The app's configuration. Only `centralApiUrl` and `endpointUrl` change while it runs. */
export const config = {
  get isUsingProductionApi(): boolean {
    return this.centralApiUrl !== this.testCentralApiUrl;
  },
  testCentralApiUrl: Region.auDev.endpoint,
  /** The global address until the region is known, then the region's. */
  centralApiUrl: address(settings.globalApiUrl),
  /** The address of the company that the person works in; null until the first one is entered. */
  endpointUrl: null as string | null,
  appVersion: Constants.expoConfig?.version ?? '',
  /** The first is the test region. */
  regions: [Region.auDev, Region.auProd, Region.ukProd] as readonly RegionRecord[],
  apiKeys: {
    analytics: {
      dev: settings.analyticsKeyDevelopment ?? '',
      prod: settings.analyticsKeyProduction ?? '',
    },
  },
  analyticsUrl: address(settings.analyticsUrl),
  errorReporting: {
    key: settings.errorReportingKey ?? '',
    url: address(settings.errorReportingUrl),
  },
  storeLinks: settings.storeLinks ?? { ios: '', android: '' },
  nextAppStoreLink: settings.nextAppStoreLinks ?? { ios: '', android: '' },
  /** The maker's own. */
  homePageUrl: address(settings.homePageUrl),
  /** Where earned wages are withdrawn. */
  wagestream: address(settings.earnedWageUrl),
  universalLinkHost: settings.universalLinkHost ?? '',
  universalLinks: {
    ssoSignIn: '/sso-sign-in',
    // Spelled like the links that are already in people's mail boxes.
    onboarding: '/onboaring',
  },
  sso: settings.sso ?? {},
};
