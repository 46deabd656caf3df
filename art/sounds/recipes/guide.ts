/*
 * Maps sound names to recipes for babbled speech and for a handful of short effects. Each recipe
 * is a function, so nothing is synthesised until it is called, and it returns either a bare wave
 * or a wave with a number for its level. Inside a mix, a piece is written as its start in seconds,
 * its wave and its loudness, or as a bare wave; pieces overlap wherever their times do.
 */
import type { Recipe, Recipes } from "../make/clip.ts";
import { knock, marimba } from "../synth/instruments.ts";
import { crackle, filter, noise, strew, whoosh } from "../synth/noise.ts";
import { run } from "../synth/phrase.ts";
import { room } from "../synth/room.ts";
import { babble, sing } from "../synth/voice.ts";
import { dying, mix, scale, slide, through } from "../synth/wave.ts";

const lines = {
  guide_slingshot1: "ne-ya, ba-no-mi, da-lu-me?",
  guide_slingshot2: "mo-mi-na, ta-li, ba-no-ma-de",
  guide_slingshot3: "wa, lo-mi-da, ne-ba-no?",
  guide_slingshot4: "ya-ya, mi-no-ta, la-me",
  guide_1_1: "ne-ya, mi-no-ta-la, ba-mi-de?",
  guide_1_2: "da-lu-me, no-ba-li-ya",
  guide_1_3: "wa, ta-li-mo, ba-no-ya",
  guide_1_4: "mo-na, de-lu, mi-ta-ba",
  guide_1_5: "ta-mi, no-la-ya",
  guide_1_6: "ya-ya, lo-mi-da-ne",
  guide_1_7: "wa, ba-li-no, me-da-lu",
  guide_1_8: "ne-mo-ta, li-ba, da-me-no",
  guide_1_9: "ya, mi-na-lo, ta-ba-de",
  guide_guildMatch1: "ya-ne, mo-ta-li, ba-da-no-me",
  guide_guildMatch2: "mi-lo-ta, ne-ba, da-mi-ya",
  guide_guildMatch3: "ta-na-mo, li-ba-de, wa-ya",
  guide_guildMatch4: "wa, no-mi-la, de-ta-ba",
  guide_goldwash1: "ne-ya, da-mo-li, ta-ba-me",
  guide_goldwash2: "lo-ba-mi, na-de, mo-ta-ya",
  guide_goldwash3: "ya, ta-mi-no, ba-lu-de",
  guide_addgoldpet_1: "lo-mi-ba, ta-ne-ya",
  guide_addgoldpet_3: "mi-da-no, la-me, ba-lu?",
  guide_addgoldpet_4: "wa, ne-ta-mo-ya",
};
/**
 * Gives each line an entry under the language's prefix, such as `guide/zh/guide_1_1`. The language
 * changes only the name: both sets babble the same 23 lines.
 */
const spoken = (language: string) =>
  Object.entries(lines).map(([name, line]): [string, Recipe] => [
    `guide/${language}/${name}`,
    () => [babble(line), -6],
  ]);

const cheer = (random: () => number) => {
  // A draw of 0.5 starts the voice at 370 Hz, lifts it to 481 Hz and lets it settle at 407 Hz.
  // Each voice draws its own pitch, so the nine sound like a crowd and not like one singer.
  const hz = 240 + 260 * random();
  return sing([
    { vowel: "e", hz, seconds: 0.15, loudness: 0.3 },
    { vowel: "e", hz: hz * 1.3, seconds: 0.5 },
    { vowel: "i", hz: hz * 1.1, seconds: 0.3, loudness: 0.7 },
  ]);
};
/**
 * The low-pass closes from 700 to 120 Hz, so the noise grows duller as it rolls away.
 */
const rumble = (seconds: number) => filter(filter(noise(seconds), "low", slide(700, 120)), "high", 50);
const clap = () => scale(filter(noise(0.03), "band", 1300, 1.2), dying());

export const sounds: Recipes = {
  ...Object.fromEntries([...spoken("zh"), ...spoken("tc")]),
  guide_sound_cheer: () =>
    room(
      mix(
        [0, strew(9, 0.6, cheer), 0.4],
        [0.3, strew(40, 1.3, clap), 0.7],
        [0.1, run(marimba, "C5 E5 G5 C6", 0.1), 0.6],
      ),
    ),
  guide_sound_photo: () => [
    mix(knock(1300, 0.03), [0.06, knock(900, 0.04)], [0.08, whoosh(2500, 1200, 0.12), 0.4]),
    -3,
  ],
  // The noise rises from nothing and returns to it over 3 s, and the crackle is over by then, so
  // the end is not cut off.
  guide_sound_rain: () => [
    mix([0, scale(filter(noise(3), "band", 2300, 0.5), through(0, 0.8, 1, 1, 0.8, 0)), 0.4], crackle(120, 2.8, 1300)),
    -6,
  ],
  guide_sound_thunder: () =>
    room(
      mix(scale(rumble(2.2), through(0, 1, 0.5, 0.8, 0.4, 0.3, 0.1, 0)), [
        0.02,
        scale(filter(noise(0.25), "band", 900, 0.6), dying(5)),
        0.5,
      ]),
      0.3,
      0.8,
    ),
};
