/*
 * Makes the short clicks and notes that answer taps and messages, mostly on the marimba, each with
 * its own level so that frequent ones stay in the background.
 */
import type { Recipes } from "../make/clip.ts";
import { bell, bubble, knock, marimba, thud } from "../synth/instruments.ts";
import { whoosh } from "../synth/noise.ts";
import { run } from "../synth/phrase.ts";
import { mix } from "../synth/wave.ts";

/** Heard all day long, so they are short and soft. */
const soft = -12;

export const sounds: Recipes = {
  normal_btn: () => [mix(marimba("G5", 0.08), [0, bubble(392, 0.05), 0.5]), soft],
  // The rise of 0.7 makes the bubble sink from 330 to 231 Hz, whereas the one in `normal_btn`
  // climbs from 392 to about 745 Hz: closing falls and pressing lifts.
  normal_close_btn: () => [mix(marimba("C5", 0.08), [0, bubble(330, 0.05, 0.7), 0.5]), soft],
  sound_selection: () => [marimba("E5", 0.09), soft],
  goldwash_lottery: () => [mix(knock(1047, 0.04), [0, marimba("C6", 0.06), 0.4]), soft],
  ParkingRobBtn: () => [mix(knock(520, 0.07), [0.02, marimba("E5", 0.12)]), -7],
  dice_btn: () => [mix(knock(880, 0.06), [0, thud(196, 0.08), 0.5], [0.03, marimba("G5", 0.12), 0.5]), -7],
  roll_auto_start: () => [mix(run(marimba, "C5 G5 C6", 0.06, 0.3), [0, whoosh(500, 2500, 0.25), 0.4]), -6],
  msg_new: () => [run(bell, "E5 A5", 0.1, 0.7), -6],
  money_not_enough: () => [run(marimba, "G5 E5", 0.12, 0.3), -8],
  sound_error: () => [run(marimba, "E5 E5", 0.09, 0.12), -10],
};
