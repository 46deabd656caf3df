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

/** In seconds; 0 when the button need not wait. */
export const advertPauseLeft = (key: string) =>
  isTW() && !skipsAdverts() ? Math.max(0, (Number(FileCtl.getUserValue(key)) - clock.now) / 1000) : 0;
