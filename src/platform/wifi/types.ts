export type WifiNetwork = {
  ssid: string;
  /** Empty for an open network. */
  password: string;
};

export type Wifi = {
  /** On Android, asks for the location permission and to turn on the location service: reading networks needs both. */
  getWifiPermission: () => Promise<boolean>;
  /** Returns whether Wi-Fi is on. Always true on iPhones, which don't report it. */
  getWifiEnabled: () => Promise<boolean>;
  /** Returns the name of the current network, or an empty string if there is none or the phone hides it. */
  getWifiSSID: () => Promise<string>;
  /** Returns the networks in range, or `undefined` on iPhones. */
  getWifiList: () => Promise<readonly string[] | undefined>;
  /** False if customers can only join a network in the phone's settings. */
  canConnect: boolean;
  /** Asks the customer to join a network. Returns true if the phone is connected to it afterwards. */
  wifiConnect: (network: WifiNetwork) => Promise<boolean>;
  openSettings: () => void;
};
