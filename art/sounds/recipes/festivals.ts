import type { Recipes } from "../make/clip.ts";
import { bell, bubble, knock, marimba, musicBox, shaker, whistle } from "../synth/instruments.ts";
import { whoosh } from "../synth/noise.ts";
import { glitter, hits, run, together } from "../synth/phrase.ts";
import { room } from "../synth/room.ts";
import { mix } from "../synth/wave.ts";

const sleigh = (rings: number) =>
  hits(rings, rings * 0.16, () => mix([0, shaker(), 0.5], [0, together(musicBox, "C7 E7", 0.2), 0.25]));

export const sounds: Recipes = {
  balloon_start: () =>
    room(
      mix(
        [0, whoosh(300, 1500, 0.6), 0.4],
        [0.15, run(whistle, "G4 C5 E5 G5", 0.13, 0.14), 0.5],
        [0.68, together(marimba, "C5 E5 G5 C6", 0.9)],
      ),
    ),
  balloon_getTask: () => mix(bubble(330, 0.1), [0.07, run(marimba, "C5 G5", 0.08)]),
  balloon_task: () => room(mix(run(marimba, "G4 C5 E5", 0.08), [0.24, together(bell, "G5 C6"), 0.7])),
  balloon_level_up: () =>
    room(
      mix([0, whoosh(300, 1800, 0.7, 0.7), 0.4], [0.05, run(marimba, "C5 E5 G5 C6 E6", 0.1)], [0.55, glitter(), 0.3]),
    ),
  balloon_level_down: () =>
    room(mix([0, whoosh(1300, 300, 0.8, 0.3), 0.3], [0.05, run(marimba, "G5 E5 D5 C5 G4", 0.14)])),
  Christmas: () => room(mix(sleigh(10), [0.32, run(bell, "E5 G5 C6 G5 E6", 0.16), 0.8]), 0.25),
  christmas_adorn: () => mix(knock(900, 0.04), [0.04, run(bell, "C6 G6", 0.07, 0.6)], [0.05, glitter(0.3), 0.2]),
  christmas_gotReward: () => room(mix([0, sleigh(6), 0.5], [0.05, run(bell, "G5 C6 E6 G6", 0.1)])),
};
