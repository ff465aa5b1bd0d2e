/*
 * Ties the route name NPS to the survey's page.
 */
import { NPSPage } from './NPSPage';

export const screens = { NPS: NPSPage };
