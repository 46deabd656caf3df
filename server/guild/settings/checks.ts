/*
 * Checks what officers enter before it is stored. Settings are read one by one against their
 * ranges and tables, with the present value standing in for what was not sent. Names go through
 * the width check of fittedText first, then through the tests for plainness and for names in use.
 */
import type { GuildSettings } from "#guild/settings/wire.ts";
import { flagCount, JoinRule, textWidths } from "#guild/wireRules.ts";
import type { Received } from "../../core/feature.ts";
import { byId, oneOf, text, whole } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { isPlainName, type TextKey } from "../../core/texts.ts";
import type { Visit } from "../../core/visit.ts";
import { allGuilds } from "../guilds.ts";
import { autoQuitOptions, joinPrestigious, raceAcceptOptions } from "./tables.ts";

/** What a request leaves out stays as it is. */
export function readSettings(params: Received<"/guild/verify-change">, now?: GuildSettings): GuildSettings {
  const { icon, verify, prestige, autoQuit, raceAcceptLimit } = params;
  // Reading is wrapped in a function so that it does not run for a setting that is kept. The test
  // is for undefined, so a present value of 0 is kept too. With neither a parameter nor an old
  // value, the reader gets undefined and decides.
  const kept = <T>(param: string | undefined, read: () => T, old: T | undefined) =>
    param === undefined && old !== undefined ? old : read();
  return {
    icon: kept(icon, () => whole(icon, 0, flagCount - 1), now?.icon),
    verify: kept(verify, () => whole(verify, JoinRule.anyone, JoinRule.closed), now?.verify),
    prestige: kept(prestige, () => oneOf(prestige, joinPrestigious), now?.prestige),
    autoQuit: kept(autoQuit, () => byId(autoQuitOptions, autoQuit).id, now?.autoQuit),
    raceAcceptLimit: kept(raceAcceptLimit, () => byId(raceAcceptOptions, raceAcceptLimit).id, now?.raceAcceptLimit),
  };
}

/** A text of one line that fits a width in which a Chinese character counts twice. */
export function fittedText(param: string | undefined, least: number, width: number, refusal: TextKey = "tips16") {
  const value = text(param, least, width, refusal);
  const wide = value.match(/[\u4e00-\u9fa5]/g) ?? [];
  // Width is code points plus one extra for each Chinese character found, so five of them take 10.
  // Line breaks are refused whatever the width.
  if ([...value].length + wide.length > width || /[\r\n]/.test(value)) throw new Refusal(refusal);
  return value;
}

/** A guild name that nobody has taken. */
export function freeName(visit: Visit, param: string | undefined) {
  const name = fittedText(param, 2, textWidths.name, "guild_badName");
  if (!isPlainName(name)) throw new Refusal("guild_badName");
  // Compares in lower case, so names that differ only in capitals clash.
  if (allGuilds(visit).some((guild) => guild.name.toLowerCase() === name.toLowerCase()))
    throw new Refusal("guild_nameTaken");
  return name;
}
