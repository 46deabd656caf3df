/*
 * Makes the short tunes that accompany gifts and offers. Most pair a quick run or chord with a
 * later accent, and share one constant that lowers them by 3 dB. Changing it moves these together
 * and keeps their balance.
 */
import type { Recipes } from "../make/clip.ts";
import { bell, bubble, coin, marimba, musicBox, thud } from "../synth/instruments.ts";
import { whoosh } from "../synth/noise.ts";
import { glitter, run, together } from "../synth/phrase.ts";
import { room } from "../synth/room.ts";
import { mix } from "../synth/wave.ts";

/** Offers open by themselves, so they are softer than what the player has earned. */
const opening = -3;

export const sounds: Recipes = {
  gift_open: () => [
    room(mix(bubble(523, 0.1), [0.08, run(marimba, "G5 A5 E6", 0.07)], [0.25, glitter(0.3), 0.3])),
    opening,
  ],
  gift_starter: () => [room(mix(run(musicBox, "C5 E5 G5 E5 G5", 0.09), [0.48, together(bell, "E5 G5 C6")])), opening],
  gift_market: () => [room(mix(run(bell, "E6 C6", 0.22, 0.8), [0.5, coin("G5", 0.2), 0.5])), opening],
  gift_boat: () => [room(mix([0, whoosh(300, 900, 0.7), 0.6], [0.15, run(bell, "G5 G5", 0.18, 0.8)])), opening],
  gift_park: () => [
    mix(together(marimba, "E5 G5"), [0.14, together(marimba, "E5 G5")], [0.32, glitter(0.3), 0.3]),
    opening,
  ],
  // Has its own -6 instead of the shared value, so a change to the offers leaves it as it is.
  gift_unlock: () => [mix(thud(220, 0.06), [0.05, run(bell, "G5 D6", 0.05, 0.5)]), -6],
};
