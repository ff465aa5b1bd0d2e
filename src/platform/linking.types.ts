export interface Linking {
  /** False for every scheme but http, https, mailto, tel, sms and the app's own. */
  canOpen(url: string): Promise<boolean>;
  /** Rejects for a scheme the app doesn't open and when no app can. */
  open(url: string): Promise<void>;
  /** The address that launched the app. */
  getInitialUrl(): Promise<string | null>;
  /** Call it once that address has been followed: a browser tab still has it when it is loaded again. */
  forgetInitialUrl(): void;
  subscribe(listener: (url: string) => void): () => void;
}
