/*
 * Offers five faces to choose a rating from, or shows the chosen one beside its label. It keeps no
 * rating: a press goes out through `onChange`, and the mark moves when the owner passes a new
 * `currentRating`.
 */
import { StyleSheet, View } from 'react-native';

import { Icon, type IconName } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { Color, Space, type ThemeColors } from '@/core/theme';

interface RatingFacesProps {
  label: string;
  /** 1 to 5; 0 is none. */
  currentRating: number;
  /**
   * Shows the one face without anything to press; `onChange` isn't used then.
   */
  isDisplayOnly?: boolean;
  /** Also called for the face already chosen: the owner decides whether that clears the rating. */
  onChange?: (rating: number) => void;
}

/**
 * The order is the scale, from worst to best: a face's rating is its index plus one. Colours are
 * functions because some depend on the theme, which is known only while drawing.
 */
const faces: { name: IconName; color: (colors: ThemeColors) => string }[] = [
  { name: Icon.kw.veryUnhappyFilled, color: () => Color.red },
  { name: Icon.kw.unhappyFilled, color: () => Color.red },
  { name: Icon.kw.neutralFaceFilled, color: (colors) => colors.ORANGE },
  { name: Icon.kw.happyFilled, color: (colors) => colors.GREEN },
  { name: Icon.kw.veryHappyFilled, color: (colors) => colors.GREEN },
];

/** A number reads the same in every language. */
const inWords = (rating: number) => `${rating}/${faces.length}`;

export function RatingFaces({ label, currentRating, isDisplayOnly = false, onChange }: RatingFacesProps) {
  const { colors } = useThemeColors();

  if (isDisplayOnly) {
    // A rating of 4 takes index 3, the happy face. 0 finds nothing at -1 and falls back to the
    // last face, which isn't drawn, since the line below asks for a rating above 0.
    const face = faces[currentRating - 1] ?? faces[faces.length - 1]!;
    return (
      <View style={styles.line}>
        <Text style={styles.label}>{label}</Text>
        {currentRating > 0 && (
          <View accessible accessibilityRole="image" accessibilityLabel={inWords(currentRating)}>
            <Icon name={face.name} size={45} color={face.color(colors)} />
          </View>
        )}
      </View>
    );
  }
  return (
    <View testID="root">
      <Text>{label}</Text>
      <View accessibilityRole="radiogroup" accessibilityLabel={label} style={styles.faces}>
        {faces.map(({ name, color }, index) => {
          const rating = index + 1;
          // With a rating of 0 this holds for no face, so none is enlarged or announced as
          // checked.
          const isChosen = rating === currentRating;
          return (
            <Touchable
              key={name}
              accessibilityRole="radio"
              accessibilityLabel={inWords(rating)}
              accessibilityState={{ checked: isChosen }}
              onPress={() => onChange?.(rating)}
              style={styles.face}
            >
              <Icon name={name} size={30} color={color(colors)} style={isChosen && styles.chosen} />
            </Touchable>
          );
        })}
      </View>
    </View>
  );
}

/**
 * The line's least height equals the size of the displayed face, so it doesn't shrink when there
 * is no rating. A chosen face grows from 30 to 45 by a transform, which leaves its neighbours in
 * place.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', minHeight: 45 },
  label: { flex: 1, marginRight: Space.size2x },
  faces: { flexDirection: 'row', justifyContent: 'space-around', marginTop: Space.size1x },
  face: { alignItems: 'center' },
  chosen: { transform: [{ scale: 1.5 }] },
});
