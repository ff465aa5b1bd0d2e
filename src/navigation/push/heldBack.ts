import { backButton } from '@/platform/backButton';

let release: (() => void) | null = null;

/** Keeps a back press from leaving the app while start-up is on its way to an opened notification. */
export function holdBack() {
  release ??= backButton.listen(() => true);
}

export function releaseBack() {
  release?.();
  release = null;
}
