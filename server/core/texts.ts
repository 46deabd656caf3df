import { type Language, languages } from "#core/tables/languages.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import board from "#core/texts/board.json";
import contests from "#core/texts/contests.json";
import daily from "#core/texts/daily.json";
import followers from "#core/texts/followers.json";
import games from "#core/texts/games.json";
import general from "#core/texts/general.json";
import guide from "#core/texts/guide.json";
import guild from "#core/texts/guild.json";
import hud from "#core/texts/hud.json";
import islands from "#core/texts/islands.json";
import mails from "#core/texts/mails.json";
import merge from "#core/texts/merge.json";
import offers from "#core/texts/offers.json";
import parking from "#core/texts/parking.json";
import pets from "#core/texts/pets.json";
import platform from "#core/texts/platform.json";
import shop from "#core/texts/shop.json";
import town from "#core/texts/town.json";

const table = {
  ...board,
  ...contests,
  ...daily,
  ...followers,
  ...games,
  ...general,
  ...guide,
  ...guild,
  ...hud,
  ...islands,
  ...mails,
  ...merge,
  ...offers,
  ...parking,
  ...pets,
  ...platform,
  ...shop,
  ...town,
};

export type { TextKey };
export type TextValues = Record<string, string | number>;

export function textOf(key: TextKey, language: Language, values: TextValues = {}): string {
  const text = table[key][languages.indexOf(language)] ?? "";
  return text.replace(/\{(\w+)\}/g, (whole, name: string) => String(values[name] ?? whole));
}

/** A placeholder's value: a number, a literal text such as a name, or another text's key. */
export type TextParam = number | string | { key: TextKey };

/** For what players have written, before it goes into rich text. */
export const withoutMarkup = (text: string) => text.replaceAll("<", "‹").replaceAll(">", "›");

/** Whether a name shows on one line, with nothing hidden in it. */
export const isPlainName = (name: string) =>
  !/[\p{C}\p{Zl}\p{Zp}]/u.test(name) && /[^\s\u2800\p{Default_Ignorable_Code_Point}]/u.test(name);
