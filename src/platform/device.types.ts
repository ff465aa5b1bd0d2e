export interface DeviceFacts {
  /** The same for every start of this installation. */
  readonly uniqueId: string;
  readonly hasNotch: boolean;
  /** Such as "iPhone14,5"; empty when the system doesn't tell. */
  readonly modelId: string;
  readonly systemVersion: string;
  getFontScale(): Promise<number>;
}
