/*
 * Plays robberies of other people's safes. A victim is scouted ahead and kept in
 * `raids.nextVictim`, so that the board can show the face and the gold beforehand; landing on the
 * cell uses that victim up, and the `moved` hook scouts the next one within the same move. The
 * robber is paid what the opened safes show, while the victim loses what the tills can yield.
 */
import { personOf } from "../../core/directory.ts";
import type { Feature } from "../../core/feature.ts";
import { sendNews } from "../../core/news.ts";
import { sumOf } from "../../core/numbers.ts";
import type { Visit } from "../../core/visit.ts";
import { loweredBy, raisedBy } from "../../games/cards/effects.ts";
import { countIncome } from "../../town/income.ts";
import { openShops } from "../../town/visit.ts";
import { addHostility } from "../raids/enemies.ts";
import { countHarm } from "../raids/harm.ts";
import { hostility } from "../raids/tables.ts";
import { neighbours } from "../raids/targets.ts";
import type { Landing } from "../rules.ts";
import { worthOf } from "../worth.ts";
import { safes } from "./tables.ts";

const goldOnOffer = (visit: Visit) => raisedBy(visit.player, "safeGold", worthOf(visit, "gold", safes.goldRolls));

/** Chooses the next victim, unless there is one. */
function scoutVictim(visit: Visit) {
  const { raids } = visit.player;
  if (!raids.nextVictim) {
    const { uid, headImg } = neighbours(visit)[0]!;
    raids.nextVictim = { uid, headImg };
  }
  return raids.nextVictim;
}

export const nextStealInfo = (visit: Visit) => ({
  gold: goldOnOffer(visit),
  headImg: visit.player.raids.nextVictim?.headImg ?? "1",
});

/** Takes up to `most` from the tills and returns the loss. The victim's purse is never touched. */
function robTills(victim: Visit, most: number): number {
  countIncome(victim.player.town, victim.now);
  const guarded = (gold: number) => loweredBy(victim.player, "lessStolen", gold);
  let lost = 0;
  for (const shop of openShops(victim.player.town)) {
    // With no protection and 100 to take, shares of 70 and 60 give 70 and then 30. The victim's
    // protection applies to both the limit and the share of a till.
    const taken = Math.min(guarded(most) - lost, guarded(Math.floor(shop.till * safes.tillShare)));
    shop.till -= taken;
    lost += taken;
  }
  return lost;
}

/** The scouted victim, or another one if that account has been deleted since. */
function takeVictim(visit: Visit): Visit {
  const victim = visit.of(scoutVictim(visit).uid);
  // Cleared before the retry; otherwise `scoutVictim` would return the same deleted account again
  // and the recursion would not end.
  visit.player.raids.nextVictim = null;
  return victim ?? takeVictim(visit);
}

/** Decides and pays the whole robbery; the client only stages it. */
export function robSafes(visit: Visit): Landing {
  const { player, random } = visit;
  const victim = takeVictim(visit);
  const from = personOf(visit);
  const total = goldOnOffer(visit);
  const configList = random.shuffle(random.pick(safes.splits)).map((share) => Math.round(total * share));
  // The guide praises the first robbery.
  const success = !(player.raids.hasRobbed && random.chance(safes.caught));
  // Set after the check above, which skips the draw while this is false.
  player.raids.hasRobbed = true;
  const enemy = addHostility(victim, player.uid, hostility.steal);
  // The list is already shuffled, so its first `safes.keys` entries are a random choice; the
  // amounts are for a bet of 1.
  const gold = sumOf(configList.slice(0, safes.keys));
  if (success) {
    // `move` multiplies the returned gold by the bet, so the same product is the limit for the
    // tills. The robber's pay does not shrink when they hold less.
    const lost = robTills(victim, gold * player.board.bet);
    enemy.hurtMeCnt++;
    if (lost) enemy.lastHurt = { type: "steal", params: [from.name, lost] };
    countHarm(visit, victim.player.uid);
    const content = lost ? "ui_msg9" : "raid_emptySafe";
    sendNews(victim, { from, content, params: [lost], harm: "steal", loss: lost });
  } else sendNews(victim, { from, content: "ui_msg8" });
  visit.did("steal");
  const { headImg, nowAvatarFrame } = personOf(victim);
  return { rewards: success ? { gold } : {}, event: { stealInfo: { configList, success, headImg, nowAvatarFrame } } };
}

export const robberies = {
  board: {
    landings: { steal: robSafes },
    moved: scoutVictim,
    record: (visit) => ({ nextStealInfo: nextStealInfo(visit) }),
  },
  places: { steal: "dice" },
  veteran: scoutVictim,
} satisfies Feature;
