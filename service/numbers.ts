import { isRecord } from './read';
import { refuse } from './refusal';

/** The weighted sum of the digits of `text`; none when it has another length. */
const weigh = (text: string, weights: number[]): number =>
  new RegExp(`^\\d{${weights.length}}$`).test(text)
    ? weights.reduce((sum, weight, i) => sum + weight * Number(text[i]), 0)
    : NaN;

const isTaxFileNumber = (text: string): boolean => weigh(text, [1, 4, 3, 7, 5, 8, 6, 9, 10]) % 11 === 0;

/** The tax office takes one off the first digit before it weighs them, which takes off its weight. */
const isBusinessNumber = (text: string): boolean =>
  (weigh(text, [10, 1, 3, 5, 7, 9, 11, 13, 15, 17, 19]) - 10) % 89 === 0;

/** Refuses the record of somebody in Australia whose numbers the tax office would send back. */
export const checkNumbers = (details: unknown): void => {
  if (!isRecord(details) || String(details.Country).toLowerCase() !== 'australia') return;
  const { TaxFileNumber, OtherInfo } = details;
  if (TaxFileNumber && !isTaxFileNumber(String(TaxFileNumber))) {
    refuse(400, 'This tax file number does not exist. Please check it.');
  }
  const choice = isRecord(OtherInfo) ? OtherInfo.AU_Super_Choice : null;
  const fund = isRecord(choice) ? choice.Fund : null;
  if (isRecord(fund) && fund.ABN && !isBusinessNumber(String(fund.ABN))) {
    refuse(400, 'No fund has this ABN. Please check it.');
  }
};
