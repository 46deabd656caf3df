/*
 * Makes the sounds of moving over the board, of cards and of jigsaw pieces. Recipes layer short
 * knocks, notes and motifs, where a number before a layer is its start in seconds and one after it
 * its weight. A pair of a sound and a number shifts the final loudness by that many decibels; a
 * bare sound keeps the usual level.
 */
import type { Recipes } from "../make/clip.ts";
import { bell, bubble, knock, marimba, thud } from "../synth/instruments.ts";
import { strew, whoosh } from "../synth/noise.ts";
import { glitter, hits, motifs, run, together } from "../synth/phrase.ts";
import { room } from "../synth/room.ts";
import { mix } from "../synth/wave.ts";

/** A card or a piece of card that snaps into place. */
const snap = () => mix([0, whoosh(1500, 3000, 0.08), 0.4], [0.05, knock(1100, 0.05)]);

/**
 * The wood sounds about one and a half times as high as the note, a fifth above: 784 over the 523
 * of C5. With -12 a step ends at -30 dB instead of -18.
 */
const step = (note: string, wood: number) => () =>
  [mix(knock(wood, 0.05), [0, marimba(note, 0.08), 0.5]), -12] as const;

/** A wheel's clicks, slower and slower. */
const wheel = (clicks: number, seconds: number) =>
  hits(
    clicks,
    seconds,
    (click) => knock(1047 - click * 6, 0.04),
    (part) => part ** 1.8,
  );

/**
 * The four steps use C, D, E and G, notes that go together in whatever order they are heard.
 */
export const sounds: Recipes = {
  role: step("C5", 784),
  "role~2": step("D5", 880),
  "role~3": step("E5", 988),
  "role~4": step("G5", 1175),
  /** The figure lands after 0.56 s. */
  special_piece: () => [mix(bubble(523, 0.3, 2), [0.56, thud(196, 0.12), 0.6], [0.56, marimba("C6", 0.3), 0.8]), -6],
  dice_boxfull: () => mix(knock(600), [0.07, knock(720)], [0.14, run(marimba, "G5 C6", 0.08)]),
  /** A card's motif follows in the same moment. */
  dice_jigsaw: () => [mix(snap(), [0.08, marimba("C6", 0.3), 0.4]), -8],
  jigsaw_load: () => [mix(snap(), [0.06, marimba("G5", 0.25), 0.5]), -6],
  jigsaw_load_all: () => room(mix(snap(), [0.12, snap()], [0.24, motifs.card()], [0.55, together(bell, "D6 G6"), 0.5])),
  // The scattered knocks fill the first 0.45 s and the two notes start right then, so both numbers
  // belong together.
  jigsaw_map_refresh: () => [
    mix(
      strew(9, 0.45, (random) => knock(800 + 500 * random(), 0.04)),
      [0.45, run(marimba, "C5 G5", 0.08)],
    ),
    -2,
  ],
  // The bell at 2.45 s marks the stop, just after the 2.4 s of clicks; change one with the other.
  lunpan_roll: () => [mix(wheel(28, 2.4), [2.45, bell("C6", 0.7), 0.5]), -4],
  card_open: () => room(mix([0, whoosh(700, 2600, 0.22), 0.7], [0.15, motifs.card()])),
  card_level_up: () =>
    room(
      mix(
        [0, whoosh(500, 2500, 0.3), 0.4],
        [0.1, motifs.card()],
        [0.36, together(marimba, "C5 G5 C6 E6")],
        [0.42, glitter(0.4), 0.3],
      ),
    ),
  card_unlock: () =>
    room(mix(knock(880), [0.1, motifs.card()], [0.36, together(bell, "E5 G5 C6"), 0.7], [0.4, glitter(), 0.3])),
  steal_ht: () => room(run(marimba, "D5 F5 D5 A5 G5 A5", 0.11, 0.4)),
  // The signet sounds share the chord of C major: the start plays C5 and G5, the next one E5, and
  // the end all three together.
  signet_start: () => mix([0, whoosh(400, 1500, 0.2), 0.5], [0.15, run(marimba, "C5 G5", 0.1)]),
  signet_next: () => [mix(thud(140, 0.1), [0.03, marimba("E5", 0.3)]), -3],
  signet_end: () => room(mix(thud(100, 0.18), [0.08, together(marimba, "C5 E5 G5")], [0.2, bell("C6"), 0.5])),
};
