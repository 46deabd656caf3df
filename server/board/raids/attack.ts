import { AttackType } from "#board/raids/wire.ts";
import type { Handlers } from "../../core/feature.ts";
import { grant } from "../../core/wallet.ts";
import { chanceToStop, raisedBy } from "../../games/cards/effects.ts";
import { buildings } from "../../town/trouble.ts";
import { openIn } from "../../town/values.ts";
import { workingIsland } from "../../town/visit.ts";
import { earnStars } from "../race/race.ts";
import { boardRecord } from "../record.ts";
import { worthOf } from "../worth.ts";
import { warrantOn } from "./enemies.ts";
import { type Attempt, countHarm, damage, foil } from "./harm.ts";
import { attack, attackKinds } from "./tables.ts";
import { beginRaid } from "./targets.ts";

/**
 * Tries the kinds in random order until one does damage, so a kind that finds nothing to harm does
 * not waste the attack. Null means that none of them worked.
 */
export function strike(attempt: Attempt) {
  for (const kind of attempt.victim.random.shuffle(attackKinds)) {
    const hit = damage(attempt, kind);
    if (hit) return { ...hit, attackType: AttackType[kind] };
  }
  return null;
}

export const attackHandlers = {
  "/attack/attack": (visit, { fid }) => {
    const { player, random } = visit;
    const { bet, poorer, ...attempt } = beginRaid(visit, "attackList", fid);
    const { victim } = attempt;
    const caught = chanceToStop(victim.player, "attack", attack.caught);
    // Before the player's first hit the chance of being caught is skipped, but strike can still
    // come back empty.
    const hit = player.raids.hasAttacked && random.chance(caught) ? null : strike(attempt);
    if (hit) {
      player.raids.hasAttacked = true;
      earnStars(visit, "attack");
      countHarm(visit, victim.player.uid);
      const warrant = warrantOn(visit, victim.player.uid);
      // This is the warrant object held by the world, so the count drops for the whole guild.
      // warrantOn returns only warrants with troubles left, so it cannot go below 0.
      if (warrant) warrant.troublesLeft--;
    } else foil(attempt, "attack");

    const { town } = victim.player;
    // Island ids start at 1, array positions at 0.
    const island = hit ? town.islands[hit.islandId - 1]! : workingIsland(town);
    const buildId = hit?.buildId ?? random.pick(openIn(island)).id;
    const rolls = attack.goldRolls * (1 + attack.prey * poorer);
    const gold = hit ? raisedBy(player, "attackGold", worthOf(visit, "gold", rolls)) : 0;
    // The bet multiplies the gold only here; the reply's rewards show the amount for a bet of 1.
    const totals = grant(visit, { gold: gold * bet });
    visit.did("attack");
    return {
      ...totals,
      rewards: { gold },
      success: hit !== null,
      attackType: hit?.attackType ?? AttackType.fire,
      islandId: island.id,
      buildId,
      buildLvl: island.shops.find(({ id }) => id === buildId)?.output ?? 0,
      picLevels: island.shops.map(({ renovations }) => renovations),
      friendIsland: buildings(victim, island),
      day3: boardRecord(visit).day3,
    };
  },
} satisfies Handlers;
