/*
 * Receives what the phone's push service delivers, reads its payload, decides whether it may alert
 * the user and hands both to the Android or the iOS handler. Depending on the case, the handler
 * sets the icon badge, brings counts and lists in the store up to date, shows an alert or opens
 * the page of a tap. A tap that comes before a company is entered is kept in the store as the
 * pending route, which redirectToPendingRoute takes up later. Nothing arrives here until init has
 * registered the callbacks.
 */
import { PushActionType } from '@/core/codes';
import { c } from '@/core/constants';
import { CrashReporter } from '@/core/crashReporter';
import { PushNotificationsService } from '@/core/services';
import type { AppThunk } from '@/core/store';
import type { PushNotification } from '@/platform/push.types';
import { getCurrentInstance } from '@/session/selectors';

import { awaitStart } from '../back';
import {
  addChatMessage,
  addNotificationMessage,
  setMessagesBadgeCount,
  setOffersBadge,
  updateChatMessageStatus,
} from '../featureActions';
import { navigator } from '../navigator';
import { _navPages } from '../pages';
import { inAppBanner } from './banner';
import { getAdditionalPayload, toCount, type PushPayload } from './payload';
import { setDeviceTokenNotification, setLocalNotificationData, setPendingRoute } from './reducer';
import { isOfOtherInstance, redirectToRoute, refreshOffers } from './routing';

type Payload = PushPayload | null;

/** Nobody needs to hear of their own message, or of one in the conversation they are reading. */
const shouldAlert =
  (payload: Payload): AppThunk<boolean> =>
  (_dispatch, getState) => {
    const { route } = getState().routerReducer;
    const key = payload?.Data?.GuidKey;
    // A null key counts as whichever Dialog is open, a missing key as none. With chat "a" open,
    // "a" and null stay silent, while "b" and undefined alert.
    const isOpenChat =
      route?.title === 'Dialog' && (key === null || (!!key && key === route.data?.chatGuidKey));
    // Only the first message of the payload decides this.
    const isOwnMessage =
      payload?.ActionType === PushActionType.chatMessage && payload.Data?.Messages?.[0]?.IsOwner === true;
    return !isOpenChat && !isOwnMessage;
  };

const updateOffersBadge =
  (value: unknown): AppThunk =>
  (dispatch, getState) => {
    const badge = toCount(value);
    if (badge === undefined) {
      return;
    }
    // Read before the new badge is stored, since the comparison needs the old one. On the offers
    // page, a stored 2 and an incoming 3 fetch the offers again; another 3 after that doesn't.
    const { routerReducer, offersReducer } = getState();
    if (routerReducer.route?.title === 'OffersPage' && offersReducer.offersBadge !== badge) {
      dispatch(refreshOffers());
    }
    dispatch(setOffersBadge(badge));
  };

const addToLists =
  ({ ActionType, Data }: PushPayload): AppThunk =>
  (dispatch) => {
    if (ActionType === PushActionType.chatMessage) {
      dispatch(addChatMessage(Data));
    } else if (ActionType === PushActionType.notificationMessage) {
      dispatch(addNotificationMessage(Data));
    } else if (ActionType === PushActionType.messageStatuses && Array.isArray(Data)) {
      Data.forEach((update) => dispatch(updateChatMessageStatus(update)));
    }
  };

const applyPayload =
  (payload: Payload): AppThunk =>
  (dispatch, getState) => {
    if (!payload?.Data) {
      return;
    }
    // Comes before the company check, so a notification of another company still changes the
    // messages badge.
    const badge = toCount(payload.Data.MessagesCount);
    if (badge !== undefined) {
      dispatch(setMessagesBadgeCount(badge));
    }
    const { instanceId } = getCurrentInstance(getState());
    // Another company's offers and messages have no place in this one.
    if (!instanceId || !isOfOtherInstance(payload, instanceId)) {
      dispatch(updateOffersBadge(payload.Data.OffersCount));
      dispatch(addToLists(payload));
    }
  };

/** Below these a company may be known already, but nobody works in it yet. */
const entrances = [_navPages.AfterSplash.title, _navPages.LoginPage.title];

/** Opens the page of a tapped notification, or keeps it until start-up has entered a company. */
export const openOrKeep =
  (payload: Payload): AppThunk =>
  (dispatch, getState) => {
    // The bottom page of the stack tells whether start-up is over, whatever has been opened on top
    // of it.
    const [first] = navigator.getCurrentRoutes();
    if (getCurrentInstance(getState()).instanceId && !entrances.includes(first.title)) {
      void dispatch(redirectToRoute(payload));
      return;
    }
    // A tap without a payload is kept as an empty object, because null means that nothing is
    // pending. Taken up later, the empty object leads to the chats.
    dispatch(setPendingRoute(payload ?? {}));
    awaitStart();
  };

/** A badge that is no number leaves the icon as it is. */
const setIconBadge = (value: unknown) => {
  // A missing badge is passed on as 0, unlike one that can't be read as a count.
  const count = toCount(value ?? 0);
  if (count !== undefined) {
    PushNotificationsService.setAppIconBadgeNumber(count);
  }
};

const text = (value: unknown) => (typeof value === 'string' ? value : '');

const handleAndroidNotification =
  (notification: PushNotification, payload: Payload, alerts: boolean): AppThunk =>
  (dispatch) => {
    // A tap on a notification that was sent below. Its payload was applied when the remote one
    // arrived, so it only opens the page and adds nothing to the lists again.
    if (notification.local) {
      dispatch(openOrKeep(payload));
      return;
    }
    const { data } = notification;
    setIconBadge(data.badge);
    dispatch(applyPayload(payload));
    const title = text(data.title);
    const message = text(data.message);
    // In the background the notification is sent even for the chat left open, as nobody is reading
    // it then. The data goes along so that a later tap can still find its page.
    if ((alerts || !notification.foreground) && title && message) {
      PushNotificationsService.sendLocalNotification({ title, message, data });
    }
  };

const handleIosNotification =
  (notification: PushNotification, payload: Payload, alerts: boolean): AppThunk =>
  (dispatch) => {
    // Whatever fails this test is treated as a tap and opens a page.
    if (notification.foreground && notification.data.remote === true) {
      setIconBadge(notification.badge);
      const { title, message } = notification;
      if (alerts && title && message) {
        // The old banner goes before its text is replaced in the store, and the new one is shown
        // only once its text is there.
        inAppBanner.hide();
        dispatch(setLocalNotificationData(title, message, payload));
        inAppBanner.show();
      }
    } else {
      dispatch(openOrKeep(payload));
    }
    // Runs for arrivals and taps alike, and doesn't wait for a tapped page to finish opening.
    dispatch(applyPayload(payload));
  };

/** Everything that arrives or is opened comes through here. */
export const handleNotification =
  (notification: PushNotification): AppThunk =>
  (dispatch) => {
    const payload = getAdditionalPayload(notification);
    // Asked before the handler runs, so that it judges the page the user was on and not one that
    // the tap opens.
    const alerts = dispatch(shouldAlert(payload));
    const handle = c.IS_ANDROID ? handleAndroidNotification : handleIosNotification;
    dispatch(handle(notification, payload, alerts));
  };

/** Connects the app with the phone's push service; once a launch. */
export const init = (): AppThunk => (dispatch) => {
  PushNotificationsService.configure({
    onRegister: ({ token }: { token: string }) => dispatch(setDeviceTokenNotification(token)),
    onNotification: (notification: PushNotification) => {
      // Their data comes from outside, and the phone's service would take the error with it.
      try {
        dispatch(handleNotification(notification));
      } catch (error) {
        // Catches what is thrown while handling synchronously; redirectToRoute, which nobody
        // awaits, reports its own errors.
        CrashReporter.notifyDefect(error);
      }
    },
  });
};
