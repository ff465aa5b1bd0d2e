/*
 * Answers the look-ups behind address, phone, bank and superannuation fields from small fixed
 * tables. Each handler reads the body, lets checkCaller end the call for anyone who is neither
 * signed in nor has a valid code, and only then searches. An address takes two calls: the first
 * gives suggestions with an id, and the second takes that id apart to find the same street.
 * Nothing is kept between them, so the id has to carry all that is needed. Finding nothing is a
 * normal answer here, not a refusal.
 */
import { filledText, number, optional, read, text } from '../read';
import { centralOpen } from '../router';
import { checkCaller } from './newcomers';

interface Street {
  street: string;
  suburb: string;
  state: string;
  postCode: string;
  country: string;
}

/**
 * Splits at a comma with one space, so the parts must keep their order. An empty part holds its
 * place: 'Queen Street, Auckland, , 1010' gives an empty state and the post code 1010.
 */
const street = (line: string, country: string): Street => {
  const [name = '', suburb = '', state = '', postCode = ''] = line.split(', ');
  return { street: name, suburb, state, postCode, country };
};

/**
 * The keys are country codes in lower case, as the search looks them up. A street's position in
 * its list becomes part of the suggestion id, so reordering a list makes ids already handed out
 * point to other streets.
 */
const streets: Record<string, Street[]> = {
  au: [
    'Harbour Street, Sydney, New South Wales, 2000',
    'Harris Street, Pyrmont, New South Wales, 2009',
    'Hunter Street, Newcastle, New South Wales, 2300',
    'Collins Street, Melbourne, Victoria, 3000',
    'Chapel Street, Windsor, Victoria, 3181',
    'Queen Street, Brisbane City, Queensland, 4000',
    'King William Street, Adelaide, South Australia, 5000',
    'Murray Street, Perth, Western Australia, 6000',
    'Salamanca Place, Hobart, Tasmania, 7000',
  ].map((line) => street(line, 'Australia')),
  gb: ['High Street, Oxford, England, OX1 4DB', 'Princes Street, Edinburgh, Scotland, EH2 2ER'].map((line) =>
    street(line, 'United Kingdom'),
  ),
  nz: ['Queen Street, Auckland, , 1010', 'Cuba Street, Wellington, , 6011'].map((line) =>
    street(line, 'New Zealand'),
  ),
};

/**
 * The keys are the first two digits of a bank number, kept as text because a number would lose the
 * leading zero.
 */
const banks: Record<string, { name: string; state: string }> = {
  '06': { name: 'First Harbour Bank', state: 'New South Wales' },
  '08': { name: 'Southern Mutual', state: 'Victoria' },
  '12': { name: 'Coral Coast Credit Union', state: 'Queensland' },
};

/**
 * A usi has to be in upper case here, since the look-up turns the typed one into upper case before
 * comparing.
 */
const funds = [
  { abn: 90222333441, usi: 'SAIL0001AU', name: 'Sailcloth Super', suburb: 'Sydney', state: 'NSW', postcode: 2000 },
  { abn: 80333444552, usi: 'WATT0002AU', name: 'Wattle Retirement Fund', suburb: 'Melbourne', state: 'VIC', postcode: 3000 },
  { abn: 70444555663, usi: 'REEF0003AU', name: 'Reef Workers Super', suburb: 'Brisbane', state: 'QLD', postcode: 4000 },
]; // prettier-ignore

const fundAddress = ({ suburb, state, postcode }: (typeof funds)[number]) => ({
  Line1: 'Level 3',
  Line2: '1 Market Street',
  Postcode: postcode,
  StateTerritoryCode: state,
  SuburbLocalityName: suburb,
});

/** The positions of the typed words in a suggestion, as "0-3,8-11". */
const highlight = (line: string, words: string[]): string =>
  words
    .map((word) => ({ start: line.toLowerCase().indexOf(word), length: word.length }))
    .filter(({ start }) => start >= 0)
    .sort((a, b) => a.start - b.start)
    .filter(({ start }, i, all) => i === 0 || start >= (all[i - 1]?.start ?? 0) + (all[i - 1]?.length ?? 0))
    .map(({ start, length }) => `${start}-${start + length}`)
    .join(',');

/**
 * Spread into the fields of each request. Both are optional because somebody who is signed in
 * needs no code.
 */
const proof = { email: optional(text), onboardingCode: optional(text) };

export const lookupRoutes = [
  centralOpen('POST /user/getaddresses', (call) => {
    const asked = read(call.body, { ...proof, text, countryCode: optional(text), language: optional(text) });
    checkCaller(call, asked.onboardingCode);
    // '12a Harbour' gives '12a' and '12 Harbour' gives '12'. Text that starts with a street name
    // gives an empty house number, and so does '12th', because the number must end at a word
    // boundary.
    const [houseNumber = ''] = /^\d+[a-z]?\b/i.exec(asked.text.trim()) ?? [];
    // Commas count as spaces, so '12 Harb, syd' becomes '12', 'harb' and 'syd'.
    const words = asked.text.toLowerCase().replace(/,/g, ' ').split(/\s+/).filter(Boolean);
    const country = (asked.countryCode || 'au').toLowerCase();
    const addresses = (streets[country] ?? []).flatMap((entry, i) => {
      // The typed house number goes into the line because the tables have none and the word '12'
      // would otherwise match no street. Empty parts are dropped, so a street without a state
      // shows no double comma.
      const line = [`${houseNumber} ${entry.street}`.trim(), entry.suburb, entry.state, entry.postCode]
        .filter(Boolean)
        .join(', ');
      // All words must occur, in any order and even inside a word. The length check is needed
      // because every is true for an empty list, which would suggest all streets. For '12 harb
      // syd' the first Australian street gets the id 'au|0|12' and the highlight '0-2,3-7,19-22'.
      return words.length > 0 && words.every((word) => line.toLowerCase().includes(word))
        ? [{ id: `${country}|${i}|${houseNumber}`, text: line, highlight: highlight(line, words) }]
        : [];
    });
    return { success: true, addresses };
  }),

  centralOpen('POST /user/retrieveaddressinfo', (call) => {
    const { id, onboardingCode } = read(call.body, { ...proof, id: filledText });
    checkCaller(call, onboardingCode);
    // Undoes the id of a suggestion: 'au|0|12' is the first Australian street with house number
    // 12. An id made without a house number ends in an empty part.
    const [country = '', i = '', houseNumber = ''] = id.split('|');
    const found = streets[country]?.[Number(i)];
    // The house number goes back in front of the street, and trim removes the space if there is
    // none.
    return {
      success: found !== undefined,
      addressInfo: found && { ...found, street: `${houseNumber} ${found.street}`.trim() },
    };
  }),

  centralOpen('POST /user/checkphonenumber', (call) => {
    const asked = read(call.body, { ...proof, countryCode: optional(text), phoneNumber: text });
    checkCaller(call, asked.onboardingCode);
    // Spaces, brackets and dashes go, the plus sign stays: '0412 345 678' becomes '0412345678'.
    const digits = asked.phoneNumber.replace(/[^\d+]/g, '');
    const isAustralian = !asked.countryCode || asked.countryCode.toUpperCase() === 'AU';
    // Only the 0 before a 4 is replaced, as the lookahead leaves the 4 in place, so '0412345678'
    // becomes '+61412345678'. A number starting with 02 stays as it is and then fails the check.
    // No country code counts as Australia.
    const international = isAustralian ? digits.replace(/^0(?=4)/, '+61') : digits;
    const isValid = isAustralian ? /^\+614\d{8}$/.test(international) : /^\+?\d{7,15}$/.test(international);
    return { isValid, internationalPhoneNumber: isValid ? international : '' };
  }),

  centralOpen('POST /user/checkbankidentificationcode', (call) => {
    const asked = read(call.body, { ...proof, bankNumber: text, countryCode: text });
    checkCaller(call, asked.onboardingCode);
    const digits = asked.bankNumber.replace(/\D/g, '');
    // '062-001' has six digits and is looked up as '06'; the answer shows it as '062-001'. Any
    // other length finds no bank.
    const bank = digits.length === 6 ? banks[digits.slice(0, 2)] : undefined;
    return bank
      ? { success: true, bank: { ...bank, maskedNumber: `${digits.slice(0, 3)}-${digits.slice(3)}` } }
      : { success: false, message: 'No bank has this BSB number.' };
  }),

  centralOpen('POST /user/getfundsbyname', (call) => {
    const asked = read(call.body, { ...proof, searchString: text, limit: number });
    checkCaller(call, asked.onboardingCode);
    // The limit applies after the search, so it counts matches. An empty search text is part of
    // every name and gives the first funds up to the limit.
    const matchingFundName = funds
      .filter(({ name }) => name.toLowerCase().includes(asked.searchString.trim().toLowerCase()))
      .slice(0, asked.limit)
      .map(({ abn, name, postcode, state }) => ({
        ABN: { IdentifierStatus: 'Active', Value: abn },
        FundName: { Name: name },
        Location: { Postcode: postcode, StateTerritoryCode: state },
      }));
    return { success: true, matchingFundName };
  }),

  centralOpen('POST /user/getfunddetailsbyabn', (call) => {
    // Takes the number as JSON number or as text; both sides are compared as text below.
    const asked = read(call.body, { ...proof, abn: (value: unknown) => String(value) });
    checkCaller(call, asked.onboardingCode);
    const fund = funds.find(({ abn }) => String(abn) === asked.abn);
    return {
      success: fund !== undefined,
      superannuationFund: fund && { Address: fundAddress(fund), FundProduct: { Usi: fund.usi } },
    };
  }),

  centralOpen('POST /user/getfunddetails', (call) => {
    const asked = read(call.body, { ...proof, usi: filledText });
    checkCaller(call, asked.onboardingCode);
    // Spaces around the typed value and its case do not matter.
    const fund = funds.find(({ usi }) => usi === asked.usi.trim().toUpperCase());
    return {
      success: fund !== undefined,
      superannuationFund: fund && {
        Address: fundAddress(fund),
        Identifier: { Value: fund.abn },
        OrganisationName: { Name: fund.name },
      },
    };
  }),
];
