import { useCallback, useMemo } from 'react';
import { Keyboard } from 'react-native';

import { ObjectExt } from '@/core/helpers/ObjectExt';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import type { EmployeeDetails } from '@/core/state/authorization';
import type { Navigator } from '@/navigation/navigator';
import { _navPages, type PageName } from '@/navigation/pages';
import { onChange as changeField } from '@/session/employeeRecord/actions/details';

import type { ChangeReport, FieldStatus } from './fieldStatus';

/** What every set of fields is given by its page. */
export interface FieldSetProps {
  fields: EmployeeDetails;
  onChange: ChangeReport;
  /** The master switch of all its fields. */
  editable?: boolean;
  /** Handed on to every field. */
  inputProps?: FieldStatus;
  /** Of the headings within a section. */
  colorText?: string;
  /** Has the keyboard write capitals only. */
  KWMobileAppAutoCapitalise?: boolean;
}

/** The record being edited, as a set of fields takes it. */
export function useRecordInputs() {
  const dispatch = useAppDispatch();
  const { fields, errors, comments, serverOnbFields } = useAppSelector((state) => state.authorizationReducer);
  const KWMobileAppAutoCapitalise = useAppSelector(
    (state) => state.systemSettingsReducer.KWMobileAppAutoCapitalise,
  );
  const onChange = useCallback<ChangeReport>(
    (...change) => void dispatch(changeField(...change)),
    [dispatch],
  );
  const inputProps = useMemo(
    () => ({ errors, comments, serverOnbFields }),
    [errors, comments, serverOnbFields],
  );
  return { fields, onChange, inputProps, KWMobileAppAutoCapitalise };
}

/** The common inputs of a field by its name, and by its place when that isn't the top of the record. */
export const bindFields =
  ({ fields, onChange, inputProps = {} }: FieldSetProps) =>
  (name: string, nestedProperties?: readonly string[]) => ({
    ...inputProps,
    name,
    nestedProperties,
    value: ObjectExt.getNestedLink(fields, nestedProperties)[name] as string | null | undefined,
    onChange,
    // Names, places and numbers are in no dictionary.
    autoCorrect: false,
  });

/** Opens a page to choose on, which writes into `field` by itself. */
export const openPicker =
  ({ navigator, editable, isProtected }: { navigator: Navigator; editable: boolean; isProtected: boolean }) =>
  (page: PageName, field?: string, path?: readonly string[]) => {
    if (editable) {
      Keyboard.dismiss();
      navigator.push({ ..._navPages[page], isProtected, path, data: { field } });
    }
  };
