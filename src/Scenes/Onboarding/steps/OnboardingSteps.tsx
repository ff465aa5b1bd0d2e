/*
 * Draws the progress through the onboarding in two forms: a row of circles with connectors, and a
 * single line with a bar of parts. Both take the enabled steps from the store and find the current
 * one by its key, so numbers and total follow what is enabled. A step up to and including the
 * current one is coloured as active. The row may show only some of the steps, while the line
 * counts them all.
 */
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { DimensionsExt } from '@/core/helpers/DimensionsExt';
import { useAppSelector } from '@/core/hooks';
import { Color, FontSize, Radius, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

import { getShownSteps, getSteps, stepKeys, type Step, type StepKey } from './steps';

/** The steps, and the number of the current one. */
function useSteps(currentStep: StepKey) {
  const { Onboarding } = useScreenTexts();
  const steps = getSteps(
    useAppSelector((state) => state.authorizationReducer.enabledSteps),
    Onboarding,
  );
  // Numbers start at 1, so 0 stands for a step that isn't enabled: nothing is coloured and the
  // label falls back to an empty text.
  return { steps, current: steps.find(({ key }) => key === currentStep)?.value ?? 0 };
}

/** How far the person has come, at the top of a step's page. */
export const OnboardingSteps = Object.assign(StepIndicator, stepKeys);

/**
 * Has to stay a function declaration: it is hoisted, which lets the Object.assign above use it
 * before this line. The keys put on it there are what pages pass as currentStep.
 */
function StepIndicator({ currentStep }: { currentStep: StepKey }) {
  const { steps, current } = useSteps(currentStep);
  // With steps 3 to 5 shown out of 6 and 4 as the current one, a leading connector hints at the
  // steps before. Circles 3 and 4 are active, and so is the connector between them; those after 4
  // and 5 are grey, the last one pointing to the hidden step 6.
  const shown = getShownSteps(steps, current);
  const label = shown.find(({ value }) => value === current)?.label ?? '';
  return (
    <View
      testID="onboarding-steps"
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={label}
      aria-valuemin={1}
      aria-valuemax={steps.length}
      aria-valuenow={current}
      style={styles.steps}
    >
      {shown[0] && shown[0].value > 1 && <StepConnector isActive isLeading />}
      {shown.map((step) => (
        <Fragment key={step.key}>
          <StepCircle step={step} isActive={step.value <= current} isCurrent={step.value === current} />
          {step.value < steps.length && <StepConnector isActive={step.value < current} />}
        </Fragment>
      ))}
    </View>
  );
}

/**
 * The current step is active as well, but only isCurrent makes its label bold.
 */
interface StepCircleProps {
  step: Step;
  isActive: boolean;
  isCurrent: boolean;
}

function StepCircle({ step: { value, label }, isActive, isCurrent }: StepCircleProps) {
  const { colors } = useThemeColors();
  return (
    <View style={styles.column}>
      <View style={[styles.circle, { backgroundColor: isActive ? colors.ORANGE : Color.darkGrey }]}>
        <Text isBold color={isActive ? Color.black : Color.white} style={styles.number}>
          {value}
        </Text>
      </View>
      <StepLabel text={label} isCurrent={isCurrent} />
    </View>
  );
}

/**
 * Long labels get two lines and then shrink, so that they stay within their column's narrow width.
 */
const StepLabel = ({ text, isCurrent }: { text: string; isCurrent: boolean }) => (
  <Text variant="caption" isBold={isCurrent} numberOfLines={2} adjustsFontSizeToFit style={styles.label}>
    {text}
  </Text>
);

/**
 * The leading one is pulled to the left by a negative margin, as no circle stands before it.
 */
function StepConnector({ isActive, isLeading = false }: { isActive: boolean; isLeading?: boolean }) {
  const { colors } = useThemeColors();
  return (
    <View
      style={[
        styles.connector,
        isLeading && styles.leading,
        { backgroundColor: isActive ? colors.ORANGE : Color.darkGrey },
      ]}
    />
  );
}

/** The same in one line, for when the indicator has scrolled away. */
export function StepLine({ currentStep }: { currentStep: StepKey }) {
  // Screen readers skip this line because the indicator already tells the same, and touches pass
  // through to what lies beneath. For the third of six steps it reads "3/6" and the label, with
  // three of the six parts coloured.
  const { colors } = useThemeColors();
  const { steps, current } = useSteps(currentStep);
  return (
    <View testID="step-line" pointerEvents="none" aria-hidden style={styles.line}>
      <Text variant="caption" isBold numberOfLines={1}>
        {`${current}/${steps.length}  ${steps[current - 1]?.label ?? ''}`}
      </Text>
      <View style={styles.parts}>
        {steps.map(({ key, value }) => (
          <View
            key={key}
            style={[styles.part, { backgroundColor: value <= current ? colors.ORANGE : Color.lightGrey }]}
          />
        ))}
      </View>
    </View>
  );
}

/** A sixth of a phone's width; windows of browsers are wider. */
const DIAMETER = Math.round(Math.min(DimensionsExt.width, 430) / 6);
/**
 * Added on both sides, so a label is 10 wider than its circle; the column centres it, and it
 * sticks out evenly.
 */
const LABEL_OVERHANG = 5;
/**
 * The connector's top margin needs it to meet the middle of the circles: at a width of 390 the
 * diameter is 65, and (65 - 5) / 2 gives 30.
 */
const BAR = 5;

const styles = StyleSheet.create({
  steps: {
    flexDirection: 'row',
    justifyContent: 'center',
    paddingTop: Space.size2x,
    paddingBottom: Space.size1x,
  },
  column: { width: DIAMETER, alignItems: 'center' },
  circle: {
    width: DIAMETER,
    height: DIAMETER,
    borderRadius: Radius.round,
    alignItems: 'center',
    justifyContent: 'center',
  },
  number: { fontSize: 17 },
  label: {
    width: DIAMETER + 2 * LABEL_OVERHANG,
    marginTop: Space.size0_5x,
    fontSize: FontSize.caption,
    textAlign: 'center',
  },
  connector: { flexGrow: 1, maxWidth: Space.size3x, height: BAR, marginTop: (DIAMETER - BAR) / 2 },
  leading: { marginLeft: -Space.size2x },
  line: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.size1_5x,
    height: 28,
    paddingHorizontal: Space.size2x,
    backgroundColor: Color.white,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Color.lightGrey,
  },
  parts: { flex: 1, flexDirection: 'row', gap: Space.size0_5x },
  part: { flex: 1, height: 4, borderRadius: 2 },
});
