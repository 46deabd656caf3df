import type { Recipes } from "../make/clip.ts";
import { bell, bubble, knock, marimba, thud } from "../synth/instruments.ts";
import { filter, noise, strew, whoosh } from "../synth/noise.ts";
import { run, together } from "../synth/phrase.ts";
import { room } from "../synth/room.ts";
import { type Sung, sing } from "../synth/voice.ts";
import { dying, mix, scale, slide, through } from "../synth/wave.ts";

/** A big, good-natured voice under water. */
const blub = (...sung: [vowel: string, hz: number, seconds: number][]) => {
  const pieces = sung.map(([vowel, hz, seconds], place): Sung => ({ vowel, hz, seconds, loudness: place ? 1 : 0.3 }));
  return mix(sing(pieces, 1.35), [0.05, bubbles(10, 0.7), 0.4]);
};
const bubbles = (count: number, seconds: number) =>
  strew(count, seconds, (random) => bubble(260 + 500 * random(), 0.06 + 0.08 * random()));
const splash = (seconds: number) => scale(filter(noise(seconds), "band", slide(2000, 600), 0.6), dying(4));

export const sounds: Recipes = {
  octopus_anim_free: () => [blub(["u", 120, 0.2], ["o", 150, 0.4], ["u", 110, 0.3]), -5],
  octopus_anim_show: () =>
    mix([0, splash(0.8), 0.6], [0.15, blub(["u", 100, 0.25], ["a", 190, 0.4], ["o", 140, 0.35])]),
  octopus_anim_hurt: () => blub(["a", 260, 0.12], ["o", 210, 0.2], ["u", 150, 0.15]),
  octopus_anim_death: () =>
    mix(
      blub(["a", 230, 0.3], ["o", 170, 0.4], ["u", 120, 0.4], ["u", 80, 0.3]),
      [1, splash(0.7), 0.5],
      [1.2, bubbles(18, 1), 0.5],
    ),
  octopus_prop_drop: () => [mix(whoosh(1500, 600, 0.2), [0.16, knock(450, 0.1)], [0.17, bubble(280, 0.1)]), -3],
  octopus_prop_upgrade: () => room(run(marimba, "E5 G5 A5 C6", 0.06)),
  octopus_cannon_reload: () => [mix(knock(300, 0.1), [0.16, knock(380, 0.1)], [0.32, thud(130, 0.12)]), -2],
  octopus_cannon_fire: () =>
    mix(
      thud(70, 0.4),
      [0, scale(filter(noise(0.35), "low", slide(2200, 300)), dying(6)), 0.7],
      [0.05, whoosh(500, 1500, 0.35), 0.4],
    ),
  octopus_bullet_show: () => [mix(whoosh(600, 2200, 0.35, 0.3), [0.02, bubble(330, 0.15, 2.2), 0.6]), -3],
  octopus_bullet_bomb: () => mix(thud(75, 0.4), [0.01, splash(0.5), 0.8], [0.1, bubbles(9, 0.5), 0.4]),
  octopus_bullet_fire: () =>
    mix(scale(filter(noise(0.7), "low", through(400, 1300, 700, 400)), through(0, 1, 0.7, 0.3, 0)), [
      0,
      thud(90, 0.25),
      0.6,
    ]),
  octopus_bullet_time: () =>
    room(
      mix(knock(1047, 0.05), [0.2, knock(880, 0.05)], [0.4, knock(1047, 0.05)], [0.6, together(bell, "C5 G5"), 0.7]),
    ),
};
