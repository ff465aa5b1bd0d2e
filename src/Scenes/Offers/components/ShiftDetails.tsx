import { useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { Accordion, AccordionItem } from '@/components/Accordion';
import { Card } from '@/components/Card';
import { DateTimeField, type DateTimeFieldProps } from '@/components/DateTimeField';
import { SelectionField } from '@/components/SelectionField';
import { useAppSelector } from '@/core/hooks';
import { testProps } from '@/core/sharedFunctions';
import type { RosterOffer } from '@/core/state/offers';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

type ShiftFields = 'RosterBreakStart' | 'RosterBreakEnd' | 'LDR' | 'Area' | 'Event' | 'Function' | 'Comments';

interface ShiftDetailsProps {
  shift: Pick<RosterOffer, ShiftFields>;
  start: string;
  end: string;
  /** What can be done with the shift. */
  children: ReactNode;
}

/** All about one shift, to be read before it is taken. */
export function ShiftDetails({ shift, start, end, children }: ShiftDetailsProps) {
  const { AppCommon, Common, TimesheetEditor } = useScreenTexts();
  const can = useAppSelector((state) => state.accessLevelPermissionsReducer);
  const [isBreakShown, setBreakShown] = useState(false);
  const { RosterBreakStart, RosterBreakEnd, Area, Event, Function: task, Comments } = shift;
  const { Location, Department, Role } = shift.LDR ?? {};

  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <View style={styles.fields}>
        <View style={styles.row}>
          <Moment
            {...testProps('start-day-field')}
            placeholder={TimesheetEditor.lbl_StartDay}
            value={start}
          />
          <Moment
            {...testProps('start-time-field')}
            placeholder={TimesheetEditor.lbl_StartTime}
            mode="time"
            value={start}
          />
        </View>
        <View style={styles.row}>
          <Moment {...testProps('end-day-field')} placeholder={TimesheetEditor.lbl_EndDay} value={end} />
          <Moment
            {...testProps('end-time-field')}
            placeholder={TimesheetEditor.lbl_EndTime}
            mode="time"
            value={end}
          />
        </View>
        {can.canViewLocationField && (
          <Detail {...testProps('location-picker')} placeholder={Common.lbl_Location} value={Location} />
        )}
        {can.canViewDepartmentField && (
          <Detail
            {...testProps('department-picker')}
            placeholder={Common.lbl_Department}
            value={Department}
          />
        )}
        {can.canViewRoleField && (
          <Detail {...testProps('role-picker')} placeholder={Common.lbl_Role} value={Role} />
        )}
        {can.canViewAreaField && Area && <Detail placeholder={Common.lbl_Area} value={Area} />}
        {can.canViewEventField && Event && <Detail placeholder={Common.lbl_Event} value={Event} />}
        {can.canViewFunctionField && task && <Detail placeholder={Common.lbl_Function} value={task} />}
        {can.canViewCommentsField && Comments && (
          <Detail placeholder={AppCommon.lbl_Comment} value={Comments} />
        )}
      </View>
      {(RosterBreakStart || RosterBreakEnd) && (
        <Accordion>
          <AccordionItem
            title={AppCommon.str_Breaks ?? ''}
            isExpanded={isBreakShown}
            onItemPress={() => setBreakShown(!isBreakShown)}
          >
            <Card isReadOnly title={`${AppCommon.str_Break} 1`}>
              <View style={styles.row}>
                <Moment placeholder={TimesheetEditor.lbl_StartTime} mode="time" value={RosterBreakStart} />
                <Moment placeholder={TimesheetEditor.lbl_EndTime} mode="time" value={RosterBreakEnd} />
              </View>
            </Card>
          </AccordionItem>
        </Accordion>
      )}
      <View style={styles.actions}>{children}</View>
    </ScrollView>
  );
}

const Moment = (props: Pick<DateTimeFieldProps, 'placeholder' | 'value' | 'mode' | 'testID'>) => (
  <DateTimeField {...props} isIconHidden editable={false} style={styles.moment} />
);

interface DetailProps {
  placeholder?: string;
  value?: string | null;
  testID?: string;
}

const Detail = ({ value, ...rest }: DetailProps) => (
  <SelectionField
    {...rest}
    value={value ?? ''}
    isReadOnly
    isIconHidden
    hideErrorField
    valueCanBeMoreThanLine
  />
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.white },
  content: { flexGrow: 1, paddingBottom: Space.size3x },
  fields: { paddingHorizontal: Space.size2x, paddingVertical: Space.size1_5x },
  row: { flexDirection: 'row', justifyContent: 'space-between' },
  moment: { width: '45%' },
  actions: { paddingHorizontal: Space.size2x, paddingTop: Space.size2x, gap: Space.size2x },
});
