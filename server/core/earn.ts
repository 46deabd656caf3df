import type { Rewards } from "#core/data/wire.ts";
import { dayShareCnt } from "../account/tables/settings.ts";
import { isVip, lifeCardFactor } from "../shop/privileges/perks.ts";
import { whole } from "./params.ts";
import { Refusal } from "./refusal.ts";
import { useToday } from "./today.ts";
import type { Visit } from "./visit.ts";
import { grant, type Totals, useUp } from "./wallet.ts";

declare module "./state.ts" {
  interface PlayerParts {
    /** Grows with each video; the client decides on banners and interstitials by it. */
    videoScore: number;
  }
}

/** In the order of their numbers in the parameter `rewardType`. */
const ways = ["free", "video", "share"] as const;

const highestScore = 100;

/** What an endpoint accepts besides a video. */
interface Accepted {
  /** A claim without video or share. */
  free?: boolean;
  /** A share, counted under this name: each button takes a few a day. */
  share?: string;
}

export interface Earned {
  by: (typeof ways)[number];
  /** Spread it into the reply. */
  paid: Totals & { videoScore?: number };
  /** What the life card multiplies the reward by; 1 for a free claim. */
  factor: number;
  /** Grants the reward, with that factor. */
  give: (rewards: Rewards) => ReturnType<typeof grant>;
}

/** Parses `rewardType`, refuses a way that the endpoint does not accept, and counts the video, video card or share. */
export function earn(visit: Visit, rewardType: string | undefined, accepted: Accepted = {}): Earned {
  const by = ways[whole(rewardType, 0, ways.length - 1)]!;
  const paid = payBy(visit, by, accepted);
  const factor = by === "free" ? 1 : lifeCardFactor(visit.player);
  const multiplied = (rewards: Rewards) =>
    Object.fromEntries(Object.entries(rewards).map(([key, count]) => [key, count * factor]));
  return { by, paid, factor, give: (rewards) => grant(visit, multiplied(rewards)) };
}

function payBy(visit: Visit, by: Earned["by"], { free, share }: Accepted): Earned["paid"] {
  if (by !== "free" && share) visit.did(`video:${share}`);
  if (by === "video") return countVideo(visit);
  if (by === "free" ? !free : !share) throw new Refusal("tips16");
  if (by === "share" && share) {
    useToday(visit, share, dayShareCnt);
    // It stands in for a video.
    visit.did("video");
  }
  return {};
}

/**
 * Counts a video, for endpoints that have no `rewardType`. The client shows none to a VIP, and to others only without a
 * video card.
 */
export function countVideo(visit: Visit): Earned["paid"] {
  const { player } = visit;
  visit.did("video");
  if (isVip(visit)) return {};
  if (player.bag.videoCard) return useUp(visit, { videoCard: 1 });
  player.videoScore = Math.min(player.videoScore + 1, highestScore);
  return { videoScore: player.videoScore };
}
