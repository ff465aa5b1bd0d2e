/*
 * Lays out one open shift for reading, with the buttons of the page that uses it below. Offers and
 * bids share it: the caller hands in the hours and, as children, what can be done. Access rights
 * decide which fields appear, and the break has a section of its own that opens on a press. When
 * the shift is gone, its details stay readable and just the children are replaced by a text.
 */
import { useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { Accordion, AccordionItem } from '@/components/Accordion';
import { Card } from '@/components/Card';
import { DisplayField } from '@/components/DisplayField';
import { NoResultsText } from '@/components/NoResultsText';
import { c } from '@/core/constants';
import { DateTimeHelper } from '@/core/dates';
import { useAppSelector } from '@/core/hooks';
import type { OpenShift } from '@/core/state/records';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

interface ShiftDetailsProps {
  /**
   * Supplies what offers and bids have in common. The hours come separately because their fields
   * differ: `DateTimeStart` in an offer, `DTRStart` in a bid.
   */
  shift: OpenShift;
  start: string;
  end: string;
  /** Somebody else has it, or it is over: nothing can be done with it any more. */
  isGone: boolean;
  /** What can be done with the shift. */
  children: ReactNode;
}

/** All about one shift, to be read before it is taken. */
export function ShiftDetails({ shift, start, end, isGone, children }: ShiftDetailsProps) {
  const { AppCommon, Common, OffersAndBids, TimesheetEditor } = useScreenTexts();
  // Location, department and role need just the right to be seen and show even without a value.
  // Area, event, function and comments need a value as well, so an absent one leaves no bare
  // title.
  const can = useAppSelector((state) => state.accessLevelPermissionsReducer);
  // The break is folded at first. The section exists if either end of the break is known.
  const [isBreakShown, setBreakShown] = useState(false);
  // `Function` is renamed because that name would hide the global `Function` in here.
  const { RosterBreakStart, RosterBreakEnd, Area, Event, Function: task, Comments } = shift;
  // A shift may come without `LDR`; the empty object then makes all three undefined where reading
  // from null would throw.
  const { Location, Department, Role } = shift.LDR ?? {};

  // Takes null and undefined because a break may have just one of its ends; the other is handed to
  // the formatter as it is.
  const day = (value?: string | null) => DateTimeHelper.format(value, c.DATE_FORMAT_CLIENT);
  const time = (value?: string | null) => DateTimeHelper.format(value, c.TIME_FORMAT_CLIENT);

  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <View style={styles.fields}>
        <DisplayField testID="start-day-field" title={TimesheetEditor.lbl_StartDay} value={day(start)} />
        <DisplayField testID="start-time-field" title={TimesheetEditor.lbl_StartTime} value={time(start)} />
        <DisplayField testID="end-day-field" title={TimesheetEditor.lbl_EndDay} value={day(end)} />
        <DisplayField testID="end-time-field" title={TimesheetEditor.lbl_EndTime} value={time(end)} />
        {can.canViewLocationField && (
          <DisplayField testID="location-picker" title={Common.lbl_Location} value={Location} />
        )}
        {can.canViewDepartmentField && (
          <DisplayField testID="department-picker" title={Common.lbl_Department} value={Department} />
        )}
        {can.canViewRoleField && <DisplayField testID="role-picker" title={Common.lbl_Role} value={Role} />}
        {can.canViewAreaField && Area && <DisplayField title={Common.lbl_Area} value={Area} />}
        {can.canViewEventField && Event && <DisplayField title={Common.lbl_Event} value={Event} />}
        {can.canViewFunctionField && task && <DisplayField title={Common.lbl_Function} value={task} />}
        {can.canViewCommentsField && Comments && (
          <DisplayField isVertical isSelectable title={AppCommon.lbl_Comment} value={Comments} />
        )}
      </View>
      {(RosterBreakStart || RosterBreakEnd) && (
        <Accordion>
          <AccordionItem
            title={AppCommon.str_Breaks}
            isExpanded={isBreakShown}
            onItemPress={() => setBreakShown(!isBreakShown)}
          >
            <Card isReadOnly title={`${AppCommon.str_Break} 1`}>
              <DisplayField title={TimesheetEditor.lbl_StartTime} value={time(RosterBreakStart)} />
              <DisplayField isBorderless title={TimesheetEditor.lbl_EndTime} value={time(RosterBreakEnd)} />
            </Card>
          </AccordionItem>
        </Accordion>
      )}
      <View style={styles.actions}>
        {isGone ? <NoResultsText text={OffersAndBids.msg_ShiftGone} /> : children}
      </View>
    </ScrollView>
  );
}

/**
 * `flexGrow` lets short content fill the height of the page, while longer content still grows
 * beyond it and scrolls. A fixed `flex: 1` on the content would hold it to the visible height.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.white },
  content: { flexGrow: 1, paddingBottom: Space.size3x },
  fields: { paddingHorizontal: Space.size2x, paddingBottom: Space.size1_5x },
  actions: { paddingHorizontal: Space.size2x, paddingTop: Space.size2x, gap: Space.size2x },
});
