/*
 * Stores the league team and reports it. Login and save both answer with a record rebuilt from the
 * stored ids, so the reply reflects what was saved, not what was sent.
 */
import type { PetLineup } from "#battle/league/wire.ts";
import type { Feature } from "../../core/feature.ts";
import { ids } from "../../core/params.ts";
import type { Visit } from "../../core/visit.ts";
import { setTeam } from "../../pets/roster.ts";
import { fullTeam, petsWith, teamOf } from "../fight/teams.ts";

export function lineupRecord({ player: { pets, league } }: Visit): PetLineup {
  const members = petsWith(pets, league.team);
  const { score, nature, littlePets } = teamOf(pets, members);
  return { score, nature, littlePets, list: members.map(({ id }) => id) };
}

/**
 * The power is worked out before anything is written, so if fullTeam throws, the old team and its
 * power stay in place together.
 */
export function saveTeam({ player: { pets, league } }: Visit, team: number[]) {
  league.power = fullTeam(pets, team).score;
  league.team = team;
  setTeam(pets, "league", team);
}

/** The six pets that fight in the league, on the road and for held shops. */
export const lineup = {
  login: (visit) => ({ petFightTeam: lineupRecord(visit) }),

  handlers: {
    "/pet-fight/save-team": (visit, { petIds }) => {
      // The request joins the ids with underscores, which become commas before ids reads them.
      saveTeam(visit, ids(petIds?.replaceAll("_", ",")));
      return { team: lineupRecord(visit) };
    },
  },
} satisfies Feature;
