/*
 * Shows the empty states side by side: the ready-made ones for offline, search and no results,
 * then the plain one with each picture there is. The frames have fixed heights, since these states
 * are otherwise given theirs by a screen.
 */
import { StyleSheet, View } from 'react-native';

import { EmptySearchResults } from '@/components/EmptySearchResults';
import { Sample } from '@/components/Gallery/Sample';
import type { GalleryEntry } from '@/components/Gallery/types';
import { NoResultsStub } from '@/components/NoResultsStub';
import { OfflineStub } from '@/components/OfflineStub';

import { EmptyState } from '.';
import { images, type EmptyImage } from './images';

/**
 * The last samples come from the keys of `images`, so a picture added there turns up here by
 * itself.
 */
const States = () => (
  <>
    <Sample name="Offline">
      <View style={styles.screen}>
        <OfflineStub />
      </View>
    </Sample>
    <Sample name="Search">
      <View style={styles.screen}>
        <EmptySearchResults />
      </View>
    </Sample>
    <Sample name="Without a picture">
      <NoResultsStub />
    </Sample>
    {(Object.keys(images) as EmptyImage[]).map((image) => (
      <Sample key={image} name={image}>
        <View style={styles.part}>
          <EmptyState image={image} title="Nothing here yet" message="What you do will show up here." />
        </View>
      </Sample>
    ))}
  </>
);

export default { title: 'Empty states', render: States } satisfies GalleryEntry;

const styles = StyleSheet.create({ screen: { height: 560 }, part: { height: 300 } });
