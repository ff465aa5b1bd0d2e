/*
 * Shows the hours source, dates, total, status and comment of the leave in the slice, and reports
 * edits through callbacks without keeping state of its own. Picking a source opens a selection
 * page, whose result comes back as a key. The selected key decides the layout: the custom source
 * gets a time field beside each day, the others get both days on one row. Two locks apply: the
 * dates are read-only once a stored request is open, while source and comment follow
 * isFormDisabled.
 */
import { View } from 'react-native';

import { DateTimeField } from '@/components/DateTimeField';
import { FormTextField } from '@/components/FormTextField';
import { SelectionField } from '@/components/SelectionField';
import { LeaveRequestHoursSourceType } from '@/core/codes';
import { useAppSelector } from '@/core/hooks';
import { useScreenTexts } from '@/localisation/l';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';

import { formStyles } from '../../formStyles';
import {
  formatHours,
  getSelectedSourceType,
  getStatusName,
  isApproved,
  isCustomHours,
  isEditingMode,
  isFormDisabled,
} from '../selectors';

/**
 * Partial, so a source type without an entry here gets an undefined testID and is still listed.
 */
const sourceTypeTestIds: Partial<Record<LeaveRequestHoursSourceType, string>> = {
  [LeaveRequestHoursSourceType.custom]: 'custom-hours-button',
  [LeaveRequestHoursSourceType.default]: 'default-hours-button',
  [LeaveRequestHoursSourceType.rosterTemplate]: 'template-button',
  [LeaveRequestHoursSourceType.profile]: 'profile-button',
};

const MOST_COMMENT = 100;

interface LeaveRequestDetailsSectionProps extends Pick<ScreenProps, 'navigator'> {
  onSelectSourceTypeKey: (key: LeaveRequestHoursSourceType) => unknown;
  /** Gets the end that was picked, and null for the other one. */
  onChangeDate: (
    start: string | null,
    end: string | null,
    shouldRefreshHours: boolean,
    isDayChange: boolean,
  ) => unknown;
  onChangeComment: (comment: string) => unknown;
}

/** When the leave is, the hours that it takes, and a word about it. */
export function LeaveRequestDetailsSection({
  navigator,
  onSelectSourceTypeKey,
  onChangeDate,
  onChangeComment,
}: LeaveRequestDetailsSectionProps) {
  const { AppCommon, LeaveRequest, TimesheetEditor } = useScreenTexts();
  const leave = useAppSelector((state) => state.leaveRequestReducer);
  // The same flag that carriesOwnHours reads. Without it the service knows no hours of a single
  // request, so there is no total to show.
  const hasTotal = useAppSelector((state) => state.userReducer.leaveRequestedHoursSupported);
  const selectedSourceType = useAppSelector(getSelectedSourceType);
  const isCustom = useAppSelector(isCustomHours);
  const isEditing = useAppSelector(isEditingMode);
  const isDisabled = useAppSelector(isFormDisabled);
  // Approval alone leaves the status text as it is; only together with isCancellationRequested
  // does it replace the status name below.
  const isLeaveApproved = useAppSelector(isApproved);
  const statusName = useAppSelector(getStatusName);

  // The rows are built when the page is opened, so the list and the selected mark are those of
  // that moment. Key serves as the row id, which is what onSelect gets back.
  const openSources = () =>
    navigator.push({
      ..._navPages.SelectPreloaded,
      navTitle: LeaveRequest.ttl_Hours,
      pageProps: {
        data: leave.sourceTypes.map(({ Key, Value }) => ({
          id: Key,
          label: Value,
          isSelected: Key === leave.selectedSourceTypeKey,
          testID: sourceTypeTestIds[Key],
        })),
        onSelect: ({ id }: { id: LeaveRequestHoursSourceType }) => onSelectSourceTypeKey(id),
      },
    });

  // The service finds a stored request by its time, so that can't be changed any more.
  const time = { isReadOnly: isEditing, style: formStyles.half };
  // Built once and placed in either layout below. The day and the time field both show
  // leave.startDate, so one value carries the whole moment, and the last argument tells the edits
  // apart: a new day ends in true, a new time in false.
  const startDay = (
    <DateTimeField
      testID="start-day-picker"
      {...time}
      placeholder={TimesheetEditor.lbl_StartDay}
      value={leave.startDate}
      onChange={(value) => onChangeDate(value, null, true, true)}
    />
  );
  // Mirrors the start: here null comes first and means that the start was not touched, not that it
  // was cleared. SET_DATES overwrites both dates in the slice, so the untouched one has to be
  // filled in before it gets there.
  const endDay = (
    <DateTimeField
      testID="end-day-picker"
      {...time}
      placeholder={TimesheetEditor.lbl_EndDay}
      value={leave.endDate}
      onChange={(value) => onChangeDate(null, value, true, true)}
    />
  );

  // The total goes through formatHours: 7.5 shows as 7.50, and '--' while hoursError is set. The
  // status appears only for a stored request, and is empty when its action is null.
  return (
    <View>
      <SelectionField
        testID="hours-button"
        hideErrorField
        placeholder={AppCommon.str_Hours}
        value={selectedSourceType?.Value}
        isDisabled={isDisabled}
        goTo={openSources}
        style={formStyles.field}
      />
      {isCustom ? (
        <>
          <View style={formStyles.row}>
            {startDay}
            <DateTimeField
              testID="start-time-picker"
              {...time}
              mode="time"
              placeholder={TimesheetEditor.lbl_StartTime}
              value={leave.startDate}
              onChange={(value) => onChangeDate(value, null, true, false)}
            />
          </View>
          <View style={formStyles.row}>
            {endDay}
            <DateTimeField
              testID="end-time-picker"
              {...time}
              mode="time"
              placeholder={TimesheetEditor.lbl_EndTime}
              value={leave.endDate}
              onChange={(value) => onChangeDate(null, value, true, false)}
            />
          </View>
        </>
      ) : (
        <View style={formStyles.row}>
          {startDay}
          {endDay}
        </View>
      )}
      {hasTotal && (
        <FormTextField
          testID="total-field"
          hideErrorField
          isReadOnly
          placeholder={AppCommon.str_Total}
          containerStyles={formStyles.field}
          value={formatHours(leave, leave.requestedHours)}
        />
      )}
      {isEditing && (
        <FormTextField
          hideErrorField
          isReadOnly
          placeholder={AppCommon.lbl_Status}
          containerStyles={formStyles.field}
          value={
            isLeaveApproved && leave.isCancellationRequested
              ? LeaveRequest.str_CancellationRequested
              : statusName
          }
        />
      )}
      <FormTextField
        testID="comment-field"
        hideErrorField
        isMultilined
        isReadOnly={isDisabled}
        maxLength={MOST_COMMENT}
        placeholder={AppCommon.lbl_Comment}
        containerStyles={formStyles.field}
        value={leave.comment}
        onChange={onChangeComment}
      />
    </View>
  );
}
