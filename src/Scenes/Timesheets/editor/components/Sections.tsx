/*
 * Draws the collapsible part of the timesheet form as one accordion of details, breaks,
 * allowances, attachments, pay breakdown and approvals. Which items are open is held by the
 * parent: it comes in through `open`, and a press goes back through `onToggle` with the section's
 * name. Permissions and the store decide whether the optional items are drawn, while details and
 * breaks have no such condition. Sections that list entries are wrapped so that their title
 * carries the current count.
 */
import { memo, type ComponentProps } from 'react';
import { View } from 'react-native';

import { Accordion, AccordionItem } from '@/components/Accordion';
import { useAppSelector } from '@/core/hooks';
import { useScreenTexts } from '@/localisation/l';

import { getAllowancePermissions, getAttachmentPermissions, getSignaturePermissions } from '../permissions';
import { useEditorShell, type SectionName } from '../shell';
import { usePermissions } from '../usePermissions';

import { BreaksSection } from './BreaksSection';
import { PayBreakdownTable } from './PayBreakdownTable';
import { TimesheetAllowancesSection } from './TimesheetAllowancesSection';
import { TimesheetAttachmentsSection } from './TimesheetAttachmentsSection';
import { TimesheetDetailsSection } from './TimesheetDetailsSection';
import { TimesheetSignaturesSection } from './TimesheetSignaturesSection';

interface CountedItemProps extends ComponentProps<typeof AccordionItem> {
  /**
   * These names double as keys of the editor's state: the count is the length of the list found
   * under that key, so a new name here needs an array of the same name there.
   */
  list: 'breaks' | 'allowances' | 'attachments' | 'signatures';
}

/** Says in its title how many entries it has. What is wrong with some of them is said in an alert. */
function CountedItem({ list, title, ...rest }: CountedItemProps) {
  const { anchor } = useEditorShell();
  const count = useAppSelector((state) => state.timesheetEditorReducer[list].length);
  // Only these two lists are anchored under their own name; the others pass a null ref.
  // `collapsable={false}` keeps React Native from flattening the wrapper away on Android, which
  // would leave the ref without a native view.
  const isAlerting = list === 'allowances' || list === 'attachments';
  return (
    <View ref={isAlerting ? anchor(list) : null} collapsable={false}>
      <AccordionItem {...rest} title={`${title} (${count})`} />
    </View>
  );
}

interface SectionsProps {
  open: Partial<Record<SectionName, boolean>>;
  onToggle: (name: SectionName) => void;
}

/** The parts of the form that open and close. */
export const Sections = memo(function Sections({ open, onToggle }: SectionsProps) {
  const { AppCommon, Common, TimesheetEditor } = useScreenTexts();
  const { isAllowancesSectionVisible } = usePermissions(getAllowancePermissions);
  const { isAttachmentsSectionVisible } = usePermissions(getAttachmentPermissions);
  const { isSignaturesSectionVisible } = usePermissions(getSignaturePermissions);
  // The user's flag alone is not enough: with no rows in `payBreakdown` the item is left out
  // altogether, not drawn empty.
  const hasPayBreakdown = useAppSelector(
    ({ userReducer, timesheetEditorReducer }) =>
      userReducer.showTimesheetAwardsBreakdownSupported && timesheetEditorReducer.payBreakdown.length > 0,
  );
  // Ties an item's state and its press to one name, so the two can't drift apart. `open` is
  // partial: a name that is missing from it gives `isExpanded` undefined.
  const section = (name: SectionName) => ({
    isExpanded: open[name],
    onItemPress: () => onToggle(name),
  });

  return (
    <Accordion>
      <AccordionItem title={Common.ttl_Details} {...section('details')}>
        <TimesheetDetailsSection />
      </AccordionItem>
      <CountedItem list="breaks" title={AppCommon.str_Breaks} {...section('breaks')}>
        <BreaksSection />
      </CountedItem>
      {isAllowancesSectionVisible && (
        <CountedItem list="allowances" title={TimesheetEditor.lbl_Allowances} {...section('allowances')}>
          <TimesheetAllowancesSection />
        </CountedItem>
      )}
      {isAttachmentsSectionVisible && (
        <CountedItem list="attachments" title={TimesheetEditor.lbl_Attachments} {...section('attachments')}>
          <TimesheetAttachmentsSection />
        </CountedItem>
      )}
      {hasPayBreakdown && (
        <AccordionItem title={TimesheetEditor.lbl_PayBreakdown} {...section('payBreakdown')}>
          <PayBreakdownTable />
        </AccordionItem>
      )}
      {isSignaturesSectionVisible && (
        <CountedItem list="signatures" title={TimesheetEditor.lbl_Approvals} {...section('signatures')}>
          <TimesheetSignaturesSection />
        </CountedItem>
      )}
    </Accordion>
  );
});
