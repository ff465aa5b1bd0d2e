export interface BackButton {
  /** Handlers are asked from the latest to the earliest, until one answers true. Returns the way out. */
  listen(handler: () => boolean): () => void;
  /** Called by a handler: the press leaves the app, whatever earlier handlers would do with it. */
  leave(): void;
}
