import { NoResultsText } from '@/components/NoResultsText';
import { dictionaries } from '@/localisation/l';

/** The empty place of a list that has no picture of its own. */
export const NoResultsStub = ({ text = dictionaries.AppCommon.str_NoResults }: { text?: string }) => (
  <NoResultsText text={text} />
);
