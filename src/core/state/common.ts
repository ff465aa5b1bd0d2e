/*
 * Keeps the reference lists that forms choose from, their filter texts, and maps from code to
 * name. Everything starts empty, so any code reads undefined until its map is filled.
 */
import type { ReferenceItem } from './records';

export interface CommonState {
  nationalities: ReferenceItem[];
  genders: ReferenceItem[];
  titles: ReferenceItem[];
  visaTypes: ReferenceItem[];
  nationalitiesFilter: string;
  countriesFilter: string;
  /** Names by code. */
  countries: Record<string, string>;
  states: Record<string, string>;
}

export const initialCommon = (): CommonState => ({
  nationalities: [],
  genders: [],
  titles: [],
  visaTypes: [],
  nationalitiesFilter: '',
  countriesFilter: '',
  countries: {},
  states: {},
});
