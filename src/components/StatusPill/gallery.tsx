/*
 * Gallery page with fixed samples of the pill and of the read-only fields that go with it. It
 * keeps no state: what it shows depends on the props written here and on the theme.
 */
import { StyleSheet, View } from 'react-native';

import { DisplayField } from '@/components/DisplayField';
import { ForwardArrow } from '@/components/ForwardArrow';
import type { GalleryEntry } from '@/components/Gallery/types';
import { SectionSpacer } from '@/components/SectionSpacer';
import { Color } from '@/core/theme';

import { StatusPill } from '.';

/**
 * The first pill leaves its colours out to show the defaults, the second changes the ground alone,
 * the third sets ground, text and border. The long location and the comment are there to show how
 * a field deals with text that may not fit on one line.
 */
const Rows = () => (
  <View>
    <View style={styles.pills}>
      <StatusPill text="Approved" />
      <StatusPill text="Declined" backgroundColor={Color.red} />
      <StatusPill
        text="Pending"
        backgroundColor={Color.white}
        textColor={Color.black}
        borderColor={Color.grey}
      />
    </View>
    <DisplayField title="Hours" value="7.6" />
    <DisplayField hasBoldTitle title="Location" value="Northern distribution centre, second loading bay" />
    <DisplayField isBorderless title="Break" value="30 min" />
    <DisplayField
      isVertical
      isSelectable
      isBorderless
      title="Shift comments:"
      value="Bring your own gloves. The gate code is 4711, and the truck comes at seven."
    />
    <SectionSpacer />
    <ForwardArrow />
  </View>
);

export default { title: 'Pills and read-only rows', render: Rows } satisfies GalleryEntry;

const styles = StyleSheet.create({ pills: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 } });
