/*
 * Shows the question, the scale from 1 to 10, the comment box and the submit button. Rating and
 * comment belong to the owner; kept here are two measured heights and the focus of the comment,
 * which drive the movements. The first rating lifts the scale over the picture's place and brings
 * the comment in below it, and focusing the comment lifts both further. Everything moves by
 * transforms, so the layout underneath stays as it was.
 */
import { useState } from 'react';
import { Image, Platform, StyleSheet, useWindowDimensions, View } from 'react-native';

import { Button } from '@/components/Button';
import { Moving } from '@/components/Moving';
import { ScreenContainer } from '@/components/ScreenContainer';
import { Text } from '@/components/Text';
import { WidowlessText } from '@/components/WidowlessText';
import { useAppSelector } from '@/core/hooks';
import { Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

import { layout } from '../layout';
import { NpsCommentBox } from './NpsCommentBox';
import { NpsRatingToggle } from './NpsRatingToggle';

/**
 * No 0 among them, as 0 stands for no choice in the rating prop.
 */
const ratings = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];

/** Android makes the page as high as the keyboard leaves it, and the button would cover the comment. */
const hidesButtonForKeyboard = Platform.OS === 'android';

interface RatingViewProps {
  /** 0 while nothing is chosen. */
  rating: number;
  comment: string;
  onRateChange: (rating: number) => void;
  onCommentChange: (comment: string) => void;
  /**
   * Can't be called before a rating is chosen, as the button is disabled until then.
   */
  onSubmit: () => unknown;
}

/** The question. With the first rating the picture makes room for a comment. */
export function RatingView({ rating, comment, onRateChange, onCommentChange, onSubmit }: RatingViewProps) {
  const { AppCommon, NPS } = useScreenTexts();
  // Sizes the picture, a quarter of the window but at most 200: a height of 640 gives 160, one of
  // 1000 gives 200. It is also where the comment box starts its way up.
  const { height } = useWindowDimensions();
  // Both heights are 0 until the first layout and are measured again when it changes, so the
  // distances follow the window and the length of the texts.
  const [logoHeight, setLogoHeight] = useState(0);
  const [scaleHeight, setScaleHeight] = useState(0);
  const [isCommentFocused, setCommentFocused] = useState(false);
  // Once true it stays so here, because the scale offers no way back to 0. The comment box
  // therefore isn't unmounted by a change of rating.
  const isRated = rating > 0;

  // The outer movement carries scale and comment, the inner one only picture and scale. Say the
  // picture takes 220 and the scale 240: the comment is placed at 460, below both. After a rating
  // the scale has risen by 220 and ends at 240, and the comment, moved by the same 220, starts
  // there. With the focus the outer part rises by another 240, which brings the comment to 0, the
  // top. The submit button, where it hides, only fades and shrinks, so its place stays reserved.
  return (
    <ScreenContainer isScrollEnabled style={styles.page}>
      <Moving isOn={isCommentFocused} translateY={[0, -scaleHeight]} duration={500}>
        <Moving isOn={isRated} translateY={[0, -logoHeight]} duration={500}>
          <View
            onLayout={({ nativeEvent }) => setLogoHeight(nativeEvent.layout.height)}
            style={styles.logoFrame}
          >
            <Image
              source={require('../images/logo.png')}
              resizeMode="contain"
              accessible={false}
              style={[styles.logo, { height: Math.min(height * 0.25, 200) }]}
            />
          </View>
          <View onLayout={({ nativeEvent }) => setScaleHeight(nativeEvent.layout.height)}>
            <NpsQuestion />
            <View accessibilityRole="radiogroup" style={styles.scale}>
              {ratings.map((value) => (
                <NpsRatingToggle
                  key={value}
                  value={value}
                  isOn={value === rating}
                  onChange={() => onRateChange(value)}
                />
              ))}
            </View>
            <View style={styles.ends}>
              <Text variant="small">{NPS.str_NotLikely}</Text>
              <Text variant="small">{NPS.str_VeryLikely}</Text>
            </View>
          </View>
        </Moving>
        {isRated && (
          <Moving isOn enters translateY={[height, -logoHeight]} duration={700} style={styles.comment}>
            <NpsCommentBox
              label={NPS.lbl_Score}
              value={comment}
              onChange={onCommentChange}
              onFocus={() => setCommentFocused(true)}
              onBlur={() => setCommentFocused(false)}
            />
          </Moving>
        )}
      </Moving>
      <View style={styles.space} />
      <Moving
        isOn={isCommentFocused && hidesButtonForKeyboard}
        opacity={[1, 0]}
        scale={[1, 0.01]}
        duration={500}
      >
        <Button
          testID="submit-button"
          text={AppCommon.btn_Submit}
          height={54}
          isDisabled={!isRated}
          onPress={onSubmit}
        />
      </Moving>
    </ScreenContainer>
  );
}

/**
 * Managers and employees are asked with different texts. It reads the role itself, so RatingView
 * doesn't need to know it.
 */
function NpsQuestion() {
  const { NPS } = useScreenTexts();
  const isManagerRole = useAppSelector((state) => state.userReducer.isManagerRole);
  return (
    <WidowlessText
      variant="title"
      accessibilityRole="header"
      value={isManagerRole ? NPS.ttl_Reccommendation : NPS.ttl_ReccommendationEmployee}
      style={styles.title}
    />
  );
}

/**
 * The margin above the picture is part of logoFrame and not of the page, so it is included in the
 * measured height; otherwise the scale would stop short of the top. The growing space pushes the
 * button to the lower edge.
 */
const styles = StyleSheet.create({
  page: { paddingTop: 0, paddingHorizontal: Space.size2x, paddingBottom: Space.size3x },
  space: { flexGrow: 1 },
  logoFrame: { paddingTop: layout.logoMargin },
  logo: { width: '100%' },
  title: {
    textAlign: 'center',
    marginVertical: layout.questionMargin,
    // Beside the way out, once it has risen to the top.
    marginHorizontal: Space.size3x,
  },
  scale: { flexDirection: 'row' },
  ends: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingTop: Space.size1x,
    paddingHorizontal: Space.size0_5x,
  },
  // Out of the flow: it takes the place that the picture leaves.
  comment: { position: 'absolute', top: '100%', left: 0, right: 0, paddingTop: layout.commentMargin },
});
