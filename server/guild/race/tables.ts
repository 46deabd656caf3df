import type { Rewards } from "#core/data/wire.ts";
import { TaskType } from "#guild/race/wireKinds.ts";
import type { Deed } from "../../core/deeds.ts";
import type { TextKey } from "../../core/texts.ts";

/** From Monday 15:00 to Saturday 15:00. */
export const schedule = { days: 7, phases: { wait: 0, race: 15, result: 135 } };

export const rules = {
  slots: 8,
  /** Until a slot whose task was taken holds the next. */
  slotMinutes: 20,
  /** For each member and race. */
  freeTasks: 7,
  boughtTasks: 2,
  /** For each guild and race, shared by its officers. */
  tearUps: 5,
  /** In diamonds. */
  buyCost: 60,
  refreshCost: 20,
  distanceUnit: 3,
  rankingLength: 50,
};

/** By the task's level. */
export const levelScores = [60, 100, 160];

export interface TaskKind {
  des: TextKey;
  deed: Deed;
  /** The target of each level. */
  targets: number[];
  /** The feature that it takes place in, if a player may be in a guild before that opens. */
  feature?: keyof typeof lockedTexts;
}

/** What a player is told who accepts a task of a feature that is still closed. */
export const lockedTexts = { fruit: "tips18", jigsaw: "tips4", slingshot: "tips5" } satisfies Record<string, TextKey>;

const kind = (des: TextKey, deed: Deed, targets: number[], feature?: TaskKind["feature"]): TaskKind => ({
  des,
  deed,
  targets,
  feature,
});

export const taskKinds = {
  [TaskType.Dice]: kind("guildMatchTask1", "spend:energy", [40, 80, 150]),
  [TaskType.Attack]: kind("guildMatchTask2", "attack", [2, 4, 7]),
  [TaskType.Build]: kind("guildMatchTask3", "upgradeShop", [10, 20, 40]),
  [TaskType.Face]: kind("guildMatchTask4", "decorate", [2, 4, 6]),
  [TaskType.Prestige]: kind("guildMatchTask5", "gain:prestige", [10, 20, 40]),
  [TaskType.Steal]: kind("guildMatchTask9", "steal", [2, 4, 7]),
  [TaskType.Solicit]: kind("guildMatchTask10", "ad", [2, 3, 5]),
  [TaskType.Fruit]: kind("guildMatchTask14", "packFruit", [2, 4, 6], "fruit"),
  [TaskType.Plane]: kind("guildMatchTask7", "fruitOrder", [1, 2, 3], "fruit"),
  [TaskType.SeekHelp]: kind("guildMatchTask28", "helpFruit", [1, 2, 3], "fruit"),
  [TaskType.Wanted]: kind("guildMatchTask16", "wanted", [1, 2, 3]),
  [TaskType.Diamond]: kind("guildMatchTask17", "spend:diamond", [30, 60, 100]),
  [TaskType.Jigsaw]: kind("guildMatchTask25", "giveJigsaw", [1, 2, 4], "jigsaw"),
  [TaskType.Bird]: kind("guildMatchTask24", "shootBox", [3, 6, 10], "slingshot"),
  [TaskType.Card]: kind("guildMatchTask15", "drawCard", [4, 8, 15]),
  [TaskType.Upgrade]: kind("guildMatchTask18", "upgradeStaff", [1, 2, 4]),
};

interface Grade {
  /** How many of a group's first move up, and of its last move down. */
  up: number;
  down: number;
  /** Counts `up` in the ranking of the whole grade instead of in the group. */
  isUpByRanking?: boolean;
  /** The share of their free tasks that townspeople finish, on average. */
  zeal: number;
}

export const grades: Grade[] = [
  { up: 3, down: 0, zeal: 0.7 },
  { up: 3, down: 0, zeal: 0.75 },
  { up: 3, down: 0, zeal: 0.8 },
  { up: 1, down: 3, zeal: 0.9 },
  { up: 4, down: 3, zeal: 1, isUpByRanking: true },
  { up: 0, down: 4, zeal: 1.1 },
];

export const scoreBoxes: { id: number; score: number; unlockGrade: number; icon: number; rewards: Rewards }[] = [
  { id: 1, score: 600, unlockGrade: 1, icon: 1, rewards: { energy: 10, guildCoin: 50 } },
  { id: 2, score: 1800, unlockGrade: 1, icon: 1, rewards: { energy: 15, guildCoin: 80 } },
  { id: 3, score: 3200, unlockGrade: 1, icon: 2, rewards: { energy: 20, guildCoin: 100, diamond: 10 } },
  { id: 4, score: 4600, unlockGrade: 1, icon: 2, rewards: { energy: 25, guildCoin: 120, diamond: 15 } },
  { id: 5, score: 6000, unlockGrade: 2, icon: 3, rewards: { energy: 30, guildCoin: 150, diamond: 20 } },
  { id: 6, score: 7500, unlockGrade: 3, icon: 3, rewards: { energy: 35, guildCoin: 200, diamond: 25 } },
  { id: 7, score: 9000, unlockGrade: 4, icon: 4, rewards: { energy: 40, guildCoin: 250, diamond: 30 } },
  { id: 8, score: 10_500, unlockGrade: 5, icon: 4, rewards: { energy: 50, guildCoin: 300, diamond: 40 } },
  { id: 9, score: 12_000, unlockGrade: 6, icon: 4, rewards: { energy: 60, guildCoin: 400, diamond: 60 } },
];

/** Guild coins by place, times the grade, for each member who has scored. */
export const placeCoins = [200, 120, 80];

/** How townspeople race. `spread` is how far one team's zeal may lie from its grade's. */
export const townRace = { stepMinutes: 10, spread: 0.3, giveUpChance: 0.05 };

/** Crews of townspeople without a guild fill the groups up. Their ids lie far above those of guilds. */
export const guests = {
  firstId: 9_000_000,
  crew: { least: 8, most: 15 },
  names: [
    ...["追风船队", "云端旅团", "海鸥俱乐部", "灯塔守望者", "珊瑚联盟", "信风商会", "彩虹飞行队", "椰林小队"],
    ...["浪花同盟", "北极星号", "贝壳之家", "晴空探险队", "远航者", "月湾渔会", "飞鱼快线", "暖阳公社"],
  ],
};

export const banners = {
  usual: ["guildMatch102", "guildMatch103", "guildMatch104"],
  welcome: "guildMatch107",
  lastDay: "guildMatch106",
} satisfies Record<string, TextKey | TextKey[]>;
