import type { Random } from "../../core/random.ts";
import { simulate } from "../fight/fight.ts";
import { propertyNames } from "../fight/teams.ts";
import type { Edition, PeakFight, PeakRound } from "./state.ts";
import { bets, groups, stages } from "./tables.ts";

export const winnerOf = ({ uids, winner }: PeakFight) => uids[winner];
const loserOf = ({ uids, winner }: PeakFight) => uids[1 - winner]!;

/** The seeds of a group in bracket order, so that the best two can only meet in its final. */
const seeding = [0, 7, 3, 4, 2, 5, 1, 6];

/** Plays a whole tournament. It needs at least as many entrants as the groups have places. */
export function playEdition(random: Random, entrants: Edition["entrants"]): Pick<Edition, "rounds" | "places"> {
  const power = (uid: number) => entrants[uid]!.team.score;
  const rounds: PeakRound[] = [];

  /** Neighbours fight; an odd one out rests. */
  function playRound(uids: number[]): PeakFight[] {
    const fights = Array.from({ length: uids.length >> 1 }, (_, index): PeakFight => {
      const [left, right] = [uids[2 * index]!, uids[2 * index + 1]!];
      const { success, history } = simulate(random, entrants[left]!.team, entrants[right]!.team);
      return { uids: [left, right], winner: success ? 0 : 1, history };
    });
    const weaker = (fight: PeakFight) => Math.min(...fight.uids.map(power));
    const closeness = (fight: PeakFight) => weaker(fight) / Math.max(...fight.uids.map(power));
    // Where one team leads in all attributes, it always wins, and a bet is no guess.
    const isOpen = ({ uids: [left, right] }: PeakFight) => {
      const leads = propertyNames.map((name) => {
        const [own, other] = [left, right].map((uid) => entrants[uid]!.team.nature[name][2]);
        return Math.sign(own! - other!);
      });
      return leads.includes(1) && leads.includes(-1);
    };
    const open = fights.filter(isOpen);
    const strongest = (open.length ? open : [...fights])
      .sort((a, b) => weaker(b) - weaker(a))
      .slice(0, bets.candidates);
    const [featured] = strongest.sort((a, b) => closeness(b) - closeness(a));
    rounds.push({ fights, featured: fights.indexOf(featured!) });
    return fights;
  }

  const everybody = Object.keys(entrants).map(Number);
  const losses = new Map(everybody.map((uid) => [uid, 0]));
  for (let round = 0; round < stages[0]!.rounds; round++) {
    for (const uid of playRound(random.shuffle(everybody)).map(loserOf)) losses.set(uid, losses.get(uid)! + 1);
  }
  const seeded = everybody.sort((a, b) => losses.get(a)! - losses.get(b)! || power(b) - power(a));
  let places = seeded.slice(groups.count * groups.size);
  let left = seeding.flatMap((group) => seeding.map((seed) => seeded[seed * groups.count + group]!));
  while (left.length > 1) {
    const fights = playRound(left);
    places = [...fights.map(loserOf).sort((a, b) => power(b) - power(a)), ...places];
    left = fights.map(winnerOf);
  }
  return { rounds, places: [...left, ...places] };
}
