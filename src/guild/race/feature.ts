import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { isOwn } from "#core/net/isOwn.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { balloon, leaveRace, setRaceDot } from "./BalloonGuildProxy.ts";
import type { RaceRunningTask } from "./wire.ts";

/** A task leaves the list of running tasks: a member's by their uid, or with `isDelete` a given-up one by its uuid. */
const tellTask = (uid: number | undefined, runningTask: RaceRunningTask | null, isDelete: boolean) =>
  EventCenter.dispatchEvent(EventConst.BalloonGuildFinishTask, { uid, runningTask, isDelete });

/** The board takes the player's own actions from their replies, so their echoes are ignored. */
export const racePushes: Feature["pushes"] = {
  "race:accept-task": {
    content: { uid: "number?", taskBoard: "record?", runningTask: "record?" },
    run: (task, message) => {
      if (!isOwn(message)) EventCenter.dispatchEvent(EventConst.BalloonGuildAcceptTask, task);
    },
  },
  "race:refresh-task": {
    content: { taskBoard: "record" },
    run: (board, message) => {
      if (!isOwn(message)) EventCenter.dispatchEvent(EventConst.BalloonGuildRefreshTask, board);
    },
  },
  "race:tear-up-task": {
    content: { taskBoard: "record?", deleteRunningTaskId: "number?" },
    run: ({ taskBoard, deleteRunningTaskId }, message) => {
      if (isOwn(message)) return;
      if (taskBoard) EventCenter.dispatchEvent(EventConst.BalloonGuildAcceptTask, { taskBoard, isDelete: true });
      else tellTask(deleteRunningTaskId, null, true);
    },
  },
  "race:giveup-task": {
    content: { runningTask: "record" },
    run: ({ runningTask }, message) => {
      if (!isOwn(message)) tellTask(message.fromUid, runningTask, false);
    },
  },
  "race:finish-task": {
    content: {},
    run: (standings, message) => {
      if (!isOwn(message)) {
        // The score boxes can be opened without the map, and need the new score too.
        balloon.DataProxy.refreshData(standings);
        tellTask(message.fromUid, null, false);
        EventCenter.dispatchEvent(EventConst.BalloonGuildItemMove, standings);
      }
      HttpServer._ins.postReq(ServerMsg.guild_race_i_know, {});
    },
  },

  "race:task-val": (progress) => {
    const [, now, goal] = /^(\d+)\/(\d+)$/.exec(progress) ?? [];
    if (!goal) throw new Error(`The progress "${progress}" of a guild task cannot be read`);
    const nowVal = Number(now);
    const val = Number(goal);
    Object.assign(LoginData.race, { nowVal, val });
    EventCenter.dispatchEvent(EventConst.RefreshRaceTaskEnter);
    EventCenter.dispatchEvent(EventConst.BalloonGuildRefreshTaskVal, { val, nowVal });
  },
  "race:dot": { content: "numbers", run: setRaceDot },
  "race:del-task": leaveRace,
};
