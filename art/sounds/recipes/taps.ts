import type { Recipes } from "../make/clip.ts";
import { bell, bubble, knock, marimba, reed } from "../synth/instruments.ts";
import { whoosh } from "../synth/noise.ts";
import { run, together } from "../synth/phrase.ts";
import { mix } from "../synth/wave.ts";

/** Heard all day long, so they are short and soft. */
const soft = -12;

export const sounds: Recipes = {
  normal_btn: () => [mix(marimba("G5", 0.08), [0, bubble(392, 0.05), 0.5]), soft],
  normal_close_btn: () => [mix(marimba("C5", 0.08), [0, bubble(330, 0.05, 0.7), 0.5]), soft],
  sound_selection: () => [marimba("E5", 0.09), soft],
  goldwash_lottery: () => [mix(knock(1047, 0.04), [0, marimba("C6", 0.06), 0.4]), soft],
  ParkingRobBtn: () => [mix(knock(520, 0.07), [0.02, marimba("E5", 0.12)]), -5],
  dice_btn: () => [mix(knock(440, 0.08), [0.01, bubble(262, 0.1, 2.2)], [0.05, marimba("C5", 0.15), 0.6]), -4],
  roll_auto_start: () => [mix(run(marimba, "C5 G5 C6", 0.06, 0.3), [0, whoosh(500, 2500, 0.25), 0.4]), -3],
  msg_new: () => [run(bell, "E5 A5", 0.1, 0.7), -3],
  money_not_enough: () => [run(marimba, "E4 C4", 0.13, 0.4), -3],
  sound_error: () => [mix(together(reed, "E4 G4", 0.1), [0.13, together(reed, "C4 E4", 0.16)]), -5],
};
