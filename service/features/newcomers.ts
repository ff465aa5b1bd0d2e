import { seedNewcomers, type Newcomer } from '../data/newcomers';
import { refuse } from '../refusal';
import { part, world } from '../world';
import type { CentralCall } from '../router';

export const newcomers = part<Newcomer[]>('newcomers', seedNewcomers);

const same = (a: string, b: string): boolean => a.trim().toLowerCase() === b.trim().toLowerCase();

/** The new employee of a company whose code it is; the code alone also proves one who edits the e-mail. */
export const newcomerByCode = (code: string, companyId?: string): Newcomer =>
  newcomers().find((entry) => same(entry.code, code) && (!companyId || entry.companyId === companyId)) ??
  refuse(403, 'This onboarding code is not valid.');

export const checkNewcomer = (email: string, code: string, companyId?: string): Newcomer => {
  const newcomer = newcomerByCode(code, companyId);
  return same(newcomer.email, email) ? newcomer : refuse(403, 'This onboarding code is not valid.');
};

/** Look-ups of the central service answer signed-in people and new employees with a code. */
export const checkCaller = ({ headers, region }: CentralCall, code: string | undefined): void => {
  const session = world.centralSessions[headers['sessiontoken'] ?? ''];
  if (session?.isAuthorised && session.region === region) return;
  if (!code) refuse(401, 'Please sign in or enter your onboarding code.');
  newcomerByCode(code ?? '');
};
