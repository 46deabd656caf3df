import { allTownspeople } from "../../core/directory.ts";
import { leftToday, useToday } from "../../core/today.ts";
import type { Visit } from "../../core/visit.ts";
import { chanceToStop } from "../../games/cards/effects.ts";
import { mischief } from "../../town/tables/trouble.ts";
import { troublesOf } from "../../town/trouble.ts";
import { isBeginner, openShops, workingIsland } from "../../town/visit.ts";
import { damage, foil, paste } from "./harm.ts";
import { advert } from "./tables.ts";

/** One of the townspeople tries to make trouble. */
export function makeMischief(victim: Visit, at: number) {
  const { player, random } = victim;
  if (!openShops(player.town).length || troublesOf(workingIsland(player.town)) >= mischief.atMost) return;
  if (!leftToday(victim, "mischief", mischief.perDay)) return;
  // A beginner only sees attempts fail, and none while away.
  if (isBeginner(player.town) && at < victim.now) return;
  const attempt = { victim, culprit: random.pick(allTownspeople(victim)), at };
  if (isBeginner(player.town)) return foil(attempt, "attack");
  const { kind } = random.pickBy(mischief.kinds, ({ weight }) => weight);
  const raid = kind === "ad" ? "ad" : "attack";
  if (random.chance(chanceToStop(player, raid, mischief.prevented))) return foil(attempt, raid);
  const isDone = kind === "ad" ? paste(attempt, random.whole(1, advert.mostOfKind)) : damage(attempt, kind);
  if (isDone) useToday(victim, "mischief", mischief.perDay);
}
