/*
 * Offers the survey's page under the key `CovidSurvey`.
 */
import { CovidSurvey } from './CovidSurvey';

export const screens = { CovidSurvey };
