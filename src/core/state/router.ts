/** The page being shown: a copy of its page record with the fields of this visit. */
export interface Route {
  title: string;
  data?: any;
  pageProps?: any;
  [field: string]: any;
}

export interface RouterState {
  route: Route | null;
  /** The app's stack navigator (`@/navigation/navigator`), once it has drawn its first page. */
  navigator: any;
  clockingTab: boolean;
  clockOutTab: boolean;
  /** See `MessagesTab`. */
  messagesTab: number;
}

export const initialRouter = (): RouterState => ({
  route: null,
  navigator: null,
  clockingTab: false,
  clockOutTab: false,
  messagesTab: 0,
});
