import { dayShareCnt } from "../account/tables/settings.ts";
import { whole } from "./params.ts";
import { Refusal } from "./refusal.ts";
import { useToday } from "./today.ts";
import type { Visit } from "./visit.ts";
import { charge, type Totals } from "./wallet.ts";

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
}

/** Parses `rewardType`, refuses a way that the endpoint does not accept, and counts the video, video card or share. */
export function earn(visit: Visit, rewardType: string | undefined, { free, share }: Accepted = {}): Earned {
  const by = ways[whole(rewardType, 0, ways.length - 1)]!;
  if (by === "video" && share) visit.did(`video:${share}`);
  if (by === "video") return { by, paid: countVideo(visit) };
  if (by === "free" ? !free : !share) throw new Refusal("tips16");
  if (by === "share" && share) useToday(visit, share, dayShareCnt);
  return { by, paid: {} };
}

/** Counts a video, for endpoints that have no `rewardType`. The client uses a video card whenever there is one. */
export function countVideo(visit: Visit): Earned["paid"] {
  const { player } = visit;
  visit.did("video");
  if (player.bag.videoCard) return charge(visit, { videoCard: 1 });
  player.videoScore = Math.min(player.videoScore + 1, highestScore);
  return { videoScore: player.videoScore };
}
