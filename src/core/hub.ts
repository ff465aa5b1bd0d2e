import { config } from '@/core/config';
import { c } from '@/core/constants';
import { eventEmitter } from '@/core/emitter';
import { getParts } from '@/core/parts';
import { sf } from '@/core/sharedFunctions';
import { CustomStorage } from '@/core/storage';

/**
 * The app's shared services in one place, each looked up at the moment of use. Code that needs only one of
 * them imports it from its own module.
 */
export const hub = {
  get l() {
    return getParts().l;
  },
  get t() {
    return getParts().t;
  },
  get c() {
    return c;
  },
  get sf() {
    return sf;
  },
  get CustomStorage() {
    return CustomStorage;
  },
  get _navPages() {
    return getParts()._navPages;
  },
  get config() {
    return config;
  },
  get dictionaries() {
    return getParts().dictionaries;
  },
  get eventEmitter() {
    return eventEmitter;
  },
};
