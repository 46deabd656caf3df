/*
 * Keeps a daily count of shares, pays a fixed reward for each, and opens two larger boxes as that
 * count grows. Everything rests on day counters: one for shares and one per box, so a box's state
 * is worked out from them and not stored. Boxes left ready when the day ends are paid through
 * `leftovers`.
 */
import { constConfig } from "../../account/tables/settings.ts";
import { everyDay } from "../../core/calendar.ts";
import type { Feature } from "../../core/feature.ts";
import { wholeState } from "../../core/join.ts";
import { sumBy } from "../../core/numbers.ts";
import { byId } from "../../core/params.ts";
import { type ClaimState, checkReady } from "../../core/tasks.ts";
import { leftToday, useToday } from "../../core/today.ts";
import type { Visit } from "../../core/visit.ts";
import { grant, sumRewards } from "../../core/wallet.ts";
import { scaledPrize } from "../../town/prizes.ts";
import { directShareRewards, directShareRewardsBig, shareConfigs } from "./tables.ts";

const sharesLeft = (visit: Visit) => leftToday(visit, "directShare", constConfig.directShareLimit);
/**
 * Copies each row with its prize scaled for this visitor; the table itself stays unchanged.
 */
const boxes = (visit: Visit) =>
  directShareRewardsBig.map((box) => ({ ...box, rewards: scaledPrize(visit, box.rewards) }));
const boxLeft = (visit: Visit, id: number) => leftToday(visit, `directShareBig${id}`, 1);

/** A box counts the shares after those of the box before it. */
function boxState(visit: Visit, id: number): ClaimState {
  if (!boxLeft(visit, id)) return "claimed";
  // Sums the shares of this box and all before it, so box 1 needs 1 and box 2 needs 1 + 4 = 5. The
  // slice works only while ids are 1, 2 and so on in table order.
  const need = sumBy(directShareRewardsBig.slice(0, id), ({ shareNum }) => shareNum);
  return constConfig.directShareLimit - sharesLeft(visit) >= need ? "ready" : "locked";
}

const markOpened = (visit: Visit, id: number) => useToday(visit, `directShareBig${id}`, 1);

/** Cards sent to single friends, and the day's two boxes for them. */
export const sharing = {
  login: (visit) => ({
    shareConfigs,
    directShareRewards,
    directShareRewardsBig: boxes(visit),
    dailyRemain: {
      directShare: sharesLeft(visit),
      directShareBig1: boxLeft(visit, 1),
      directShareBig2: boxLeft(visit, 2),
    },
  }),

  leftovers: [
    {
      until: everyDay,
      take: (visit) => {
        // The ready boxes are picked before any is marked, because a marked box reads as claimed.
        const ready = boxes(visit).filter(({ id }) => boxState(visit, id) === "ready");
        for (const { id } of ready) markOpened(visit, id);
        return sumRewards(ready.map(({ rewards }) => rewards));
      },
    },
  ],

  handlers: {
    "/invite/direct-share": (visit) => {
      useToday(visit, "directShare", constConfig.directShareLimit);
      return { ...grant(visit, directShareRewards), dailyRemain: wholeState(visit).dailyRemain };
    },

    "/invite/direct-share-big": (visit, params) => {
      const { id, rewards } = byId(boxes(visit), params.id);
      // The state must be checked before the mark, which would turn it to claimed.
      checkReady(boxState(visit, id));
      markOpened(visit, id);
      return { ...grant(visit, rewards), dailyRemain: wholeState(visit).dailyRemain };
    },
  },
} satisfies Feature;
