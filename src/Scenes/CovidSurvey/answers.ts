import { ArrayExt } from '@/core/helpers/ArrayExt';

import { covidSurveyTexts } from './texts';

const { questions } = covidSurveyTexts;

/** For each question the chosen answers, in the order in which they were ticked. */
export type ChosenAnswers = readonly (readonly string[])[];

export const noAnswers: ChosenAnswers = questions.map(() => []);

export const toggleAnswer = (chosen: ChosenAnswers, question: number, answer: string): ChosenAnswers =>
  chosen.map((answers, index) => {
    if (index !== question) return answers;
    return answers.includes(answer) ? answers.filter((other) => other !== answer) : [...answers, answer];
  });

export const isComplete = (chosen: ChosenAnswers): boolean => chosen.every(({ length }) => length > 0);

/** The last answer of each question says that none of the others applies: only that one, alone, lets work begin. */
export const canStartWork = (chosen: ChosenAnswers): boolean =>
  chosen.every(
    (answers, index) => answers.length === 1 && answers[0] === ArrayExt.last(questions[index]!.answers),
  );

export interface CovidSurveyAnswer {
  questionNumber: number;
  question: string;
  answer: readonly string[];
}

export const toSurvey = (chosen: ChosenAnswers): CovidSurveyAnswer[] =>
  questions.map(({ title }, index) => ({
    questionNumber: index + 1,
    question: title,
    answer: chosen[index]!,
  }));
