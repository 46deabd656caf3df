import { Deadline } from "#core/data/Deadline.ts";
import type { Flag } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { copyObject } from "#core/utils/StaticFunc.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { askAsMember } from "../guild.ts";
import type { GuildRecord } from "../wire.ts";
import type { LoginRaceInfo, RaceState } from "./wire.ts";
import { TaskType } from "./wireKinds.ts";

declare module "#core/feature.ts" {
  interface Services {
    /** The race takes its part of a guild record that has just arrived. */
    initGuildShowData(record: GuildRecord): void;
  }
}

const Data: RaceState = {
  distanceUnit: 1,
  endRemain: 0,
  nextRemainTime: 0,
  run: 0,
  grade: 1,
  gradeForRank: 1,
  rankDes: "",
  buyCost: 60,
  refreshCost: 20,
  score: 0,
  averageScore: 0,
  configAcceptCnt: 0,
  firstTip: "",
  gradeConfigs: [],
  groups: [],
  scoreRewards: [],
  raceDot: [0, 0, 0],
  tips: [],
};

/** The end of the race, or of the pause after it. Views read this; `Data.endRemain` stays as it arrived. */
export const phaseEnd = new Deadline();

const borrowedIcons = new Map<string, string>([
  [TaskType.Bird, "image/comIcon/comIcon_slingshotStone"],
  [TaskType.Wanted, "image/comIcon/comIcon_wantedCard"],
  [TaskType.Dice, "image/unlockFeature/image_DailyEnergy"],
  [TaskType.Card, "image/unlockFeature/image_Hall"],
  [TaskType.Jigsaw, "image/unlockFeature/image_Jigsaw"],
]);

class DataProxy {
  static refreshData(reply?: Partial<RaceState>) {
    copyObject(Data, reply);
    if (reply?.endRemain !== undefined) phaseEnd.set(reply.endRemain, reply);
  }

  static initGuildShowData({ race }: Pick<GuildRecord, "race">) {
    if (!race) return;
    Object.assign(Data, race);
    phaseEnd.set(race.endRemain, race);
  }

  static getNowMaxScore() {
    return Math.max(0, ...Data.groups.map(({ score }) => score));
  }

  static getGuildData(gid: number) {
    return Data.groups.find((entry) => entry.gid === gid);
  }

  static getTaskIcon(type: string) {
    return borrowedIcons.get(type) ?? `image/miniGames/balloonGuild/task/task_${type}`;
  }

  static showRank(grade: number) {
    return askAsMember("/guild/race/rank", { grade });
  }

  static async showGuildInfo(gid: number) {
    openView(ViewType.BalloonGuildInfoView, await askAsMember("/guild/race/show-guild", { gid }));
  }
}

/** The guild's task race. The task board keeps the loose values for the view of a given-up task. */
export const balloon = {
  Data,
  DataProxy,
  TaskRemainAccept: 0,
  TaskRemainBuy: 0,
  PlayerIsHasTask: false,
  TaskTearUpRemain: 0,
  ImpossibleTasks: [] as TaskType[],
};

export function setRaceDot(raceDot: Flag[]) {
  LoginData.race.raceDot = raceDot;
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
}

/** Shows the player's task on the main screen, or hides its button. */
export function showOwnTask(task?: Pick<LoginRaceInfo, "icon" | "nowVal" | "val">) {
  const { icon = "", nowVal = 0, val = 0 } = task ?? {};
  Object.assign(LoginData.race, { icon, nowVal, val });
  EventCenter.dispatchEvent(EventConst.RefreshRaceTaskEnter);
}

/** The player has no task in the race any more. */
export const leaveRace = () => showOwnTask();

/** Resolves when the map is open. */
export async function openRaceMap() {
  await openView(ViewType.BalloonGuildView, await askAsMember("/guild/race/show", {})).opened;
}

export async function openTaskBoard() {
  const board = await askAsMember("/guild/race-task/show", {});
  if (UIView._ins.isShow(ViewType.BalloonGuildView)) openView(ViewType.BalloonGuildTaskView, board);
}

export const openRanking = async () =>
  openView(ViewType.BalloonGuildRankView, await DataProxy.showRank(Data.gradeForRank));
