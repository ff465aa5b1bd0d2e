import { createContext, useContext } from 'react';

import { useAppSelector } from '@/core/hooks';

import { navigator } from './navigator';

/** Within a page it is the navigator of that page, which knows a second tap. */
export const NavigatorContext = createContext(navigator);

/** The current page and the ways to leave it, for screens and bars. */
export function useNavigator() {
  const route = useAppSelector((state) => state.routerReducer.route);
  const { pop, push, resetTo } = useContext(NavigatorContext);
  return { route, goBack: pop, push, resetTo };
}
