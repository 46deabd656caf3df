/*
 * Pays a host for what invited guests achieve while a campaign runs. Each request looks up the
 * guests again and sums their current figures; only claimed milestones and stages are stored with
 * the host. `progressOf` turns both into what is shown, and the claim handlers check against that
 * same result, so the display and the payment agree. When the campaign ends, `endCampaign` pays
 * what is left and clears the record.
 */
import type { Rewards } from "#core/data/wire.ts";
import type { PopularizeProgress, PopularizeTask } from "#daily/popularize/wire.ts";
import { roundAt } from "../../core/calendar.ts";
import { unixTime } from "../../core/clock.ts";
import { headOf, personOf } from "../../core/directory.ts";
import type { Feature } from "../../core/feature.ts";
import { wholeState } from "../../core/join.ts";
import { sumBy } from "../../core/numbers.ts";
import { byId } from "../../core/params.ts";
import { offlineSeconds } from "../../core/presence.ts";
import { flagOf } from "../../core/replies.ts";
import { checkReady } from "../../core/tasks.ts";
import type { Visit } from "../../core/visit.ts";
import { charge, grant, prestigeOf, sumRewards } from "../../core/wallet.ts";
import { takesPart } from "../welfare/tasks.ts";
import { campaign, exchangeList, milestones, qualifyingPrestige, stagedTasks } from "./tables.ts";

declare module "../../core/state.ts" {
  interface PlayerParts {
    /** Of this campaign: the ids of claimed milestones, and by task the number of claimed stages. */
    popularize: { claimed: number[]; stages: Record<number, number> };
  }
}

/** VIP days would bring nothing to who has the card for life. */
const offersFor = ({ player: { vipUntil } }: Visit) =>
  exchangeList.filter(({ type }) => type !== "vipDay" || vipUntil !== -1);

/**
 * A function, so that each player and campaign gets an array of its own; claims push into it.
 */
const newCampaign = () => ({ claimed: [], stages: {} });

/** Those who were invited during the running campaign, and still play. */
function guestsOf(visit: Visit): Visit[] {
  // An invitation at the very moment of `begins` belongs to this campaign, one at `ends` does not.
  const { begins, ends } = roundAt(campaign, visit.now);
  const invited = visit.player.invitations.guests.filter(({ at }) => begins <= at && at < ends);
  // A uid for which `visit.of` finds nobody is dropped, so a guest who has gone no longer adds to
  // any sum.
  return invited.flatMap(({ uid }) => visit.of(uid) ?? []);
}

/**
 * The keys are the values that a task's `sumOf` may have. Each measure gives one number for a
 * guest, and the tasks add these up.
 */
const measures = {
  prestige: prestigeOf,
  // Counted on the guest's side, from the invitation on, as are the videos.
  signs: ({ player }: Visit) => player.invitations.signs,
  videos: ({ player }: Visit) => player.invitations.videos,
  // A flag and not the amount, so the sum is the number of guests who have paid.
  payers: ({ player }: Visit) => flagOf(player.payments.totalPaid),
};

/**
 * Claimed is tested first, because a claimed reward usually still meets its need.
 */
const stateOf = (isGot: unknown, now: number, need: number) => (isGot ? "claimed" : now >= need ? "ready" : "locked");

const qualified = (guests: Visit[]) => guests.filter((guest) => measures.prestige(guest) >= qualifyingPrestige).length;

function progressOf(visit: Visit): PopularizeProgress {
  const { popularize, bag } = visit.player;
  const guests = guestsOf(visit);
  const val = qualified(guests);
  const list = milestones.map(({ id, ...milestone }) => ({
    ...milestone,
    got: flagOf(popularize.claimed.includes(id)),
  }));
  const taskList = stagedTasks.map(({ id, sumOf, needs, coins }): PopularizeTask => {
    const done = popularize.stages[id] ?? 0;
    // The stage to work on next. With three stages, 0 done gives level 1 and 2 done gives 3; after
    // the last it stays at 3, so that `needs[level - 1]` still exists.
    const level = Math.min(done + 1, needs.length);
    return {
      id,
      level,
      maxLevel: needs.length,
      title: `popularizeTask${id}`,
      type: "popularizeCoin",
      val: coins,
      need: needs[level - 1]!,
      now: sumBy(guests, (guest) => measures[sumOf](guest)),
      got: flagOf(done >= needs.length),
    };
  });
  const popularizeCoin = bag.popularizeCoin ?? 0;
  const offers = offersFor(visit);
  // Milestones and tasks share one dot, while the second dot tells whether the coins suffice for
  // an offer.
  const states = [
    ...list.map(({ got, need }) => stateOf(got, val, need)),
    ...taskList.map(({ got, now, need }) => stateOf(got, now, need)),
  ];
  return {
    popularizeCoin,
    popularizeDot: [flagOf(states.includes("ready")), flagOf(offers.some(({ need }) => need <= popularizeCoin))],
    popularizeInfo: {
      endRemain: roundAt(campaign, visit.now).secondsLeft,
      upToStandard: { val, list },
      taskList,
      exchangeList: offers,
    },
  };
}

/** The milestones and task stages that were reached but not claimed. */
function unclaimed(visit: Visit): Rewards {
  const { claimed, stages } = visit.player.popularize;
  const guests = guestsOf(visit);
  // Uses the same test as the claim by hand: enough qualified guests, and an id not yet claimed.
  const reached = milestones.filter(({ id, need }) => need <= qualified(guests) && !claimed.includes(id));
  const popularizeCoin = sumBy(stagedTasks, ({ id, sumOf, needs, coins }) => {
    const now = sumBy(guests, (guest) => measures[sumOf](guest));
    // Stages are claimed in order, so their number is also the index of the first unclaimed one.
    // With 1 claimed and needs up to the second met, only index 1 passes and the coins are paid
    // once.
    return coins * needs.filter((need, stage) => stage >= (stages[id] ?? 0) && need <= now).length;
  });
  return sumRewards([{ popularizeCoin }, ...reached.map(({ type, val }) => ({ [type]: val }))]);
}

/** Coins turn into diamonds, one for one. */
function endCampaign(visit: Visit): Rewards {
  const { player } = visit;
  // Must come before the record is replaced, or claimed milestones and stages would be paid again.
  // The coins are split off because they turn into diamonds.
  const { popularizeCoin: earned = 0, ...prizes } = unclaimed(visit);
  const diamond = (player.bag.popularizeCoin ?? 0) + earned;
  player.popularize = newCampaign();
  player.bag.popularizeCoin = 0;
  // Summed and not spread, as a milestone may pay diamonds too: 200 from it and 50 from coins make
  // 250.
  return sumRewards([prizes, { diamond }]);
}

/** A campaign that pays for what invited players achieve. */
export const popularize = {
  player: { popularize: newCampaign },

  login: (visit) => {
    // Who does not take part gets an empty entry instead of none, and no guests are looked up.
    if (!takesPart(visit)) return { activity: { popularize: { dot: 0, endRemain: 0 } } };
    const { popularizeDot, popularizeInfo } = progressOf(visit);
    return {
      activity: { popularize: { dot: flagOf(popularizeDot.includes(1)), endRemain: popularizeInfo.endRemain } },
    };
  },

  leftovers: [{ until: campaign, take: endCampaign, letter: { title: "mail29", content: "mail30" } }],

  handlers: {
    "/popularize/show": (visit) => ({ ...progressOf(visit), confUpToStandardPrestige: qualifyingPrestige }),

    "/popularize/show-invite-list": (visit) => ({
      list: guestsOf(visit).map((guest) => ({
        ...headOf(personOf(guest)),
        at: unixTime(visit.now) - offlineSeconds(visit, guest.player.uid),
      })),
    }),

    "/popularize/got-up-to-standard-rewards": (visit, params) => {
      const { id, need, type, val } = byId(milestones, params.id);
      const { claimed } = visit.player.popularize;
      checkReady(stateOf(claimed.includes(id), progressOf(visit).popularizeInfo.upToStandard.val, need));
      // Recorded before the reply is built, so that `progressOf` shows the milestone as claimed.
      claimed.push(id);
      return { ...grant(visit, { [type]: val }), ...progressOf(visit) };
    },

    "/popularize/got-task-coin": (visit, params) => {
      // `level` is the stage being claimed, one more than the number already claimed, and so also
      // the new number to store.
      const { id, level = 1, got, now, need, type, val } = byId(progressOf(visit).popularizeInfo.taskList, params.id);
      // After the last stage `got` is set, so a further claim is refused even though `now` still
      // meets `need`.
      checkReady(stateOf(got, now, need));
      visit.player.popularize.stages[id] = level;
      return { ...grant(visit, { [type]: val }), ...progressOf(visit) };
    },

    "/popularize/exchange": (visit, { id }) => {
      // Searches only the offers open to this player, so VIP days are refused to an owner of the
      // card for life before any coins are taken.
      const { need, type, val } = byId(offersFor(visit), id);
      // Charged before the grant, so that nothing is handed out if the coins do not suffice.
      charge(visit, { popularizeCoin: need });
      const granted = grant(visit, { [type]: val });
      return { ...granted, ...progressOf(visit), vipRemain: wholeState(visit).vipRemain };
    },
  },
} satisfies Feature;
