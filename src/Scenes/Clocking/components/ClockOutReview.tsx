/*
 * Asks for a last confirmation before work ends, with an optional rating and comment, above or
 * below a log of the shift. A press sends `endWork`, and its outcome decides what follows: leaving
 * the page, a message, a dialog of questions from the server, or another press. Answers to those
 * questions are gathered in `problemsToOverride` and go along with each further attempt. Both
 * lists of problems live only as long as this component.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { CommentInput } from '@/components/CommentInput';
import { RatingFaces } from '@/components/RatingFaces';
import { ServerProblemsDialog } from '@/components/ServerProblemsDialog';
import { useThemeColors } from '@/components/theme';
import { useKeyboard } from '@/components/useKeyboard';
import { setErrorSettings } from '@/core/alert';
import { events, withAnalytics, type WithAnalytics } from '@/core/analytics';
import { c } from '@/core/constants';
import { useLatest } from '@/core/helpers/latest';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import type { ServerProblem } from '@/core/state/records';
import { Color, FontSize, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { setClockOutTab } from '@/navigation/actions';

import { endWork } from '../actions';
import { useNow } from '../progress';
import { getBreakProgress, getPressed, getWorkProgress } from '../selectors';
import { WorkLog, WorkLogDuration, WorkLogEntry } from './WorkLog';

interface ClockOutReviewProps extends WithAnalytics {
  onClockedOut: () => void;
}

/**
 * One shared empty list: setting it again while it is already the state is no change for React, so
 * clearing twice draws nothing new. It must not be mutated, since both states start from it.
 */
const NONE: ServerProblem[] = [];

/** A later round of questions comes without the earlier ones, whose answers still count. */
const addAnswers = (earlier: ServerProblem[], answered: ServerProblem[]) => [
  ...earlier.filter((old) => !answered.some(({ ProblemHash }) => ProblemHash === old.ProblemHash)),
  ...answered,
];

function Review({ onClockedOut, analytics }: ClockOutReviewProps) {
  const dispatch = useAppDispatch();
  const { AppCommon, Clocking } = useScreenTexts();
  // Decides three things: whether the faces show, what the comment is called, and whether the
  // confirm button stands above the log or below it.
  const hasFeedback = useAppSelector((state) => state.userReducer.clockingShiftFeedbackSupported);
  const isCommentRequired = useAppSelector(
    (state) => !state.accessLevelPermissionsReducer.canClockOutWithoutComment,
  );
  const isLoading = useAppSelector(getPressed) === 'endWork';
  const keyboard = useKeyboard();
  // Lets `clockOut` find out after its wait whether its answer still has somebody to go to.
  const latest = useLatest();
  const [comments, updateComment] = useState('');
  const [rating, setRating] = useState(0);
  // The questions open in the dialog. While there are some, the confirm button does nothing.
  const [problems, setProblems] = useState(NONE);
  // Answers collected over all rounds so far, sent with the next attempt.
  const [problemsToOverride, setProblemsToOverride] = useState(NONE);

  // Also when the shift has ended on another device: the bar must not go on showing the way back from here.
  useEffect(() => () => void dispatch(setClockOutTab(false)), [dispatch]);

  // Drops the questions together with the answers, so the next press starts from nothing. Closing
  // the dialog does this, and so does an `endWork` without an outcome.
  const clearProblems = () => {
    setProblems(NONE);
    setProblemsToOverride(NONE);
  };

  // Takes the answers as an argument because `solveProblems` calls it in the same step in which it
  // sets the state, when `problemsToOverride` still holds the old list. The order of the branches
  // matters: 'done' comes first, so a finished shift is reported even if the view was left
  // meanwhile.
  const clockOut = async (answers: ServerProblem[]) => {
    analytics.log(events.clockingClockedOut, { screen: analytics.screens.clockingRating });
    // Has to be taken before the wait; `isOpen` is then read after it.
    const isOpen = latest.ask();
    const outcome = await dispatch(endWork({ comments, rating, problemsToOverride: answers }));
    if (outcome === 'done') {
      onClockedOut();
    } else if (outcome === 'stillRunning' || (outcome && !isOpen())) {
      // Somebody who went back can't be asked any more, and must not believe to be done.
      dispatch(setClockOutTab(false));
      // Set after the tab is closed, so the message appears over the running shift and not over
      // this form.
      dispatch(setErrorSettings(Clocking.msg_StillRunning));
    } else if (!outcome) {
      // No outcome means there is nothing to ask and nothing to keep.
      clearProblems();
    } else if (outcome.some(({ Response }) => Response === null)) {
      // At least one question has no response yet, so the dialog gets the whole round, answered
      // ones included.
      setProblems(outcome);
    } else {
      // Nothing is left to ask: the next press sends these answers.
      setProblemsToOverride(addAnswers(answers, outcome));
    }
  };

  // Merges by `ProblemHash`: with A and B answered earlier and B and C now, A, the new B and C are
  // sent. The dialog is emptied first, which closes the round before the next one can arrive.
  const solveProblems = (answered: ServerProblem[]) => {
    const answers = addAnswers(problemsToOverride, answered);
    setProblems(NONE);
    setProblemsToOverride(answers);
    return clockOut(answers);
  };

  // A second press on the same face takes the rating back: with 4 chosen, 4 gives 0 and 2 gives 2.
  // Both are logged.
  const changeRating = (value: number) => {
    setRating(value === rating ? 0 : value);
    analytics.log(events.clockingShiftRatingSubmitted);
  };

  const confirm = (
    <Button
      testID="clock-out-button"
      text={Clocking.btn_ConfirmClockOut}
      width={190}
      fontSize={FontSize.small}
      isLoading={isLoading}
      onPressIn={keyboard.dismiss}
      onPress={() => (problems.length > 0 ? undefined : clockOut(problemsToOverride))}
    />
  );
  return (
    <View style={[styles.root, c.IS_IOS && { marginBottom: keyboard.indent }]}>
      {hasFeedback && (
        <RatingFaces label={Clocking.lbl_RateShift} currentRating={rating} onChange={changeRating} />
      )}
      {(hasFeedback || isCommentRequired) && (
        <CommentInput
          label={hasFeedback ? Clocking.lbl_CommentShift : AppCommon.lbl_Comment}
          value={comments}
          onChange={updateComment}
        />
      )}
      {hasFeedback && confirm}
      <ShiftLog />
      {!hasFeedback && confirm}
      <ServerProblemsDialog problems={problems} onDone={solveProblems} onClose={clearProblems} />
    </View>
  );
}

/**
 * Kept apart from the form, so typing a comment and choosing a face stay in `Review`, while the
 * times come straight from the store.
 */
function ShiftLog() {
  const { AppCommon, Clocking } = useScreenTexts();
  const { colors } = useThemeColors();
  const { TimesheetStart, TimesheetBreaks } = useAppSelector((state) => state.clockingReducer.Timesheet);
  const work = useAppSelector(getWorkProgress);
  const breaks = useAppSelector(getBreakProgress);
  return (
    <View style={styles.log}>
      <WorkLog progress={work} color={colors.GREEN}>
        <EntryUntilNow label={Clocking.str_ActualWorkingTime} startDate={TimesheetStart} />
        <WorkLogDuration label={Clocking.lbl_WorkDuration} progress={work} />
      </WorkLog>
      <WorkLog progress={breaks} color={Color.darkGrey}>
        {TimesheetBreaks.map(({ BreakStart, BreakEnd }, index) => (
          <WorkLogEntry
            key={index}
            label={`${AppCommon.str_Break} ${index + 1}`}
            startDate={BreakStart}
            endDate={BreakEnd}
          />
        ))}
        <WorkLogDuration label={Clocking.lbl_BreakDuration} progress={breaks} />
      </WorkLog>
    </View>
  );
}

/**
 * In milliseconds, the step at which the end time moves on.
 */
const MINUTE = 60_000;

/**
 * A component of its own, so that the passing minute redraws this line and not the whole log.
 */
function EntryUntilNow(props: { label: string; startDate: string }) {
  return <WorkLogEntry {...props} endDate={useNow(0, MINUTE)} />;
}

export const ClockOutReview = withAnalytics(Review);

const styles = StyleSheet.create({
  root: { gap: Space.size2_5x, padding: Space.size2x },
  log: { gap: Space.size3x },
});
