import type { PetBattleRankEntry } from "#battle/ranks/wire.ts";
import { everybody, headOf, type Person } from "../../core/directory.ts";
import type { Feature } from "../../core/feature.ts";
import { standingOf as placeIn, rank, type Standing } from "../../core/ranking.ts";
import { isTownsperson, townsperson } from "../../core/townspeople.ts";
import type { Scene } from "../../core/turn.ts";
import { wildTeam } from "../fight/teams.ts";
import { standingOf, townspersonStars } from "../league/season.ts";
import { league as rules } from "../league/tables.ts";
import { lineupRecord } from "../lineup/feature.ts";

declare module "../../core/directory.ts" {
  interface Profile {
    /** Of a player's league state, like the power; those of townspeople are computed only for the rankings. */
    leagueStars: number;
    teamPower: number;
  }
}

const typicalPowers = new Map<number, { progress: number; power: number }>();

/** The strength of somebody's team; a player's is that of their latest fight or lineup. */
export function powerOf(scene: Scene, { uid, teamPower }: Person): number {
  const progress = townsperson(scene, uid)?.progress;
  if (progress === undefined) return teamPower;
  if (typicalPowers.get(uid)?.progress !== progress) {
    typicalPowers.set(uid, { progress, power: wildTeam(uid, progress).score });
  }
  return typicalPowers.get(uid)!.power;
}

function starsOf(scene: Scene, { uid, leagueStars }: Person) {
  const who = townsperson(scene, uid);
  return who ? townspersonStars(who, scene.now) : leagueStars;
}

const rowsOf = (scene: Scene, standings: Standing[]): PetBattleRankEntry[] =>
  standings.slice(0, rules.listedRanks).map((person) => ({
    player: headOf(person),
    rank: person.rank,
    score: powerOf(scene, person),
    ...standingOf(starsOf(scene, person)),
  }));

/** By stars; of equal stars the better pets are ahead. */
export const leagueStandings = (scene: Scene) =>
  rank(
    [...everybody(scene)].sort((one, other) => other.petScore - one.petScore),
    (person) => starsOf(scene, person),
  );

/** The league's rankings: of the season by stars, and of all by the team's power. */
export const leagueRanks = {
  profile: {
    leagueStars: { of: ({ player: { uid, league } }) => (isTownsperson(uid) ? 0 : league.stars), typical: () => 0 },
    teamPower: { of: ({ player }) => player.league.power, typical: () => 0 },
  },

  handlers: {
    "/pet-fight/rank": (visit) => {
      visit.player.league.power = lineupRecord(visit).score;
      // Touching the listed players settles the last season of those who have not come since.
      for (const { uid } of leagueStandings(visit).slice(0, rules.listedRanks)) if (!isTownsperson(uid)) visit.of(uid);
      const [season, overall] = [leagueStandings(visit), rank(everybody(visit), (person) => powerOf(visit, person))];
      const own = (standings: Standing[]) => placeIn(standings, visit.player.uid)?.rank ?? 0;
      return {
        nowRank: rowsOf(visit, season),
        totalRank: rowsOf(visit, overall),
        myNowRank: own(season),
        myTotalRank: own(overall),
      };
    },
  },
} satisfies Feature;
