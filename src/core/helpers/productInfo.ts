import { config } from '@/core/config';

/** The product as the login page names it. */
export const Kestrowane = {
  name: 'Kestrowane',
  /** The maker's home page. */
  get url(): string {
    return config.universalLinkHost && `https://${config.universalLinkHost.replace(/^https?:\/\//, '')}`;
  },
};
