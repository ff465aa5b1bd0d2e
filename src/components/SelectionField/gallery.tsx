/*
 * Shows the selection field empty, filled, with errors, with long text and locked. No page opens
 * here: a press on either country field flips the one value that they share, so both change
 * together. The role fields keep their text, whatever is pressed.
 */
import { useState } from 'react';

import { Sample } from '@/components/Gallery/Sample';
import type { GalleryEntry } from '@/components/Gallery/types';

import { SelectionField } from '.';

/**
 * Meant to be longer than a row: one role field cuts it after the first line, the other lets it
 * wrap.
 */
const LONG = 'Night shift supervisor, distribution centre, loading docks 4 to 12 and the cold room';

function Fields() {
  const [country, setCountry] = useState('');
  // Goes from '' to 'Australia' and back. The field with `isError` stays wrong throughout, but its
  // message changes with the value.
  const toggle = () => setCountry(country ? '' : 'Australia');
  return (
    <>
      <SelectionField placeholder="Country" required value={country} goTo={toggle} />
      <SelectionField placeholder="Country" required isError value={country} goTo={toggle} />
      <SelectionField placeholder="Role" value={LONG} goTo={toggle} hasWarning label="Changed on Tuesday" />
      <SelectionField placeholder="Role" value={LONG} goTo={toggle} valueCanBeMoreThanLine isLeftIconShown />
      <Sample name="Commented by a reviewer; disabled; read-only">
        <SelectionField
          name="Gender"
          value="Other"
          goTo={toggle}
          comment="Please choose the one in your passport."
          isRedLine
        />
        <SelectionField placeholder="State" value="Victoria" isDisabled goTo={toggle} />
        <SelectionField placeholder="Function" isDisabled goTo={toggle} />
        <SelectionField placeholder="Location" value="Harbour Street" isReadOnly hideErrorField />
      </Sample>
    </>
  );
}

export default { title: 'Selection field', render: Fields } satisfies GalleryEntry;
