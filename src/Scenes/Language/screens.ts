/*
 * Offers the language page in a record under its component name.
 */
import { Languages } from './Languages';

export const screens = { Languages };
