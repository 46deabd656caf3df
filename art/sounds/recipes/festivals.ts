/*
 * Makes the sounds of the balloon and Christmas events. The balloon ones lean on shared motifs,
 * rising for success and falling for a loss. The Christmas ones put bells over a knock or over
 * sleigh bells, whose length grows by 0.16 s per ring.
 */
import type { Recipes } from "../make/clip.ts";
import { bell, knock, marimba, musicBox, shaker, whistle } from "../synth/instruments.ts";
import { whoosh } from "../synth/noise.ts";
import { glitter, hits, motifs, run, together, triumph } from "../synth/phrase.ts";
import { room } from "../synth/room.ts";
import { mix } from "../synth/wave.ts";

const sleigh = (rings: number) =>
  hits(rings, rings * 0.16, () => mix([0, shaker(), 0.5], [0, together(musicBox, "C7 E7", 0.2), 0.25]));

export const sounds: Recipes = {
  balloon_start: () =>
    room(mix([0, whoosh(300, 1500, 0.4), 0.4], [0.15, motifs.guild()], [0.5, together(marimba, "C5 G5 C6", 0.9)])),
  balloon_getTask: () => [motifs.guild(), -6],
  balloon_task: () => [motifs.goal(), -6],
  balloon_level_up: () => [triumph("C5 D5 E5 G5", (note) => whistle(note, 1.6)), 3],
  // Wind and notes both fall here, and it ends at -21 dB, 6 dB softer than the level up at -15.
  balloon_level_down: () => [
    room(mix([0, whoosh(1300, 300, 0.8, 0.3), 0.3], [0.05, run(marimba, "A5 G5 E5 D5 C5", 0.14)])),
    -3,
  ],
  // The bells start at 0.32 s, two rings in, and follow 0.16 s apart, so they keep to the sleigh's
  // beat.
  Christmas: () => room(mix(sleigh(10), [0.32, run(bell, "E5 G5 C6 G5 E6", 0.16), 0.8]), 0.25),
  christmas_adorn: () => mix(knock(900, 0.04), [0.04, run(bell, "C6 G6", 0.07, 0.6)], [0.05, glitter(0.3), 0.2]),
  christmas_gotReward: () => room(mix([0, sleigh(6), 0.5], [0.05, run(bell, "G5 C6 E6 G6", 0.1)])),
};
