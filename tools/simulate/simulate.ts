import type { Cheater } from "../../server/cheater.ts";
import { speedOf } from "../../server/town/income.ts";
import { rollWorth } from "../../server/town/values.ts";
import { Mayor } from "./Mayor.ts";
import { plays } from "./plays.ts";

/** The hours at which the player comes. */
const sittings = [8, 12.5, 20];

/** The player goes through all features again, until a round has brought less than a minute to do. */
const rounds = { atMost: 3, leastSeconds: 60 };

/** The first day is a Friday, and the month ends on the 27th day. */
const timeOf = (day: number, hour: number) => new Date(2027, 2, 4 + day, 0, hour * 60).getTime();

export const dayAt = (time: number) => 1 + Math.floor((time - timeOf(1, 0)) / 86_400_000);

function playRound(mayor: Mayor, secondsIn: Record<string, number>) {
  for (const { name, play, system } of plays) {
    if (system && !mayor.isOpen(system)) continue;
    const before = mayor.busy.playing;
    mayor.place = name;
    play(mayor);
    if (mayor.busy.playing > before) mayor.spend("walk");
    secondsIn[name] = (secondsIn[name] ?? 0) + mayor.busy.playing - before;
  }
}

/** Returns the minutes of play, without videos. */
function sit(mayor: Mayor, time: number, secondsIn: Record<string, number>) {
  const start = mayor.busy.playing;
  mayor.arrive(time);
  for (let round = 0; round < rounds.atMost; round++) {
    const before = mayor.busy.playing;
    playRound(mayor, secondsIn);
    if (mayor.busy.playing - before < rounds.leastSeconds) break;
  }
  mayor.leave();
  return (mayor.busy.playing - start) / 60;
}

/** Plays a new player's first days in a new world. */
export function simulate(dayCount: number, seed = 1, cheater?: Cheater) {
  const mayor = new Mayor(timeOf(1, sittings[0]!), seed, cheater);
  const secondsIn: Record<string, number> = {};
  const days = Array.from({ length: dayCount }, (_, index) => {
    const minutes = sittings.map((hour) => sit(mayor, timeOf(index + 1, hour), secondsIn));
    const { town } = mayor.player;
    return {
      minutes,
      shop: `${town.islands.length}-${town.islands.at(-1)!.shops.length}`,
      prestige: mayor.has("prestige"),
      income: speedOf(town, Number.POSITIVE_INFINITY),
      roll: rollWorth(town),
    };
  });
  return { mayor, days, secondsIn };
}

export type Simulation = ReturnType<typeof simulate>;
