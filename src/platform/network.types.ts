export interface NetworkState {
  isConnected: boolean;
}

export interface Network {
  getState(): Promise<NetworkState>;
  /** Answers the function that ends the subscription. */
  subscribe(listener: (state: NetworkState) => void): () => void;
}
