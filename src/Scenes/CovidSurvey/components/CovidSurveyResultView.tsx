/*
 * Shows the outcome of the survey: a large icon, the weekday, day and time of `timestamp`, and
 * whether work may begin. `isValid` picks the icon, its colour and the message together, so that
 * they agree.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { WidowlessText } from '@/components/WidowlessText';
import { DateTimeHelper } from '@/core/dates';
import { StringExt } from '@/core/helpers/StringExt';
import { Color, Space } from '@/core/theme';

import { covidSurveyTexts } from '../texts';

/**
 * `failure` comes in two parts so that the first can be underlined by itself. The second part
 * begins with the space between them.
 */
const { success, failure } = covidSurveyTexts;

interface CovidSurveyResultViewProps {
  /** Whether the answers let work begin. */
  isValid: boolean;
  /**
   * Weekday, day and time are all made from this one moment, so they can't fall on different sides
   * of midnight.
   */
  timestamp: number;
}

/** What the manager is shown. As tall as the screen, so that it can always be scrolled to the top. */
export function CovidSurveyResultView({ isValid, timestamp }: CovidSurveyResultViewProps) {
  const { colors } = useThemeColors();
  // Taken from the hook, so that the height follows when the device is turned.
  const { height } = useWindowDimensions();
  return (
    <View style={[styles.result, { height }]} accessibilityLiveRegion="polite">
      <Icon
        name={isValid ? Icon.kw.checkmarkCircleSharp : Icon.kw.closeThick}
        color={isValid ? colors.GREEN : Color.red}
        size={96}
      />
      <Text variant="heading">{DateTimeHelper.format(timestamp, 'dddd').toUpperCase()}</Text>
      <Text variant="heading">{DateTimeHelper.formatDay(timestamp, 'D MMM YYYY')}</Text>
      <Text variant="heading">{DateTimeHelper.formatTime(timestamp).toLowerCase()}</Text>
      {isValid ? (
        <WidowlessText value={success} style={styles.message} />
      ) : (
        <Text isBold color={Color.red} style={styles.message}>
          <Text isBold color={Color.red} style={styles.underlined}>
            {failure.doNot}
          </Text>
          {StringExt.fixWidows(failure.startWork)}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  result: { alignItems: 'center', gap: Space.size1x },
  message: { textAlign: 'center', marginTop: Space.size2x },
  underlined: { textDecorationLine: 'underline' },
});
