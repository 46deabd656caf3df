/*
 * Makes the sounds of earning and winning, from a single payment to a big prize. Small gains are a
 * few notes or coins, mostly lowered by 6 dB; bigger ones add chords, showers of coins and the
 * echo of a room. Layers start a little after one another, so that the first is heard clearly
 * before the rest covers it.
 */
import type { Recipes } from "../make/clip.ts";
import { bell, bubble, coin, marimba, musicBox, thud } from "../synth/instruments.ts";
import { whoosh } from "../synth/noise.ts";
import { glitter, motifs, run, shower, together, triumph } from "../synth/phrase.ts";
import { room } from "../synth/room.ts";
import { mix } from "../synth/wave.ts";

/** Heard all day long: it has several takes, short and soft. */
const pay = (low: string, high: string, coins: number) => () =>
  [mix(coin(low, 0.1), [0.05, coin(high, 0.25)], [0.1, shower(coins, 0.12), 0.25]), -6] as const;

/**
 * Each take rises by a fourth, such as G5 to C6, so they sound like the same event at different
 * pitches.
 */
export const sounds: Recipes = {
  gold: pay("G5", "C6", 3),
  "gold~2": pay("A5", "D6", 4),
  "gold~3": pay("E5", "A5", 5),
  // The notes of the first payment, but with 7 coins instead of 3 and without the -6, so it is 6
  // dB louder.
  build_gold: () => mix(coin("G5", 0.12), [0.05, coin("C6", 0.3)], [0.1, shower(7, 0.3), 0.4]),
  ParkingMoney: () => [mix(coin("A5", 0.1), [0.05, coin("E6", 0.25)], [0.1, coin("A6", 0.25), 0.5]), -6],
  diamond: () => [mix(run(bell, "A5 E6 A6", 0.05, 0.5), [0.15, glitter(0.3), 0.25]), -6],
  got_prestige: () => [mix(motifs.star(), [0.14, glitter(0.3), 0.2]), -6],
  get_prestige: () => [motifs.star(), -6],
  got_reward_card: () =>
    room(mix([0, whoosh(600, 2600, 0.2), 0.4], [0.1, motifs.card()], [0.36, together(bell, "C6 E6"), 0.4])),
  resource_fly: () => [mix(bubble(523, 0.08), [0.04, musicBox("G5", 0.3)]), -6],
  star_add: () => [mix([0, whoosh(800, 3000, 0.15), 0.3], [0.08, motifs.star()]), -6],
  shop_star: () => room(mix(thud(130, 0.12), [0.03, run(bell, "C5 G5 C6", 0.07, 0.9)]), 0.2),
  // Six notes 0.08 s apart put the last at 0.4 s, so the chord at 0.45 s follows the run. Adding
  // notes means moving the chord and the shower.
  redbag_ht: () =>
    room(mix(run(marimba, "G5 A5 C6 D6 E6 G6", 0.08), [0.45, together(bell, "C5 E5 G5")], [0.5, shower(12, 0.6), 0.4])),
  coolGift: () => [
    room(mix([0, whoosh(300, 2000, 0.4, 0.8), 0.5], [0.35, together(marimba, "C5 E5 G5")], [0.4, glitter(), 0.4])),
    -3,
  ],
  paid_piggy_show: () => [
    mix(
      bubble(440, 0.12, 1.5),
      [0.13, bubble(523, 0.14, 1.6)],
      [0.3, shower(14, 0.6), 0.6],
      [0.35, run(marimba, "G5 A5 D6", 0.1)],
    ),
    -3,
  ],
  VipEffect1: () =>
    room(mix(run(bell, "G5 A5 D6 E6", 0.08), [0.36, together(musicBox, "C5 G5 E6")], [0.4, glitter(0.6), 0.4]), 0.3),
  // Among the loudest here: +3 raises it to -15 dB.
  VipEffect2: () => [triumph("E5 G5 C6 E6", musicBox), 3],
  scratch_win: () =>
    room(mix(run(marimba, "G5 C6 E6 G6", 0.07), [0.3, together(bell, "C6 E6 G6")], [0.3, shower(16, 0.7), 0.4])),
  ParkingRobWin: () => room(mix(run(marimba, "C5 E5 G5 E5 G5 C6", 0.09), [0.5, shower(14, 0.6), 0.5])),
  steal_openbox_reward: () =>
    room(mix(together(marimba, "C5 E5 G5"), [0.12, together(marimba, "E5 G5 C6")], [0.15, shower(18, 0.8), 0.6])),
};
