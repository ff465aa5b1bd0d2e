/*
 * Shows one shift from two sources: the list row, held in local state and first taken from the
 * route, and the details, which the actions put in `detailsData`. `load` fetches the details alone
 * and can lead to the error view; `renew` fetches details and row together and leaves the screen
 * as it is until both are there. Replacing an employee starts with a renewal, then goes to the
 * offer page, either directly or after asking whether to create a timesheet first.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { AlertModal } from '@/components/AlertModal';
import { AttendanceStatusBadge } from '@/components/AttendanceStatusBadge';
import { Button } from '@/components/Button';
import { EmployeeAvatar } from '@/components/EmployeeAvatar';
import { Icon, type IconName } from '@/components/Icon';
import { ListError } from '@/components/ListPage';
import { Loader } from '@/components/Loader';
import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { isShiftLate } from '@/core/attendance/shifts';
import { DateTimeHelper, isValidDate } from '@/core/dates';
import { StringExt } from '@/core/helpers/StringExt';
import { useAppDispatch, useAppSelector, useToday, useVisit } from '@/core/hooks';
import { useParts } from '@/core/parts';
import type { AttendanceShift, AttendanceShiftDetails } from '@/core/state/attendance';
import type { AppThunk } from '@/core/store';
import { Color, FontSize, Space } from '@/core/theme';
import { setTimesheetData } from '@/core/timesheets/actions';
import type { NewTimesheetPageProps } from '@/core/timesheets/types';
import { fill } from '@/localisation/fill';
import { useScreenTexts } from '@/localisation/l';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';
import { dial, getPhoneNumber } from '@/session/dial';

import { getAttendanceDetails, renewAttendanceDetails } from '../actions';
import { AttendanceBreaksList } from './components/AttendanceBreaksList';
import { DetailRows } from './components/DetailRows';
import { toBreaks, toSelectedDetails } from './editorData';
import { isShiftReplaceable } from './replace';

/**
 * Stands in when the route brings no shift, so that reading a field gives undefined instead of
 * throwing.
 */
const noShift = {} as AttendanceShift;

/**
 * A thunk, so that `replace` can test the state as it is after its wait; `isReplaceable` in the
 * component belongs to the drawing in which the button was pressed.
 */
const canReplace =
  (shift: AttendanceShift): AppThunk<boolean> =>
  (_dispatch, getState) =>
    isShiftReplaceable(getState(), shift);

/** One employee's shift: its times and breaks, a call or a message to the employee, and offering it to others. */
export function AttendanceDetailsPage({ navigator, route }: ScreenProps) {
  const dispatch = useAppDispatch();
  const { Attendance, Common } = useScreenTexts();
  const { redirectToDialog } = useParts();
  /** The row that the page was opened with, until the lists say something else of it. */
  const [{ shift, isLate }, setRow] = useState<{ shift: AttendanceShift; isLate: boolean }>({
    shift: route.shift ?? noShift,
    isLate: Boolean(route.isLate),
  });
  const details = useAppSelector(({ attendanceReducer }) => attendanceReducer.detailsData);
  const isSelf = useAppSelector(({ userReducer }) => userReducer.guidKey === shift.EmployeeGuidKey);
  const isReplaceable = useAppSelector((state) => isShiftReplaceable(state, shift));
  const [hasFailed, setFailed] = useState(false);
  const [isChecking, setChecking] = useState(false);
  const [isAsking, setAsking] = useState(false);

  // Passed to the actions, which drop an answer that arrives after the page has closed.
  const isWanted = () => navigator.isOpen(route);
  const load = async () => {
    // Cleared first, so that a retry shows the loader in place of the error.
    setFailed(false);
    setFailed(!(await dispatch(getAttendanceDetails(shift, isWanted))));
  };
  useVisit(() => void load());

  const renew = async () => {
    const shown = await dispatch(renewAttendanceDetails(shift, Boolean(route.isFromDashboard), isWanted));
    if (shown) {
      // Only the row is stored here, as the details reach the page through the store. Lateness is
      // worked out anew from that row, replacing what the route said.
      setRow({ shift: shown.shift, isLate: isShiftLate(shown.shift) });
    }
    return shown;
  };
  // A call takes the manager out of the app, and may well be why the employee starts meanwhile.
  useToday(() => {
    // With details on screen they are renewed quietly, and after a failed first load the load is
    // tried again. With neither, the first load is still under way and nothing is added.
    if (details) {
      void renew();
    } else if (hasFailed) {
      void load();
    }
  });

  // Takes the details as a parameter because `replace` has newer ones from its renewal than the
  // `details` of its own drawing.
  const offerShift = (shiftData: AttendanceShiftDetails) => {
    const employee = { key: shift.EmployeeGuidKey, name: shift.EmployeeName };
    navigator.push({ ..._navPages.SendOfferPage, pageProps: { shiftData, employee } });
  };

  /** Whoever has started by now isn't replaced, and needs no further timesheet. */
  const replace = async () => {
    setChecking(true);
    const shown = await renew();
    setChecking(false);
    // Three reasons to stop: the renewal brought nothing, another page was presented meanwhile, or
    // the renewed shift can no longer be replaced. The test needs `shown.shift`, since `shift` in
    // this closure is still the old row even after `setRow`.
    if (!shown || !navigator.isPresented(route) || !dispatch(canReplace(shown.shift))) {
      return;
    }
    // A shift that has a timesheet goes straight to the offer; one without opens the question
    // below, where the person may also offer it as it is.
    if (shown.details.TimesheetGuidKey) {
      offerShift(shown.details);
    } else {
      setAsking(true);
    }
  };

  // Fills a new timesheet from the rostered times, not the actual ones: for a shift rostered 9:00
  // to 17:00 and started at 9:20, the editor gets 9:00 and 17:00. The same value serves as day and
  // as time, and a missing one becomes an empty string. `IsPaid: false` follows the spread, so it
  // overrides whatever `toBreaks` set.
  const createTimesheetFirst = (shiftData: AttendanceShiftDetails) => {
    dispatch(
      setTimesheetData({
        employee: { EmployeeGuidKey: shift.EmployeeGuidKey, EmployeeName: shift.EmployeeName },
        startDay: shiftData.DTRStart ?? '',
        startTime: shiftData.DTRStart ?? '',
        endDay: shiftData.DTREnd ?? '',
        endTime: shiftData.DTREnd ?? '',
        isPaid: true,
        isLocked: false,
        isAuthorised: false,
        selectedDetails: toSelectedDetails(shiftData),
        breaks: toBreaks(shiftData).map((entry) => ({ ...entry, IsPaid: false })),
        allowances: [],
        attachments: [],
        comment: shiftData.Comments ?? '',
      }),
    );
    // Carries no times or breaks; those go through the store, which is why they are dispatched
    // before the page is pushed.
    const pageProps: NewTimesheetPageProps = {
      isNew: true,
      isCreateExistingMode: true,
      timesheetId: shiftData.TimesheetGuidKey,
      // The offer opens at once with the details known here and doesn't wait for the renewal.
      onCreate: () => {
        offerShift(shiftData);
        // The shift has its timesheet now.
        void renew();
      },
      onFailure: () => void load(),
    };
    navigator.push({ ..._navPages.NewTimesheetPage, pageProps });
  };

  // Hooks have to stay above this return, or their number would differ between drawings. A failure
  // is shown only while there are no details; once there are, they stay on screen.
  if (!details) {
    return (
      <View testID="root" style={styles.page}>
        {hasFailed ? <ListError onRetry={load} /> : <Loader />}
      </View>
    );
  }

  const phoneNumber = getPhoneNumber(details);
  // Makes the handler of a dialog button: it closes the question, then acts on `details`, which
  // can't be missing below the return above.
  const choose = (act: (shiftData: AttendanceShiftDetails) => void) => () => {
    setAsking(false);
    act(details);
  };
  // Nobody is offered a call or message to themselves, and the message button also needs
  // `redirectToDialog`, which may be absent. The ternaries end in null so that an empty phone
  // number doesn't land as bare text in a View.
  return (
    <View testID="root" style={styles.page}>
      <ScrollView contentContainerStyle={styles.content}>
        <Header shift={shift} details={details} />
        <View style={styles.buttons}>
          {!isSelf && phoneNumber ? (
            <ActionButton
              text={Attendance.btn_MakeCall}
              icon={Icon.ion.iosCall}
              iconSize={29}
              onPress={() => dispatch(dial(phoneNumber))}
            />
          ) : null}
          {!isSelf && redirectToDialog ? (
            <ActionButton
              isBordered
              text={Attendance.btn_SendMessage}
              icon={Icon.kw.messages}
              iconSize={23}
              onPress={() => dispatch(redirectToDialog(shift))}
            />
          ) : null}
          {isReplaceable ? (
            <ActionButton
              isBordered
              testID="attendance-replace-button"
              text={Attendance.btn_Replace}
              isLoading={isChecking}
              onPress={replace}
            />
          ) : null}
        </View>
        <Details details={details} isLate={isLate} />
      </ScrollView>
      <AlertModal
        visible={isAsking}
        textInModal={fill(Attendance.dlg_CreateTimesheetFor, shift.EmployeeName)}
        hasVerticalControls
        onRequestClose={() => setAsking(false)}
        buttonProps={[
          { closeButtonText: Attendance.btn_ProceedWithOffer, methodButton: choose(offerShift) },
          {
            closeButtonText: Attendance.btn_CreateTimesheetFirst,
            methodButton: choose(createTimesheetFirst),
          },
          { closeButtonText: Common.btn_Cancel, methodButton: () => setAsking(false), isMinimalistic: true },
        ]}
      />
    </View>
  );
}

interface ActionButtonProps {
  text: string;
  icon?: IconName;
  iconSize?: number;
  isBordered?: boolean;
  isLoading?: boolean;
  /**
   * Returns `unknown` so that async handlers such as `replace` fit; the result is not used here.
   */
  onPress: () => unknown;
  testID?: string;
}

/**
 * Font size and height follow the spread and so are the same for all these buttons. Without an
 * icon `leftIcon` is undefined, and `iconSize` has no effect.
 */
const ActionButton = ({ icon, iconSize, ...button }: ActionButtonProps) => (
  <Button
    {...button}
    fontSize={FontSize.title}
    height={45}
    leftIcon={icon && (() => <Icon name={icon} size={iconSize} />)}
  />
);

interface ShiftProps {
  shift: AttendanceShift;
  details: AttendanceShiftDetails;
}

/**
 * Name, code and status come from the row, the day from the details. That is why `renew` waits for
 * both: a new status beside old times would contradict it.
 */
function Header({ shift, details }: ShiftProps) {
  // Who hasn't started has no adjusted time yet.
  const start = isValidDate(details.DTAStart) ? details.DTAStart : details.DTRStart;
  return (
    <View style={styles.header}>
      <EmployeeAvatar employee={shift} style={styles.avatar} />
      <View style={styles.who}>
        <Text isBold style={styles.centred}>
          {StringExt.withDetail(shift.EmployeeName, shift.EmployeeCode)}
        </Text>
        <Text color={Color.darkGrey}>{DateTimeHelper.formatDay(start, 'dddd D MMM')}</Text>
        <AttendanceStatusBadge status={shift.Status} />
      </View>
    </View>
  );
}

function Details({ details, isLate }: { details: AttendanceShiftDetails; isLate: boolean }) {
  const { Attendance, Common, TimesheetEditor } = useScreenTexts();
  const { colors } = useThemeColors();
  const timeFormat = useAppSelector(({ appSettingsReducer }) => appSettingsReducer.momentTimeFormat);
  const range = (start?: string | null, end?: string | null) =>
    DateTimeHelper.formatRange(start, end, timeFormat);
  const { LDR, CheckInDate, ActualBreaks } = details;
  // The check-in row is spread from an array of one or none, so without a check-in there is no row
  // at all, not one with an empty value. The breaks use a ternary because `length && ...` would
  // yield a bare 0 for an empty list, which React Native can't draw outside a Text.
  return (
    <>
      <DetailRows
        data={[
          ...(CheckInDate
            ? [{ title: Attendance.str_CheckedIn, value: DateTimeHelper.format(CheckInDate, timeFormat) }]
            : []),
          { title: TimesheetEditor.lbl_RosteredTime, value: range(details.DTRStart, details.DTREnd) },
          {
            title: TimesheetEditor.lbl_ActualTime,
            value: range(details.DTStart, details.DTEnd),
            // As a ground: letters in this colour can't be read on white.
            dataStyle: isLate && { backgroundColor: colors.ORANGE },
          },
          { title: TimesheetEditor.lbl_AdjustedTime, value: range(details.DTAStart, details.DTAEnd) },
          { title: Common.lbl_Location, value: LDR?.Location },
          { title: Common.lbl_Department, value: LDR?.Department },
          { title: Common.lbl_Role, value: LDR?.Role },
          { title: Common.lbl_ShiftType, value: details.ShiftTypeName },
          { title: Common.lbl_Area, value: details.AreaName },
          { title: Common.lbl_Event, value: details.Event },
          { title: Common.lbl_Function, value: details.Function },
        ]}
      />
      {ActualBreaks?.length ? (
        <AttendanceBreaksList
          formatTime={timeFormat}
          breaks={ActualBreaks}
          DTRBreakStart={details.DTRBreakStart}
          DTRBreakEnd={details.DTRBreakEnd}
        />
      ) : null}
    </>
  );
}

/**
 * `flexGrow` lets short content fill the height of the scroll view, while longer content still
 * scrolls. `flexShrink` on `who` makes a long name wrap beside the avatar instead of running off
 * the edge.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.white },
  content: { flexGrow: 1, padding: Space.size2x },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.size2x,
    paddingBottom: Space.size2x,
  },
  avatar: { width: 50, height: 50, borderRadius: 25 },
  who: { flexShrink: 1, alignItems: 'center', gap: Space.size0_5x },
  centred: { textAlign: 'center' },
  buttons: { gap: Space.size1x, paddingBottom: Space.size1x },
});
