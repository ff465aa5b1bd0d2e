export interface Linking {
  /** Rejects for every scheme but http, https, mailto, tel, sms and the app's own, and when no app can open it. */
  open(url: string): Promise<void>;
  /** The address that launched the app. */
  getInitialUrl(): Promise<string | null>;
  /** A browser would show it on, load it again and tell it to error reports. */
  forgetInitialUrl(): void;
  subscribe(listener: (url: string) => void): () => void;
}
