import './dateLocales.english';
import './dateLocales.others';

/** A phone has them all from the start. */
export const loadDateLocales = (_language: string): Promise<unknown> | undefined => undefined;
