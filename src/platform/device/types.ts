export type DeviceInfo = { brand: string; model: string; systemVersion: string };

export type Device = {
  info: () => DeviceInfo;
  /** The same text at every call, and after a restart. */
  uniqueId: () => Promise<string>;
};
