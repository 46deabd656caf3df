import { groupSize } from "#guild/race/wireKinds.ts";
import { flagCount } from "#guild/wireRules.ts";
import { phaseAt } from "../../core/calendar.ts";
import { allTownspeople } from "../../core/directory.ts";
import { fixedRandom } from "../../core/townspeople.ts";
import type { Scene } from "../../core/turn.ts";
import type { Visit } from "../../core/visit.ts";
import { allGuilds, membership } from "../guilds.ts";
import { drawTask } from "./board.ts";
import type { Career, Team } from "./state.ts";
import { guests, rules, schedule } from "./tables.ts";
import { allTeams, crewOf, findTeam, groupOf, raceSpan, ranked } from "./teams.ts";
import { playUntil } from "./townRacers.ts";

type Seat = Pick<Team, "group" | "column">;

/** Uuids of given-up tasks share a request parameter with the slots' ids, so they begin above these. */
const firstUuid = 1000;

const newCareer = (nextGrade = 1): Career => ({ nextGrade, trophies: {} });

function addTeam(scene: Scene, gid: number, career: Career, { group, column }: Seat, guest?: Team["guest"]) {
  const { begins } = raceSpan(scene);
  const random = fixedRandom(gid, `raceSlots${begins}`);
  const { nextGrade, trophies, lastResult } = career;
  const team: Team = {
    gid,
    guest,
    group,
    column,
    grade: nextGrade,
    nextGrade,
    trophies,
    lastResult,
    score: 0,
    lastScore: 0,
    scoredAt: begins,
    playedUntil: begins,
    taken: 0,
    tornUp: 0,
    lastUuid: firstUuid,
    slots: Array.from({ length: rules.slots }, (_, at) => ({ id: at + 1, task: drawTask(random), readyAt: 0 })),
    running: [],
    tallies: {},
  };
  scene.records("raceTeam").set(gid, team);
  return team;
}

/** Opens a group of guests, whose seats guilds then take. */
function addGroup(scene: Scene, grade: number): Team[] {
  const group = Math.max(0, ...allTeams(scene).map((team) => team.group)) + 1;
  const random = fixedRandom(group, `raceGuests${scene.world.guildRace.round}`);
  const names = random.shuffle(guests.names).slice(0, groupSize);
  return names.map((name, column) => {
    const guest = { name, icon: random.whole(0, flagCount - 1), uids: [] };
    return addTeam(scene, guests.firstId + group * groupSize + column, newCareer(grade), { group, column }, guest);
  });
}

/**
 * Gives the new guests their crews, once the guilds of their group are known, so that nobody is in two crews of a group.
 * Townspeople without a guild come first, but they are too few.
 */
function dealCrews(scene: Scene) {
  const { least, most } = guests.crew;
  const unmanned = allTeams(scene).filter(({ guest }) => guest?.uids.length === 0);
  for (const group of new Set(unmanned.map((team) => team.group))) {
    const random = fixedRandom(group, `raceCrews${scene.world.guildRace.round}`);
    const teams = unmanned.filter((team) => team.group === group);
    const busy = new Set(groupOf(scene, teams[0]!).flatMap((team) => crewOf(scene, team).map(({ uid }) => uid)));
    const free = random.shuffle(allTownspeople(scene)).filter(({ uid }) => !busy.has(uid));
    free.sort((a, b) => Number(a.guildId > 0) - Number(b.guildId > 0));
    const fair = Math.floor(free.length / teams.length);
    for (const { guest } of teams) {
      const crew = free.splice(0, Math.min(fair, random.whole(least, most)));
      guest!.uids = crew.map(({ uid }) => uid);
    }
  }
}

/** Seats a guild in place of the weakest guests of its grade. */
function enrol(scene: Scene, gid: number, career: Career): Team {
  const seats = allTeams(scene).filter(({ guest, grade }) => guest && grade === career.nextGrade);
  const seat = ranked(seats.length ? seats : addGroup(scene, career.nextGrade)).at(-1)!;
  scene.records("raceTeam").delete(seat.gid);
  return addTeam(scene, gid, career, seat);
}

/** Draws the groups of a race from all guilds, unless that race or a later one has begun. */
export function openRace(scene: Scene, round: number) {
  if (scene.world.guildRace.round >= round) return;
  scene.world.guildRace = { round, isSettled: false };
  const careers = new Map(allTeams(scene).map((team) => [team.gid, team]));
  for (const gid of careers.keys()) scene.records("raceTeam").delete(gid);
  const guilds = fixedRandom(round, "raceDraw").shuffle(allGuilds(scene));
  for (const { id } of guilds) enrol(scene, id, careers.get(id) ?? newCareer());
  dealCrews(scene);
}

/** Brings the race up to a time. Until the next race begins, the last one stays on show. */
export function advanceRace(scene: Scene, time: number) {
  const { round, phase } = phaseAt(schedule, time);
  openRace(scene, phase === "wait" ? round - 1 : round);
  for (const team of allTeams(scene)) playUntil(scene, team, time);
}

/** The team of the player's guild, which is enrolled if it is new. Refuses a player without a guild. */
export function ownTeam(visit: Visit): Team {
  const { id } = membership(visit).guild;
  const known = findTeam(visit, id);
  if (known) return known;
  advanceRace(visit, visit.now);
  const team = findTeam(visit, id) ?? enrol(visit, id, newCareer());
  dealCrews(visit);
  advanceRace(visit, visit.now);
  return team;
}
