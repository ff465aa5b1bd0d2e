/*
 * Provides the fixed choices for personal details. Nationalities, genders, titles and visa types
 * become records with a generated key, while countries and states stay plain maps from code to
 * name. The two maps belong together: the outer keys of `states` are country codes from
 * `countries`.
 */
import { guid } from '../keys';

/**
 * The key is made from the kind and the name, so it needs no storing, but rewording an entry gives
 * it a new key. The kind keeps equal names in different lists apart; within one list a name must
 * not occur twice, or two entries would share a key.
 */
const items = (kind: string, names: string[]) =>
  names.map((Name) => ({ GuidKey: guid('dictionary', kind, Name), Name, IsDefault: false }));

/**
 * `items` keeps the order given here, so a new entry belongs at its place in the alphabet.
 */
export const nationalities = items('nationality', [
  'American', 'Argentinian', 'Australian', 'Austrian', 'Belgian', 'Brazilian', 'British', 'Canadian', 'Chilean',
  'Chinese', 'Colombian', 'Czech', 'Danish', 'Dutch', 'Egyptian', 'Fijian', 'Filipino', 'Finnish', 'French', 'German',
  'Greek', 'Indian', 'Indonesian', 'Irish', 'Israeli', 'Italian', 'Japanese', 'Kenyan', 'Korean', 'Lebanese',
  'Malaysian', 'Mexican', 'Nepalese', 'New Zealander', 'Nigerian', 'Norwegian', 'Pakistani', 'Polish', 'Portuguese',
  'Romanian', 'Samoan', 'Singaporean', 'South African', 'Spanish', 'Sri Lankan', 'Swedish', 'Swiss', 'Thai', 'Tongan',
  'Turkish', 'Ukrainian', 'Vietnamese',
]); // prettier-ignore

export const genders = items('gender', ['Female', 'Male', 'Non-binary', 'Prefer not to say']);
/**
 * None of these entries is marked as the default, because `items` sets `IsDefault` to false
 * throughout.
 */
export const titles = items('title', ['Ms', 'Mrs', 'Miss', 'Mr', 'Mx', 'Dr']);

export const visaTypes = items('visa', [
  'Student visa',
  'Working holiday visa',
  'Temporary skill shortage visa',
  'Partner visa',
  'Permanent resident',
]);

/**
 * Sorted by code and not by name, so Switzerland (CH) stands before Chile (CL). Whoever needs the
 * names in alphabetical order has to sort them.
 */
export const countries: Record<string, string> = {
  AR: 'Argentina', AT: 'Austria', AU: 'Australia', BE: 'Belgium', BR: 'Brazil', CA: 'Canada', CH: 'Switzerland',
  CL: 'Chile', CN: 'China', CO: 'Colombia', CZ: 'Czechia', DE: 'Germany', DK: 'Denmark', ES: 'Spain', FI: 'Finland',
  FJ: 'Fiji', FR: 'France', GB: 'United Kingdom', GR: 'Greece', HK: 'Hong Kong', ID: 'Indonesia', IE: 'Ireland',
  IN: 'India', IT: 'Italy', JP: 'Japan', KR: 'South Korea', LK: 'Sri Lanka', MX: 'Mexico', MY: 'Malaysia',
  NL: 'Netherlands', NO: 'Norway', NP: 'Nepal', NZ: 'New Zealand', PH: 'Philippines', PK: 'Pakistan', PL: 'Poland',
  PT: 'Portugal', SE: 'Sweden', SG: 'Singapore', TH: 'Thailand', TR: 'Türkiye', UA: 'Ukraine', US: 'United States',
  VN: 'Vietnam', ZA: 'South Africa',
}; // prettier-ignore

/** States by country code; countries that are not listed have none. */
export const states: Record<string, Record<string, string>> = {
  AU: {
    ACT: 'Australian Capital Territory',
    NSW: 'New South Wales',
    NT: 'Northern Territory',
    QLD: 'Queensland',
    SA: 'South Australia',
    TAS: 'Tasmania',
    VIC: 'Victoria',
    WA: 'Western Australia',
  },
  GB: { ENG: 'England', NIR: 'Northern Ireland', SCT: 'Scotland', WLS: 'Wales' },
  CA: { AB: 'Alberta', BC: 'British Columbia', ON: 'Ontario', QC: 'Quebec' },
};
