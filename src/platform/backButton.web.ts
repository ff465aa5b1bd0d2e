import type { BackButton } from './backButton.types';

/**
 * The browser's back button, as a phone's. One history entry of our own lies over the app's address: going
 * back removes it, and we lay it again unless the press leaves the app.
 */
const mark = 'back-button';
const handlers: (() => boolean)[] = [];
let isArmed = false;
let isLeaving = false;

function arm() {
  if (!isArmed && handlers.length) {
    isArmed = true;
    window.history.pushState(mark, '');
  }
}

function onPopState(event: PopStateEvent) {
  if (event.state === mark) {
    // Came back with the forward button.
    isArmed = true;
    return;
  }
  isArmed = false;
  isLeaving = false;
  const isHandled = [...handlers].reverse().some((handler) => handler());
  if (isHandled && !isLeaving) {
    arm();
  } else {
    window.history.back();
  }
}

let isListening = false;

function start() {
  if (!isListening) {
    isListening = true;
    isArmed = window.history.state === mark;
    window.addEventListener('popstate', onPopState);
    // When there was nowhere to go back to, the app is still open.
    window.addEventListener('pointerdown', arm, true);
  }
}

export const backButton: BackButton = {
  listen(handler) {
    handlers.push(handler);
    start();
    arm();
    return () => {
      handlers.splice(handlers.indexOf(handler), 1);
    };
  },
  leave() {
    isLeaving = true;
  },
};
