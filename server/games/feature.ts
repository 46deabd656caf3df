import type { Feature } from "../core/feature.ts";
import { cardConfigs } from "./tables/cards.ts";

const none = (count: number): number[] => Array(count).fill(0);

/** Slingshot, jigsaw and staff cards. No event runs yet. */
export const games = {
  login: ({ player: { bag } }) => ({
    jigsaws: {
      showOpenAnimation: 0,
      openTime: 0,
      closeTime: 0,
      series: 1,
      nbJigsaw: bag.nbJigsaw ?? 0,
      pieces: none(9),
      bags: none(9).map((_, index) => bag[`jigsaw${index + 1}`] ?? 0),
      rewardCount: 0,
      rewardLimit: 10,
      freeVideoJigsaw: 0,
      freeVideoJigsawLimit: 2,
      rewards: { gold: 100_000, energy: 50 },
      askJigsawRemain: 0,
    },
    activity: {
      slingshot: {
        beginRemain: 0,
        endRemain: 0,
        bags: none(4).map((_, index) => bag[`slingshot${index + 1}`] ?? 0),
      },
    },
    dailyRemain: { slingshotRefresh: 0 },
    cardConfigs,
    cardDot: 0,
  }),
} satisfies Feature;
