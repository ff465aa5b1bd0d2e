export interface Linking {
  /** False for every scheme but http, https, mailto, tel, sms and the app's own. */
  canOpen(url: string): Promise<boolean>;
  /** Rejects for a scheme the app doesn't open and when no app can. */
  open(url: string): Promise<void>;
  /** The address that launched the app. */
  getInitialUrl(): Promise<string | null>;
  /** A browser would show it on, load it again and tell it to error reports. */
  forgetInitialUrl(): void;
  subscribe(listener: (url: string) => void): () => void;
}
