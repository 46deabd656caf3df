import type { IslandBuild } from "#core/data/wire.ts";
import type { HelpEntry } from "#core/kit/info/ComHelp.tsx";
import { i18n } from "#core/text/i18n.ts";
import { formatNum, formatNumAccuracy, toPercent } from "#core/utils/numbers.ts";
import { levelsOf, valuesOf } from "../../model/shopRecord.ts";
import type { Track } from "./UpgradeRow.tsx";

/* Derives the upgrade rows of a shop from its record. */

const cut = (amount: number) => formatNumAccuracy(amount, 2);
const money = (amount: number) => formatNum(cut(amount), 2);
/** Rounded, because a difference such as 1.15 - 1.05 comes out just below 0.1. */
const rise = (amount: number) => (amount > 0 ? `+${money(Number(amount.toFixed(2)))}` : "");

/** Visitors served per minute, from the service time and the number of places. */
export const servedPerMinute = (seconds = 1, places = 1) => (60 / seconds) * places;

/** What a visitor spends; at the end of a stage the renovation comes first. */
export function outputTrack(build: IslandBuild): Track {
  const { stages, nextVals, extendVals, costType, costNum, addPrestige, addSpeeds, canExtend } = build;
  const { price } = valuesOf(build);
  const kind = canExtend ? 2 : 0;
  const gain = canExtend ? (extendVals[0] ?? 0) : cut(nextVals[0] ?? 0) - cut(price);
  return {
    level: levelsOf(build).output,
    stage: stages[0]!,
    value: `${i18n.t("ui_build11")} ${money(price)}`,
    gain: rise(gain),
    label: i18n.t(canExtend ? "ui_build8" : "ui_build19"),
    price: { type: costType[kind] ?? "", val: costNum[kind] ?? 0 },
    colour: canExtend ? "orange" : "green",
    prestige: addPrestige[kind] ?? 0,
    income: addSpeeds[kind] ?? 0,
  };
}

/** How many visitors are served at once. Each level requires an output level. */
export function capacityTrack(build: IslandBuild): Track {
  const { stages, nextVals, costType, costNum, addPrestige, addSpeeds } = build;
  const { output, capacity: level } = levelsOf(build);
  const { places } = valuesOf(build);
  const [, , nextPlaces = 0, needs = 0] = nextVals;
  const isOpen = output >= needs;
  return {
    level,
    stage: stages[1]!,
    value: i18n.t("ui_build45", { 1: places }),
    gain: rise(nextPlaces - places),
    label: isOpen ? i18n.t("ui_build44") : i18n.t("ui_build59", { 1: needs }),
    price: isOpen ? { type: costType[1] ?? "", val: costNum[1] ?? 0 } : undefined,
    prestige: addPrestige[1] ?? 0,
    income: addSpeeds[1] ?? 0,
  };
}

/** Where a shop's income comes from: visitors per minute and base output, then the bonuses. */
export function incomeLines(build: IslandBuild): string {
  const { seconds, places } = valuesOf(build);
  const [base = 0, , ...bonuses] = build.speedVals;
  const [pet = 0, manager = 0, other = 0] = bonuses.map((rate) => Math.floor(toPercent(rate)));
  const visitors = `${i18n.t("ui_build24")}：${i18n.t("ui_build18", { 1: money(servedPerMinute(seconds, places)) })}`;
  const output = i18n.t("petrate0031", { 1: formatNum(base), 2: 100 + pet + manager + other });
  return `${visitors}   ${output}\n${i18n.t("petrate0033", { 1: pet, 2: manager, 3: other })}`;
}

/** The help text with the server's income formula. */
export const incomeHelp = (): HelpEntry[] => [{ title: i18n.t("petrate0019"), desc: i18n.t("ui_build64") }];
