import { constConfig, dayShareCnt } from "../account/tables/settings.ts";
import type { Feature } from "../core/feature.ts";
import { whole } from "../core/params.ts";
import { Refusal } from "../core/refusal.ts";
import { useToday } from "../core/today.ts";
import type { Visit } from "../core/visit.ts";
import { charge, grant, type Totals } from "../core/wallet.ts";
import { directShareRewards } from "../daily/tables/daily.ts";
import { wholeState } from "../features.ts";

declare module "../core/state.ts" {
  interface PlayerParts {
    /** How many reminders of each kind the "wx" host may still send. */
    reminders: Record<string, number>;
    /** Grows with each video; the client shows banners and adverts between screens by it. */
    videoScore: number;
  }
}

const highestScore = 100;

/**
 * Takes what the player says to have done for a reward: 0 nothing, 1 watched a video, 2 shared. `share` names the
 * button, each of which takes a few shares a day. The answer belongs into the reply.
 */
export function earn(visit: Visit, rewardType: string | undefined, share: string): Totals & { videoScore?: number } {
  const way = whole(rewardType, 0, 2);
  if (way === 2) useToday(visit, share, dayShareCnt);
  if (way !== 1) return {};
  visit.did("video");
  // A card stands for a video; the client uses one whenever there is one.
  const { player } = visit;
  if (player.bag.videoCard) return charge(visit, { videoCard: 1 });
  player.videoScore = Math.min(player.videoScore + 1, highestScore);
  return { videoScore: player.videoScore };
}

/** What the hosts and shells of the game report. */
export const platform = {
  player: {
    reminders: () => ({ sign: 0, dailyEnergy: 0, dice: 0, guildGoldWashBegin: 0, mergeEnergy: 0 }),
    videoScore: () => 0,
  },

  login: ({ player }) => ({ wxSubscribe: player.reminders, videoScore: player.videoScore }),

  handlers: {
    "/invite/direct-share": (visit) => {
      useToday(visit, "directShare", constConfig.directShareLimit);
      const granted = grant(visit, directShareRewards);
      return { ...granted, dailyRemain: wholeState(visit).dailyRemain };
    },
    "/wx/subscribe-callback": ({ player: { reminders } }, { success, tmpId = "", tmpStatus }) => {
      if (!Object.hasOwn(reminders, tmpId)) throw new Refusal("tips16");
      if (success === "1" && tmpStatus === "accept") reminders[tmpId]!++;
      return { wxSubscribe: reminders };
    },
    "/player/check-id-card": ({ now }, { idCard = "" }) => {
      const [, year, month, day] = /^\d{6}(\d{4})(\d\d)(\d\d)\d{3}[\dX]$/.exec(idCard)?.map(Number) ?? [];
      if (!year) throw new Refusal("tips46");
      if (now < new Date(year + 18, month! - 1, day).getTime()) throw new Refusal("verify8", {}, 41000);
      return {};
    },
    // Nothing is sent to devices from here.
    "/player/set-device-token": () => ({}),
  },
} satisfies Feature;
