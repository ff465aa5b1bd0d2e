import { CovidSurveyAction } from '../../src/core/codes';
import { filledText, list, number, oneOf, optional, read, record, text } from '../read';
import { central } from '../router';
import { part } from '../world';

const survey = {
  employeeCode: optional(text),
  firstName: text,
  lastName: text,
  action: oneOf(...Object.values(CovidSurveyAction)),
  dateTime: filledText,
  location: optional(text),
  department: optional(text),
  role: optional(text),
  survey: list(record({ questionNumber: number, question: filledText, answer: list(filledText) })),
};

/** What the health survey was answered with, and by whom. */
const answers = part<object[]>('healthSurveys', () => []);

export const surveyRoutes = [
  central('POST /user/covidsurvey', ({ person, body }) => {
    answers().push({ personId: person.id, ...read(body, survey) });
    return { success: true };
  }),
];
