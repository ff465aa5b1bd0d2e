/*
 * Tells the user which pictures will be taken before the camera opens. The list is drawn from
 * photoSteps, so a side added there appears here as well, in the order of its entries. What
 * starting and closing do is left to the parent.
 */
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { Icon } from '@/components/Icon';
import { ScreenContainer } from '@/components/ScreenContainer';
import { Text } from '@/components/Text';
import { Touchable } from '@/components/Touchable';
import { Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

import { photoSteps } from '../steps';

interface FaceRecognitionIntroProps {
  /** May answer a promise: until it settles, further presses are ignored. */
  onStart?: () => unknown;
  onQuit?: () => void;
}

/**
 * The start button passes on what onStart returns, as it needs the promise to know when the work
 * is over. Both callbacks can be left out, and a press then does nothing.
 */
export function FaceRecognitionIntro({ onStart, onQuit }: FaceRecognitionIntroProps) {
  const { Common, FaceRecognition } = useScreenTexts();
  // The side is the key of each line, so no two photo steps may share one. The titles are
  // functions and are called on each render.
  return (
    <ScreenContainer isScrollEnabled style={styles.page}>
      <Touchable accessibilityLabel={Common.btn_Close} onPress={() => onQuit?.()} style={styles.close}>
        <Icon name={Icon.ion.mdClose} size={32} />
      </Touchable>
      <View style={styles.centre}>
        <Text isBold style={styles.text}>
          {FaceRecognition.str_NeedToTakePictures}
        </Text>
        <View style={styles.list}>
          {Object.values(photoSteps).map(({ title, side }) => (
            <Text key={side} style={styles.text}>{`- ${title()}`}</Text>
          ))}
        </View>
        <Text style={styles.text}>{FaceRecognition.str_FaceWithinFrame}</Text>
        <Button
          text={FaceRecognition.btn_SetUpFaceRecognition}
          onPress={() => onStart?.()}
          style={styles.button}
        />
      </View>
    </ScreenContainer>
  );
}

/**
 * The centre part grows to fill the page, so short content sits in the middle, while longer
 * content can still scroll.
 */
const styles = StyleSheet.create({
  page: { paddingTop: Space.size1x },
  close: { alignSelf: 'flex-end', alignItems: 'center' },
  centre: { flexGrow: 1, justifyContent: 'center', paddingBottom: Space.size6x },
  text: { textAlign: 'center' },
  list: { marginVertical: Space.size2x, gap: Space.size0_5x },
  button: { marginTop: Space.size3x },
});
