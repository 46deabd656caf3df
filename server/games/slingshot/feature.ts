/*
 * Ties the treasure hunt into the rest of the game: state, settlement, login and menu data, paid
 * packs and the requests a player sends from home. Handlers check the unlock or the phase before
 * they change the bag or `player.slingshot`, and build their reply last, so that it shows the new
 * counts. Birds, telescopes and collectibles lie in the bag for one round: opening the board
 * grants the round's birds once, and the settlement exchanges complete sets before it clears the
 * rest.
 */
import type { Rewards } from "#core/data/wire.ts";
import { lessonStage, slingshotDotIndexes } from "#games/slingshot/wire.ts";
import { roundIdAt } from "../../core/calendar.ts";
import { findPerson, headOf } from "../../core/directory.ts";
import { earn } from "../../core/earn.ts";
import type { Feature } from "../../core/feature.ts";
import { handOver } from "../../core/leftovers.ts";
import { byId } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { textOf } from "../../core/texts.ts";
import { useToday } from "../../core/today.ts";
import type { Visit } from "../../core/visit.ts";
import { charge, grant, sumRewards } from "../../core/wallet.ts";
import { expireOffersOf, slingshotOffer } from "../../social/gifts/offers.ts";
import { anyIsland, shotsLeft, showIsland } from "./island.ts";
import {
  collectiblesOf,
  dotsOf,
  giftOf,
  holdingsOf,
  isLearningToShoot,
  isPlaying,
  itemKeys,
  itemsOf,
  newState,
  recordOf,
  requireOpen,
  requirePlaying,
  requireUnlocked,
  timesOf,
  videosOf,
} from "./records.ts";
import { guestsOf, shoot } from "./shots.ts";
import { birds, exchanges, gifts, schedule, townShots, veteranItems } from "./tables.ts";
import { playAsTownsperson, shootAtPlayer } from "./townLife.ts";
import { listVideosLeft, visitHandlers } from "./visits.ts";

/** Exchanges the complete sets, the best first. What only helps to play is cleared, as the rules announce. */
function takeSets({ player: { bag } }: Visit): Rewards {
  const taken: Rewards[] = [];
  // The larger sets share kinds with the smaller ones, so the order decides the yield. With 3, 2,
  // 1 and 1 of kinds 1 to 4, set 5 is taken once and leaves 2, 1, 0 and 0; set 1 then takes one
  // more pair, and a single kind 1 remains. The copy keeps `reverse` from turning the shared table
  // round.
  for (const { needs, rewards } of [...exchanges].reverse()) {
    const keys = needs.map((kind) => `slingshot${kind}`);
    // An absent key counts as none, so the loop stops before a count could fall below 0.
    for (; keys.every((key) => bag[key]); taken.push(rewards)) for (const key of keys) bag[key]!--;
  }
  // Set 2 also pays birds and set 4 a telescope; those are dropped here, while their energy and
  // diamonds stay.
  return Object.fromEntries(Object.entries(sumRewards(taken)).filter(([key]) => !itemKeys.includes(key)));
}

function clearRound(visit: Visit) {
  const { player } = visit;
  // A gift that waits in a chat would otherwise carry its collectibles into the next round.
  expireOffersOf(visit, slingshotOffer);
  // Has to come before the keys are deleted, or `takeSets` would find no sets. Birds, telescopes
  // and incomplete sets are left for the deletion.
  handOver(visit, { take: takeSets, letter: { title: "mail23", content: "mail24" } });
  for (const key of itemKeys) delete player.bag[key];
  // `giftOf` reads this count, so the next round begins with the first pack again.
  player.slingshot.giftsBought = 0;
}

/** The treasure hunt: birds knock down boxes, whose collectibles are exchanged for gifts. */
export const slingshot = {
  player: { slingshot: newState },
  settlements: [{ schedule, after: "open", player: clearRound }],
  duties: { slingshotGuest: { minutes: townShots.minutes, whileAway: townShots.whileAway, run: shootAtPlayer } },
  townsperson: playAsTownsperson,

  login: (visit) => ({
    activity: { slingshot: { ...timesOf(visit), bags: collectiblesOf(visit) } },
    dailyRemain: { slingshotRefresh: listVideosLeft(visit) },
    paid: { slingshotGift: giftOf(visit) },
  }),
  explore: {
    slingshot: (visit) => {
      const times = timesOf(visit);
      // The lesson takes place during the rest too.
      const isResting = !times.endRemain && visit.player.slingshot.guide >= lessonStage.over;
      const nextRound = { lockedBy: textOf("park_opensAt", visit.player.language, { 1: 0 }) };
      return { ...times, dot: dotsOf(visit).dot, ...(isResting && nextRound) };
    },
  },
  loginDots: (visit) => Object.fromEntries(slingshotDotIndexes.map((index) => [index, dotsOf(visit).dot])),
  places: { shootBox: (visit) => (timesOf(visit).endRemain ? "slingshot" : null) },

  board: {
    landings: { slingshotStone: () => ({ rewards: { slingshotStone: 1 } }) },
    // A locked or resting game adds no birds to the drops.
    drops: (visit) => (isPlaying(visit) ? [{ kind: "slingshotStone", weight: birds.dropWeight }] : []),
  },

  products: gifts.map(({ id, costNum, rewards }) => ({
    id,
    price: costNum,
    // Not only the offer that is due: a client keeps the last round's offer until it reads its state again.
    isOnSale: (visit: Visit) => isPlaying(visit) && (giftOf(visit).id === id || id === gifts.at(-1)!.id),
    deliver: (visit: Visit) => {
      // Counted before the reply is built, so that `giftOf` names the next pack: the first
      // purchase raises 0 to 1 and shows purchase8102. Beyond that, `giftOf` stays at the last
      // pack.
      visit.player.slingshot.giftsBought++;
      return { ...grant(visit, rewards), slingshotItem: itemsOf(visit), slingshotGift: giftOf(visit) };
    },
  })),

  veteran: ({ player, now }) => {
    // With the current round marked as seen, "/slingshot/show" does not add the round's 5 birds to
    // the 12 given here.
    Object.assign(player.slingshot, { guide: lessonStage.over, seenRound: roundIdAt(schedule, now) });
    Object.assign(player.bag, veteranItems);
  },

  handlers: {
    ...visitHandlers,

    "/slingshot/show": (visit) => {
      const state = visit.player.slingshot;
      const round = roundIdAt(schedule, visit.now);
      requireUnlocked(visit);
      // Opening one's own board ends a visit: `guestsOf` no longer counts the player at the other
      // island, and hits there are not pushed to them.
      state.visiting = 0;
      // A visit during the rest neither brings birds nor marks the round as seen.
      const isNewRound = isPlaying(visit) && state.seenRound !== round;
      if (isNewRound) {
        state.seenRound = round;
        grant(visit, { slingshotStone: birds.perRound });
      }
      // The end of a round may have taken the one for the lesson's last step.
      if (state.guide === lessonStage.refreshDue && itemsOf(visit).refreshCard < 1) grant(visit, { slingshotCard: 1 });
      return recordOf(visit, isNewRound);
    },

    "/slingshot/attack": (visit, { idx }) => shoot(visit, visit, idx),

    "/slingshot/refresh": (visit) => {
      const { slingshot: state, uid } = visit.player;
      requireOpen(visit);
      if (itemsOf(visit).refreshCard < 1) throw new Refusal("slingshot29");
      charge(visit, { slingshotCard: 1 });
      // The new island has no shots on record and no wait, so a cleared island is playable at once
      // and guests get their 3 shots again.
      state.island = anyIsland(visit.random);
      // During the shooting steps a refresh leaves the stage alone, so the lesson cannot be
      // skipped with a telescope.
      if (!isLearningToShoot(visit)) state.guide = lessonStage.over;
      for (const guest of guestsOf(visit)) {
        // Counted on the new island, hence after the swap.
        const canAttackCnt = shotsLeft(visit, guest.player.uid);
        guest.push("slingshot:refresh", { quality: state.island.quality, canAttackCnt }, uid);
      }
      return { ...showIsland(visit), ...holdingsOf(visit) };
    },

    "/slingshot/exchange": (visit, { idx }) => {
      const { needs, rewards } = byId(exchanges, idx);
      requirePlaying(visit);
      // One of each kind, so set 4 costs one `slingshot3` and one `slingshot4`. Nothing here
      // checks the bag first; a shortage is left to `charge`.
      charge(visit, sumRewards(needs.map((kind) => ({ [`slingshot${kind}`]: 1 }))));
      return { ...grant(visit, rewards), ...holdingsOf(visit) };
    },

    "/slingshot/get-stone": (visit, { rewardType }) => {
      requirePlaying(visit);
      // Counts against the day's limit whatever the `rewardType`, unlike the refresh of the friend
      // list, which counts videos only.
      useToday(visit, "slingshotVideo", birds.videosPerDay);
      const { paid, give } = earn(visit, rewardType);
      const granted = give({ slingshotStone: birds.perVideo });
      return { ...paid, ...granted, ...videosOf(visit), ...itemsOf(visit) };
    },

    "/slingshot/show-msg": (visit) => ({
      msgs: visit.player.slingshot.news.flatMap((news) => {
        // News keep only the shooter's uid, so the head is looked up for each request, and an
        // entry whose shooter is not found is left out.
        const shooter = findPerson(visit, news.uid);
        return shooter ? [{ ...headOf(shooter), ...news }] : [];
      }),
    }),
  },
} satisfies Feature;
