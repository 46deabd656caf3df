import type { Recipes } from "../make/clip.ts";
import { bell, bubble, knock, marimba, musicBox, pluck, thud } from "../synth/instruments.ts";
import { strew, whoosh } from "../synth/noise.ts";
import { glitter, hits, run, together } from "../synth/phrase.ts";
import { room } from "../synth/room.ts";
import { mix } from "../synth/wave.ts";

/** A card or a piece of card that snaps into place. */
const snap = () => mix([0, whoosh(1500, 3000, 0.08), 0.4], [0.05, knock(1100, 0.05)]);

/** A wheel's clicks, slower and slower. */
const wheel = (clicks: number, seconds: number) =>
  hits(
    clicks,
    seconds,
    (click) => knock(1047 - click * 6, 0.04),
    (part) => part ** 1.8,
  );

export const sounds: Recipes = {
  role: () => [mix(knock(392, 0.05), [0, bubble(262, 0.06, 1.4), 0.5]), -12],
  special_piece: () => [mix(bubble(262, 0.26, 2.6), [0.42, thud(130, 0.12), 0.7], [0.44, marimba("G4", 0.3), 0.5]), -4],
  dice_boxfull: () => mix(knock(600), [0.07, knock(720)], [0.14, run(marimba, "G5 C6", 0.08)]),
  dice_jigsaw: () => mix(snap(), [0.1, run(musicBox, "E5 A5 C6", 0.07)]),
  jigsaw_load: () => [mix(snap(), [0.06, marimba("G5", 0.25), 0.5]), -3],
  jigsaw_load_all: () =>
    room(
      mix(snap(), [0.12, snap()], [0.24, run(marimba, "C5 E5 G5 C6", 0.09)], [0.55, together(bell, "C6 E6 G6"), 0.5]),
    ),
  jigsaw_map_refresh: () => [
    mix(
      strew(9, 0.45, (random) => knock(800 + 500 * random(), 0.04)),
      [0.45, run(marimba, "C5 G5", 0.08)],
    ),
    -2,
  ],
  lunpan_roll: () => [mix(wheel(28, 2.4), [2.45, bell("C6", 0.7), 0.5]), -4],
  card_open: () => mix([0, whoosh(700, 2600, 0.22), 0.7], [0.15, run(musicBox, "G5 C6", 0.07)]),
  card_level_up: () =>
    room(mix([0, whoosh(500, 2500, 0.3), 0.4], [0.1, run(marimba, "C5 E5 G5 C6 E6", 0.07)], [0.42, glitter(0.4), 0.3])),
  card_unlock: () =>
    room(
      mix(
        knock(880),
        [0.1, run(pluck, "C5 G5 C6", 0.08)],
        [0.3, together(bell, "E5 G5 C6"), 0.7],
        [0.35, glitter(), 0.3],
      ),
    ),
  steal_ht: () => room(run(marimba, "A4 C5 A4 E5 D5 E5", 0.11, 0.4)),
  signet_start: () => mix([0, whoosh(400, 1500, 0.2), 0.5], [0.15, run(marimba, "C5 G5", 0.1)]),
  signet_next: () => [mix(thud(140, 0.1), [0.03, marimba("E5", 0.3)]), -3],
  signet_end: () => room(mix(thud(100, 0.18), [0.08, together(marimba, "C5 E5 G5")], [0.2, bell("C6"), 0.5])),
};
