import { Global } from "#core/state/Global.ts";

/** Closes an offer at the player's wish, and runs what the shortage that opened it has left for that case. */
export function decline(view: { close(): void }) {
  const followUp = Global.noPayCallback;
  view.close();
  if (Global.noPayCallback === followUp) Global.noPayCallback = null;
  followUp?.();
}
