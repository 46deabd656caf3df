/*
 * Makes the sounds of a town: building, cleaning, fire and water, fireworks, vehicles, shops and
 * merging. Small helpers shape one stroke, burst or toot, and the recipes repeat them at set times
 * in seconds, several of them to match a picture. Recipes run only when they are called; the
 * entries for shops and merging are generated, so one change there alters a whole family of
 * sounds. Times that must agree stand in separate places, as with a rocket and its burst.
 */
import type { Recipes } from "../make/clip.ts";
import { bell, bubble, clank, knock, marimba, motor, musicBox, thud, whistle } from "../synth/instruments.ts";
import { crackle, filter, noise, strew, whoosh } from "../synth/noise.ts";
import { glitter, motifs, run, together } from "../synth/phrase.ts";
import { echo, room } from "../synth/room.ts";
import { tone } from "../synth/tone.ts";
import { sing } from "../synth/voice.ts";
import { dying, mix, scale, slide, smooth, swell, through } from "../synth/wave.ts";

/**
 * The band climbs from 1400 to 2600 Hz while the loudness swells, which gives a stroke its
 * direction.
 */
const broom = (seconds: number) =>
  smooth(scale(filter(noise(seconds), "band", slide(1400, 2600), 0.8), swell(0.3)), 0.02, 0.03);
/**
 * The pitch changes just the knock; the thud stays at 180 Hz, so strokes at rising pitches still
 * come from the same tool.
 */
const hammer = (pitch: number) => mix(knock(pitch, 0.09), [0, thud(180, 0.1), 0.5]);
/**
 * Climbs for 0.45 s. `yanhua` starts each burst that long after its rocket, as with 1.2 and 1.65
 * s, so a new length here means new burst times there.
 */
const rocket = () => mix(knock(700, 0.05), tone("sine", slide(500, 1500), 0.45, swell(0.8)));
/** A shop's next level: players buy several in a second. */
const level = (low: string, high: string) => () =>
  [mix(knock(784, 0.05), [0.03, run(marimba, `${low} ${high}`, 0.06, 0.3)], [0.12, bell(high, 0.4), 0.4]), -6] as const;
const burst = () =>
  mix(
    [0, thud(75, 0.35), 0.7],
    [0.03, scale(filter(noise(0.5), "low", slide(2500, 500)), dying(6)), 0.5],
    [0.1, crackle(30, 0.7), 0.6],
  );
const drops = (count: number, seconds: number) =>
  strew(count, seconds, (random) => bubble(500 + 900 * random(), 0.05 + 0.05 * random(), 1.6));
/**
 * Loudness that flutters between 0.5 and 1, 17 times a second. `x` runs from 0 to 1 over the
 * sound, and 2.4 is the length in seconds that `airport_sound` gives its motor: change one and the
 * other must follow, or the flutter changes speed.
 */
const propeller = (x: number) => 0.75 + 0.25 * Math.sin(x * 2.4 * 2 * Math.PI * 17);

export const sounds: Recipes = {
  /** Three strokes in a cloud of dust, as their picture has them. */
  build_decorate: () => [
    mix([0, whoosh(500, 1300, 0.4), 0.3], [0.45, hammer(587)], [0.92, hammer(659)], [1.38, hammer(784)]),
    -3,
  ],
  // Two blows on metal, the second a little higher, and then two notes that say the work is done.
  build_fix: () => mix(clank(660), [0.15, clank(700), 0.8], [0.32, run(marimba, "G5 C6", 0.08)]),
  build_wrench: () => [
    mix(
      [0, whoosh(700, 1800, 0.3), 0.2],
      [0.55, clank(587)],
      [0.91, clank(659)],
      [1.28, clank(784)],
      [1.35, bell("G5", 0.5), 0.5],
    ),
    -3,
  ],
  build_change_pic: () =>
    room(mix([0, whoosh(400, 2400, 0.3), 0.6], [0.2, bubble(330, 0.12)], [0.28, run(musicBox, "C5 G5 E6 C6", 0.06)])),
  build_extinguish: () => [
    mix(
      smooth(
        scale(filter(noise(1), "band", through(1500, 3200, 2400, 900), 0.8), through(0, 1, 0.8, 0.6, 0)),
        0.05,
        0.1,
      ),
      [0.1, drops(22, 0.8), 0.6],
    ),
    -6,
  ],
  /** Four strokes of a broom, and what it leaves shines. */
  clear: () => [
    mix(
      broom(0.34),
      [0.375, broom(0.34)],
      [0.75, broom(0.34)],
      [1.125, broom(0.34)],
      [1.45, run(bell, "E6 G6", 0.07, 0.4), 0.3],
    ),
    -6,
  ],
  // The thud is the fall itself, and nine knocks between 240 and 540 Hz follow as the pieces.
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
  // The noise is the stream and stays in the back at 0.4; the twenty drops at full loudness make
  // it sound wet.
  water: () => [mix([0, scale(filter(noise(0.9), "band", 1100, 0.6), swell(0.3)), 0.4], [0, drops(20, 0.8)]), -3],
  /** Four rockets, as their picture has them; the last is the biggest. */
  yanhua: () => [
    room(
      mix(
        ...[0, 0.5, 1, 1.2].map((start) => [start, rocket(), 0.15] as const),
        [0.45, burst(), 0.6],
        [0.95, burst(), 0.7],
        [1.45, burst(), 0.6],
        [1.65, burst(), 1.2],
        [1.65, together(bell, "C5 E5 G5 C6", 1.8), 0.5],
        [1.75, glitter(0.8), 0.3],
      ),
      0.3,
      0.9,
    ),
    2,
  ],
  // One gust climbs from 250 to 1100 Hz while the other sinks from 900 to 300 Hz, so they cross
  // and the wind seems to pass by.
  cloud: () => [mix(whoosh(250, 1100, 0.9, 0.5, 0.8), [0.1, whoosh(900, 300, 0.8, 0.5, 0.8), 0.6]), -6],
  shop_upgrade: level("C5", "G5"),
  "shop_upgrade~2": level("D5", "A5"),
  "shop_upgrade~3": level("E5", "C6"),
  "shop_upgrade~4": level("G5", "D6"),
  unlock_effect_2: () =>
    room(mix(knock(700, 0.08), [0.08, clank(1047), 0.3], [0.2, run(bell, "G5 D6 C6 E6", 0.08)]), 0.25),
  /** One level of a pass; climbing several, it is heard once a second. */
  bestMayorLvUp: () =>
    mix(run(marimba, "G5 C6", 0.08, 0.4), [0.16, together(marimba, "C5 G5 C6 E6", 0.7)], [0.2, glitter(0.4), 0.3]),
  newGoal_complete: () => room(mix(motifs.goal(), [0.18, together(bell, "E5 G5 C6"), 0.5]), 0.2),
  // The run steps every 0.11 s from 0.2 s, so its fifth note falls at 0.64 s and the bell chord
  // takes the next step at 0.75 s.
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
  // The motor and the air around it both last 2.4 s and must stay equal, so that neither is left
  // alone at the end.
  airport_sound: () => [
    mix(
      [0, scale(motor(2.4, 130, 175, 165, 110), propeller), 0.7],
      [0, scale(filter(noise(2.4), "band", through(500, 1100, 500), 0.7), swell(0.5)), 0.35],
    ),
    -6,
  ],
  // Each toot lasts 0.13 s, so starts at 0.25 and 0.45 s leave a short gap between the two.
  car_move: () => [mix([0, motor(1.3, 200, 340, 260, 380, 240), 0.7], [0.25, horn()], [0.45, horn()]), -3],
  business: () => room(mix(run(bell, "G5 E5", 0.16, 0.9), [0.35, run(marimba, "D5 G5 A5 D6", 0.09)])),
  // The whoosh lasts 0.16 s and the knock comes at 0.14 s, so the throw runs into the landing
  // without a pause.
  fruit_box_fill: () => [
    mix(
      [0, whoosh(900, 1900, 0.16), 0.3],
      [0.14, knock(523, 0.1)],
      [0.15, thud(180, 0.12), 0.7],
      [0.24, run(marimba, "E5 G5", 0.07)],
    ),
    -6,
  ],
  /** It is in the ground already; the cloth unfolds. */
  flag_fly: () => [mix(knock(620, 0.1), [0, marimba("G5", 0.3), 0.6], [0.04, whoosh(500, 1900, 0.25), 0.6]), -6],
  dig: () => [
    mix(
      thud(180, 0.1),
      [0, scale(filter(noise(0.2), "band", slide(2600, 1100), 1), dying())],
      [0.08, strew(5, 0.12, () => knock(900, 0.02)), 0.3],
    ),
    -6,
  ],
  // The bubble sinks from 600 to 420 Hz, the opposite of the bubbles in the merging sounds, which
  // rise.
  merge_down: () => [mix(knock(622, 0.06), [0, bubble(600, 0.07, 0.7), 0.5]), -8],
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
          -6,
        ] as const,
    ]),
  ),
  // A short blast of 0.5 s, a gap of 0.15 s and a long blast of 1 s.
  guide_sound_boat: () => [
    room(mix(together(shipHorn, "C3 G3", 0.5), [0.65, together(shipHorn, "C3 G3", 1)]), 0.3, 0.7),
    -3,
  ],
};

/** Two friendly toots. */
function horn() {
  return mix([0, together(whistle, "E5 G5", 0.13), 0.4]);
}

function shipHorn(note: string | number, seconds = 1) {
  // Tells two notes apart: "C3" gives 130.8 Hz, and whatever else is passed, a number included,
  // gives 196 Hz. A third note needs a case of its own.
  const hz = note === "C3" ? 130.8 : 196;
  // Both pitches lie under the high-pass at 500 Hz, so it is the overtones of the square wave that
  // are heard.
  return filter(filter(tone("square", hz, seconds, through(0, 1, 1, 1, 0.9, 0)), "low", 2400), "high", 500);
}
