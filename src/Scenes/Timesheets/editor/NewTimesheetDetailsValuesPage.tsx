/*
 * Lists the values that one work detail can take and puts the chosen one into the editor's shared
 * state. The values, the loading flag, the search query and the details chosen so far all come
 * from that state; the page itself only filters and passes on. A choice goes through takeChoice,
 * which runs the update.
 */
import type { FilterType } from '@/core/codes';
import { useAppDispatch, useAppSelector, useVisit } from '@/core/hooks';
import type { ReferenceItem } from '@/core/state/records';
import type { NewTimesheetPageProps } from '@/core/timesheets/types';
import type { ScreenProps } from '@/navigation/screenProps';
import { useOneChoice } from '@/navigation/useOneChoice';

import { clearTimesheetDetailsSearchQuery, getDetailsValues, updateSelectedDetails } from './actions';
import { ChoiceList } from './components/ChoiceList';
import { choose, getDetailName, getValuesOptions } from './details';

interface DetailsValuesProps extends Pick<NewTimesheetPageProps, 'timesheetId' | 'isCreateExistingMode'> {
  filterType: FilterType;
}

const getKey = ({ GuidKey }: ReferenceItem) => GuidKey;
/**
 * A missing name becomes an empty text, so the filter below can lower it without failing.
 */
const getName = ({ Name }: ReferenceItem) => Name ?? '';

/** What can be chosen for one work detail. The bar above has the search. */
export function NewTimesheetDetailsValuesPage({
  filterType,
  timesheetId,
  isCreateExistingMode,
  navigator,
  route,
}: DetailsValuesProps & ScreenProps) {
  const dispatch = useAppDispatch();
  const { detailsValues, isDetailsValuesListLoading, timesheetDetailsSearchQuery, selectedDetails } =
    useAppSelector((state) => state.timesheetEditorReducer);
  const takeChoice = useOneChoice({ navigator, route });
  const name = getDetailName(filterType);

  // The inner function is the cleanup. The query lives in shared state, so left behind it would
  // filter the next list of values too.
  useVisit(() => () => void dispatch(clearTimesheetDetailsSearchQuery()));

  // The options are worked out from getState when the load runs, not from the last render, so a
  // reload uses the details as they are by then.
  const load = () =>
    dispatch((_dispatch, getState) => {
      const options = getValuesOptions(filterType, getState().timesheetEditorReducer, {
        timesheetId,
        isCreateExistingMode,
      });
      return dispatch(getDetailsValues({ filterType, options }));
    });

  // Only the name is lowered for the comparison, so the query has to be stored in lower case. With
  // "bar" both Bar and Barista stay, and an empty query keeps every item.
  return (
    <ChoiceList
      load={load}
      isLoading={isDetailsValuesListLoading}
      items={detailsValues.filter((item) =>
        getName(item).toLowerCase().includes(timesheetDetailsSearchQuery),
      )}
      getKey={getKey}
      getName={getName}
      selectedKey={selectedDetails[name]?.GuidKey}
      onSelect={(item) =>
        takeChoice(() => dispatch(updateSelectedDetails(choose(name, item, selectedDetails))))
      }
    />
  );
}
