import { GuideEventType } from "#core/tables/GuideEventType.ts";
import type { Feature } from "../../core/feature.ts";
import type { Turn } from "../../core/turn.ts";
import type { Visit } from "../../core/visit.ts";
import { setGuideStep } from "../../guide/progress.ts";
import { bestMember } from "../activity.ts";
import { guildOf } from "../guilds.ts";
import type { Guild } from "../state.ts";
import { announceBoxes, pushDots } from "./dots.ts";
import { advanceRace, openRace, ownTeam } from "./enrolment.ts";
import { loginRace, raceState } from "./replies.ts";
import { markPopsSeen, resultHandlers } from "./resultHandlers.ts";
import { leaversBoxes, mailBoxes, settleRace } from "./settlement.ts";
import { schedule, scoreBoxes, townRace } from "./tables.ts";
import { countDeed, giveUpOwnTask, taskHandlers } from "./taskHandlers.ts";
import { allTeams, findTeam, groupOf, runningTaskOf, tallyOf } from "./teams.ts";

function tick(turn: Turn, at: number) {
  const before = new Map(allTeams(turn).map(({ gid, score }) => [gid, score]));
  advanceRace(turn, at);
  for (const team of allTeams(turn)) announceBoxes(turn, team, before.get(team.gid) ?? 0, (uid) => turn.find(uid));
}

/** A task that was given up stays on the board under its player's name, so it goes with their account. */
function deleting(visit: Visit) {
  for (const team of allTeams(visit)) {
    const left = team.running.filter(({ uid }) => uid !== visit.player.uid);
    team.taken -= team.running.length - left.length;
    team.running = left;
  }
}

function veteran(visit: Visit) {
  setGuideStep(visit, GuideEventType.GuideBalloonGuild, 1);
  if (!guildOf(visit)) return;
  const team = ownTeam(visit);
  team.score = Math.max(team.score, scoreBoxes[0]!.score);
  markPopsSeen(visit, team);
}

/**
 * A new member has no part in their guild's last result, and has the tasks left that they had in their former guild. The
 * guild's total counts what its present members have taken. Nobody goes on sailing for a rival on the same map.
 */
function joined(visit: Visit) {
  const { uid, guildRace } = visit.player;
  const team = ownTeam(visit);
  for (const { guest } of groupOf(visit, team)) if (guest) guest.uids = guest.uids.filter((other) => other !== uid);
  guildRace.seenResult = Math.max(guildRace.seenResult, team.lastResult?.round ?? -1);
  const { round, free, bought } = guildRace.tasks;
  if (round === visit.world.guildRace.round) {
    team.tallies[uid] = { ...tallyOf(team, uid), free, bought };
    team.taken += free + bought;
  }
  pushDots(visit);
}

function leaving(visit: Visit, { id }: Guild) {
  const { uid, guildRace } = visit.player;
  const team = findTeam(visit, id);
  if (!team) return;
  const running = runningTaskOf(team, uid);
  if (running) giveUpOwnTask(visit, team, running);
  const { free, bought } = tallyOf(team, uid);
  guildRace.tasks = { round: visit.world.guildRace.round, free, bought };
  // Those that were given up wait for another member, and still count.
  const waiting = team.running.filter((task) => task.uid === uid).length;
  team.taken = Math.max(0, team.taken - (free + bought - waiting));
}

/** The weekly task race between guilds. */
export const guildRace = {
  player: {
    guildRace: () => ({
      seenStart: -1,
      seenResult: -1,
      boxes: { round: -1, ids: [] },
      tasks: { round: -1, free: 0, bought: 0 },
    }),
  },
  world: { guildRace: () => ({ round: -1, isSettled: true }) },
  handlers: { ...taskHandlers, ...resultHandlers },
  login: (visit) => ({ race: loginRace(visit, guildOf(visit) && ownTeam(visit)) }),
  deed: countDeed,
  ticks: [{ minutes: townRace.stepMinutes, run: tick }],
  settlements: [
    { schedule, after: "wait", world: (turn, { id }) => openRace(turn, id), player: pushDots },
    { schedule, after: "race", world: settleRace, player: pushDots },
    { schedule, world: mailBoxes },
  ],
  leftovers: [leaversBoxes],
  veteran,
  deleting,

  guild: {
    show: (visit) => ({ race: raceState(visit, ownTeam(visit)) }),
    stars: (scene, guild, week) => {
      const team = scene.world.guildRace.round === week && findTeam(scene, guild.id);
      return { starRace: team ? bestMember(guild, ({ uid }) => tallyOf(team, uid).score) : 0 };
    },
    joined,
    leaving,
    disbanded: (scene, { id }) => scene.records("raceTeam").delete(id),
  },
} satisfies Feature;
