/** What draws the stack of pages; the navigator tells it which ones, by their keys. */
export interface PageContainer {
  isReady(): boolean;
  /** The first page first, the presented one last. */
  getKeys(): readonly string[];
  setKeys(keys: readonly string[]): void;
}
