import type { Recipes } from "../make/clip.ts";
import { bell, bubble, clank, knock, marimba, motor, musicBox, thud, whistle } from "../synth/instruments.ts";
import { crackle, filter, noise, strew, whoosh } from "../synth/noise.ts";
import { hits, run, together } from "../synth/phrase.ts";
import { echo, room } from "../synth/room.ts";
import { tone } from "../synth/tone.ts";
import { sing } from "../synth/voice.ts";
import { dying, mix, scale, slide, smooth, swell, through } from "../synth/wave.ts";

const broom = (seconds: number) =>
  smooth(scale(filter(noise(seconds), "band", slide(1400, 2600), 0.8), swell(0.3)), 0.02, 0.03);
const fanfare = () =>
  mix(run(marimba, "C5 E5 G5", 0.1), [0.3, together(marimba, "E5 G5 C6", 0.9)], [0.3, together(bell, "C5 G5"), 0.4]);
const burst = () =>
  mix(
    [0, thud(75, 0.35), 0.7],
    [0.03, scale(filter(noise(0.5), "low", slide(2500, 500)), dying(6)), 0.5],
    [0.1, crackle(30, 0.7), 0.6],
  );
const drops = (count: number, seconds: number) =>
  strew(count, seconds, (random) => bubble(500 + 900 * random(), 0.05 + 0.05 * random(), 1.6));
const propeller = (x: number) => 0.75 + 0.25 * Math.sin(x * 2.4 * 2 * Math.PI * 17);

export const sounds: Recipes = {
  build_decorate: () => mix(knock(500), [0.16, knock(560)], [0.32, knock(630)], [0.5, run(marimba, "E5 G5 C6", 0.07)]),
  build_fix: () => mix(clank(660), [0.15, clank(700), 0.8], [0.32, run(marimba, "G5 C6", 0.08)]),
  build_wrench: () =>
    mix(
      hits(5, 0.8, (turn) => clank(587 + turn * 30)),
      [0.9, bell("C6", 0.5), 0.7],
    ),
  build_change_pic: () =>
    room(mix([0, whoosh(400, 2400, 0.3), 0.6], [0.2, bubble(330, 0.12)], [0.28, run(musicBox, "C5 G5 E6 C6", 0.06)])),
  build_extinguish: () =>
    mix(
      smooth(
        scale(filter(noise(1), "band", through(1500, 3200, 2400, 900), 0.8), through(0, 1, 0.8, 0.6, 0)),
        0.05,
        0.1,
      ),
      [0.1, drops(22, 0.8), 0.6],
    ),
  clear: () => mix(broom(0.2), [0.24, broom(0.2)], [0.48, broom(0.24)], [0.72, run(bell, "E6 G6", 0.07, 0.4), 0.3]),
  destory: () => [
    mix(thud(95, 0.3), [0.02, strew(9, 0.35, (random) => knock(240 + 300 * random(), 0.08), 1.6), 0.6]),
    -1,
  ],
  fire: () => [
    mix(
      [0, smooth(scale(filter(noise(1.1), "low", 480), through(0, 1, 0.7, 0.9, 0.5, 0))), 0.7],
      [0, crackle(26, 1), 1.2],
    ),
    -3,
  ],
  water: () => [mix([0, scale(filter(noise(0.9), "band", 1100, 0.6), swell(0.3)), 0.4], [0, drops(20, 0.8)]), -3],
  yanhua: () =>
    room(
      mix(
        [0, tone("sine", slide(500, 1500), 0.45, swell(0.8)), 0.25],
        [0.5, burst()],
        [1.05, burst(), 0.8],
        [0.6, run(musicBox, "G6 E6 C6 A5", 0.09), 0.25],
      ),
      0.3,
      0.7,
    ),
  cloud: () => [mix(whoosh(250, 1100, 0.9, 0.5, 0.8), [0.1, whoosh(900, 300, 0.8, 0.5, 0.8), 0.6]), -4],
  shop_upgrade: () => room(mix(fanfare(), [0.45, run(musicBox, "G5 C6 E6 G6", 0.07), 0.35]), 0.25),
  unlock_effect_2: () =>
    room(mix(knock(700, 0.08), [0.08, clank(1047), 0.3], [0.2, run(bell, "C5 G5 C6 E6", 0.08)]), 0.25),
  bestMayorLvUp: () =>
    room(
      mix(
        fanfare(),
        [0.75, together(marimba, "F5 A5 C6")],
        [1.05, together(marimba, "G5 C6 E6", 1)],
        [1.05, together(bell, "C6 E6 G6"), 0.5],
      ),
      0.25,
    ),
  newGoal_complete: () => room(run(bell, "G5 C6 E6", 0.09), 0.2),
  day3_open: () =>
    room(
      mix(
        [0, whoosh(300, 1800, 0.5), 0.4],
        [0.2, run(marimba, "C5 D5 E5 G5 C6", 0.11)],
        [0.75, together(bell, "C5 E5 G5"), 0.6],
      ),
    ),
  /** A dinosaur, but a little one. */
  kulong: () =>
    sing(
      [
        { vowel: "u", hz: 110, seconds: 0.15, loudness: 0.3 },
        { vowel: "a", hz: 185, seconds: 0.35 },
        { vowel: "o", hz: 150, seconds: 0.3 },
        { vowel: "u", hz: 90, seconds: 0.2, loudness: 0.5 },
      ],
      1.25,
    ),
  airport_sound: () => [
    mix(
      [0, scale(motor(2.4, 130, 175, 165, 110), propeller), 0.7],
      [0, scale(filter(noise(2.4), "band", through(500, 1100, 500), 0.7), swell(0.5)), 0.35],
    ),
    -5,
  ],
  car_move: () => [mix(motor(1.3, 100, 170, 130, 190, 120), [0.25, horn()], [0.45, horn()]), -4],
  business: () => room(mix(run(bell, "G5 E5", 0.16, 0.9), [0.35, run(marimba, "C5 E5 G5 C6", 0.09)])),
  fruit_box_fill: () => mix(knock(320, 0.12), [0.04, thud(120, 0.15), 0.7], [0.14, run(marimba, "E5 G5", 0.07)]),
  flag_fly: () => [mix(whoosh(400, 1600, 0.18), [0.12, knock(480, 0.1)], [0.13, marimba("G4", 0.3), 0.6]), -2],
  dig: () => [
    mix(
      scale(filter(noise(0.14), "band", slide(2200, 700), 1), swell(0.3)),
      [0.08, thud(140, 0.12)],
      [0.12, strew(5, 0.1, () => knock(900, 0.02)), 0.3],
    ),
    -3,
  ],
  merge_down: () => [mix(thud(150, 0.1), [0.02, bubble(300, 0.09, 0.7), 0.7]), -5],
  /** Merging rises through the scale with the level. */
  ...Object.fromEntries(
    ["C5", "D5", "E5", "G5", "A5", "C6", "D6", "E6"].map((note, level) => [
      `merge_lv${level + 1}`,
      () =>
        [
          mix(
            bubble(330 * 1.12 ** level, 0.09),
            [0.05, marimba(note, 0.5)],
            [0.09, echo(bell(note, 0.5), 0.09, 1), 0.3],
          ),
          -2,
        ] as const,
    ]),
  ),
  guide_sound_boat: () => [
    room(mix(together(shipHorn, "C3 G3", 0.5), [0.65, together(shipHorn, "C3 G3", 1)]), 0.3, 0.7),
    -3,
  ],
};

/** Two friendly toots. */
function horn() {
  return mix([0, together(whistle, "E4 G4", 0.13), 0.4]);
}

function shipHorn(note: string | number, seconds = 1) {
  const hz = note === "C3" ? 130.8 : 196;
  return filter(filter(tone("square", hz, seconds, through(0, 1, 1, 1, 0.9, 0)), "low", 1200), "high", 420);
}
