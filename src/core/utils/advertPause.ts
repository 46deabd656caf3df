import { clock } from "#engine";
import { isTW } from "./channel.ts";
import { FileCtl } from "./FileCtl.ts";
import { skipsAdverts } from "./vip.ts";

/** On the "tw" channel a button is disabled this long after each advert. The end is stored, so it outlasts the view. */
const pauseMs = 30_000;

/** Call it after a video. A reward that came without one starts no pause. */
export function beginAdvertPause(key: string) {
  if (!skipsAdverts()) FileCtl.setUserValue(key, clock.now + pauseMs);
}

/** In seconds; 0 when the button need not wait. A much longer pause was stored before the device's date was put right. */
export function advertPauseLeft(key: string) {
  const left = Number(FileCtl.getUserValue(key)) - clock.now;
  return isTW() && !skipsAdverts() && left > 0 && left < 2 * pauseMs ? left / 1000 : 0;
}
