export interface Position {
  coords: {
    latitude: number;
    longitude: number;
    accuracy: number | null;
  };
  timestamp: number;
  /** Made up by a mock-location provider (Android tells). */
  mocked?: boolean;
}

export interface PositionOptions {
  isHighAccuracy: boolean;
  timeoutMs: number;
}

export interface WatchOptions {
  isHighAccuracy: boolean;
  distanceFilter: number;
}

export interface Location {
  /** One fresh fix. Android may ask the user to switch location services on. */
  getCurrentPosition(options: PositionOptions): Promise<Position>;
  /** Answers the function that ends the watch; it may be called at any time, also twice. */
  watchPosition(
    options: WatchOptions,
    onPosition: (position: Position) => void,
    onError: (error: Error) => void,
  ): () => void;
}
