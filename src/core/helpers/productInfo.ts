import { config } from '@/core/config';

/** The product as the login page names it. */
export const Kestrowane = {
  name: 'Kestrowane',
  /** The maker's home page. */
  url: config.homePageUrl,
};
