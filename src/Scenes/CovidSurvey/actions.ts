import { actionTypes } from '@/core/actionTypes';
import { send } from '@/core/api/answer';
import { perform } from '@/core/api/perform';
import { underLoader } from '@/core/appActions';
import { CovidSurveyAction } from '@/core/codes';
import { parse } from '@/core/dates';
import { createLatest } from '@/core/helpers/latest';
import { ObjectExt } from '@/core/helpers/ObjectExt';
import type { RootState } from '@/core/state';
import { getCurrentInstance } from '@/session/selectors';

import type { CovidSurveyAnswer } from './answers';
import * as requests from './requests';

type Names = Partial<Record<'defaultLocation' | 'defaultDepartment' | 'defaultRole', string>>;

const { SUBMIT, RESET } = actionTypes.COVID_SURVEY;

/** After a clock-in the running shift says where somebody works, else what is usual for them. */
function getWorkDetails(state: RootState, action: CovidSurveyAction): requests.WorkDetails {
  if (action === CovidSurveyAction.direct) {
    const { defaultLocation, defaultDepartment, defaultRole } = getCurrentInstance(state) as Names;
    return { location: defaultLocation, department: defaultDepartment, role: defaultRole };
  }
  const { Location, Department, Role } = state.clockingReducer.LDR;
  return { location: Location, department: Department, role: Role };
}

const toDateTime = (timestamp: number): string => {
  const date = parse(timestamp);
  // eslint-disable-next-line no-restricted-syntax -- the service's form
  return `${date.format('ddd').toUpperCase()} ${date.format('DD MMM YY hh:mma')}`;
};

const latest = createLatest();

/** The page shows the outcome from the slice. `timestamp` is the moment of sending. */
export const submitSurvey = (action: CovidSurveyAction, survey: CovidSurveyAnswer[], timestamp: number) =>
  underLoader(
    perform(
      SUBMIT,
      (dispatch, getState) => {
        const { employeeCode, firstName, lastName } = getState().userReducer;
        const submission = {
          employeeCode,
          firstName,
          lastName,
          action,
          dateTime: toDateTime(timestamp),
          ...ObjectExt.sanitise(getWorkDetails(getState(), action)),
          survey,
        };
        return dispatch(send(requests.submitSurvey(submission)));
      },
      undefined,
      latest.ask(),
    ),
  );

/** Also drops an answer that is still on its way, so that the next visit doesn't begin with it. */
export const resetSurvey = () => {
  latest.cancel();
  return { type: RESET };
};
