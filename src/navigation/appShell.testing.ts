/*
 * Puts the app's shared store and navigator into the state of a first launch, with a table of
 * answers in place of the network. `freshLaunch` has to finish before a test reads `answers` or
 * `asked`, since it assigns both. After that, `titles` and `top` show where navigation has led.
 * The state is module-wide, so each call replaces what the previous test left.
 */
import '@/slices';

import { answerWith } from '@/core/answers.testing';
import { Region } from '@/core/config';
import { provide } from '@/core/parts';
import { CustomStorage } from '@/core/storage';
import { store } from '@/core/store';
import { dictionaries, l } from '@/localisation/l';
import { t } from '@/localisation/t';
import { logout } from '@/session/actions/logout';
import type { Instance } from '@/session/types';

import { navigator } from './navigator';
import { _navPages } from './pages';

type Answer = (body: any) => unknown;

/** What the stand-in for the network answers, and what it was asked since the launch. */
export let answers: Record<string, Answer>;
export let asked: ReturnType<typeof answerWith>;

export const titles = () => navigator.getCurrentRoutes().map(({ title }) => title);
export const top = () => navigator.getCurrentRoutes().at(-1)!;

/**
 * `changes` is spread last and so wins over any default, as `isDefault: true` does for company "a"
 * below.
 */
export const company = (id: string, changes: Partial<Instance> = {}): Instance => ({
  instanceId: id,
  userGuidKey: `me-at-${id}`,
  name: `Company ${id}`,
  endpointUrl: `https://${id}.example`,
  sessionToken: `token-${id}`,
  isDefault: false,
  permissions: {},
  features: ['lockScreen', 'management', 'dashboards'],
  systemSettings: {},
  localisationStrings: {},
  ...changes,
});

/** A new phone on the first page of a launch, with nothing stored, and a network that knows one company, "a". */
export async function freshLaunch() {
  provide({ l, t, dictionaries, _navPages, logout, getSsoAccessToken: async () => null });
  // Alters the shared region objects in place, so code that already holds one sees the test
  // endpoint too.
  Object.entries(Region).forEach(([key, region]) =>
    Object.assign(region, { endpoint: `https://${key}.example` }),
  );
  // Built anew on each launch, so an answer that a test replaces lasts only until the next one.
  // `switchinstance` echoes the id asked for: "b" brings back "Company b".
  answers = {
    '/user/instancelist': () => ({ instances: [company('a', { isDefault: true }), company('b')] }),
    '/account/GetProfile': () => ({ GuidKey: 'ava', FirstName: 'Ava', LastName: 'Lee', EmployeeCode: '7' }),
    '/user/switchinstance': ({ instanceId }) => ({ company: company(instanceId) }),
    '/user/logout': () => ({}),
    '/termsandconditions': () => ({ region: Region.auProd.id }),
    '/getlatestappinfo': () => ({}),
  };
  // Comes before the logout, so that requests made during the reset already find answers. `asked`
  // is taken from the second call, after the reset.
  answerWith(answers);
  await CustomStorage.clear();
  await store.dispatch(logout());
  await CustomStorage.clear();
  store.dispatch({ type: 'SET_REGION_ID', payload: '' });
  store.dispatch({ type: 'SET_PENDING_ROUTE', payload: null });
  navigator.immediatelyResetRouteStack([{ ..._navPages.AfterSplash }]);
  asked = answerWith(answers);
}
