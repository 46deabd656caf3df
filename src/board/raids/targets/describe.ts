/*
 * Turns the last harm between two players into a sentence, by way of a table from its type to a
 * text key.
 */
import type { TextKey } from "#core/tables/TextKey.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import type { Neighbour } from "../wire.ts";

const lines = new Map<string, TextKey>([
  ["steal", "ui_dice88"],
  ["fire", "ui_dice89"],
  ["rubbish", "ui_dice90"],
  ["water", "ui_dice91"],
  ["ad", "ui_dice92"],
  ["wanted", "ui_enemy15"],
  ["ad1", "ui_msg24"],
]);

const taunts = ["ui_dice19", "ui_dice20", "ui_dice21", "ui_dice22", "ui_dice23"] as const;

/** The last harm between the two, or else a taunt by the row's index. */
export function describe({ lastHurt }: Neighbour, index: number): string {
  const line = lastHurt && lines.get(lastHurt.type);
  // Also used for a type that the table lacks. Row 7 gets taunt 7 % 5 = 2, the third, so a row
  // keeps its taunt when redrawn.
  if (!line) return i18n.t(taunts[index % taunts.length]!);
  const [name = "", value = 0] = lastHurt.params;
  // For `fire` the second value is itself a text key and is translated; for the others it is an
  // amount, so "1200" is formatted as the number 1200.
  return i18n.t(line, { 1: name, 2: lastHurt.type === "fire" ? i18n.t(value as TextKey) : formatNum(Number(value)) });
}
