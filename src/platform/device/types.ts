export type DeviceInfo = { brand: string; model: string; systemVersion: string };

export type Device = {
  info: () => DeviceInfo;
  /** Returns the same id after each restart. */
  uniqueId: () => Promise<string>;
};
