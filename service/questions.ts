import { guid } from './keys';
import { anything, filledText, list, record } from './read';

/** Something that has to be answered before the service does what was asked. */
export interface Question {
  kind: string;
  Title: string;
  Message: string;
  PossibleResponses: { Response: number; ResponseLabel: string }[];
}

/** The answers that a request brings along. */
export const problemsToOverride = list(record({ ProblemHash: filledText, Response: anything }));

/** The given answers by kind of question, and the questions that are still open; `about` tells what they are about. */
export const sortAnswers = (
  questions: Question[],
  given: ReturnType<typeof problemsToOverride>,
  ...about: string[]
) => {
  const answers = new Map<string, Question['PossibleResponses'][number]>();
  const open = questions.flatMap(({ kind, ...question }) => {
    const ProblemHash = guid('problem', kind, ...about);
    const chosen = given.find((entry) => entry.ProblemHash === ProblemHash)?.Response;
    const answer = question.PossibleResponses.find(({ Response }) => Response === chosen);
    if (answer) answers.set(kind, answer);
    return answer ? [] : [{ ...question, ProblemHash, Response: null }];
  });
  return { answers, open };
};
