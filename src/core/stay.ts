import type { RootState } from '@/core/state';

/*
 * People sign out, go on into another company or begin another onboarding while something still runs for the one
 * before. Whatever begins notes where the person is; `hasLeft` then tells whether it still concerns anybody.
 */

/** The keys by which the services know who is there: the person, the company and the onboarding. */
export type Stay = readonly (string | null | undefined)[];

const keysOf = ({ userReducer, authorizationReducer }: RootState): Stay => [
  userReducer.centralApiSessionToken,
  userReducer.sessionToken,
  authorizationReducer.onboardingCode,
];

/** What is part of something larger belongs where that began. */
export const currentStay = (state: RootState, larger?: Stay): Stay =>
  keysOf(state).map((key, index) => larger?.[index] || key);

/** Whether somebody was signed in there. */
export const wasSignedIn = ([centralToken]: Stay): boolean => Boolean(centralToken);

/** Entering a company is not leaving: what began before it goes along. */
export function hasLeft(stay: Stay, state: RootState): boolean {
  const now = keysOf(state);
  return stay.some((key, index) => Boolean(key) && key !== now[index]);
}

/** For those who take the person elsewhere themselves. */
export function follow(stay: Stay, state: RootState): Stay {
  const now = keysOf(state);
  return stay.map((key, index) => key && now[index]);
}
