/*
 * Shows the logo header above the version footer as one gallery entry, both with their defaults.
 */
import { AppVersionFooter } from '@/components/AppVersionFooter';
import type { GalleryEntry } from '@/components/Gallery/types';

import { LogoHeader } from '.';

const Frame = () => (
  <>
    <LogoHeader />
    <AppVersionFooter />
  </>
);

export default { title: 'Logo header and version footer', render: Frame } satisfies GalleryEntry;
