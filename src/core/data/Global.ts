import { version } from "../../../package.json";

/** The state of this run; nothing of it is stored. */
export class Global {
  static version = version;
  static language = "zh";
  static startTime = 0;
  static lastSpeed = 0;
  static lastURL = "";
  /** How far the device's clock is ahead of the server's, in milliseconds. */
  static offsetTime = 0;
}
