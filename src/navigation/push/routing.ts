import { Keyboard } from 'react-native';

import { hideGlobalLoader, showGlobalLoader } from '@/core/appActions';
import { LeaveApprovalsStatusTab, MessagesTab, PushActionType, PushRouteType } from '@/core/codes';
import { c } from '@/core/constants';
import { CrashReporter } from '@/core/crashReporter';
import { isValidDate, now, toDay } from '@/core/dates';
import { createLatest } from '@/core/helpers/latest';
import { getParts } from '@/core/parts';
import { quietly } from '@/core/quietly';
import { PushNotificationsService } from '@/core/services';
import { currentStay, hasLeft } from '@/core/stay';
import type { AppThunk } from '@/core/store';
import type { PushNotification } from '@/platform/push.types';
import { switchInstance } from '@/session/actions/instances';
import { setUserRole } from '@/session/actions/user';
import { getCurrentInstance, isModeSwitchingAvailable } from '@/session/selectors';

import { resetLeaveDetails, selectDay, setCalendarView, setShowTab, setStatusTab } from '../featureActions';
import { navigator } from '../navigator';
import { _navPages } from '../pages';
import { setMessagesTab } from '../reducer';
import { getAdditionalPayload, type PushPayload } from './payload';
import { setPendingRoute } from './reducer';

/** Answers whether a page was opened. */
type Opener = AppThunk<Promise<boolean>>;

const taps = createLatest();

const isChat = ({ ActionType, Data }: PushPayload): boolean =>
  ActionType === PushActionType.chatMessage && !!Data?.GuidKey;

/** The chats, and on top of them the one that a message came for. */
const openChats =
  (payload: PushPayload = {}): Opener =>
  async (dispatch) => {
    dispatch(setMessagesTab(MessagesTab.chats));
    const { GuidKey: chatGuidKey, Name: recipientName } = payload.Data ?? {};
    const chat = { ..._navPages.Dialog, navTitle: recipientName, data: { chatGuidKey, recipientName } };
    navigator.immediatelyResetRouteStack([{ ..._navPages.MessagesPage }, ...(isChat(payload) ? [chat] : [])]);
    return true;
  };

const markAsRead =
  (messageKey?: string): AppThunk =>
  (dispatch) => {
    const { markNotificationsAsRead } = getParts();
    if (messageKey && markNotificationsAsRead) {
      dispatch(quietly(markNotificationsAsRead([messageKey]))).catch(CrashReporter.notifyDefect);
    }
  };

/**
 * Fetches a list and opens the item that the notification names. A newer tap, a log-out or a change of
 * company on the way leaves the pages as they are.
 */
const openFromList =
  <T>(
    fetch: AppThunk<Promise<T[] | undefined>> | undefined,
    isNamed: (item: T) => boolean,
    open: (item: T) => void,
  ): Opener =>
  async (dispatch, getState) => {
    const isLatest = taps.ask();
    const stay = currentStay(getState());
    dispatch(showGlobalLoader());
    try {
      const item = fetch && (await dispatch(fetch))?.find(isNamed);
      if (!item || !isLatest() || hasLeft(stay, getState())) {
        return false;
      }
      open(item);
      return true;
    } finally {
      dispatch(hideGlobalLoader());
    }
  };

export const refreshOffers = (): AppThunk => (dispatch) => {
  const { getOffers } = getParts();
  if (getOffers) {
    dispatch(quietly(getOffers())).catch(CrashReporter.notifyDefect);
  }
};

const openOfferRoute =
  (offerKey: string, messageKey?: string): Opener =>
  (dispatch) =>
    dispatch(
      openFromList<{ GuidKey: string }>(
        getParts().getOffers?.(),
        ({ GuidKey }) => GuidKey === offerKey,
        (offer) => {
          dispatch(setUserRole(false));
          dispatch(markAsRead(messageKey));
          navigator.immediatelyResetRouteStack([
            { ..._navPages.OffersPage },
            {
              ..._navPages.OfferDetailsPage,
              pageProps: { offer, onAccept: () => dispatch(refreshOffers()) },
              tabBarLockMode: false,
            },
          ]);
        },
      ),
    );

const openLeaveApprovalRoute =
  (leaveRequestKeys: unknown, messageKey?: string): Opener =>
  async (dispatch, getState) => {
    // Who manages nobody any more would find no way back from the manager's side.
    if (!Array.isArray(leaveRequestKeys) || !isModeSwitchingAvailable(getState())) {
      return dispatch(openChats());
    }
    dispatch(setUserRole(true));
    dispatch(resetLeaveDetails());
    dispatch(setShowTab(0));
    dispatch(setStatusTab(LeaveApprovalsStatusTab.unprocessed));
    dispatch(markAsRead(messageKey));
    navigator.immediatelyResetRouteStack([
      { ..._navPages.Approvals },
      { ..._navPages.LeaveDetails, LeaveRequestGuidKeys: leaveRequestKeys },
    ]);
    return true;
  };

const openRosterDayRoute =
  (days: unknown, messageKey?: string): Opener =>
  async (dispatch) => {
    const first = Array.isArray(days) ? days[0] : undefined;
    const day = toDay(first && isValidDate(first) ? first : now());
    dispatch(setUserRole(false));
    dispatch(setCalendarView(false));
    dispatch(selectDay(day));
    dispatch(markAsRead(messageKey));
    navigator.resetTo({ ..._navPages.CalendarPage, pageProps: { initialDate: day } });
    return true;
  };

const openNotificationRoute =
  (conversationKey: string): Opener =>
  (dispatch) =>
    dispatch(
      openFromList<{ ConversationGuidKey: string }>(
        getParts().fetchNotifications?.(),
        ({ ConversationGuidKey }) => ConversationGuidKey === conversationKey,
        (notification) => {
          navigator.immediatelyResetRouteStack([
            { ..._navPages.MessagesPage },
            { ..._navPages.NotificationDetails, data: notification },
          ]);
          dispatch(setMessagesTab(MessagesTab.notifications));
        },
      ),
    );

const openRoute = (payload: PushPayload): Opener => {
  // What an earlier tap still fetches must not replace the page of this one.
  taps.cancel();
  const value = payload.Route?.Value;
  const messageKey: string | undefined = payload.Data?.Messages?.[0]?.GuidKey;
  switch (payload.Route?.Type) {
    case PushRouteType.offer:
      return openOfferRoute(value, messageKey);
    case PushRouteType.leaveApproval:
      return openLeaveApprovalRoute(value, messageKey);
    case PushRouteType.rosterDay:
      return openRosterDayRoute(value, messageKey);
    case PushRouteType.notification:
    case PushRouteType.secondNotification:
    case PushRouteType.thirdNotification:
      return openNotificationRoute(value);
    default:
      return openChats(payload);
  }
};

/** Whether the notification belongs to another company than the current one. */
export const isOfOtherInstance = (payload: PushPayload | null, currentId?: string | number | null) =>
  payload?.instance?.id != null && String(payload.instance.id) !== String(currentId);

/**
 * Opens the page of a notification that was tapped, in the company it belongs to. Resolves when that page is
 * open, with false when there is nothing to open.
 */
export const redirectToRoute =
  (tapped: PushPayload | null): Opener =>
  async (dispatch, getState) => {
    const payload = tapped ?? {};
    CrashReporter.trace('Tapped on notification');
    Keyboard.dismiss();
    try {
      if (
        (payload.Route || isChat(payload)) &&
        isOfOtherInstance(payload, getCurrentInstance(getState()).instanceId)
      ) {
        const instance = getState().userReducer.instances.find(
          ({ instanceId }) => String(instanceId) === String(payload.instance?.id),
        );
        const outcome = instance && (await dispatch(switchInstance(instance, false)));
        if (outcome !== 'entered') {
          // The employee-code page goes on by itself. After a failure the page would show another company's data.
          return outcome === 'codeRequired';
        }
      }
      return await dispatch(openRoute(payload));
    } catch (error) {
      CrashReporter.notifyDefect(error);
      return false;
    }
  };

const popInitialNotification = () =>
  new Promise<PushNotification | null>((resolve) => {
    PushNotificationsService.popInitialNotification(resolve);
  });

/** Opens what was tapped before a company was current. Answers false when that opened nothing. */
export const redirectToPendingRoute = (): Opener => async (dispatch, getState) => {
  // Android itself keeps the notification that launched the app.
  const launchedBy = c.IS_ANDROID ? await popInitialNotification() : null;
  const { pendingRoute } = getState().pushNotificationsReducer;
  dispatch(setPendingRoute(null));
  if (!launchedBy?.userInteraction && !pendingRoute) {
    return false;
  }
  return dispatch(redirectToRoute(pendingRoute ?? getAdditionalPayload(launchedBy!)));
};
