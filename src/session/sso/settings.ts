import type { RegionKey } from '@/core/codes';
import { config, Region } from '@/core/config';
import { c } from '@/core/constants';

export interface SsoSettings {
  region: string;
  userPoolId: string;
  clientId: string;
  oauth: { domain: string; scope: string[]; redirectSignIn: string; responseType: 'code' };
}

/** The browser app is its own return address; a phone has the universal link. */
const redirectSignIn = `${
  c.IS_IOS || c.IS_ANDROID ? `https://${config.universalLinkHost}` : (globalThis.location?.origin ?? '')
}${config.universalLinks.ssoSignIn}`;

const settingsOf = (key: RegionKey): SsoSettings => {
  const { region = '', userPoolId = '', clientId = '', domain = '' } = config.sso[key] ?? {};
  return {
    region,
    userPoolId,
    clientId,
    oauth: {
      domain,
      scope: ['email', 'openid', 'aws.cognito.signin.user.admin'],
      redirectSignIn,
      responseType: 'code',
    },
  };
};

/** Single sign-on of each region: a user pool with hosted sign-in pages. */
export const AmazonCognito: Readonly<Record<RegionKey, SsoSettings>> = {
  auDev: settingsOf('auDev'),
  auProd: settingsOf('auProd'),
  ukProd: settingsOf('ukProd'),
};

export const findRegionKey = (regionId: string): RegionKey | undefined =>
  (Object.keys(Region) as RegionKey[]).find((key) => Region[key].id === regionId);
