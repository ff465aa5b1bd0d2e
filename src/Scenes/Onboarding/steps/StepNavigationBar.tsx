/*
 * Draws the row under a step: back, save draft, and either next or send. The bar holds no saving
 * state of its own: the page passes in callbacks and a loading flag, which disables the buttons
 * and puts a loader in place of the link. Only the confirmation after a save comes from elsewhere,
 * since the link watches the store for a newly saved status and shows a tick for a short time.
 */
import { useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { Icon, type IconName } from '@/components/Icon';
import { Loader } from '@/components/Loader';
import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { keepsFocus } from '@/components/Touchable';
import { UnderlinedLinkButton } from '@/components/UnderlinedLinkButton';
import { OnboardingStatus } from '@/core/codes';
import { useAppSelector } from '@/core/hooks';
import { Color, FontSize, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { navigator } from '@/navigation/navigator';

export interface StepNavigationBarProps {
  /**
   * Disables back, next and send at once, and replaces the draft link with a loader.
   */
  isLoading?: boolean;
  isPrevVisible?: boolean;
  /**
   * When false the link is left out altogether, unlike the back button, which turns invisible but
   * still takes up its width.
   */
  isSaveDraftVisible?: boolean;
  /** "Send" in place of "Next". */
  isSendVisible?: boolean;
  /**
   * Holds back "Next" alone: "Send", back and the draft link don't look at it, so a step that
   * can't be left forwards can still be saved.
   */
  isNextDisabled?: boolean;
  /**
   * Without it the bar pops through the global navigator. The step pages pass their own, which
   * pops by route.
   */
  onPrev?: () => void;
  /** May answer a promise: until it settles, further presses are ignored. */
  onNext?: () => unknown;
  onSave?: () => unknown;
}

/**
 * Stands in for a callback that was left out, so a press has something to call.
 */
const nothing = () => {};

/** The ways on from a step: back, save for later, forward. */
export function StepNavigationBar({
  isLoading = false,
  isPrevVisible = true,
  isSaveDraftVisible = true,
  isSendVisible = false,
  isNextDisabled = false,
  onPrev = navigator.pop,
  onNext = nothing,
  onSave = nothing,
}: StepNavigationBarProps) {
  const { AppCommon, Common } = useScreenTexts();
  return (
    // The page itself ends the editing of its fields, and waits for what that starts.
    <View {...keepsFocus} style={styles.bar}>
      <StepNavigationButton
        testID="step-prev-button"
        label={Common.btn_Prev}
        leftIcon={Icon.ion.iosArrowBack}
        isHidden={!isPrevVisible}
        isDisabled={isLoading}
        onPress={onPrev}
      />
      {isSaveDraftVisible && <SaveDraftLink isLoading={isLoading} onPress={onSave} />}
      {isSendVisible ? (
        <StepNavigationButton
          testID="step-send-button"
          label={AppCommon.btn_Send}
          isDisabled={isLoading}
          onPress={onNext}
        />
      ) : (
        <StepNavigationButton
          testID="step-next-button"
          label={Common.btn_Next}
          rightIcon={Icon.ion.iosArrowForward}
          isDisabled={isLoading || isNextDisabled}
          onPress={onNext}
        />
      )}
    </View>
  );
}

interface StepNavigationButtonProps {
  label: string;
  leftIcon?: IconName;
  rightIcon?: IconName;
  /** Keeps its place, so that the others don't move. */
  isHidden?: boolean;
  isDisabled?: boolean;
  onPress?: () => unknown;
  testID?: string;
}

/**
 * Opacity alone would leave an invisible button that can still be pressed and read aloud. So a
 * hidden one is also disabled, and taken from screen readers by one prop for Android and another
 * for iOS.
 */
function StepNavigationButton({
  label,
  leftIcon,
  rightIcon,
  isHidden = false,
  isDisabled = false,
  onPress,
  testID,
}: StepNavigationButtonProps) {
  // Button takes a function that renders the icon, not its name. Without a name the result stays
  // undefined, so no empty icon is drawn.
  const toIcon = (name: IconName | undefined) => name && (() => <Icon name={name} size={20} />);
  return (
    <View
      aria-hidden={isHidden}
      importantForAccessibility={isHidden ? 'no-hide-descendants' : 'auto'}
      accessibilityElementsHidden={isHidden}
      style={isHidden && styles.hidden}
    >
      <Button
        testID={testID}
        text={label}
        fontSize={FontSize.body}
        width={97}
        leftIcon={toIcon(leftIcon)}
        rightIcon={toIcon(rightIcon)}
        isDisabled={isDisabled || isHidden}
        onPress={onPress}
      />
    </View>
  );
}

/** How long the bar says that the draft is safe, in ms. */
const TICK_TIME = 2000;

/**
 * Shows one of three things, the loader before the tick and the tick before the link. The hooks
 * stand above the early returns because they must run in the same order on each render, and so
 * that a save is noticed while the loader is up.
 */
function SaveDraftLink({ isLoading = false, onPress }: { isLoading?: boolean; onPress: () => unknown }) {
  const { Onboarding } = useScreenTexts();
  const { colors } = useThemeColors();
  const isSaved = useDraftTick();
  if (isLoading) {
    return <Loader size="small" style={styles.loader} />;
  }
  if (isSaved) {
    // In the link's place: the second of two quick taps would save it again.
    return (
      <View testID="draft-saved" accessibilityLiveRegion="polite" style={styles.saved}>
        <Icon name={Icon.ion.iosCheckmarkCircle} size={18} color={colors.GREEN} />
        <Text>{Onboarding.msg_DraftSaved}</Text>
      </View>
    );
  }
  return (
    <UnderlinedLinkButton
      testID="save-draft-button"
      label={Onboarding.btn_SaveDraft}
      labelStyle={styles.linkText}
      onPress={onPress}
    />
  );
}

/** True for a moment after each draft that the service has taken. */
function useDraftTick(): boolean {
  // Compared by identity below: a new object counts as another save even if its content is equal.
  const saved = useAppSelector((state) => state.authorizationReducer.onBoardingStepsStatus);
  const isDraft = useAppSelector(
    (state) => state.authorizationReducer.saveOnboardingStatus === OnboardingStatus.draft,
  );
  // Starts with the status found at mounting, so a draft saved before this page was opened shows
  // no tick.
  const known = useRef(saved);
  const [isShown, setIsShown] = useState(false);
  // A layout effect sets the tick before the screen is painted. With a plain effect the link could
  // flash up between the loader and the tick.
  useLayoutEffect(() => {
    if (known.current === saved) return undefined;
    known.current = saved;
    // Any other status than a draft sets this to false, which also takes away a tick still showing
    // from before.
    setIsShown(isDraft);
    const timer = setTimeout(() => setIsShown(false), TICK_TIME);
    // A further save drops the running timer. With drafts taken at 0 and 1500 ms, the tick stays
    // until 3500 ms and isn't cut off at 2000.
    return () => clearTimeout(timer);
  }, [saved, isDraft]);
  return isShown;
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: Space.size1x,
    paddingHorizontal: Space.size2x,
    backgroundColor: Color.white,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: Color.lightGrey,
  },
  hidden: { opacity: 0 },
  loader: { flexGrow: 0, flexBasis: 'auto' },
  saved: { flexDirection: 'row', alignItems: 'center', gap: Space.size0_5x },
  linkText: { fontSize: FontSize.title, color: Color.darkGrey },
});
