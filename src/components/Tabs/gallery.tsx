/*
 * Gallery page with three tab strips: two tabs, three tabs with long names, and a disabled pair.
 * The first two share one active position, so a press in either moves both.
 */
import { useState } from 'react';

import { Sample } from '@/components/Gallery/Sample';
import type { GalleryEntry } from '@/components/Gallery/types';

import { TabsItemView, TabsView } from '.';

function Strips() {
  // Position 2 exists only in the strip of three; while it is active, no tab in the first strip is
  // marked.
  const [active, setActive] = useState(0);
  return (
    <>
      <TabsView activeTab={active} onTabPress={setActive}>
        <TabsItemView label="Offers" badge={120} />
        <TabsItemView label="Bids" count={12} />
      </TabsView>
      <Sample name="Long names, many">
        <TabsView activeTab={active} onTabPress={setActive}>
          <TabsItemView label="No shows" count={4} />
          <TabsItemView label="Unauthorised" count={128} />
          <TabsItemView label="Authorised" count={1204} />
        </TabsView>
      </Sample>
      <Sample name="Disabled while its list loads">
        <TabsView isEnabled={false} activeTab={1} onTabPress={setActive}>
          <TabsItemView label="Active" />
          <TabsItemView label="Past" />
        </TabsView>
      </Sample>
    </>
  );
}

/**
 * `satisfies` checks the entry against the gallery's type without widening it.
 */
export default { title: 'Tabs', render: Strips } satisfies GalleryEntry;
