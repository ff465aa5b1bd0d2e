import { useEffect, useRef } from 'react';

import { LockLayer } from './LockLayer';
import { forgetScene, getScene, navigator } from './navigator';
import { PageRenderer } from './PageRenderer';
import { _navPages, type Route } from './pages';

/** One page of the stack, for as long as it is drawn. */
export function Scene({ id }: { id: string }) {
  // A page on its way out is no longer in the stack, but still drawn.
  const last = useRef<Route>(undefined);
  last.current = getScene(id)?.route ?? last.current;
  useEffect(() => () => forgetScene(id), [id]);
  if (!last.current) {
    return null;
  }
  const page = <PageRenderer route={last.current} navigator={navigator} pageProps={last.current.pageProps} />;
  return last.current.title === _navPages.LockScreen.title ? <LockLayer>{page}</LockLayer> : page;
}
