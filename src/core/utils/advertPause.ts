import { clock } from "#engine";
import { LoginData } from "../state/LoginData.ts";
import { isTW } from "./channel.ts";
import { FileCtl } from "./FileCtl.ts";

/** On the "tw" channel a button is disabled this long after each advert. The end is stored, so it outlasts the view. */
const pauseMs = 30_000;

/** Call it after a video. One that a card paid for starts no pause. */
export function beginAdvertPause(key: string) {
  if (LoginData.videoCard <= 0) FileCtl.setUserValue(key, clock.now + pauseMs);
}

/** In seconds; 0 when the button need not wait. */
export const advertPauseLeft = (key: string) =>
  isTW() && LoginData.videoCard <= 0 ? Math.max(0, (Number(FileCtl.getUserValue(key)) - clock.now) / 1000) : 0;
