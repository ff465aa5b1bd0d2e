/*
 * Lets the user pick an attachment type or an allowance type for a timesheet. Both pages read
 * their list and its loading flag from `timesheetEditorReducer`, give ChoiceList a `load` that
 * dispatches the matching action, and pass the picked row through `takeChoice` to the caller's
 * `onSelect`. The choice itself isn't stored here, so the caller has to put it into the form.
 */
import { View } from 'react-native';

import { useAppDispatch, useAppSelector } from '@/core/hooks';
import type { AllowanceEntry, TimesheetAttachmentType } from '@/core/state/timesheetEditor';
import type { ScreenProps } from '@/navigation/screenProps';
import { useOneChoice } from '@/navigation/useOneChoice';

import { getAllowanceTypes, getAttachmentTypes } from './actions';
import { ChoiceList } from './components/ChoiceList';
import type { AllowanceTypeQuery } from './requests';

export interface AttachmentTypesProps {
  onSelect: (type: TimesheetAttachmentType) => void;
}

export function AttachmentTypesPage({ onSelect, navigator, route }: AttachmentTypesProps & ScreenProps) {
  const dispatch = useAppDispatch();
  const { attachmentTypes, isAttachmentTypeListLoading } = useAppSelector(
    (state) => state.timesheetEditorReducer,
  );
  const takeChoice = useOneChoice({ navigator, route });
  return (
    <ChoiceList
      load={() => dispatch(getAttachmentTypes())}
      isLoading={isAttachmentTypeListLoading}
      items={attachmentTypes}
      getKey={(type) => type.AttachmentTypeGuidKey}
      getName={(type) => type.AttachmentTypeName}
      onSelect={(type) => takeChoice(() => onSelect(type))}
      empty={<View />}
    />
  );
}

export interface AllowanceTypesProps {
  data: AllowanceTypeQuery;
  /**
   * The choice arrives under the names an allowance entry uses: AllowanceTypeGuidKey becomes
   * PayTypeGuidKey, AllowanceTypeName becomes PayTypeName.
   */
  onSelect: (type: Pick<AllowanceEntry, 'PayTypeGuidKey' | 'PayTypeName'>) => void;
}

/**
 * `data` goes into the request unchanged, so the list can differ from one query to another;
 * attachment types need no such query.
 */
export function AllowanceTypesPage({ data, onSelect, navigator, route }: AllowanceTypesProps & ScreenProps) {
  const dispatch = useAppDispatch();
  const { allowanceTypes, isAllowanceTypesListLoading } = useAppSelector(
    (state) => state.timesheetEditorReducer,
  );
  const takeChoice = useOneChoice({ navigator, route });
  return (
    <ChoiceList
      load={() => dispatch(getAllowanceTypes(data))}
      isLoading={isAllowanceTypesListLoading}
      items={allowanceTypes}
      getKey={(type) => type.AllowanceTypeGuidKey}
      getName={(type) => type.AllowanceTypeName}
      onSelect={({ AllowanceTypeGuidKey: PayTypeGuidKey, AllowanceTypeName: PayTypeName }) =>
        takeChoice(() => onSelect({ PayTypeGuidKey, PayTypeName }))
      }
    />
  );
}
