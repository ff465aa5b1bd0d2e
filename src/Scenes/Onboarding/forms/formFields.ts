import { createContext, useContext, useLayoutEffect, useRef, useState, type RefObject } from 'react';
import { Keyboard, type ScrollView, type TextInput, type View } from 'react-native';

import { createFieldOrder } from '@/components/useFieldOrder/order';
import type { FieldErrors } from '@/components/withFormValidation';
import { c } from '@/core/constants';
import { ObjectExt } from '@/core/helpers/ObjectExt';

/** What a form knows of a field that it shows. */
export interface FormField {
  readonly required?: boolean;
  /** Where its value lies in the record; absent at the top. */
  readonly nestedProperties?: readonly string[];
  readonly isLocked?: boolean;
  readonly _wrapFieldValidation: Pick<View, 'measure'> | null;
  /** Only of fields that are typed in. */
  readonly _textInput?: Pick<TextInput, 'focus'> | null;
  /** Does at once what leaving the field brings about; nothing while nobody edits it. */
  leave?(): void;
}

/** The scrolling page around the fields. */
export interface FormPlace {
  frame: Pick<View, 'measure'> | null;
  scroll: Pick<ScrollView, 'scrollTo'> | null;
  offset: number;
}

interface Place {
  top: number;
  height: number;
}

export interface FormCheck {
  record: object;
  errors: FieldErrors;
  /** Which value of a required field counts as none. */
  isMissing?: (value: unknown, name: string) => boolean;
  /** Names that are wrong for a reason of the page's own. */
  wrong?: readonly string[];
}

export interface FormProblems {
  /** To be marked: missing fields in the order of the page, then what was wrong already. */
  names: string[];
  /** The topmost of them on this page; the others belong to other pages. */
  first: string | undefined;
}

export const isBlank = (value: unknown): boolean => value === null || value === undefined || value === '';

/** How far below the upper edge of its page a field stands that needs attention. */
const GAP = 33;

/** How long the keyboard takes to come up, in ms. */
const KEYBOARD_TIME = 200;

/**
 * The fields of one form: their order, what they need, where they are. `names` is the order of the page; fields
 * register themselves while they are shown.
 */
export function createFormFields(names: readonly string[] = []) {
  const fields = createFieldOrder<RefObject<FormField>>(names);
  const get = (name: string): FormField | undefined => fields.get(name)?.current;
  const running = new Set<Promise<unknown>>();
  const place: FormPlace = { frame: null, scroll: null, offset: 0 };

  const measure = (name: string, act: (field: Place, page: Place) => void) =>
    get(name)?._wrapFieldValidation?.measure((_x, _y, _width, height, _left, top) => {
      place.frame?.measure((_pageX, _pageY, _pageWidth, pageHeight, _pageLeft, pageTop) => {
        act({ top, height }, { top: pageTop, height: pageHeight });
      });
    });
  const scrollBy = (distance: number) =>
    place.scroll?.scrollTo({ y: Math.max(place.offset + distance, 0), animated: true });

  return {
    add: fields.add,
    get,
    order: fields.order,
    isLast: fields.isLast,
    place,

    /** The return key: into the next field, or out of the keyboard when the next one is picked and not typed. */
    advance(name: string) {
      const next = fields.after(name).find((candidate) => !get(candidate)?.isLocked);
      const input = next && get(next)?._textInput;
      if (input) input.focus();
      else Keyboard.dismiss();
    },

    /** Into a field that can be typed in. */
    focus: (name: string) => get(name)?._textInput?.focus(),

    /** What a field has started, and the page waits for when it is a look-up. */
    run(lookUp: unknown) {
      if (!(lookUp instanceof Promise)) return;
      const ended = lookUp.finally(() => running.delete(ended));
      running.add(ended);
    },

    /** Ends the editing; gives something to wait for while look-ups run. */
    leave(): Promise<unknown> | undefined {
      fields.order().forEach((name) => get(name)?.leave?.());
      Keyboard.dismiss();
      return running.size ? Promise.allSettled([...running]) : undefined;
    },

    findProblems({ record, errors, isMissing = isBlank, wrong = [] }: FormCheck): FormProblems {
      const missing = fields.order().filter((name) => {
        const { required, isLocked, nestedProperties } = get(name) ?? {};
        // Nobody can fill in a locked one, so it must not keep them from changing the others.
        return (
          required && !isLocked && isMissing(ObjectExt.getNestedLink(record, nestedProperties)[name], name)
        );
      });
      const marked = Object.keys(errors).filter((name) => errors[name]);
      const found = [...new Set([...missing, ...wrong, ...marked])];
      return { names: found, first: fields.order().find((name) => found.includes(name)) };
    },

    /** Brings a field to the top of the page. */
    reveal: (name: string) => measure(name, (field, page) => scrollBy(field.top - page.top - GAP)),

    /** Brings a field above the keyboard that comes up for it, where the phone doesn't do so by itself. */
    keepAboveKeyboard(name: string) {
      if (!c.IS_IOS) return;
      setTimeout(
        () =>
          measure(name, (field, page) => {
            const covered = field.top + field.height - (page.top + page.height);
            if (covered > 0) scrollBy(covered);
          }),
        KEYBOARD_TIME,
      );
    },
  };
}

export type FormFields = ReturnType<typeof createFormFields>;

/** The fields of the calling page; `names` in the order of the page. */
export const useFormFields = (names?: readonly string[]): FormFields =>
  useState(() => createFormFields(names))[0];

const FormContext = createContext<FormFields | null>(null);
export const FormProvider = FormContext.Provider;

/** The form around a field. */
export const useForm = (): FormFields | null => useContext(FormContext);

/** Makes a field known to the form around it, while it is shown. */
export function useFormField(name: string, field: FormField): FormFields | null {
  const form = useForm();
  const latest = useRef(field);
  useLayoutEffect(() => {
    latest.current = field;
  });
  useLayoutEffect(() => form?.add(name, latest), [form, name]);
  return form;
}
