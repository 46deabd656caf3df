import type { Schedule } from "../../core/calendar.ts";
import type { Deed } from "../../core/deeds.ts";
import type { Prize } from "../../core/ranking.ts";
import type { TextKey } from "../../core/texts.ts";
import type { Townsperson } from "../../core/townspeople.ts";
import { typicalScore } from "../../pets/career.ts";
import { townProfile } from "../../town/profile.ts";

/** On a round's first day, the round before it is paid out. */
export const schedule: Schedule<"paying" | "paid"> = { days: 3, phases: { paying: 0, paid: 24 } };

export interface Kind {
  type: "speed" | "petScore" | "useMergeEnergy";
  title: TextKey;
  scoreKey: TextKey;
  goto: string;
  /** What a townsperson gains in a round. */
  typical: (who: Townsperson) => number;
  /** The scores of the stages, for a player who had `base` when the round began. */
  stages: (base: number) => number[];
}

const shares = (base: number, ...percents: number[]) => percents.map((percent) => Math.ceil((base * percent) / 100));

export const incomes: Kind = {
  type: "speed",
  title: "limit_rank_speed",
  scoreKey: "limit_rank_speedScore",
  goto: "upSpeed",
  typical: (who) => 0.4 * townProfile.speed.typical(who) ** 0.9,
  stages: (base) => shares(Math.max(base, 500), 3, 8, 15, 30, 50, 80),
};

/** The rounds take these in turn. */
export const kinds: Kind[] = [
  incomes,
  {
    type: "petScore",
    title: "limit_rank_pet",
    scoreKey: "limit_rank_petScore",
    goto: "pet",
    typical: (who) => 0.2 * typicalScore(who),
    stages: (base) => shares(Math.max(base, 1000), 1, 2, 4, 7, 11, 16),
  },
  {
    type: "useMergeEnergy",
    title: "limit_rank_merge",
    scoreKey: "limit_rank_mergeScore",
    goto: "merge",
    typical: ({ progress }) => 60 + 1500 * progress,
    stages: () => [10, 30, 60, 120, 200, 320],
  },
];

/** After these, the income or the pet score may have risen. */
export const growingDeeds: Deed[] = [
  "buildShop",
  "buildFacility",
  "decorate",
  "upgradeShop",
  "extendShop",
  "upgradeHarbour",
  "upgradeStaff",
  "getPet",
  "raisePet",
  "levelPet",
  "play",
  "train",
  "grow",
];

export const stageRewards = [
  { type: "energy", val: 5 },
  { type: "wood", val: 60 },
  { type: "petFood", val: 200 },
  { type: "diamond", val: 10 },
  { type: "energy", val: 20 },
  { type: "diamond", val: 30 },
];

export const prizes: Prize[] = [
  { upTo: 1, rewards: { diamond: 80, energy: 40, petBoxKey2: 1 } },
  { upTo: 2, rewards: { diamond: 60, energy: 35, petBoxKey1: 2 } },
  { upTo: 3, rewards: { diamond: 45, energy: 30, petBoxKey1: 1 } },
  { upTo: 10, rewards: { diamond: 30, energy: 25, petBoxKey1: 1 } },
  { upTo: 30, rewards: { diamond: 20, energy: 20 } },
  { upTo: 60, rewards: { diamond: 10, energy: 15 } },
  { upTo: 100, rewards: { energy: 10 } },
];

export const listed = { onCard: 3, inList: 100 };
