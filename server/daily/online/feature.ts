import { everyDay } from "../../core/calendar.ts";
import { isOver } from "../../core/clock.ts";
import type { Feature } from "../../core/feature.ts";
import { flagOf } from "../../core/replies.ts";
import { checkReady } from "../../core/tasks.ts";
import type { Visit } from "../../core/visit.ts";
import { grant } from "../../core/wallet.ts";
import { scaledPrize } from "../../town/prizes.ts";
import { onlineLevels } from "./tables.ts";

declare module "../../core/state.ts" {
  interface PlayerParts {
    online: {
      /** Levels claimed today. */
      claimed: number;
      /** Milliseconds in the game towards the next level, up to `since`. */
      waited: number;
      /** From when time counts; 0 while it is paused. */
      since: number;
      /** The beginning of the latest absence that was taken into account. */
      leftAt: number;
    };
  }
}

/** Adds the time that has passed. A game that was closed without a pause counts until the player was last seen. */
function count({ player: { online, presence }, now }: Visit, isRunning = online.since > 0) {
  const until = presence.leftAt === online.leftAt ? now : presence.leftAt;
  if (online.since) online.waited += Math.max(0, until - online.since);
  online.since = isRunning ? now : 0;
  online.leftAt = presence.leftAt;
}

function onlineRecord(visit: Visit) {
  count(visit);
  const { claimed, waited } = visit.player.online;
  const level = onlineLevels[claimed];
  const levelCnt = onlineLevels.length;
  const remain = level ? Math.max(0, Math.ceil(level.seconds - waited / 1000)) : 0;
  return {
    online: {
      id: Math.min(claimed + 1, levelCnt),
      levelCnt,
      rewards: scaledPrize(visit, level?.rewards ?? {}),
      remain,
      finish: flagOf(!level),
    },
  };
}

function setRunning(visit: Visit, isRunning: boolean) {
  count(visit, isRunning);
  return {};
}

/** Rewards for time spent in the game, anew every day. */
export const onlineReward = {
  player: { online: () => ({ claimed: 0, waited: 0, since: 0, leftAt: 0 }) },

  login: (visit) => {
    setRunning(visit, true);
    return onlineRecord(visit);
  },
  places: { onlineReward: "onlineReward" },

  leftovers: [
    {
      until: everyDay,
      take: (visit) => {
        const { online, presence } = visit.player;
        // Until the next visit nobody has noted when the player went.
        const { finish, remain, rewards } = onlineRecord(visit.asOf(Math.min(visit.now, presence.seenAt))).online;
        if (finish || !isOver(remain)) return {};
        online.claimed++;
        return rewards;
      },
    },
  ],

  midnight: (visit) => {
    count(visit);
    Object.assign(visit.player.online, { claimed: 0, waited: 0 });
  },

  handlers: {
    "/online-reward/show": onlineRecord,
    "/online-reward/time-start": (visit) => setRunning(visit, true),
    "/online-reward/time-end": (visit) => setRunning(visit, false),

    "/online-reward/got-reward": (visit) => {
      const { finish, remain, rewards } = onlineRecord(visit).online;
      checkReady(finish ? "claimed" : isOver(remain) ? "ready" : "locked");
      visit.player.online.claimed++;
      visit.player.online.waited = 0;
      visit.did("onlineReward");
      return { ...grant(visit, rewards), ...onlineRecord(visit) };
    },
  },
} satisfies Feature;
