/*
 * Starting records for the jigsaw and the activities: nine empty slots, no numbered pieces, 10
 * universal ones, and 300 seconds before the world chat can be asked.
 */
import type { Feature } from "#core/feature.ts";

export const defaults: Feature["defaults"] = {
  jigsaws: {
    showOpenAnimation: 0,
    openTime: 0,
    closeTime: 0,
    series: 1,
    nbJigsaw: 10,
    pieces: Array(9).fill(0),
    bags: Array(9).fill(0),
    rewardCount: 0,
    rewardLimit: 10,
    freeVideoJigsaw: 0,
    freeVideoJigsawLimit: 2,
    rewards: { gold: 1, energy: 50 },
    askJigsawRemain: 300,
  },
  activity: {
    slingshot: { beginRemain: 1000, endRemain: 1000 },
    jigsaw: { beginRemain: 1000, endRemain: 1000 },
  },
};
