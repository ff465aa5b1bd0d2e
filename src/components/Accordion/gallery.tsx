/*
 * Shows the accordion in the gallery with one section that opens and closes and one that is
 * disabled and stays shut. The toggle rows inside cover a plain, a long and a disabled case.
 */
import { useState } from 'react';

import type { GalleryEntry } from '@/components/Gallery/types';
import { ToggleRow } from '@/components/ToggleRow';

import { Accordion, AccordionItem } from '.';

function Sections() {
  const [isOpen, setIsOpen] = useState(true);
  const [isActive, setIsActive] = useState(true);
  // The first two rows hang on the same flag, the second one inverted, so a change of either turns
  // both over.
  const flip = () => setIsActive(!isActive);
  return (
    <Accordion>
      <AccordionItem title="Details" isExpanded={isOpen} onItemPress={() => setIsOpen(!isOpen)}>
        <ToggleRow title="Locked" isActive={isActive} isUnderlined onChange={flip} />
        <ToggleRow
          title="Remind me of shifts that start before six in the morning"
          description="A message the evening before, also when you are on leave."
          isActive={!isActive}
          isUnderlined
          onChange={flip}
        />
        <ToggleRow title="Authorised" isActive isDisabled onChange={flip} />
      </AccordionItem>
      <AccordionItem title="Breaks" isDisabled />
    </Accordion>
  );
}

export default { title: 'Accordion, toggle rows', render: Sections } satisfies GalleryEntry;
