/*
 * Puts both notice pages into one object under their names.
 */
import { Noticeboard } from './Noticeboard';
import { NoticePage } from './NoticePage';

export const screens = { Noticeboard, NoticePage };
