/*
 * Translates five pairs of text keys into titles and descriptions, and sets them as data before
 * the base class draws.
 */
import { ComHelp } from "#core/kit/info/ComHelp.tsx";
import { i18n } from "#core/text/i18n.ts";

const chapters = [
  ["park100", "park35"],
  ["park101", "park36"],
  ["park102", "park37"],
  ["park103", "park38"],
  ["park104", "park39"],
] as const;

/** The rules of the parking game. */
export class ParkingHelpView extends ComHelp {
  override draw() {
    this.data = chapters.map(([title, desc]) => ({ title: i18n.t(title), desc: i18n.t(desc) }));
    super.draw();
  }
}
