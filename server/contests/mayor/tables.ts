import type { Rewards } from "#core/data/wire.ts";
import type { Task } from "../../core/tasks.ts";
import type { TextKey } from "../../core/texts.ts";

const levelCount = 30;

/** The special rewards unlock in ranges of `levels`, each for `videos` videos. */
export const videoRanges = { levels: 5, videos: 3 };

/** How many gains of experience the messages list. */
export const messagesKept = 50;

/** The rewards repeat every five levels, and grow with each round. */
const cycle = (round: number): [free: Rewards, special: Rewards][] => [
  [{ gold: 10_000 * round }, { diamond: 10 + 5 * round }],
  [{ energy: 5 + 5 * round }, { gold: 40_000 * round }],
  [{ wood: 30 * round }, { energy: 20 + 10 * round }],
  [{ petFood: 20 * round }, { wood: 100 * round }],
  [{ diamond: 5 + 5 * round }, { [round > 3 ? "petBoxKey3" : "petBoxKey2"]: 1 }],
];

/** The free reward of the last level, and what its owner gets in its place. */
export const lastFrame = { type: "avatarFrame4", instead: { diamond: 100 } as Rewards };

const lastRewards: [free: Rewards, special: Rewards] = [{ [lastFrame.type]: 1 }, { diamond: 300 }];

/** The first day's login completes level 1. */
export const levels = Array.from({ length: levelCount }, (_, index) => {
  const id = index + 1;
  const [free, special] = id === levelCount ? lastRewards : cycle(Math.ceil(id / 5))[index % 5]!;
  const needExp = id === 1 ? 20 : 50 + 10 * Math.floor(index / 5);
  const video = Math.ceil(id / videoRanges.levels) * videoRanges.videos;
  return { id, free, special, needExp, video, makeUpDiamond: needExp };
});

export type Level = (typeof levels)[number];

interface MayorTask extends Task {
  exp: number;
  /** Its text in the task list, and its name in the messages. */
  des: TextKey;
  des2: TextKey;
}

const task = (id: number, deed: Task["deed"], need: number, times: number, exp: number) => ({
  id,
  deed,
  need,
  times,
  exp,
});

/** Each begins anew every day: id, deed, need, completions a day, experience. */
export const mayorTasks: MayorTask[] = [
  { ...task(1, "login", 1, 1, 20), des: "ui_battle_pass8", des2: "ui_battle_pass25" },
  { ...task(2, "spend:energy", 30, 6, 10), des: "ui_battle_pass10", des2: "ui_battle_pass26" },
  { ...task(3, "shootBox", 3, 3, 10), des: "ui_battle_pass11", des2: "ui_battle_pass27" },
  { ...task(4, "guildTask", 1, 1, 30), des: "ui_battle_pass12", des2: "ui_battle_pass28" },
  { ...task(5, "jigsaw", 1, 2, 15), des: "ui_battle_pass13", des2: "ui_battle_pass29" },
];
