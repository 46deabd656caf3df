/*
 * Fills a visit's player with the state of a long-time league member. The league counters come
 * first, then the saved team, tickets and pass points, and last three past fights, simulated
 * against teams built from the progress values in veteranLeague.
 */
import { dayLength } from "../../core/clock.ts";
import { allTownspeople, headOf } from "../../core/directory.ts";
import { fixedRandom } from "../../core/townspeople.ts";
import type { Visit } from "../../core/visit.ts";
import { simulate } from "../fight/fight.ts";
import { defenceOf, strongestPets, wildTeam } from "../fight/teams.ts";
import { remember } from "../history/feature.ts";
import { saveTeam } from "../lineup/feature.ts";
import { pass } from "../pass/pass.ts";
import { countTasks } from "../pass/tasks.ts";
import { veteranLeague } from "./tables.ts";

/** A saved lineup, tickets, past fights, a finished task, and a grade shortly before the next. Runs after the pets' hook. */
export function veteran(visit: Visit) {
  const { league, pets, bag } = visit.player;
  const { stars, wins, losses, tickets, passPoints } = veteranLeague;
  // Unlocking has to come first, since countTasks further down returns without counting while the
  // league is locked.
  Object.assign(league, { isUnlocked: true, stars, mostStars: stars, best: { month: 0, stars }, wins, losses });
  const team = strongestPets(pets).map(({ id }) => id);
  saveTeam(visit, team);
  bag.petTicket = tickets;
  pass.add(visit, passPoints);
  countTasks(visit, "petFight", 1);
  rememberFights(visit);
}

function rememberFights(visit: Visit) {
  const my = defenceOf(visit);
  const rivals = allTownspeople(visit);
  for (const [index, progress] of veteranLeague.pastFights.entries()) {
    const enemy = wildTeam(index, progress);
    const { success, history } = simulate(fixedRandom(index, "past fight"), my, enemy);
    // The fights lie a day apart and end at the present: with three entries, index 0 is dated two
    // days back, index 1 one day back, and index 2 now.
    const at = visit.now - (veteranLeague.pastFights.length - 1 - index) * dayLength;
    remember(visit, { at, win: success, star: success, history, my, enemy, player: headOf(rivals[index]!) });
  }
}
