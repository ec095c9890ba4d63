/*
 * Describes the browser by its user agent and keeps a random id in `localStorage`.
 */
import type { Device } from './types';

const ID_STORAGE_KEY = 'device-id';

/**
 * The first match wins. Edge must precede Chrome, because its user agent contains "Chrome/", too.
 */
const browsers = [
  { name: 'edge', mark: /Edg\/([\d.]+)/ },
  { name: 'firefox', mark: /Firefox\/([\d.]+)/ },
  { name: 'chrome', mark: /Chrome\/([\d.]+)/ },
  { name: 'safari', mark: /Version\/([\d.]+).*Safari/ },
];

export const device: Device = {
  info: () => {
    const browser = browsers.find(({ mark }) => mark.test(navigator.userAgent));
    // Takes the first parenthesis up to a semicolon: "(Macintosh; Intel Mac OS X 10_15_7)" gives
    // "Macintosh".
    const system = /\(([^;)]+)/.exec(navigator.userAgent);
    return {
      brand: browser?.name ?? '',
      model: system?.[1] ?? '',
      systemVersion: browser?.mark.exec(navigator.userAgent)?.[1] ?? '',
    };
  },
  uniqueId: async () => {
    const saved = localStorage.getItem(ID_STORAGE_KEY);
    if (saved) return saved;
    const created = crypto.getRandomValues(new Uint32Array(4)).join('-');
    localStorage.setItem(ID_STORAGE_KEY, created);
    return created;
  },
};
