/*
 * Shows the fields of one shift in sections. The shift is looked up in the store by key and day,
 * and the props it was opened with serve when the lookup has nothing to say. Permissions then
 * decide which fields and sections are drawn, and a shift that is known to be gone gives way to a
 * message.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { DisplayField } from '@/components/DisplayField';
import { NoResultsText } from '@/components/NoResultsText';
import { DateTimeHelper, toDay } from '@/core/dates';
import { StringExt } from '@/core/helpers/StringExt';
import { useAppSelector } from '@/core/hooks';
import type { CalendarEvent } from '@/core/state/calendar';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import type { ScreenProps } from '@/navigation/screenProps';

import { findShift, getPermissions } from './selectors';

/**
 * Each field may be missing, hence the defaults and optional chaining below.
 */
type RosterDetailsProps = ScreenProps &
  Partial<Pick<CalendarEvent, 'GuidKey' | 'LDR' | 'Roster' | 'DateTimeStart' | 'DateTimeEnd' | 'ShiftType'>>;

/** All about one rostered shift, as far as the person may see it, and as the calendar below has it by now. */
export function RosterDetailsPage(props: RosterDetailsProps) {
  const { GuidKey = '', DateTimeStart: openedAt } = props;
  // Three results matter here: an event replaces the props, `undefined` leaves them in use, and
  // `null` means that the shift is gone. The day comes from the start time the page was opened
  // with.
  const newest = useAppSelector((state) => findShift(state, GuidKey, toDay(openedAt)));
  // One source is taken as a whole, never mixed field by field: a value missing from the newest
  // event isn't filled in from the props. `null` falls back to the props too, but the return below
  // then keeps them off the screen.
  const { LDR, Roster, DateTimeStart = '', DateTimeEnd = '', ShiftType } = newest ?? props;
  const may = useAppSelector(getPermissions);
  const { Calendar, Common, TimesheetEditor } = useScreenTexts();
  // Without the permission the end is dropped before formatting, so the range shows '--/--' in its
  // place.
  const end = may.canViewRosterEndTimes ? DateTimeEnd : null;
  // An absent field becomes an empty list, which `flatMap` removes while keeping the order:
  // 'White', null, 'Deck 2' leaves two fields. With none left, the section isn't drawn at all.
  const customFields = [Roster?.RostData1, Roster?.RostData2, Roster?.RostData3].flatMap(
    (field) => field ?? [],
  );
  // 'Training' for a shift that wasn't attended becomes 'Training (Not attended)'.
  const shiftType = StringExt.withDetail(ShiftType, Roster?.IsNonAttended ? Calendar.str_NonAttended : '');

  // Strictly `null`, since `undefined` must still draw the page from its props. It stands after
  // all hooks, so their order stays the same when a shift vanishes while the page is open.
  if (newest === null) return <NoResultsText text={Calendar.msg_ShiftGone} />;
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <Section>
        <DisplayField
          title={Common.lbl_Date}
          value={DateTimeHelper.formatDay(Roster?.DateActual ?? DateTimeStart, 'D MMMM YYYY')}
        />
        <DisplayField
          title={TimesheetEditor.lbl_RosteredTime}
          value={DateTimeHelper.formatTimeRange(DateTimeStart, end)}
        />
        {may.canViewLocationField && <DisplayField title={Common.lbl_Location} value={LDR?.Location} />}
        {may.canViewDepartmentField && <DisplayField title={Common.lbl_Department} value={LDR?.Department} />}
        {may.canViewRoleField && <DisplayField title={Common.lbl_Role} value={LDR?.Role} />}
        {may.canViewShiftTypeField && <DisplayField title={Common.lbl_ShiftType} value={shiftType} />}
        {may.canViewAreaField && <DisplayField title={Common.lbl_Area} value={Roster?.Area} />}
        {may.canViewCommentsField && (
          <LongField title={Calendar.lbl_ShiftComments} value={Roster?.Comments} />
        )}
      </Section>
      {may.canViewEventField && (
        <Section>
          <DisplayField title={Common.lbl_Event} value={Roster?.Event?.Name} />
          <DisplayField title={Calendar.lbl_EventPlace} value={Roster?.Event?.Place} />
          <LongField title={Calendar.lbl_EventComments} value={Roster?.Event?.Comments} />
        </Section>
      )}
      {may.canViewFunctionField && (
        <Section>
          <DisplayField title={Common.lbl_Function} value={Roster?.EventFunction} />
        </Section>
      )}
      {customFields.length > 0 && (
        <Section>
          {customFields.map(({ Name = '', Value }, at) => (
            <DisplayField key={at} title={Name} value={Value} />
          ))}
        </Section>
      )}
    </ScrollView>
  );
}

const Section = ({ children }: { children: ReactNode }) => <View style={styles.section}>{children}</View>;

/**
 * Adds the colon itself, so titles are passed without one.
 */
const LongField = ({ title, value }: { title?: string; value?: string | null }) => (
  <DisplayField isVertical isBorderless isSelectable title={`${title}:`} value={value} />
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.lightestGrey },
  content: { paddingBottom: Space.size4x, gap: Space.size2x },
  section: { paddingHorizontal: Space.size2_5x, backgroundColor: Color.white },
});
