import { useAppSelector } from '@/core/hooks';

import { navigator } from './navigator';

/** The current page and the ways to leave it, for screens and bars. */
export function useNavigator() {
  const route = useAppSelector((state) => state.routerReducer.route);
  return { route, goBack: navigator.pop, push: navigator.push, resetTo: navigator.resetTo };
}
