export type WifiNetwork = {
  ssid: string;
  /** Empty for an open network. */
  password: string;
};

export type Wifi = {
  /**
   * Whether the app may know of networks. Android tells only who may locate the phone, and only while that can be located:
   * it asks the customer for both.
   */
  getWifiPermission: () => Promise<boolean>;
  /** Whether it is switched on. An iPhone doesn't tell, and counts as on. */
  getWifiEnabled: () => Promise<boolean>;
  /** The network that the phone is on; an empty text for none, and where the phone doesn't tell. */
  getWifiSSID: () => Promise<string>;
  /** The networks in range. An iPhone doesn't tell. */
  getWifiList: () => Promise<readonly string[] | undefined>;
  /** False where only the customer can join a network, in the system's settings. */
  canConnect: boolean;
  /** Joins a network, if the customer agrees, and tells whether the phone is on it then. */
  wifiConnect: (network: WifiNetwork) => Promise<boolean>;
  openSettings: () => void;
};
