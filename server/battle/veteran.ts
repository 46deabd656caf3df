import type { Visit } from "../core/visit.ts";
import { bestFirst } from "../pets/roster.ts";
import { saveTeam } from "./league.ts";
import { pass } from "./pass.ts";
import { fightRules } from "./tables/battle.ts";
import { veteranLeague } from "./tables/league.ts";

/** A saved lineup, tickets, and a grade shortly before the next. Runs after the pets' hook. */
export function veteran(visit: Visit) {
  const { league, pets, bag } = visit.player;
  const { stars, wins, losses, tickets, passPoints } = veteranLeague;
  Object.assign(league, { isUnlocked: true, stars, mostStars: stars, best: { month: 0, stars }, wins, losses });
  const strongest = bestFirst(pets, pets.adults).slice(0, fightRules.teamSize);
  saveTeam(
    visit,
    strongest.map(({ id }) => id),
  );
  bag.petTicket = tickets;
  pass.add(visit, passPoints);
}
