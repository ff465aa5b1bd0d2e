import { useEffect, useRef } from 'react';

import { CrashReporter } from '@/core/crashReporter';
import { discardFile } from '@/platform/discardFile';

function discard(uri: string) {
  try {
    discardFile(uri);
  } catch (error) {
    CrashReporter.notifyDefect(error);
  }
}

/** Takes the addresses of pictures that are not to outlive the page, also of one that comes too late. */
export function useThrowaways(): (uri: string) => void {
  const held = useRef<string[] | null>([]);
  useEffect(() => {
    held.current ??= [];
    return () => {
      held.current?.forEach(discard);
      held.current = null;
    };
  }, []);
  return (uri) => {
    if (held.current) held.current.push(uri);
    else discard(uri);
  };
}
