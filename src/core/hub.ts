import { config } from '@/core/config';
import { c } from '@/core/constants';
import { eventEmitter } from '@/core/emitter';
import { late } from '@/core/late';
import { sf } from '@/core/sharedFunctions';
import { CustomStorage } from '@/core/storage';

/**
 * The app's shared services in one place, each looked up at the moment of use. Code that needs only one of
 * them imports it from its own module.
 */
export const hub = {
  get l() {
    return late.l;
  },
  get t() {
    return late.t;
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
    return late._navPages;
  },
  get config() {
    return config;
  },
  get dictionaries() {
    return late.dictionaries;
  },
  get eventEmitter() {
    return eventEmitter;
  },
};
