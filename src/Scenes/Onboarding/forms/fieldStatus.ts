import type { FieldErrors } from '@/components/withFormValidation';
import { ObjectExt } from '@/core/helpers/ObjectExt';
import type { EmployeeDetails } from '@/core/state/authorization';

/** Reports a change: the value, the field, whether a check failed, where the value lies, and what is wrong. */
export type ChangeReport = (
  value: any,
  name: string,
  isError?: boolean,
  path?: readonly string[],
  message?: string,
) => void;

/** What a page says of all its fields at once. */
export interface FieldStatus {
  errors?: FieldErrors;
  /** Of reviewers, nested like the record. */
  comments?: Record<string, any> | null;
  /** The values that the reviewers saw. */
  serverOnbFields?: Partial<EmployeeDetails> | null;
}

export const NO_PATH: readonly string[] = [];

export const commentOn = (
  { comments }: FieldStatus,
  name: string,
  path: readonly string[] = NO_PATH,
): string => ObjectExt.getNestedLink(comments, path)[name] || '';

/** A picked item, or what the service has in its place, as text. */
export const nameOf = (value: unknown): string =>
  (value as { Name?: string } | null | undefined)?.Name ?? (typeof value === 'string' ? value : '');

/** A remark counts until somebody changes the value that it was made on. */
export const isAsReviewed = (
  { serverOnbFields }: FieldStatus,
  name: string,
  value: string,
  comment: string,
): boolean => comment !== '' && nameOf(serverOnbFields?.[name]) === value;
