import type { Navigator } from './navigator';
import type { Route } from './pages';

/** What every screen receives, besides the fields of its route's `pageProps`. */
export interface ScreenProps<Data = any> {
  testID: string;
  route: Route<Data>;
  navigator: Navigator;
}
