/*
 * Counts the videos that a player watches in a day and, from the tenth on, lets two rewards be
 * claimed independently: an hour of both buffs, and a random gift. The `deed` hook writes the
 * counters, the handlers read them through `today`, and `take` guards both claims. What is still
 * unclaimed when the day ends is paid out by `leftovers`, with the buffs turned into gold.
 */
import type { Rewards } from "#core/data/wire.ts";
import type { UltimateServiceData } from "#town/adService/wire.ts";
import { everyDay } from "../../core/calendar.ts";
import type { Feature } from "../../core/feature.ts";
import { placeOf } from "../../core/places.ts";
import { Refusal } from "../../core/refusal.ts";
import { flagOf } from "../../core/replies.ts";
import { textOf } from "../../core/texts.ts";
import { usedToday, useToday } from "../../core/today.ts";
import type { Visit } from "../../core/visit.ts";
import { grant, sumRewards } from "../../core/wallet.ts";
import { boostsOf, startBuff } from "../boosts.ts";
import { visitorInfo } from "../harbour.ts";
import { buffsAt, lastingSpeed } from "../income.ts";
import { dayNight } from "../sun.ts";
import { islandNamed } from "../visit.ts";
import { gifts, service, videoTasks } from "./tables.ts";

const buffs = [
  { type: "output", des: "ui_video_buff1" },
  { type: "serverTime", des: "ui_video_buff2" },
] as const;

/** All of the service's state is kept among the day's counters, so it ends at midnight. */
const keyOf = (what: string) => `adService:${what}`;
/**
 * The counters differ in meaning: "video" is a number of videos, "open" is 0 or 1, and "gift"
 * holds the id of the gift drawn.
 */
const today = (visit: Visit, what: string) => usedToday(visit, keyOf(what));

/**
 * The dot is lit while something can be claimed. With 10 videos, an opened service and
 * `gotRewardId` 0 it is on; once the gift has left its id there, it goes out.
 */
function serviceRecord(visit: Visit): Required<UltimateServiceData> {
  const [cnt, open, gotRewardId] = [today(visit, "video"), today(visit, "open") > 0, today(visit, "gift")];
  return {
    cnt,
    limit: service.videos,
    open,
    buffList: buffs.map(({ des }) => ({ des: textOf(des, visit.player.language, { 1: service.buffMinutes }) })),
    rewardsPre: gifts.map(({ id, type, cnt }) => ({ id, type, cnt })),
    gotRewardId,
    ultimateServiceDot: flagOf(cnt >= service.videos && !(open && gotRewardId)),
  };
}

/** Claims one of the two rewards for the day's videos, or refuses. */
function take(visit: Visit, what: "open" | "gift") {
  // Checked before the claim is counted, so that asking too early does not use it up.
  if (today(visit, "video") < service.videos) throw new Refusal("ui_video33", { 1: service.videos });
  // With an allowance of 1, a second claim on the same day is refused.
  useToday(visit, keyOf(what), 1);
}

/**
 * The weights add up to 10, so each 20-piece gift comes up in 4 of 10 draws and the larger ones in
 * 1 of 10.
 */
function takeGift(visit: Visit): Rewards {
  take(visit, "gift");
  const { id, type, cnt } = visit.random.pickBy(gifts, ({ weight }) => weight);
  // Replaces the 1 that `take` has just counted. The ids start at 1, so the counter still reads as
  // claimed; a gift with id 0 would look unclaimed.
  visit.player.today[keyOf("gift")] = id;
  return { [type]: cnt };
}

/** What both buffs add to the town's income while they run. */
function buffsWorth({ player: { town }, now }: Visit) {
  // Buffs without an end are sure to count as running at `now`. Taking 1 from the factor leaves
  // the surplus alone: at a lasting speed of 100 and a factor of 1.5 the result is 100 × 60 × 0.5
  // = 3,000 gold.
  const factor = buffsAt({ buffs: buffs.map(({ type }) => ({ type, until: Number.POSITIVE_INFINITY })) }, now);
  return Math.round(lastingSpeed(town) * service.buffMinutes * (factor - 1));
}

/** Enough videos in a day earn both buffs, and a gift. */
export const adService = {
  login: (visit) => {
    const { cnt, limit, ultimateServiceDot } = serviceRecord(visit);
    return { ultimateServiceVideo: cnt, ultimateServiceLimit: limit, ultimateServiceDot };
  },

  // Plain "video" drives the service, while deeds such as "video:WindfallShare" are counted just
  // for the task list and push nothing.
  deed: (visit, deed, count) => {
    if (!deed.startsWith("video")) return;
    const total = today(visit, deed) + count;
    visit.player.today[keyOf(deed)] = total;
    if (deed !== "video") return;
    visit.push("ultimateService:cnt", total);
    // Equality keeps an eleventh video from announcing the dot again.
    if (total === service.videos) visit.push("ultimateService:dot", "");
  },

  leftovers: [
    {
      until: everyDay,
      // Has to run while the ending day's counters can still be read. Both claims go through
      // `take`, so calling it twice pays once; a player who opened the service but forgot the gift
      // gets the gift alone.
      take: (visit) => {
        if (today(visit, "video") < service.videos) return {};
        const gift = today(visit, "gift") ? {} : takeGift(visit);
        if (today(visit, "open")) return gift;
        take(visit, "open");
        return sumRewards([gift, { gold: buffsWorth(visit) }]);
      },
    },
  ],

  handlers: {
    "/video/ultimate-service/show": serviceRecord,

    "/video/ultimate-service/show-video": (visit) => ({
      list: videoTasks.flatMap(({ deed, ...task }) => {
        const goto = placeOf(visit, deed);
        // A place without a `goto` drops out of the list, and progress stops at the limit: 7
        // videos where 5 are suggested show as 5.
        return goto === null ? [] : { ...task, goto, num: Math.min(today(visit, deed), task.limit) };
      }),
    }),

    "/video/ultimate-service/open": (visit, { islandId }) => {
      const island = islandNamed(visit, islandId);
      take(visit, "open");
      // The buffs must start before the reply is put together, since the boosts, visitors and sun
      // below are read from the changed town.
      for (const { type } of buffs) startBuff(visit.player.town, type, service.buffMinutes, visit.now);
      return {
        ...serviceRecord(visit),
        ...boostsOf(visit, island),
        visitorInfo: visitorInfo(visit, island),
        dayNight: dayNight(visit),
      };
    },

    "/video/ultimate-service/got-rewards": (visit) => {
      const rewards = takeGift(visit);
      return { ...grant(visit, rewards), ...serviceRecord(visit) };
    },
  },
} satisfies Feature;
