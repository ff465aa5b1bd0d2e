/*
 * Lists the signatures on a timesheet and opens the approver page, either to view one of them or
 * to add another. Both ways push the same page with the timesheet's key. Viewing differs in that
 * the chosen signature is first noted in the store. Permissions decide separately about opening,
 * removing and adding.
 */
import { memo, useContext } from 'react';

import { AttachmentFileRow } from '@/components/AttachmentFileRow';
import { RoundAddButton } from '@/components/RoundAddButton';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { useScreenTexts } from '@/localisation/l';
import { _navPages } from '@/navigation/pages';

import { removeSignature, setSignatureData } from '../actions';
import { getSignaturePermissions } from '../permissions';
import { useEditorShell } from '../shell';
import { EditorModeContext, usePermissions } from '../usePermissions';

import { SectionContainer } from './controls';

/** Who has approved the timesheet on the spot. */
export const TimesheetSignaturesSection = memo(function TimesheetSignaturesSection() {
  const { TimesheetEditor } = useScreenTexts();
  const dispatch = useAppDispatch();
  const { navigator } = useEditorShell();
  // Draw this section only where the context carries an id: the approver page and
  // `removeSignature` are both given it.
  const timesheetGuidKey = useContext(EditorModeContext).timesheetId!;
  const signatures = useAppSelector((state) => state.timesheetEditorReducer.signatures);
  const can = usePermissions(getSignaturePermissions);

  const openPage = () => navigator.push({ ..._navPages.TimesheetApproverPage, data: { timesheetGuidKey } });

  const view = (guidKey: string) => {
    // The key and the viewing mode don't travel with the navigation, so both are stored before the
    // page is pushed and are in place when it first renders.
    dispatch(setSignatureData('guidKey', guidKey));
    dispatch(setSignatureData('isViewingMode', true));
    openPage();
  };

  // An approver without a name, null or empty, is listed under the general signature title.
  return (
    <SectionContainer isEmpty={signatures.length === 0} message={TimesheetEditor.msg_NoTimesheetSignatures}>
      {signatures.map(({ GuidKey, ApproverName }) => (
        <AttachmentFileRow
          key={GuidKey}
          guidKey={GuidKey}
          name={ApproverName || TimesheetEditor.ttl_Signature}
          canOpen={can.isSignatureDownloadable}
          canRemove={can.isSignatureEditable}
          onFetch={view}
          onRemove={() => dispatch(removeSignature(timesheetGuidKey, GuidKey))}
        />
      ))}
      {can.isSignatureAddable && <RoundAddButton label={TimesheetEditor.btn_Sign} onPress={openPage} />}
    </SectionContainer>
  );
});
