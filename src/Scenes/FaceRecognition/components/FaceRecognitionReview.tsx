/*
 * Shows the accepted pictures side by side before they are sent, with a button to send and one to
 * cancel. It changes nothing itself; the parent does the sending and reports it through isLoading.
 */
import { Image, StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { ScreenContainer } from '@/components/ScreenContainer';
import { Text } from '@/components/Text';
import { Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

interface FaceRecognitionReviewProps {
  /** In the order taken: front, left, right. */
  photos?: string[];
  isLoading?: boolean;
  onSubmit: () => unknown;
  onCancel: () => void;
}

export function FaceRecognitionReview({
  photos = [],
  isLoading = false,
  onSubmit,
  onCancel,
}: FaceRecognitionReviewProps) {
  const { AppCommon, Common, FaceRecognition } = useScreenTexts();
  // Taken by position, so the order matters: [a, b, c] is shown as b, a, c, with the front view in
  // the middle. The addresses also serve as keys and so have to differ.
  const [front, left, right] = photos;
  const text = FaceRecognition.str_SendForApproval;
  return (
    <ScreenContainer isScrollEnabled isWaiting={isLoading} style={styles.page}>
      <Text style={styles.text}>{`${text}:`}</Text>
      <View style={styles.photos}>
        {[left, front, right].map((uri) => (
          <Image key={uri} source={{ uri }} resizeMode="contain" style={styles.photo} />
        ))}
      </View>
      <Button text={AppCommon.btn_Send} onPress={onSubmit} />
      <Button isBordered text={Common.btn_Cancel} onPress={onCancel} style={styles.cancel} />
    </ScreenContainer>
  );
}

/**
 * The three pictures share the width equally, up to 500 for the row. Their height follows from the
 * ratio: 150 wide gives 200 high.
 */
const styles = StyleSheet.create({
  page: { justifyContent: 'center', paddingBottom: Space.size2_5x },
  text: { textAlign: 'center' },
  photos: {
    flexDirection: 'row',
    gap: Space.size1x,
    width: '100%',
    maxWidth: 500,
    alignSelf: 'center',
    marginVertical: Space.size3x,
  },
  // As upright as phones take them.
  photo: { flex: 1, aspectRatio: 3 / 4 },
  cancel: { marginTop: Space.size1_5x },
});
