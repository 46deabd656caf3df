/*
 * Carries out the pasting of an advert on another player's town, which lures visitors to the
 * player's own. The visitors are drawn first, since their head count goes into the attempt; a
 * stopped or failed attempt then discards them. Success also earns race stars, and gold is paid
 * per visitor.
 */
import type { SpecialVisitor } from "#board/raids/wire.ts";
import type { VisitorEntry } from "#town/wire.ts";
import type { Handlers } from "../../core/feature.ts";
import { sumBy } from "../../core/numbers.ts";
import type { Visit } from "../../core/visit.ts";
import { grant } from "../../core/wallet.ts";
import { chanceToStop, raisedBy, staffPercent } from "../../games/cards/effects.ts";
import { visitorInfo } from "../../town/harbour.ts";
import { currentIsland, enterTown } from "../../town/visit.ts";
import { earnStars } from "../race/race.ts";
import { boardRecord } from "../record.ts";
import { worthOf } from "../worth.ts";
import { countHarm, foil, paste } from "./harm.ts";
import { advert } from "./tables.ts";
import { beginRaid } from "./targets.ts";

function lure({ player, random }: Visit, bet: number): SpecialVisitor[] {
  const kinds = random.shuffle(advert.visitors).slice(0, random.whole(1, advert.mostKinds));
  const luck = staffPercent(player, "luredVisitors") / 100;
  return kinds.map((kind) => {
    const extra = luck > 0 && random.chance(luck) ? 1 : 0;
    // In this record, bet holds the number of visitors of the kind. A draw of 2 with 1 extra at a
    // bet of 3 makes 9.
    return { ...kind, bet: (random.whole(1, advert.mostOfKind) + extra) * bet };
  });
}

const headCount = (visitors: SpecialVisitor[]) => sumBy(visitors, ({ bet }) => bet);

/**
 * Shows at most mostShown figures of a kind, though the full number is still paid for. Positions
 * run on across the kinds, because the index is taken after flattening.
 */
const arrivals = (visitors: SpecialVisitor[]): VisitorEntry[] =>
  visitors.flatMap(({ id, bet }) => Array<number>(Math.min(bet, advert.mostShown)).fill(id)).map((id, n) => [[n, id]]);

export const advertHandlers = {
  "/ad/paste": (visit, { fid }) => {
    const { bet, ...attempt } = beginRaid(visit, "adList", fid);
    const lured = lure(visit, bet);
    const stopped = chanceToStop(attempt.victim.player, "ad", advert.stopped);
    const { raids } = visit.player;
    // Until the player has pasted successfully once, an advert cannot be stopped. The chance is
    // drawn even then, so the random sequence advances either way.
    const isStopped = visit.random.chance(stopped) && raids.hasPasted;
    const success = !isStopped && paste(attempt, headCount(lured));
    if (success) {
      raids.hasPasted = true;
      countHarm(visit, attempt.victim.player.uid);
      earnStars(visit, "ad");
    } else foil(attempt, "ad");

    const specialVisitors = success ? lured : [];
    const addPerson = headCount(specialVisitors);
    const each = raisedBy(visit.player, "specialVisitorGold", worthOf(visit, "gold", advert.goldRolls));
    // After a failure addPerson is 0, so this grants 0 gold but still supplies the totals for the
    // reply.
    const spent = grant(visit, { gold: addPerson * each });
    visit.did("ad");
    return {
      ...spent,
      success,
      addPerson,
      specialVisitors,
      visitorInfo: { ...visitorInfo(visit, currentIsland(enterTown(visit))), listNew: arrivals(specialVisitors) },
      day3: boardRecord(visit).day3,
    };
  },
} satisfies Handlers;
