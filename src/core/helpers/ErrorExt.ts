import { ObjectExt } from './ObjectExt';

export const ErrorExt = {
  /**
   * Notes a failure that the caller deals with itself, in the development log. Only its kind, message and
   * status: the data of a reply can hold personal details.
   */
  log(error: unknown): void {
    if (!__DEV__ || process.env.NODE_ENV === 'test') {
      return;
    }
    if (ObjectExt.isObject(error)) {
      console.info(`[app] ${error.name ?? 'Error'}: ${error.message ?? ''}`, error.status ?? '');
    } else {
      console.info('[app]', String(error));
    }
  },
};
