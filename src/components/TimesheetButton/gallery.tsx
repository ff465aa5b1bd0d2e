/*
 * Draws the button once in each look and once without a type, so that the bare link look can be
 * compared. Presses do nothing.
 */
import { Sample } from '@/components/Gallery/Sample';
import type { GalleryEntry } from '@/components/Gallery/types';

import { TimesheetButton, TimesheetButtonStyle } from '.';

/**
 * The looks come from the style table, so a new entry there shows here by itself.
 */
const Buttons = () => (
  <>
    {Object.values(TimesheetButtonStyle).map((type) => (
      <Sample key={type} name={type}>
        <TimesheetButton type={type} label="Withdraw earnings" onPress={() => undefined} />
      </Sample>
    ))}
    <Sample name="none">
      <TimesheetButton label="Withdraw earnings" onPress={() => undefined} />
    </Sample>
  </>
);

export default { title: 'Button beside the hours', render: Buttons } satisfies GalleryEntry;
