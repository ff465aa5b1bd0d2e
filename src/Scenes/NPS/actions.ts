import { Vibration } from 'react-native';

import { actionTypes } from '@/core/actionTypes';
import { load, send } from '@/core/api/answer';
import { perform } from '@/core/api/perform';
import { underLoader } from '@/core/appActions';
import type { NpsTrigger } from '@/core/codes';
import { c } from '@/core/constants';
import { CrashReporter } from '@/core/crashReporter';
import { InteractionExt } from '@/core/helpers/InteractionExt';
import { createLatest } from '@/core/helpers/latest';
import type { RootState } from '@/core/state';
import { currentStay, hasLeft } from '@/core/stay';
import { CustomStorage } from '@/core/storage';
import type { AppThunk } from '@/core/store';
import { navigator } from '@/navigation/navigator';
import { _navPages } from '@/navigation/pages';
import { getCurrentInstance } from '@/session/selectors';

import * as requests from './requests';
import { COUNTERS, isTimeForSurvey } from './rule';

const { SEND, RESET } = actionTypes.NPS;

const UNKNOWN = 'N/A';

const latest = createLatest();
let isAsking = false;

/** Opens the survey when it is time for one. */
export const requestNps =
  (trigger: NpsTrigger): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    // Two actions right after each other would both find that nobody was asked yet.
    if (!getState().systemSettingsReducer.EnableNPSSurvey || isAsking) {
      return;
    }
    isAsking = true;
    try {
      if (isTimeForSurvey(await CustomStorage.multiGet(COUNTERS))) {
        await dispatch(openNpsSurvey(trigger));
      }
    } finally {
      isAsking = false;
    }
  };

export const openNpsSurvey =
  (trigger: NpsTrigger): AppThunk<Promise<void>> =>
  async (_dispatch, getState) => {
    const stay = currentStay(getState());
    await CustomStorage.setItem(CustomStorage.npsReceivedTimestamp, String(Date.now()));
    await InteractionExt.wait();
    if (!hasLeft(stay, getState())) {
      navigator.push({ ..._navPages.NPS, data: { npsTrigger: trigger } });
    }
  };

/** Where the person lives, as far as they may see it themselves. A survey doesn't fail for want of it. */
export const getCountry =
  (state: RootState): AppThunk<Promise<string>> =>
  async (dispatch) => {
    if (!state.accessLevelPermissionsReducer.canViewPersonalInfo) {
      return UNKNOWN;
    }
    try {
      return (await dispatch(load(requests.getUserDetails()))).Country || UNKNOWN;
    } catch (error) {
      CrashReporter.notifyDefect(error);
      return UNKNOWN;
    }
  };

const postSurvey =
  (score: number, comment: string, actionType: number): AppThunk<Promise<unknown>> =>
  async (dispatch, getState) => {
    const state = getState();
    const { firstName, lastName, isManagerRole } = state.userReducer;
    const { name, kwVersion, instanceType } = getCurrentInstance(state);
    const os = c.IS_IOS ? 'iOS' : 'Android';
    const body: requests.NpsSurveyResult = {
      company: name,
      role: UNKNOWN,
      firstName,
      lastName,
      country: await dispatch(getCountry(state)),
      location: UNKNOWN,
      employeeCount: 0,
      actionType,
      comment: comment.trim(),
      score,
      isRegularEmployee: !isManagerRole,
      kwVersion,
      os,
      platform: `Tamblor ${os}`,
      instanceType: instanceType || 'unknown',
    };
    return dispatch(send(requests.sendNpsSurvey(body)));
  };

/** Never rejects: the page shows the outcome from the slice. `actionType` is the `id` of the trigger. */
export const sendNps = (score = 0, comment = '', actionType: number) =>
  underLoader(perform(SEND, postSurvey(score, comment, actionType), undefined, latest.ask()));

/** Also drops an answer that is still on its way, so that the next survey doesn't begin with it. */
export const resetNps = () => {
  latest.cancel();
  return { type: RESET };
};

/** For testers: from here one more clock-in brings the survey. */
export const prepareNpsForTest = (): AppThunk<Promise<void>> => async (dispatch) => {
  Vibration.vibrate(100);
  dispatch(resetNps());
  const longAgo = '1573832452268';
  await CustomStorage.multiSet([
    [CustomStorage.sessionsCount, '100'],
    [CustomStorage.startDayTimestamp, longAgo],
    [CustomStorage.npsReceivedTimestamp, longAgo],
    [CustomStorage.successfulClockInsCount, '19'],
  ]);
};
