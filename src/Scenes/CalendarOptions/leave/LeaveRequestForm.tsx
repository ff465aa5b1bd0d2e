/*
 * Shows one form both for asking for leave and for changing a stored request. The request itself
 * lives in the leave slice: opening the form claims the slice and loads it, and the callbacks of
 * the sections dispatch actions that change it. Saving and cancelling report back through flags in
 * the slice rather than through their promises, and effects turn those flags into a dialog or a
 * return to the calendar. Component state holds only the progress of loading, the key the form
 * opened with and which dialogs are showing.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';

import { AttachmentsList } from '@/components/AttachmentsList';
import { documentTypes } from '@/components/FilePicker';
import { KeyboardAwareScroll } from '@/components/KeyboardAwareScroll';
import { ListError } from '@/components/ListPage';
import { ServerProblemsDialog } from '@/components/ServerProblemsDialog';
import { analyticsActions } from '@/core/analytics';
import { HourType, LeaveRequestHoursSourceType, NpsTrigger } from '@/core/codes';
import { CrashReporter } from '@/core/crashReporter';
import { useAppDispatch, useAppSelector, useVisit } from '@/core/hooks';
import { askForRating } from '@/core/rating';
import { Space } from '@/core/theme';
import { screenTexts } from '@/localisation/l';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';

import * as actions from './actions';
import { LeaveRequestButtons } from './components/LeaveRequestButtons';
import { LeaveRequestDetailsSection } from './components/LeaveRequestDetailsSection';
import { LeaveTypeSection } from './components/LeaveTypeSection';
import {
  CancellationSubmittedModal,
  DeleteLeaveRequestModal,
  LeaveRequestSentModal,
} from './components/modals';
import { getSelectedSourceType, isApproved } from './selectors';

/**
 * Typed as a full Record, so a new source type doesn't compile until it has an hour type for the
 * analytics event.
 */
const hourTypeBySourceType: Record<LeaveRequestHoursSourceType, HourType> = {
  [LeaveRequestHoursSourceType.default]: HourType.default,
  [LeaveRequestHoursSourceType.custom]: HourType.custom,
  [LeaveRequestHoursSourceType.profile]: HourType.profile,
  [LeaveRequestHoursSourceType.rosterTemplate]: HourType.template,
  [LeaveRequestHoursSourceType.roster]: HourType.roster,
};

/**
 * Kept outside the component so that the list is the same array on each render.
 */
const ACCEPTED = [documentTypes.pdf];

interface LeaveRequestFormProps extends Pick<ScreenProps, 'navigator' | 'route'> {
  /** Asks for leave; otherwise the form changes the request whose key the slice holds as it opens. */
  isNew: boolean;
}

export function LeaveRequestForm({ isNew, navigator, route }: LeaveRequestFormProps) {
  const dispatch = useAppDispatch();
  const leave = useAppSelector((state) => state.leaveRequestReducer);
  // Read once, on the first render, because entering the form resets the slice and then puts this
  // key back. Read later, it could already be gone or belong to another form.
  const [guidKey] = useState(isNew ? null : leave.guidKey);
  const hasAttachments = useAppSelector((state) => state.userReducer.leaveAttachmentsSupported);
  const isLeaveApproved = useAppSelector(isApproved);
  const sourceType = useAppSelector(getSelectedSourceType);

  // Until this is 'ready' the outcome flags of the slice are ignored and no section is rendered.
  const [state, setState] = useState<'loading' | 'failed' | 'ready'>('loading');
  const [isSaveModalVisible, setSaveModalVisible] = useState(false);
  const [isDeleteModalVisible, setDeleteModalVisible] = useState(false);
  const [isCancellationModalVisible, setCancellationModalVisible] = useState(false);

  // Serves the first load and the retry alike. A retry doesn't enter the form again, so `get`
  // still finds the key that `enter` put into the slice.
  const open = async () => {
    setState('loading');
    try {
      await dispatch(guidKey ? actions.get() : actions.getInitialData());
      setState('ready');
    } catch (error) {
      CrashReporter.notifyDefect(error);
      setState('failed');
    }
  };

  // `enter` has to come before `open`: it cancels loads that are under way and empties the slice,
  // so the other way round it would discard the form's own load. The function handed back ends the
  // visit and leaves the slice alone if a newer form has entered since.
  useVisit(() => {
    const leaveForm = dispatch(actions.enter(guidKey));
    void open();
    return leaveForm;
  });

  const returnToCalendar = () => navigator.popPage(route);

  // As the form opens, the outcome of the one before it can still be there.
  const isSubmitted = state === 'ready' && leave.hasSubmittedLeaveRequest;
  const isCancelled = state === 'ready' && leave.hasCancelledLeaveRequest;

  // Runs when the flag turns true, not on each render, so the dialog stays closed once OK has
  // hidden it although the slice still says submitted.
  useEffect(() => {
    if (isSubmitted) setSaveModalVisible(true);
  }, [isSubmitted]);

  // An effect event sees the current approval without making it a dependency, so a change of
  // approval alone can't run the effect below a second time. Approved leave gets a dialog first;
  // other leave goes straight back to the calendar.
  const onCancelled = useEffectEvent(() => {
    if (isLeaveApproved) setCancellationModalVisible(true);
    else returnToCalendar();
  });
  useEffect(() => {
    if (isCancelled) onCancelled();
  }, [isCancelled]);

  // Logs the press before `save` checks anything, so an attempt stopped by a missing attachment
  // file counts too. Sending again after answered questions goes through `updateProblems` and
  // isn't logged here. Without a chosen source type there is no hour type to report, and only the
  // save happens.
  const submit = () => {
    if (sourceType) {
      void dispatch(
        analyticsActions.logEvent(analyticsActions.events.leaveRequestSubmitted, {
          screen: analyticsActions.screens.leave,
          hour_type: hourTypeBySourceType[sourceType.Key],
        }),
      );
    }
    return dispatch(actions.save());
  };

  const returnToCalendarOnSave = () => {
    dispatch(askForRating(NpsTrigger.submitLeaveRequest));
    setSaveModalVisible(false);
    returnToCalendar();
  };

  const returnToCalendarOnCancellationSubmit = () => {
    setCancellationModalVisible(false);
    returnToCalendar();
  };

  // Also called without the delete dialog having been open, in which case hiding it changes
  // nothing. Success shows up as `hasCancelledLeaveRequest`, which the effect above waits for.
  const cancelLeaveRequest = () => {
    setDeleteModalVisible(false);
    return dispatch(actions.cancel());
  };

  // Each path has one dialog: approved leave is cancelled at once and confirmed afterwards, while
  // other leave asks first and then closes without a further word.
  const proceedToLeaveCancellation = () =>
    isLeaveApproved ? cancelLeaveRequest() : setDeleteModalVisible(true);

  // `attachmentKey` names the entry that receives the choice, `typeKey` the type that is marked as
  // selected when the list opens.
  const goToAttachmentTypesList = (attachmentKey: string, typeKey: string) =>
    navigator.push({
      ..._navPages.Select,
      navTitle: screenTexts.AppCommon.str_Type,
      pageProps: {
        selectedItemGuidKey: typeKey,
        getList: () => dispatch(actions.getAttachmentTypes()),
        onSelect: (guidKey: string, name: string) =>
          dispatch(actions.selectAttachmentType(attachmentKey, guidKey, name)),
      },
    });

  // The loader over the whole app shows that the form is coming.
  if (state === 'loading') return null;
  if (state === 'failed') return <ListError onRetry={open} />;

  // Attachments of approved leave can still be opened, but not added or removed. In the problems
  // dialog, finishing stores the answers and saves again, whereas closing drops the questions and
  // sends nothing.
  return (
    <>
      <KeyboardAwareScroll
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.content}
      >
        <LeaveTypeSection
          navigator={navigator}
          onSelectShiftTypeGuid={(guidKey) => dispatch(actions.setSelectedShiftTypeGuid(guidKey))}
        />
        <LeaveRequestDetailsSection
          navigator={navigator}
          onSelectSourceTypeKey={(key) => dispatch(actions.setSelectedSourceTypeKey(key))}
          onChangeDate={(...dates) => dispatch(actions.setDates(...dates))}
          onChangeComment={(comment) => dispatch(actions.setComment(comment))}
        />
        {hasAttachments && (
          <AttachmentsList
            attachments={leave.attachments}
            acceptableDocumentTypes={ACCEPTED}
            canOpen
            canAdd={!isLeaveApproved}
            canRemove={!isLeaveApproved}
            onAdd={() => dispatch(actions.addAttachment())}
            onSelectType={goToAttachmentTypesList}
            onUpload={(guidKey, file) => dispatch(actions.uploadAttachment(guidKey, file))}
            onFetch={(...file) => dispatch(actions.fetchAttachment(...file))}
            onRemoveFile={(guidKey) => dispatch(actions.removeAttachmentFile(guidKey))}
            onRemove={(guidKey) => dispatch(actions.removeAttachment(guidKey))}
            rootStyle={styles.attachments}
          />
        )}
        <LeaveRequestButtons
          onSave={submit}
          onRetry={() => dispatch(actions.refreshHours())}
          onCancel={proceedToLeaveCancellation}
        />
      </KeyboardAwareScroll>
      {isSaveModalVisible && <LeaveRequestSentModal onPressOK={returnToCalendarOnSave} />}
      {isDeleteModalVisible && (
        <DeleteLeaveRequestModal
          onConfirm={cancelLeaveRequest}
          onCancel={() => setDeleteModalVisible(false)}
        />
      )}
      {isCancellationModalVisible && (
        <CancellationSubmittedModal onPressOK={returnToCalendarOnCancellationSubmit} />
      )}
      <ServerProblemsDialog
        problems={leave.problems}
        onDone={(problems) => dispatch(actions.updateProblems(problems))}
        onClose={() => dispatch(actions.updateProblems([], false))}
      />
    </>
  );
}

/**
 * `flexGrow` makes the content at least as tall as the scroll view, which leaves spare height
 * inside a short form.
 */
const styles = StyleSheet.create({
  content: { flexGrow: 1, padding: Space.size2_5x, paddingBottom: 0 },
  attachments: { marginTop: Space.size1x },
});
