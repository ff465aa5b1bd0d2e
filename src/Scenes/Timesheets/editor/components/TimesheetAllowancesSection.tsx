/*
 * Lists a timesheet's allowances as cards, each with a pay type and a quantity, and adds or
 * removes them where permissions allow it. The store owns the entries, but the text of a quantity
 * lives in its field: a card takes the stored number once, when it mounts, and from then on only
 * sends numbers out. The list's comparison relies on this by ignoring quantities. A type is chosen
 * on another page, which reports back through a callback.
 */
import { memo, useState } from 'react';

import { Card } from '@/components/Card';
import { FormTextField } from '@/components/FormTextField';
import { RoundAddButton } from '@/components/RoundAddButton';
import { events } from '@/core/analytics';
import { c } from '@/core/constants';
import { mergeDayTime } from '@/core/dates';
import { KeyboardType } from '@/core/helpers/keyboard';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { getRandomUUID } from '@/core/sharedFunctions';
import type { AllowanceEntry } from '@/core/state/timesheetEditor';
import { useScreenTexts } from '@/localisation/l';
import { _navPages } from '@/navigation/pages';

import { addAllowance, changeAllowance, removeAllowance } from '../actions';
import { getAllowancePermissions } from '../permissions';
import type { AllowanceTypesProps } from '../TypePages';
import { useEditorLog, useEditorShell } from '../shell';
import { usePermissions } from '../usePermissions';

import { ItemPicker, Row, SectionContainer, underlined, Warning } from './controls';

/**
 * The id is made here, so a new card has a stable React key at once and later changes can find the
 * entry by it.
 */
const newAllowance = (): AllowanceEntry => ({
  id: getRandomUUID(),
  PayTypeGuidKey: '',
  PayTypeName: '',
  Quantity: 0,
});

/** Each field keeps its quantity, so that typing one draws nothing else. */
const lookAlike = (before: AllowanceEntry[], after: AllowanceEntry[]): boolean =>
  before.length === after.length &&
  after.every(({ id, PayTypeName }, at) => id === before[at]!.id && PayTypeName === before[at]!.PayTypeName);

/** What is paid on top of the hours. */
export const TimesheetAllowancesSection = memo(function TimesheetAllowancesSection() {
  const { TimesheetEditor } = useScreenTexts();
  const dispatch = useAppDispatch();
  const log = useEditorLog();
  // While `lookAlike` says true, the hook goes on returning the old array. After typing 3 into a
  // new allowance the store holds 3, but `entry.Quantity` here may still be 0, so don't rely on it
  // for anything drawn. Adding, removing or renaming a type does bring the fresh array.
  const allowances = useAppSelector((state) => state.timesheetEditorReducer.allowances, lookAlike);
  const { isAllowanceEditable } = usePermissions(getAllowancePermissions);

  const add = () => {
    log(events.timesheetAllowanceAdded);
    dispatch(addAllowance(newAllowance()));
  };

  return (
    <SectionContainer isEmpty={allowances.length === 0} message={TimesheetEditor.msg_NotTimesheetAllowance}>
      {allowances.map((entry, index) => (
        <AllowanceCard
          key={entry.id}
          title={`${TimesheetEditor.lbl_Allowance} ${index + 1}`}
          entry={entry}
          isReadOnly={!isAllowanceEditable}
        />
      ))}
      {isAllowanceEditable && <RoundAddButton label={TimesheetEditor.btn_AddAllowance} onPress={add} />}
    </SectionContainer>
  );
});

interface AllowanceCardProps {
  /**
   * Numbered by position, so it changes when an earlier card is removed. The key is the entry's
   * id, which lets the remaining cards keep their typed text and warning.
   */
  title: string;
  entry: AllowanceEntry;
  isReadOnly: boolean;
}

/** Before three digits a comma may stand for thousands as well as for a fraction: nobody should be paid by a guess. */
const isUnclear = (text: string): boolean => /,\d{3}(?!\d)/.test(text);

/** Some keypads have only the comma. */
const toQuantity = (text: string): number => (isUnclear(text) ? NaN : Number(text.trim().replace(',', '.')));

const AllowanceCard = memo(function AllowanceCard({ title, entry, isReadOnly }: AllowanceCardProps) {
  const { AppCommon, TimesheetEditor } = useScreenTexts();
  const dispatch = useAppDispatch();
  const { navigator } = useEditorShell();
  // The field keeps what was typed: "1." is on its way to "1.5".
  const [quantity] = useState(() => String(entry.Quantity || 0));
  // Starts without a warning, since the field is filled from a stored number and not from typed
  // text.
  const [hasWarning, setWarning] = useState(false);

  const openTypes = () =>
    dispatch((_dispatch, getState) => {
      // Read from the store at the moment of the press. The card therefore needn't subscribe to
      // the employee, role or start, and still passes the latest ones. Without a role `roleId` is
      // undefined.
      const { employee, selectedDetails, startDay, startTime } = getState().timesheetEditorReducer;
      const pageProps: AllowanceTypesProps = {
        data: {
          employeeId: employee.EmployeeGuidKey,
          roleId: selectedDetails.Role?.GuidKey,
          date: mergeDayTime(startDay, startTime),
        },
        // Changes the entry by its id, so it stays right even if the list has moved meanwhile. A
        // new type name fails `lookAlike`, which is how the card gets redrawn.
        onSelect: (type) => dispatch(changeAllowance(entry.id, type)),
      };
      navigator.push({ ..._navPages.AllowanceTypesPage, pageProps: { ...pageProps } });
    });

  // A read-only card without a type leaves the type row out and shows its quantity alone.
  return (
    <Card title={title} isReadOnly={isReadOnly} onRemove={() => dispatch(removeAllowance(entry.id))}>
      {(!isReadOnly || entry.PayTypeName) && (
        <Row>
          <ItemPicker
            placeholder={AppCommon.str_Type}
            value={entry.PayTypeName}
            isEditable={!isReadOnly}
            onPress={openTypes}
          />
        </Row>
      )}
      <Row>
        <FormTextField
          testID="quantity"
          hideErrorField
          selectTextOnFocus
          placeholder={TimesheetEditor.lbl_Quantity}
          value={quantity}
          keyboardType={c.IS_IOS ? KeyboardType.decimalPad : KeyboardType.numeric}
          returnKeyType="done"
          editable={!isReadOnly}
          style={!isReadOnly && underlined}
          onChange={(text) => {
            // "1,5" is stored as 1.5 and an emptied field as 0. "1,250" may mean 1250 or 1.25, so
            // it warns and stores NaN. "1,2500" has four digits after the comma, is not unclear,
            // and gives 1.25.
            setWarning(isUnclear(text));
            dispatch(changeAllowance(entry.id, { Quantity: toQuantity(text) }));
          }}
        />
      </Row>
      {hasWarning && <Warning text={TimesheetEditor.msg_QuantityUnclear} />}
    </Card>
  );
});
