/*
 * Shows the company list in the gallery twice, plain and with radio marks, over one shared
 * selection.
 */
import { useState } from 'react';

import { Sample } from '@/components/Gallery/Sample';
import type { GalleryEntry } from '@/components/Gallery/types';
import type { Instance } from '@/core/state/user';

import { InstanceList } from '.';

/**
 * One entry has a short name and no details, the other a long name with both, so that the smallest
 * and the tallest row stand side by side.
 */
const instances: Instance[] = [
  { instanceId: 1, userGuidKey: 'a', name: 'Harbour Kitchen', endpointUrl: '' },
  {
    instanceId: 2,
    userGuidKey: 'b',
    name: 'Northern distribution centre and cold storage',
    employeePayCompanyInfo: 'Northern Logistics Holdings',
    employeeCodeInfo: 'Employee 40012',
    endpointUrl: '',
  },
];

/**
 * Both lists read and set the same state, so a press in the plain one moves the mark in the other.
 */
function Lists() {
  const [selectedInstance, setSelected] = useState(instances[0]);
  const shared = { instances, selectedInstance, onInstanceSelect: setSelected };
  return (
    <>
      <InstanceList {...shared} />
      <Sample name="To choose one">
        <InstanceList {...shared} isRadioButtonVisible />
      </Sample>
    </>
  );
}

export default { title: 'Companies', render: Lists } satisfies GalleryEntry;
