/*
 * Shows ScreenContainer and LoadingContainer in their main states, for comparison side by side.
 * The states with content share one element tree, so what differs between them comes from the
 * container and its flags alone. The fetching and empty samples pass no children, because the
 * container then puts a loader or a no-results text in their place.
 */
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { FormTextField } from '@/components/FormTextField';
import { Sample } from '@/components/Gallery/Sample';
import type { GalleryEntry } from '@/components/Gallery/types';
import { LoadingContainer } from '@/components/LoadingContainer';
import { Text } from '@/components/Text';

import { ScreenContainer } from '.';

const content = (
  <>
    <Text>Your details</Text>
    <FormTextField placeholder="Name" value="Mara" />
    <Button text="Save" />
  </>
);

const Containers = () => (
  <>
    <Sample name="Screen">
      <View style={styles.screen}>
        <ScreenContainer>{content}</ScreenContainer>
      </View>
    </Sample>
    <Sample name="Screen, saving">
      <View style={styles.screen}>
        <ScreenContainer isWaiting>{content}</ScreenContainer>
      </View>
    </Sample>
    <Sample name="Screen, fetching">
      <View style={styles.screen}>
        <ScreenContainer isFetching />
      </View>
    </Sample>
    <Sample name="Screen, empty">
      <View style={styles.screen}>
        <ScreenContainer isEmpty />
      </View>
    </Sample>
    <Sample name="Loading container">
      <View style={styles.screen}>
        <LoadingContainer />
      </View>
    </Sample>
    <Sample name="Loading container, saving">
      <View style={styles.screen}>
        <LoadingContainer isLoading={false} isWaiting>
          {content}
        </LoadingContainer>
      </View>
    </Sample>
  </>
);

export default { title: 'Containers', render: Containers } satisfies GalleryEntry;

/**
 * ScreenContainer's root is `flex: 1` and takes its height from its parent. Without a fixed height
 * here it could collapse inside a sample.
 */
const styles = StyleSheet.create({ screen: { height: 220 } });
