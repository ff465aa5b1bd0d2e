/*
 * Walks the person through the open problems of a list and hands the whole list back, answered, in
 * one call. The question shown is not stored but worked out on each render: the first problem
 * without an answer, either of its own or among those given so far. A list that arrives fully
 * answered is handed over by an effect, without asking. Two memories keep this from looping: the
 * objects handed out before and the text of the last answers.
 */
import { useEffect, useEffectEvent, useRef, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { AlertModal, type AlertModalProps } from '@/components/AlertModal';
import { Icon } from '@/components/Icon';
import { RadioIndicator } from '@/components/RadioIndicator';
import { Text } from '@/components/Text';
import { Touchable } from '@/components/Touchable';
import { asList } from '@/core/api/answer';
import { CrashReporter } from '@/core/crashReporter';
import type { ServerProblem } from '@/core/state/records';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

export type { ServerProblem };

interface ServerProblemsDialogProps {
  problems?: readonly ServerProblem[];
  /**
   * Gets the problems with their answers, to send as `ProblemsToOverride`. Replace or empty `problems` then:
   * what is still unanswered is asked again, once a promise given back here has settled.
   */
  onDone?: (answered: ServerProblem[]) => unknown;
  onClose?: () => void;
  /** Shown inside every question. */
  children?: ReactNode;
}

type Solutions = Readonly<Record<string, number>>;

/**
 * These two are constants so that their identity holds between renders. A new array as the default
 * would run the effect each time, and setting the same empty object again changes nothing.
 */
const NO_PROBLEMS: readonly ServerProblem[] = [];
const NO_SOLUTIONS: Solutions = {};

/** Owners may keep what they got as their list; it must not be handed to them, and sent, once more. */
const handedOut = new WeakSet<ServerProblem>();

/**
 * A Response of 0 is an answer, so this must not become a test for falsy values.
 */
const isUnanswered = ({ Response }: ServerProblem) => Response === null || Response === undefined;

/**
 * Turns a list into a text such as "rest=2,known=1", to compare lists whose objects differ. Order
 * counts.
 */
const answersOf = (problems: readonly ServerProblem[]): string =>
  problems.map(({ ProblemHash, Response }) => `${ProblemHash}=${Response}`).join();

/** Asks the problems that a save came back with, one at a time. */
export function ServerProblemsDialog({
  problems = NO_PROBLEMS,
  onDone,
  onClose,
  children,
}: ServerProblemsDialogProps) {
  const { Common } = useScreenTexts();
  const [solutions, setSolutions] = useState(NO_SOLUTIONS);
  // The radio choice of the current question, before it is confirmed.
  const [selected, setSelected] = useState<number>();
  const [isHandingOver, setIsHandingOver] = useState(false);
  const lastAnswers = useRef('');
  /** The service has refused these again, answers and all: only the person can say something else. */
  const [refused, setRefused] = useState<readonly ServerProblem[]>();
  // Compared by identity: the next list starts as not refused until the effect has looked at it.
  const isRefused = refused === problems;

  // Objects and answers are noted before `onDone` runs, so that a list which the owner sets in
  // response is recognised.
  const handOver = (answered: ServerProblem[]) => {
    answered.forEach((problem) => handedOut.add(problem));
    lastAnswers.current = answersOf(answered);
    const result = onDone?.(answered);
    // While a promise is pending no question shows. Any other result leaves the dialog ready at
    // once.
    if (result instanceof Promise) {
      setIsHandingOver(true);
      // A failure is reported first and then ends the wait like a success; otherwise the questions
      // would stay hidden.
      result.catch(CrashReporter.notifyDefect).finally(() => setIsHandingOver(false));
    }
  };

  // Takes the answers as a parameter, because `answer` has to look ahead with a set that isn't in
  // the state yet. Problems with the same hash count as answered together.
  const findOpen = (answers: Solutions) =>
    problems.find(
      (problem) => (isRefused || isUnanswered(problem)) && answers[problem.ProblemHash] === undefined,
    );
  const current = isHandingOver ? undefined : findOpen(solutions);

  // An empty list is not an answered one; `some` alone would make it so, and `onDone` would be
  // called with nothing.
  const isAnswered = problems.length > 0 && !problems.some(isUnanswered);
  // Reads the latest props and state without making them dependencies, so a new `onDone` on each
  // render doesn't run the effect.
  const onNewList = useEffectEvent(() => {
    if (isAnswered && !problems.every((problem) => handedOut.has(problem))) {
      // New objects with the answers sent last mean that the service wasn't satisfied. Handing
      // them over again would only repeat that, so the questions open instead.
      if (answersOf(problems) === lastAnswers.current) {
        setRefused(problems);
      } else {
        handOver([...problems]);
      }
    }
    // A new list that still has open problems passes by here, and the answers given so far stay
    // valid by their hash.
    if (isAnswered || !problems.length) {
      // The owner ended the series: the next one starts without these answers.
      setSolutions(NO_SOLUTIONS);
      setSelected(undefined);
    }
  });
  useEffect(() => onNewList(), [problems, isAnswered]);

  // The same component at the same place as below, so it stays mounted between questions and is
  // only told to show nothing.
  if (!current) return <AlertModal />;

  const answer = (response: number) => {
    const answers = { ...solutions, [current.ProblemHash]: response };
    // Otherwise the next question would start with a choice made for this one.
    setSelected(undefined);
    if (findOpen(answers)) {
      setSolutions(answers);
      return;
    }
    setSolutions(NO_SOLUTIONS);
    // Makes copies, so the owner's objects stay as they are. An existing Response is kept, unless
    // the list was refused: then only the new answers count. After the look ahead above each
    // remaining problem has one, which is why the `!` holds.
    handOver(
      problems.map((problem) => ({
        ...problem,
        Response: (isRefused ? null : problem.Response) ?? answers[problem.ProblemHash]!,
      })),
    );
  };
  // The owner should empty `problems` in `onClose`: with the answers dropped, the first question
  // would otherwise show again.
  const dismiss = () => {
    setSolutions(NO_SOLUTIONS);
    setSelected(undefined);
    onClose?.();
  };

  const { Message } = current;
  const PossibleResponses = asList(current.PossibleResponses);
  // One or two responses become buttons that answer at once; from three on they are radio buttons
  // with a confirmation.
  const hasChoice = PossibleResponses.length > 2;
  // The first response counts as chosen until another is tapped, so confirming always has a value.
  // `??` keeps a response of 0.
  const choice = selected ?? PossibleResponses[0]?.Response;
  const look: AlertModalProps = hasChoice
    ? {
        buttonProps: [
          { closeButtonText: Common.btn_Cancel, isBordered: true, methodButton: dismiss },
          { closeButtonText: Common.btn_Confirm, methodButton: () => answer(choice!) },
        ],
      }
    : {
        hasCloseIcon: true,
        hasVerticalControls: true,
        nameIcon: Icon.ion.iosAlert,
        iconColor: Color.red,
        buttonProps: PossibleResponses.map(({ Response, ResponseLabel }) => ({
          closeButtonText: ResponseLabel,
          methodButton: () => answer(Response),
        })),
      };

  // One dialog for all questions: it stays where it is and only its content changes.
  return (
    <AlertModal
      visible
      textInModal={Message}
      messageStyles={current.ProblemHash === 'DeclarationDialog' && styles.declaration}
      onClose={dismiss}
      {...look}
    >
      {hasChoice && (
        <View accessibilityRole="radiogroup" accessibilityLabel={Message} style={styles.block}>
          {PossibleResponses.map(({ Response, ResponseLabel }) => (
            <Touchable
              key={Response}
              accessibilityRole="radio"
              accessibilityState={{ checked: Response === choice }}
              onPress={() => setSelected(Response)}
              style={styles.choice}
            >
              <RadioIndicator isChecked={Response === choice} />
              <Text style={styles.label}>{ResponseLabel}</Text>
            </Touchable>
          ))}
        </View>
      )}
      {children ? <View style={styles.block}>{children}</View> : null}
    </AlertModal>
  );
}

const styles = StyleSheet.create({
  declaration: { textAlign: 'left' },
  block: { marginTop: Space.size2x },
  choice: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-start', gap: Space.size1_5x },
  label: { flex: 1 },
});
