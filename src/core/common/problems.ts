import { asList } from '@/core/api/answer';
import type { ServerProblem } from '@/core/state/records';

/** The questions of an answer, as `ServerProblemsDialog` takes them. The service leaves out what is empty. */
export const readProblems = (problems?: readonly Partial<ServerProblem>[] | null): ServerProblem[] =>
  asList(problems).map((problem) => ({
    ...problem,
    Message: problem.Message ?? '',
    ProblemHash: problem.ProblemHash ?? '',
    Response: problem.Response ?? null,
    PossibleResponses: asList(problem.PossibleResponses),
  }));
