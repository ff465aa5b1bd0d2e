/*
 * Loads the leave named by the route's keys, shows it, and sends the manager's decision. The
 * record, the typed comment and the server's problems live in approvalsReducer, while the page
 * itself holds only whether the first load is running, has failed or is done. A decision button
 * sends its action together with the comment. If problems then stand in the store, the dialog
 * shows them and sends the decision again with those that were answered. Either way the page
 * closes only when the action resolves to true.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { CommentInput } from '@/components/CommentInput';
import { KeyboardAwareScroll } from '@/components/KeyboardAwareScroll';
import { ListError } from '@/components/ListPage';
import { Loader } from '@/components/Loader';
import { ServerProblemsDialog } from '@/components/ServerProblemsDialog';
import { events, logEvent, screens } from '@/core/analytics';
import { LeaveApprovalsAction } from '@/core/codes';
import { useAppDispatch, useAppSelector, useToday, useVisit } from '@/core/hooks';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import type { ScreenProps } from '@/navigation/screenProps';

import * as actions from '../actions';
import {
  verifyProcessedButtonPermissions,
  getDecisionComment,
  isManagerCommentsSupported,
} from '../selectors';
import {
  ApproveLeaveButton,
  DeclineLeaveButton,
  DeleteLeaveButton,
  LeaveActionRow,
  UnauthoriseLeaveButton,
} from './components/buttons';
import { LeaveBody } from './components/LeaveBody';
import { COMMENT_LENGTH } from './components/LeaveCommentFields';

const { approve, cancel, decline, unauthorise, delete: remove } = LeaveApprovalsAction;

/** One leave request, with the balance, the comments and the files, for the manager to decide. */
export function LeaveDetailsPage({ navigator, route }: ScreenProps) {
  const dispatch = useAppDispatch();
  const { LeaveApprovals } = useScreenTexts();
  const details = useAppSelector(({ approvalsReducer }) => approvalsReducer.leaveDetails);
  const problems = useAppSelector(({ approvalsReducer }) => approvalsReducer.leaveRequestProblems);
  const isEnabled = useAppSelector((state) => verifyProcessedButtonPermissions(state, details));
  // Starts as 'loading', so the empty record of a fresh store isn't drawn before an answer has
  // come.
  const [state, setState] = useState<'loading' | 'error' | 'ready'>('loading');
  // The bars can have another route than the page.
  const keys = route.LeaveRequestGuidKeys ?? [];

  // Shows the loader again and then waits for the fetch. A falsy result leads to 'error', where
  // the retry button calls this same function.
  const load = async () => {
    setState('loading');
    setState((await dispatch(actions.fetchLeaveDetails(keys))) ? 'ready' : 'error');
  };
  // Entering comes before loading, and what enterLeaveDetails returns is handed on to useVisit.
  // The promise of load is voided, so that it doesn't take the place of that result.
  useVisit(() => {
    const leave = dispatch(actions.enterLeaveDetails());
    void load();
    return leave;
  });

  // Employees change and cancel what they asked for, and other managers answer it.
  useToday(() => {
    // A page that is ready fetches without touching the state, so the details stay in view
    // meanwhile and a failure doesn't replace them with the error. A page in error starts over
    // with the loader. During 'loading' nothing is sent, because a fetch is already on its way.
    if (state === 'ready') {
      void dispatch(actions.fetchLeaveDetails(keys));
    } else if (state === 'error') {
      void load();
    }
  });

  if (state !== 'ready') {
    return (
      <View testID="root" style={styles.page}>
        {state === 'error' ? <ListError onRetry={load} /> : <Loader />}
      </View>
    );
  }

  // Passed on as a function and not as a value, so that the action can ask at a later moment
  // whether the page is still open.
  const isOpen = () => navigator.isOpen(route);
  // A decision that resolves to false leaves the page where it is, with the comment and any
  // problems in view.
  const closeWhenDone = async (decision: Promise<boolean>) => {
    if (await decision) {
      navigator.popPage(route);
    }
  };
  // Called during render, it gives the handler for one button. The comment is therefore that of
  // the latest render, and each change of it renders the page anew. Unauthorise and delete pass no
  // event, so nothing is logged for them.
  const decide = (Action: LeaveApprovalsAction, event?: string) => () => {
    if (event) {
      void dispatch(logEvent(event, { screen: screens.leaveDetails }));
    }
    const payload = { LeaveRequestGuidKeys: keys, Action, Comments: getDecisionComment(details) };
    return closeWhenDone(dispatch(actions.confirmLeaveRequest(payload, isOpen)));
  };

  // A cancellation that the employee has asked for is approved with the cancel action, under the
  // same button and the same event as an ordinary approval.
  const { IsMultipleChoices, IsProcessed, CancellationRequested } = details;
  // One open request gives approve and decline. One processed request gives unauthorise and
  // delete. With IsMultipleChoices both flags are true, which gives approve, unauthorise and
  // delete but no decline, since that needs canUndo to be false.
  const canAnswer = IsMultipleChoices || !IsProcessed;
  const canUndo = IsMultipleChoices || IsProcessed;
  return (
    <View style={styles.page}>
      <KeyboardAwareScroll
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.content}
      >
        <LeaveBody
          leaveDetails={details}
          onChangeComment={(text, isManager) => dispatch(actions.updateComment(text, isManager))}
          onFetchAttachment={(...file) => dispatch(actions.fetchAttachment(...file))}
        />
        <LeaveActionRow>
          {canAnswer && (
            <ApproveLeaveButton
              onPress={decide(CancellationRequested ? cancel : approve, events.leaveRequestApproved)}
            />
          )}
          {!canUndo && <DeclineLeaveButton onPress={decide(decline, events.leaveRequestRejected)} />}
          {canUndo && <UnauthoriseLeaveButton isEnabled={isEnabled} onPress={decide(unauthorise)} />}
          {canUndo && <DeleteLeaveButton isEnabled={isEnabled} onPress={decide(remove)} />}
        </LeaveActionRow>
      </KeyboardAwareScroll>
      <ServerProblemsDialog
        problems={problems}
        onDone={(answered) =>
          closeWhenDone(dispatch(actions.confirmLeaveRequestWithProblems(answered, isOpen)))
        }
        onClose={() => dispatch(actions.clearLeaveRequestProblems())}
      >
        {isManagerCommentsSupported(details) && (
          <CommentInput
            label={LeaveApprovals.lbl_ManagerComments}
            value={details.ManagerComments ?? ''}
            returnKeyType="done"
            maxLength={COMMENT_LENGTH}
            onChange={(text) => dispatch(actions.updateComment(text, true))}
          />
        )}
      </ServerProblemsDialog>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.white },
  content: { flexGrow: 1, padding: Space.size2x, gap: Space.size2x },
});
