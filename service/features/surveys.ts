/*
 * Takes in a rating of the app, a health survey and one kind of user choice from the calling
 * person. Each handler runs the body through a table of readers before it stores anything. The two
 * surveys are appended to lists of their own, each entry with the person's id, while a choice is
 * written onto the person.
 */
import { CovidSurveyAction, NpsTrigger, WagestreamInterestChoice } from '../../src/core/codes';
import { bool, filledText, list, number, oneOf, optional, read, record, text } from '../read';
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

/** What people said about the app, and after what they were asked. */
const ratings = part<object[]>('ratings', () => []);

/**
 * The trigger is sent as its id, so the accepted values are drawn from the objects in NpsTrigger.
 * A score of 0 isn't among the accepted ones.
 */
const rating = {
  company: optional(text),
  role: text,
  firstName: text,
  lastName: text,
  country: text,
  location: text,
  employeeCount: number,
  actionType: oneOf(...Object.values(NpsTrigger).map(({ id }) => id)),
  comment: text,
  score: oneOf(1, 2, 3, 4, 5, 6, 7, 8, 9, 10),
  isRegularEmployee: bool,
  kwVersion: optional(text),
  os: oneOf('iOS', 'Android'),
  platform: text,
  instanceType: text,
};

export const surveyRoutes = [
  central('POST /user/sendnpssurvey', ({ person, body }) => {
    ratings().push({ personId: person.id, ...read(body, rating) });
    return { success: true };
  }),

  central('POST /user/saveuserchoice', ({ person, body }) => {
    const { type, payload } = read(body, {
      type: oneOf('wagestreamInterest'),
      payload: record({ choice: oneOf(...Object.values(WagestreamInterestChoice)) }),
    });
    // One value is kept per type: a later choice replaces the earlier one, where a repeated survey
    // adds another entry.
    person.userChoices[type] = payload;
    return { success: true };
  }),

  central('POST /user/covidsurvey', ({ person, body }) => {
    answers().push({ personId: person.id, ...read(body, survey) });
    return { success: true };
  }),
];
