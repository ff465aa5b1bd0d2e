/*
 * Shows the date and time field in its variants, on two strings of state. The day and the time
 * field of the first card edit the same one, and the read-only card at the end shows it too. The
 * two required fields share the other, which is empty at first, so the error line is asked for
 * from the start.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Card } from '@/components/Card';
import { FieldErrorLine } from '@/components/FieldErrorLine';
import type { GalleryEntry } from '@/components/Gallery/types';
import { Space } from '@/core/theme';

import { DateTimeField } from '.';

function Fields() {
  // Each of the two fields replaces its own part: picking 4 March gives "2026-03-04T06:00", and
  // 07:30 after that "2026-03-04T07:30".
  const [start, setStart] = useState('2026-03-02T06:00');
  // The limit of today holds only for picks in the first of its fields: a later day picked in the
  // second shows in both.
  const [expiry, setExpiry] = useState('');
  return (
    <>
      <Card title="Break 1" onRemove={() => setStart('')}>
        <View style={styles.row}>
          <DateTimeField placeholder="Start day" value={start} onChange={setStart} style={styles.half} />
          <DateTimeField
            mode="time"
            placeholder="Start time"
            value={start}
            onChange={setStart}
            style={styles.half}
          />
        </View>
      </Card>
      <DateTimeField
        required
        isCleanable
        isFutureAllowed={false}
        placeholder="Date of birth, none after today"
        value={expiry}
        onChange={setExpiry}
      />
      <View>
        <DateTimeField
          required
          placeholder="With the line of other fields"
          value={expiry}
          onChange={setExpiry}
        />
        <FieldErrorLine value={expiry} showError={!expiry} />
      </View>
      <Card title="A card that is only read, with a title too long for one line" isReadOnly>
        <DateTimeField placeholder="End day" value={start} isReadOnly />
        <DateTimeField placeholder="Start day" value={start} editable={false} />
      </Card>
    </>
  );
}

export default { title: 'Date and time field, card', render: Fields } satisfies GalleryEntry;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: Space.size2x },
  half: { flex: 1 },
});
