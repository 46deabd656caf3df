import { frameFor } from "../../account/frames.ts";
import { allTownspeople, headOf } from "../../core/directory.ts";
import { sendMail } from "../../core/mail.ts";
import { prizeFor, standingOf } from "../../core/ranking.ts";
import { isTownsperson, townsperson } from "../../core/townspeople.ts";
import type { Scene, Turn } from "../../core/turn.ts";
import type { Visit } from "../../core/visit.ts";
import { fightRules } from "../fight/tables.ts";
import { defenceOf, wildTeam } from "../fight/teams.ts";
import { leagueStandings } from "../ranks/feature.ts";
import { playEdition } from "./draw.ts";
import { nextEdition } from "./phases.ts";
import type { Edition } from "./state.ts";
import { groups, joinRankLimit, prizes } from "./tables.ts";

/** Older editions are dropped, and their fights can no longer be replayed. */
const keptEditions = 3;

export const editionAt = (scene: Scene, begins: number) => scene.records("peakEditions").get(String(begins)) ?? null;

export const latestEdition = (scene: Scene) => editionAt(scene, scene.world.peak.begins);

/** Closes the qualification and decides the tournament. `visitOf` loads a player's state. */
export function beginEdition(scene: Scene, visitOf: (uid: number) => Visit | null, begins: number) {
  const standings = leagueStandings(scene);
  const players = standings.filter(({ uid }) => !isTownsperson(uid));
  // After a long pause of the server, editions that nobody entered or can still see are skipped.
  if (players.length === 0 && nextEdition(begins) <= scene.now) return;

  const entrants: Edition["entrants"] = {};
  let count = 0;
  for (const person of [...standings, ...allTownspeople(scene)]) {
    const { uid } = person;
    const place = standingOf(standings, uid)?.rank ?? Number.POSITIVE_INFINITY;
    // Unqualified townspeople fill the places that the groups would otherwise lack.
    if (entrants[uid] || (place > joinRankLimit && count >= groups.count * groups.size)) continue;
    const who = townsperson(scene, uid);
    const visit = who ? null : visitOf(uid);
    const team = who ? wildTeam(uid, who.progress) : visit && defenceOf(visit);
    if (!team || team.list.length < fightRules.teamSize) continue;
    entrants[uid] = { head: headOf(person), team };
    count++;
  }

  const editions = scene.records("peakEditions");
  editions.set(String(begins), { begins, entrants, ...playEdition(scene.random, entrants) });
  const oldestFirst = [...editions.keys()].sort((a, b) => Number(a) - Number(b));
  for (const key of oldestFirst.slice(0, -keptEditions)) editions.delete(key);
  const ranks = Object.fromEntries(players.map(({ uid, rank }) => [uid, rank]));
  Object.assign(scene.world.peak, { begins, ranks, stakes: {} });
}

/** The uid may come back with another player, who has won nothing. */
export function dropPlaces(visit: Visit) {
  const { uid } = visit.player;
  const edition = latestEdition(visit);
  if (edition) edition.places = edition.places.map((entrant) => (entrant === uid ? 0 : entrant));
  delete visit.world.peak.ranks[uid];
}

export function mailPrizes(turn: Turn, begins: number) {
  for (const [index, uid] of (editionAt(turn, begins)?.places ?? []).entries()) {
    const visit = isTownsperson(uid) ? null : turn.find(uid);
    const prize = prizeFor(prizes, index + 1);
    if (!visit || !prize) continue;
    const rewards = { ...prize.rewards, ...frameFor(visit, "peak", index + 1) };
    sendMail(visit, { title: "mail_petPeak1", content: "mail_petPeak2", params: [index + 1], rewards });
  }
}
