import type { Recipes } from "../make/clip.ts";
import { bell, bubble, coin, marimba, musicBox, thud } from "../synth/instruments.ts";
import { whoosh } from "../synth/noise.ts";
import { glitter, run, shower, together } from "../synth/phrase.ts";
import { room } from "../synth/room.ts";
import { mix } from "../synth/wave.ts";

export const sounds: Recipes = {
  gold: () => mix(coin("B5", 0.12), [0.06, coin("E6", 0.4)], [0.13, shower(5, 0.2), 0.35]),
  build_gold: () => mix(coin("G5", 0.12), [0.05, coin("C6", 0.3)], [0.1, shower(7, 0.3), 0.4]),
  ParkingMoney: () => mix(coin("A5", 0.1), [0.05, coin("E6", 0.25)], [0.1, coin("A6", 0.25), 0.5]),
  diamond: () => room(mix(run(bell, "G5 C6 E6 G6", 0.05, 0.7), [0.15, glitter(0.3), 0.25]), 0.2),
  got_prestige: () => room(mix(run(musicBox, "C5 E5 G5 C6", 0.07, 0.8), [0.25, glitter(0.4), 0.25])),
  get_prestige: () => [mix(bell("C6", 0.6), [0.05, bell("G6", 0.5), 0.5]), -3],
  got_reward_card: () =>
    room(
      mix(
        [0, whoosh(600, 2600, 0.2), 0.4],
        [0.1, run(marimba, "G4 C5 E5 G5", 0.06)],
        [0.3, together(bell, "C6 E6"), 0.4],
      ),
    ),
  resource_fly: () => [mix(bubble(523, 0.08), [0.04, musicBox("G5", 0.3)]), -5],
  star_add: () => mix([0, whoosh(800, 3000, 0.15), 0.3], [0.08, run(bell, "E6 A6", 0.06, 0.6)]),
  shop_star: () => room(mix(thud(130, 0.12), [0.03, run(bell, "C5 G5 C6", 0.07, 0.9)]), 0.2),
  redbag_ht: () =>
    room(mix(run(marimba, "G4 A4 C5 D5 E5 G5", 0.08), [0.45, together(bell, "C5 E5 G5")], [0.5, shower(12, 0.6), 0.4])),
  coolGift: () =>
    room(mix([0, whoosh(300, 2000, 0.4, 0.8), 0.5], [0.35, together(marimba, "C5 E5 G5")], [0.4, glitter(), 0.4])),
  paid_piggy_show: () =>
    mix(
      bubble(220, 0.12, 1.5),
      [0.13, bubble(262, 0.14, 1.6)],
      [0.3, shower(14, 0.6), 0.6],
      [0.35, run(marimba, "C5 E5 G5", 0.1)],
    ),
  VipEffect1: () =>
    room(mix(run(bell, "C5 E5 G5 C6 E6", 0.08), [0.4, together(musicBox, "C5 G5 E6")], [0.4, glitter(0.6), 0.4]), 0.3),
  VipEffect2: () =>
    room(
      mix(
        [0, whoosh(250, 3000, 0.7, 0.8), 0.5],
        [0.6, together(bell, "F5 A5 C6")],
        [0.9, together(bell, "G5 C6 E6")],
        [0.95, glitter(0.7), 0.4],
      ),
      0.3,
    ),
  scratch_win: () =>
    room(mix(run(marimba, "G5 C6 E6 G6", 0.07), [0.3, together(bell, "C6 E6 G6")], [0.3, shower(16, 0.7), 0.4])),
  ParkingRobWin: () => room(mix(run(marimba, "C5 E5 G5 E5 G5 C6", 0.09), [0.5, shower(14, 0.6), 0.5])),
  steal_openbox_reward: () =>
    room(mix(together(marimba, "C5 E5 G5"), [0.12, together(marimba, "E5 G5 C6")], [0.15, shower(18, 0.8), 0.6])),
};
