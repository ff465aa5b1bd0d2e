/*
 * Describes the questions of the tax declaration as data: where each answer is stored, which
 * answers can be picked and how they are worded. A question's key leads to its field name, its
 * label and its list of answers. Showing an answer goes the other way, from the stored value back
 * to the text. Nothing here holds state; the texts are passed in by the caller.
 */
import { TaxFileNumber, TfnBasisLetters } from '@/core/codes';
import type { TaxFileDeclaration } from '@/core/state/authorization';
import type { ScreenTexts } from '@/localisation/l';

/** Where the declaration lies in the record. */
export const declarationPath = ['OtherInfo', 'AU_TFN_Dec'] as const;

/** What each question of the declaration fills in. */
export const fieldNames = {
  TFNOption: 'TFNOption',
  TitleOption: 'TitleOption',
  choice6: 'Basis',
  choice7: 'IsAUResident',
  choice8: 'TaxFreeThresholdClaimed',
  choice9a: 'HasLoanProgram',
} as const satisfies Record<string, keyof TaxFileDeclaration>;
/**
 * Keys of the questions, not names of the stored fields; the two agree only for TFNOption and
 * TitleOption.
 */
export type Question = keyof typeof fieldNames;

/**
 * Lists stored names, so Basis stands here and not choice6. TaxFileNumber keeps its place even
 * while its input is hidden.
 */
export const declarationOrder = [
  'TFNOption',
  'TaxFileNumber',
  'TitleOption',
  'FamilyName',
  'FirstName',
  'OtherGivenNames',
  'PreviousSurname',
  'BirthDate',
  'TFNEmail',
  'Basis',
  'IsAUResident',
  'TaxFreeThresholdClaimed',
  'HasLoanProgram',
];

/** Companies number the questions as the printed form does, which means nothing here: "6. On what...", "9. (a) Do...". */
export const fixNumberedString = (text: string | null | undefined): string =>
  (text ?? '').replace(/^\d\.\s*(\(\w\)\s*)?/, '');

/**
 * One choice of a question. Most questions store a number, but choice6 stores a letter, hence the
 * union.
 */
export interface Answer {
  text: string;
  /** As it is stored. */
  value: number | string;
  /**
   * Set for just two answers: No to choice8 and Yes to choice9a.
   */
  hint?: string;
}

/**
 * The position decides what is stored: of Mr, Mrs, Miss and Ms, Mr is 1 and Ms is 4. Inserting or
 * reordering texts would change the meaning of records already saved.
 */
const numbered = (texts: readonly string[]): Answer[] =>
  texts.map((text, index) => ({ text, value: index + 1 }));

export function getAnswers(question: Question, { Common, Onboarding }: ScreenTexts): Answer[] {
  switch (question) {
    case 'TFNOption':
      return numbered([
        Onboarding.str_YourTfnNumberDropDown0,
        Onboarding.str_YourTfnNumberDropDown1,
        Onboarding.str_YourTfnNumberDropDown2,
        Onboarding.str_YourTfnNumberDropDown3,
      ]);
    case 'TitleOption':
      // The words of the tax office's form.
      return numbered(['Mr', 'Mrs', 'Miss', 'Ms']);
    case 'choice6':
      // The first text takes the entry at 1 of TfnBasisLetters, the fifth the entry at 5. The
      // exclamation mark hides a missing entry from the type check, so both lists must grow
      // together.
      return [
        Onboarding.str_TfnBasisValues0,
        Onboarding.str_TfnBasisValues1,
        Onboarding.str_TfnBasisValues2,
        Onboarding.str_TfnBasisValues3,
        Onboarding.str_TfnBasisValues4,
      ].map((text, index) => ({ text, value: TfnBasisLetters[index + 1]! }));
    case 'choice7':
      return numbered([
        Onboarding.str_AustralianResident,
        Onboarding.str_ForeignResident,
        Onboarding.str_WorkingHolidayMaker,
      ]);
    // No is stored as 0, which is a real answer and differs from none at all. Code that reads it
    // must not test for truthiness.
    case 'choice8':
      return [
        { text: Common.btn_Yes, value: 1 },
        { text: Common.btn_No, value: 0, hint: Onboarding.str_Choice8 },
      ];
    case 'choice9a':
      return [
        { text: Common.btn_Yes, value: 1, hint: Onboarding.str_Choice9 },
        { text: Common.btn_No, value: 0 },
      ];
  }
}

export function getQuestion(question: Question, { Onboarding }: ScreenTexts): string {
  // The Record type forces a label for each new question. The title has none, as its field shows a
  // placeholder instead.
  const labels: Record<Question, string> = {
    TFNOption: Onboarding.lbl_YourTfnNumberTitle,
    TitleOption: '',
    choice6: Onboarding.lbl_Choice6,
    choice7: Onboarding.lbl_Choice7,
    choice8: Onboarding.lbl_Choice8,
    choice9a: Onboarding.lbl_Choice9a,
  };
  // Only a single digit is taken off: "6. On what" becomes "On what", but "10. On what" would stay
  // as it is.
  return fixNumberedString(labels[question]);
}

/** The stored answer in words; nothing before there is one. */
export const showAnswer = (
  question: Question,
  declaration: Partial<TaxFileDeclaration> | null | undefined,
  texts: ScreenTexts,
): string => {
  // Compared strictly: for choice8 a stored 0 finds No, while undefined finds nothing and gives an
  // empty string. A number stored as text, such as "1", would not match either.
  const stored = declaration?.[fieldNames[question]];
  return getAnswers(question, texts).find(({ value }) => value === stored)?.text ?? '';
};

/** Whether the number itself is given, and not a reason for having none. */
export const hasTaxFileNumber = (declaration: Partial<TaxFileDeclaration> | null | undefined): boolean =>
  declaration?.TFNOption === TaxFileNumber.enterTfn;
