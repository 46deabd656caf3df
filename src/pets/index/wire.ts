import type { Flag, Rewards } from "#core/data/wire.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import type { PetsReply } from "../wire.ts";

export interface PetBookScoreRow {
  id: number;
  score: number;
  rewards: Rewards;
  got: boolean;
}

export interface AchievementFace {
  /** A text key. */
  name: TextKey;
  /** The frame 0 is none. */
  icon: [picture: number, frame: number];
}

interface AchievementState {
  step: number;
  /** The tasks of the current step. */
  progress: [done: number, needed: number];
  /** When it was completed, in seconds since 1970; 0 while it is open. */
  time: number;
}

export interface PetAchievement extends AchievementFace, AchievementState {
  group: number;
  isNew: number;
  isAct: number;
  /** Its name and picture stay covered until its first task is done. */
  isHidden: boolean;
}

export interface PetTaskText {
  /** A text key, whose gaps `values` fill. */
  desc: TextKey;
  values: string[];
  score: number;
}

export interface PetAchievementTask extends PetTaskText {
  finish: boolean;
}

export interface PetAchievementTasks extends AchievementState {
  stepConfig: (AchievementFace & { tasks?: PetAchievementTask[] })[];
  /** The step that the player saw last time. */
  oldStep: number;
}

export interface PetBookData {
  score: number;
  scoreConfig: PetBookScoreRow[];
  achievements: PetAchievement[];
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/pet/book/show": { reply: PetBookData };
    "/pet/book/task-show": { params: { group: number }; reply: PetAchievementTasks };
    "/pet/book/score-got": { params: { id: number }; reply: PetsReply & Partial<PetBookData> & { rewards: Rewards } };
  }

  interface Pushes {
    /** `isPet`: a pet that is being revealed has finished the task. */
    "pet:book": PetTaskText & { isPet: Flag };
  }
}
