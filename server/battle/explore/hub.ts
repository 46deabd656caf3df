/*
 * Builds the exploration hub's record from the rows of the table and what the features report.
 * hubRecord walks the rows in order; stateOf finds the reporter under a row's key, but lets
 * systemLock answer first. Features take part through the optional `explore` map, which is merged
 * into Feature here.
 */
import type { ActivityKey } from "#battle/explore/wire.ts";
import type { ExploreEntry, PlayerRecord } from "#core/data/wire.ts";
import { flagOf } from "../../core/replies.ts";
import { textOf } from "../../core/texts.ts";
import { hasUnlocked } from "../../core/unlocks.ts";
import type { Visit } from "../../core/visit.ts";
import { unlocks } from "../../hud/unlock/tables.ts";
import { type HubRow, hubRows } from "./tables.ts";

/** With `lockedBy` the row is locked, and shows that text. */
type ActivityState = Partial<Pick<ExploreEntry, "dot" | "endRemain" | "beginRemain">> & { lockedBy?: string };

declare module "../../core/feature.ts" {
  interface Feature {
    /** The dot and count-down of its rows in the exploration hub; null leaves a row out. */
    explore?: { [Key in ActivityKey]?: (visit: Visit) => ActivityState | null };
  }
}

function systemLock({ player }: Visit, { system, title }: HubRow): ActivityState | null {
  if (!system || hasUnlocked(player, system)) return null;
  const { language } = player;
  const { prestige, energy = 0 } = unlocks.find((unlock) => unlock.system === system) ?? {};
  // Prestige takes precedence over energy: an unlock at prestige 5 fills "tips23" with 5, one at
  // energy 30 fills the energy text with 30.
  const values = { 1: prestige ?? energy, 2: textOf(title, language) };
  return { lockedBy: textOf(prestige ? "tips23" : "ui_explore_needEnergy", language, values) };
}

function stateOf(visit: Visit, row: HubRow): ActivityState | null {
  // The first feature that reports on the key wins, so a new row in hubRows also needs a reporter.
  const report = visit.features.flatMap(({ explore }) => explore?.[row.key] ?? [])[0]!;
  // A locked system answers before the reporter runs, so its row shows even where the report would
  // be null.
  return systemLock(visit, row) ?? report(visit);
}

/** For replies that change the dice board's dot. */
export const exploreDice = (visit: Visit) => hubRecord(visit).exploreActivity.dice;

export function hubRecord(visit: Visit): Pick<PlayerRecord, "exploreActivity"> {
  const { language } = visit.player;
  const exploreActivity: PlayerRecord["exploreActivity"] = {};
  for (const [index, row] of hubRows.entries()) {
    const state = stateOf(visit, row);
    if (!state) continue;
    const { dot = 0, endRemain = 0, beginRemain = 0, lockedBy } = state;
    const words = { title: textOf(row.title, language), des: lockedBy ?? textOf(row.about, language) };
    // A row left out leaves a gap in the ids: without the second they run 1, 3, 4.
    exploreActivity[row.key] = { sortId: index + 1, ...words, dot, endRemain, beginRemain, lock: flagOf(lockedBy) };
  }
  return { exploreActivity };
}
