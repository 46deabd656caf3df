import { host } from "#engine";
import { LoginData } from "../state/LoginData.ts";

const own = (key: string) => `${LoginData.uid}_${key}`;

/** Local storage, separate for each player. */
export const FileCtl = {
  getUserValue(key: string): string | null {
    const value = host.storage.getItem(own(key));
    if (value) return value;
    // Older versions kept one value for all who played on the device.
    const shared = host.storage.getItem(key);
    if (shared) host.storage.setItem(own(key), shared);
    host.storage.removeItem(key);
    return shared;
  },

  setUserValue(key: string, value: string | number) {
    host.storage.setItem(own(key), String(value));
  },

  removeUserValue(key: string) {
    host.storage.removeItem(own(key));
  },
};
