import { useState } from 'react';

import { useAppDispatch } from '@/core/hooks';
import type { AuthorizationState } from '@/core/state/authorization';
import type { AppThunk } from '@/core/store';
import { setErrors } from '@/session/employeeRecord/actions/details';

import type { FormCheck, FormFields, FormProblems } from './formFields';

interface Options {
  /** Into the first wrong field, too, when it can be typed in. */
  focuses?: boolean;
  isMissing?: FormCheck['isMissing'];
  findWrong?: (state: AuthorizationState) => string[];
  /** Whether the page goes no further; by default when one of its own fields needs attention. */
  isStopped?: (problems: FormProblems) => boolean;
}

const hasOwnProblem = ({ first }: FormProblems): boolean => first !== undefined;

/**
 * Answers whether the page may go on. Before that the field in use is left, and what that looks up is waited for;
 * afterwards everything that is wrong is marked, and the first of it shown.
 */
export function useFormCheck(fields: FormFields, options: Options = {}) {
  const dispatch = useAppDispatch();
  const [isWaiting, setIsWaiting] = useState(false);

  const check = async (): Promise<boolean> => {
    const lookUps = fields.leave();
    if (lookUps) {
      setIsWaiting(true);
      await lookUps;
      setIsWaiting(false);
    }
    return dispatch(examine(fields, options));
  };
  return { check, isWaiting };
}

const examine =
  (
    form: FormFields,
    { focuses = false, isMissing, findWrong, isStopped = hasOwnProblem }: Options,
  ): AppThunk<boolean> =>
  (dispatch, getState) => {
    const state = getState().authorizationReducer;
    const problems = form.findProblems({
      record: state.fields,
      errors: state.errors,
      isMissing,
      wrong: findWrong?.(state),
    });
    if (!isStopped(problems)) {
      return true;
    }
    const { names, first } = problems;
    if (first) {
      form.reveal(first);
      if (focuses) form.focus(first);
    }
    dispatch(setErrors(names));
    return false;
  };
