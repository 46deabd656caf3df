import { Deadline } from "#core/data/Deadline.ts";
import type { Flag } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { copyObject } from "#core/utils/StaticFunc.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { readAsMember } from "../guild.ts";
import type { GuildRecord } from "../wire.ts";
import type { RaceGuildInfo, RaceRankReply, RaceState } from "./wire.ts";
import { TaskType } from "./wireKinds.ts";

declare module "#core/feature.ts" {
  interface Services {
    /** The race takes its part of a guild record that has just arrived. */
    initGuildShowData(record: GuildRecord): void;
  }
}

const Data: RaceState = {
  ...{ distanceUnit: 1, endRemain: 0, nextRemainTime: 0, run: 0, grade: 1, gradeForRank: 1, rankDes: "" },
  ...{ buyCost: 60, refreshCost: 20, score: 0, averageScore: 0, configAcceptCnt: 0, firstTip: "" },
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

  static showRank(grade: number, done: (reply: RaceRankReply) => void) {
    readAsMember(ServerMsg.guild_race_rank, { grade }, done);
  }

  static showGuildInfo(gid: number, done?: (reply: RaceGuildInfo) => void) {
    readAsMember(ServerMsg.guild_race_show_guild, { gid }, (reply) => {
      openView(ViewType.BalloonGuildInfoView, reply);
      done?.(reply);
    });
  }
}

/** The guild's task race. The task board keeps the three loose values for the view of a given-up task. */
export const balloon = { Data, DataProxy, TaskRemainAccept: 0, PlayerIsHasTask: false, TaskTearUpRemain: 0 };

export function setRaceDot(raceDot: Flag[]) {
  LoginData.race.raceDot = raceDot;
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
}

/** The player has no task in the race any more. */
export function leaveRace() {
  LoginData.race.icon = "";
  EventCenter.dispatchEvent(EventConst.RefreshRaceTaskEnter);
}

export function openRaceMap({ isFromMain = false, done }: { isFromMain?: boolean; done?: () => void } = {}) {
  readAsMember(ServerMsg.guild_race_show, {}, (reply) => {
    setRaceDot(reply.raceDot);
    if (isFromMain) Global.raceFromMain = true;
    openView(ViewType.BalloonGuildView, reply, { openCall: done });
  });
}

export function openTaskBoard() {
  readAsMember(ServerMsg.guild_race_task_show, {}, (reply) => {
    if (UIView._ins.isShow(ViewType.BalloonGuildView)) openView(ViewType.BalloonGuildTaskView, reply);
  });
}

export const openRanking = () =>
  DataProxy.showRank(Data.gradeForRank, (reply) => openView(ViewType.BalloonGuildRankView, reply));
