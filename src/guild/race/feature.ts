/*
 * Declares the race as a feature: the trip to its map, its button on the main screen, its red dots
 * and its pushes. Pushes about the task board become events for the views, unless the player
 * caused them. Progress and dots go into the login data, where the main screen's button and the
 * red dots read them. A task finished by another member also updates the standings kept in the
 * race data.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature, Trip } from "#core/feature.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { isOwn } from "#core/net/isOwn.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { isGuildLocked } from "../enter.ts";
import { GuildProxy } from "../guild.ts";
import { balloon, leaveRace, openRaceMap, setRaceDot, showOwnTask } from "./BalloonGuildProxy.ts";
import type { RaceRunningTask } from "./wire.ts";

/**
 * done is called last, after the guild data has come and the map is open; a locked guild, a
 * missing one or a rejected request ends the trip without it.
 */
async function guildMatch({ done }: Trip) {
  if (isGuildLocked()) return;
  if (LoginData.guild.gid <= 0) return TipDefeat.show(i18n.t("guild282"));
  await GuildProxy.getGuildData();
  await openRaceMap();
  done?.();
}

/** A task leaves the list of running tasks: a member's by their uid, or with `isDelete` a given-up one by its uuid. */
const tellTask = (uid: number | undefined, runningTask: RaceRunningTask | null, isDelete: boolean) =>
  EventCenter.dispatchEvent(EventConst.BalloonGuildFinishTask, { uid, runningTask, isDelete });

/** The weekly task race between guilds. */
export const guildRace: Feature = {
  name: "guildRace",
  goto: { guildMatch },
  services: { initGuildShowData: balloon.DataProxy.initGuildShowData },
  defaults: { race: { icon: "", val: 0, nowVal: 0, raceDot: [0, 0, 0] } },

  entries: [
    {
      name: "raceNode",
      place: "top",
      order: 40,
      item: "RaceTaskGate",
      // leaveRace empties the icon and sends the event named below, so the button goes away with
      // the task.
      isShown: () => LoginData.guild.gid > 0 && Boolean(LoginData.race.icon),
      refreshOn: [EventConst.RefreshRaceTaskEnter],
    },
  ],
  dots: {
    // A raceDot of [0, 0, 1] lights the entry and the task dot but not the reward dot.
    raceEntry: () => Boolean(LoginData.race.raceDot[0] || LoginData.race.raceDot[2]),
    raceReward: () => Boolean(LoginData.race.raceDot[1]),
    raceTask: () => Boolean(LoginData.race.raceDot[2]),
  },
  views: { [ViewType.BalloonGuildView]: { isForMembers: true, hidesTitle: true, exit: "BtnBack" } },

  // The board takes the player's own actions from their replies, so their echoes are ignored.
  pushes: {
    "race:accept-task": {
      content: { uid: "number?", taskBoard: "record?", runningTask: "record?" },
      run: (task, message) => {
        if (!isOwn(message)) EventCenter.dispatchEvent(EventConst.BalloonGuildAcceptTask, task);
      },
      isWhole: true,
    },
    "race:refresh-task": {
      content: { taskBoard: "record" },
      run: (board, message) => {
        if (!isOwn(message)) EventCenter.dispatchEvent(EventConst.BalloonGuildRefreshTask, board);
      },
      isWhole: true,
    },
    "race:tear-up-task": {
      content: { taskBoard: "record?", deleteRunningTaskId: "number?" },
      run: ({ taskBoard, deleteRunningTaskId }, message) => {
        if (isOwn(message)) return;
        // A push with a board goes out as an accepted task marked isDelete; without one,
        // deleteRunningTaskId takes the uid's place in the event.
        if (taskBoard) EventCenter.dispatchEvent(EventConst.BalloonGuildAcceptTask, { taskBoard, isDelete: true });
        else tellTask(deleteRunningTaskId, null, true);
      },
      isWhole: true,
    },
    "race:giveup-task": {
      content: { runningTask: "record" },
      run: ({ runningTask }, message) => {
        // The uid comes from the message itself, since the content names just the task.
        if (!isOwn(message)) tellTask(message.fromUid, runningTask, false);
      },
      isWhole: true,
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
        // Sent for the player's own finish too, so it stands outside the check.
        HttpServer._ins.postReq(ServerMsg.guild_race_i_know, {});
      },
      isWhole: true,
    },

    "race:task-val": {
      run: (progress) => {
        const [, now, goal] = /^(\d+)\/(\d+)$/.exec(progress) ?? [];
        // goal is tested as text, so 3/0 passes with a val of 0, while 3 or a/5 matches nothing
        // and throws.
        if (!goal) throw new Error(`The progress "${progress}" of a guild task cannot be read`);
        const nowVal = Number(now);
        const val = Number(goal);
        // The icon is handed back in, as showOwnTask would empty a missing one and so hide the
        // button.
        showOwnTask({ icon: LoginData.race.icon, nowVal, val });
        EventCenter.dispatchEvent(EventConst.BalloonGuildRefreshTaskVal, { val, nowVal });
      },
      isWhole: true,
    },
    "race:dot": { content: "numbers", run: setRaceDot },
    "race:del-task": leaveRace,
  },
};
