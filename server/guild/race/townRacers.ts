/*
 * Plays the guild race for townspeople without a timer of its own. playUntil walks a team from its
 * playedUntil mark to the asked time in fixed steps, and on a lucky step lets act make one move
 * for a random townsperson. The randomness is seeded from the team, the race and the mark. Moves
 * change the team through the board, and recent ones are also pushed to the guild.
 */
import { minute } from "../../core/clock.ts";
import type { Random } from "../../core/random.ts";
import { fixedRandom, isTownsperson } from "../../core/townspeople.ts";
import type { Scene } from "../../core/turn.ts";
import { pushToMembers } from "../../social/chat/guild.ts";
import { findGuild } from "../guilds.ts";
import { drawTask, finishTask, giveUp, mayAccept, retake, takeSlot } from "./board.ts";
import { acceptRecord, runningRecord, standings } from "./replies.ts";
import type { Team } from "./state.ts";
import { grades, rules, townRace } from "./tables.ts";
import { crewOf, raceSpan, runningTaskOf, tallyOf } from "./teams.ts";

const step = townRace.stepMinutes * minute;

/** A townsperson ends their task, or takes one. */
function act(scene: Scene, team: Team, uid: number, random: Random, at: number) {
  // Moves that are caught up on after a pause are not pushed.
  const audience = scene.now - at < step && !team.guest ? findGuild(scene, team.gid) : undefined;
  // A running task settles the move: it is given up by chance, otherwise finished. Only without
  // one is a new task considered.
  const running = runningTaskOf(team, uid);
  if (running && random.chance(townRace.giveUpChance)) {
    const givenUp = giveUp(team, running);
    if (!audience) return;
    pushToMembers(scene, audience, "race:giveup-task", { runningTask: runningRecord(scene, givenUp) }, uid);
  } else if (running) {
    finishTask(team, running, at);
    if (audience) pushToMembers(scene, audience, "race:finish-task", standings(scene, team), uid);
  } else if (tallyOf(team, uid).free < rules.freeTasks && mayAccept(scene, team, uid)) {
    // Readiness is judged at the time of the move, not at scene.now, so catching up cannot take a
    // slot before it was ready.
    const ready = team.slots.filter(({ readyAt }) => readyAt <= at);
    const offers = [...ready, ...team.running.filter(({ uuid }) => uuid)];
    if (!offers.length) return;
    const from = random.pick(offers);
    // Only slots carry an id, which tells them from running tasks that are taken over.
    const taken = "id" in from ? takeSlot(team, uid, from, drawTask(random), at) : retake(team, uid, from);
    if (audience) pushToMembers(scene, audience, "race:accept-task", acceptRecord(scene, team, taken, from), uid);
  }
}

/** Lets a team's townspeople work the board up to a time, at most until the race ends. */
export function playUntil(scene: Scene, team: Team, time: number) {
  const { begins, ends } = raceSpan(scene);
  const uids = crewOf(scene, team)
    .map(({ uid }) => uid)
    .filter(isTownsperson);
  // Maps a draw from 0 to 1 onto -1 to 1, so 0.75 becomes 0.5. The seed holds the race's start, so
  // a team keeps its form throughout one race.
  const form = fixedRandom(team.gid, `raceForm${begins}`).next() * 2 - 1;
  const zeal = grades[team.grade - 1]!.zeal + form * townRace.spread;
  // A task takes two moves: accepting and finishing.
  const chance = (uids.length * rules.freeTasks * 2 * zeal * step) / (ends - begins);
  const random = fixedRandom(team.gid, `race${team.playedUntil}`);
  // Only whole steps are played. A remainder waits for a later call, because playedUntil moves by
  // full steps.
  while (team.playedUntil + step <= Math.min(time, ends)) {
    team.playedUntil += step;
    if (random.chance(chance)) act(scene, team, random.pick(uids), random, team.playedUntil);
  }
}
