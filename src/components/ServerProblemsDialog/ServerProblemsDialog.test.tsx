/*
 * Plays whole rounds of questions against the dialog: asking, handing over, giving up, waiting and
 * being refused. Most tests go through an owner that stores the answered list, which proves that
 * the dialog doesn't take its own answers for a new list. The others pass the list directly, to
 * control its identity or to leave it unanswered.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';

import { ServerProblemsDialog, type ServerProblem } from '.';

/**
 * Responses count from 1 in the order of the labels, so with ['Yes', 'No'] a press on "No" gives
 * 2. A null Response leaves the problem open.
 */
const problem = (ProblemHash: string, labels: string[], Response: number | null = null): ServerProblem => ({
  Message: `About ${ProblemHash}`,
  ProblemHash,
  Response,
  PossibleResponses: labels.map((ResponseLabel, index) => ({ Response: index + 1, ResponseLabel })),
});

/** Keeps the answered list as its own, as the leave request does. */
function Owner({
  first,
  onDone,
  onClose,
}: {
  first: ServerProblem[];
  onDone: jest.Mock;
  onClose?: jest.Mock;
}) {
  const [problems, setProblems] = useState(first);
  return (
    <ServerProblemsDialog
      problems={problems}
      onDone={(answered) => {
        // Cuts each problem down to hash and answer, so that the expectations stay short.
        onDone(answered.map(({ ProblemHash, Response }) => [ProblemHash, Response]));
        // The dialog gets its own objects back here, all answered. It must stay quiet and not call
        // `onDone` again.
        setProblems(answered);
      }}
      onClose={() => {
        onClose?.();
        setProblems([]);
      }}
    />
  );
}

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

// Five problems need only three answers: "known" already has one, and the second "rest" takes the
// answer of the first, as both share a hash. "Other" is the third label and gives 3. "place" is
// confirmed without a choice, so its preselected first label gives 1.
test('asks what is open, one problem after the other, and hands over all answers once', () => {
  const onDone = jest.fn();
  const first = [
    problem('rest', ['Yes', 'No']),
    problem('known', ['Yes', 'No'], 1),
    problem('reason', ['Ill', 'Late', 'Other']),
    problem('place', ['Here', 'There', 'Elsewhere']),
    problem('rest', ['Yes', 'No']),
  ];
  render(<Owner first={first} onDone={onDone} />);

  press('No');
  fireEvent.press(screen.getByRole('radio', { name: 'Other' }));
  press('Confirm');
  expect(screen.getByRole('radio', { checked: true, name: 'Here' })).toBeTruthy();
  press('Confirm');

  expect(onDone.mock.calls).toEqual([
    [
      [
        ['rest', 2],
        ['known', 1],
        ['reason', 3],
        ['place', 1],
        ['rest', 2],
      ],
    ],
  ]);
  expect(screen.queryByRole('button')).toBeNull();
});

test('hands over at once what already carries its answers', () => {
  const onDone = jest.fn();
  render(<Owner first={[problem('known', ['Yes'], 1)]} onDone={onDone} />);
  expect(onDone.mock.calls).toEqual([[[['known', 1]]]]);
});

// "Yes" is already stored when the second question is cancelled. It must neither be sent nor
// survive.
test('keeps nothing of a series that is given up', () => {
  const onDone = jest.fn();
  const onClose = jest.fn();
  render(
    <Owner first={[problem('rest', ['Yes']), problem('reason', ['A', 'B', 'C'])]} {...{ onDone, onClose }} />,
  );
  press('Yes');
  press('Cancel');
  expect(onClose).toHaveBeenCalledTimes(1);
  expect(onDone).not.toHaveBeenCalled();
});

// The list is never replaced here, so the question is still open throughout. It is hidden only
// while the promise is pending and comes back once that settles.
test('does not ask again while the answers are on their way', async () => {
  let settle = () => {};
  const onDone = () => new Promise<void>((resolve) => (settle = resolve));
  const problems = [problem('rest', ['Yes'])];
  render(<ServerProblemsDialog problems={problems} onDone={onDone} />);
  press('Yes');
  expect(screen.queryByText('About rest')).toBeNull();
  await act(async () => settle());
  expect(screen.getByText('About rest')).toBeTruthy();
});

test('asks the person when the service refuses answered questions again, and saves nothing by itself', () => {
  const onDone = jest.fn();
  // Builds new objects on each call, so the dialog can't know them by identity and has to compare
  // the answers.
  const refusedList = () => [problem('known', ['Yes', 'No'], 1)];
  // As a clock-out does: it empties its list and gets the same one again with the next answer.
  const { rerender } = render(<ServerProblemsDialog problems={refusedList()} onDone={onDone} />);
  // The first render has already handed over "known=1". Each of the three returns brings the same
  // answers and must not cause another call, or saving and refusing would go round for ever.
  for (let answer = 0; answer < 3; answer += 1) {
    rerender(<ServerProblemsDialog problems={[]} onDone={onDone} />);
    rerender(<ServerProblemsDialog problems={refusedList()} onDone={onDone} />);
  }
  expect(onDone).toHaveBeenCalledTimes(1);
  press('No');
  // The person's "No" replaces the Response of 1 that the problem came with.
  expect(onDone.mock.calls[1]).toEqual([[expect.objectContaining({ Response: 2 })]]);
});

// Null instead of a list of responses must not break the dialog, and an undefined Response counts
// as open just like null.
test('a question without answers can only be closed', () => {
  const onClose = jest.fn();
  const bare = { Message: 'Locked', ProblemHash: 'x', PossibleResponses: null, Response: undefined };
  const problems = [bare as unknown as ServerProblem];
  render(<ServerProblemsDialog problems={problems} onClose={onClose} />);
  screen.getByText('Locked');
  press('Close');
  expect(onClose).toHaveBeenCalledTimes(1);
});
