import { LoginData } from "../state/LoginData.ts";
import { refreshPrestige } from "./refreshes.ts";

type PrestigeReply = { prestige?: number };

/** Longer than any gap between a reply and the view that shows its prestige. */
const secondsToWait = 3;

let held: PrestigeReply | null = null;
let freeSeconds = 0;

/** Remembers a reply whose prestige is left to an animation, in case that animation never plays. */
export function rememberPrestige(reply: PrestigeReply) {
  if (reply.prestige === undefined) return;
  held = reply;
  freeSeconds = 0;
}

/** Called once a second. Takes the remembered prestige when no view is left that could show it. */
export function takeHeldPrestige(isScreenFree: () => boolean) {
  if (!held) return;
  freeSeconds = isScreenFree() ? freeSeconds + 1 : 0;
  if (freeSeconds < secondsToWait) return;
  const reply = held;
  held = null;
  if ((reply.prestige ?? 0) <= LoginData.prestige) return;
  refreshPrestige(reply, true);
}
