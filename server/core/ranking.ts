import type { Rewards } from "#core/data/wire.ts";
import { roundIdAt, type Schedule, spanOf } from "./calendar.ts";
import { everybody, type Person } from "./directory.ts";
import { clamp } from "./numbers.ts";
import { fixedRandom, type Townsperson, townspeople } from "./townspeople.ts";
import type { Scene } from "./turn.ts";
import type { Visit } from "./visit.ts";

export type Standing = Person & { rank: number; score: number };

/** Best first, without those who have no score. Of equal scores, the one that comes first in `people` wins. */
export function rank(people: readonly Person[], scoreOf: (person: Person) => number): Standing[] {
  return people
    .map((person) => ({ person, score: scoreOf(person) }))
    .filter(({ score }) => score > 0)
    .sort((a, b) => b.score - a.score)
    .map(({ person, score }, index) => ({ ...person, score, rank: index + 1 }));
}

/** Null for somebody who is not ranked. */
export const standingOf = (standings: readonly Standing[], uid: number) =>
  standings.find((standing) => standing.uid === uid) ?? null;

/** A row of a prize table. Each names its last rank, in rising order. */
export interface Prize {
  upTo: number;
  rewards: Rewards;
}

/** The rows of a prize table, each with its first rank. */
export const withRanges = (prizes: readonly Prize[]) =>
  prizes.map((prize, index) => ({ ...prize, from: (prizes[index - 1]?.upTo ?? 0) + 1 }));

/** The row of a prize table that a rank wins. */
export const prizeFor = <P extends { upTo: number }>(prizes: readonly P[], place: number) =>
  prizes.find(({ upTo }) => place >= 1 && place <= upTo) ?? null;

export interface BoardOptions<Phase extends string> {
  schedule: Schedule<Phase>;
  /** The phase in which points count; the whole round when left out. */
  during?: NoInfer<Phase>;
  /** What a townsperson scores in an average round; 0 for one who does not take part. */
  typical: (who: Townsperson) => number;
}

/** The points of one round, in the order in which they last changed. */
interface RoundScores {
  round: number;
  scores: [uid: number, points: number][];
}

declare module "./state.ts" {
  interface Collections {
    /** By the name of the board: its latest rounds. */
    scores: RoundScores[];
  }
}

const roundsKept = 3;

/** The uid may come back with another player. */
export function dropScores(visit: Visit) {
  const records = visit.records("scores");
  for (const { scores } of records.values().flat()) {
    const index = scores.findIndex(([uid]) => uid === visit.player.uid);
    if (index >= 0) scores.splice(index, 1);
  }
}

/** A townsperson's points come in this many bursts at most. */
const bursts = 24;

/** Points that players earn in each round of a schedule, against townspeople who score as the round goes on. */
export class ScoreBoard<Phase extends string = never> {
  constructor(
    private name: string,
    private options: BoardOptions<Phase>,
  ) {}

  /** Adds points for a player, or extra points for a townsperson. Outside the scoring phase nothing happens. */
  add(visit: Visit, points: number) {
    const { schedule, during } = this.options;
    const { player, now } = visit;
    const round = roundIdAt(schedule, now);
    const { begins, ends } = spanOf(schedule, round, during);
    if (now < begins || now >= ends || points === 0) return;
    const records = visit.records("scores");
    const rounds = records.get(this.name) ?? [];
    const scores = new Map(rounds.find((kept) => kept.round === round)?.scores);
    const total = (scores.get(player.uid) ?? 0) + points;
    scores.delete(player.uid);
    scores.set(player.uid, total);
    const earlier = rounds.filter((kept) => kept.round !== round).slice(1 - roundsKept);
    records.set(this.name, [...earlier, { round, scores: [...scores] }]);
  }

  /** The ranking of the running round, or of one that has just ended. Ties go to whoever reached the score first. */
  standings(scene: Scene, round = roundIdAt(this.options.schedule, scene.now)): Standing[] {
    const rounds = scene.records("scores").get(this.name);
    const scores = this.townspeopleScores(scene, round);
    for (const [uid, points] of rounds?.find((kept) => kept.round === round)?.scores ?? []) {
      scores.set(uid, (scores.get(uid) ?? 0) + points);
    }
    const people = new Map(everybody(scene).map((person) => [person.uid, person]));
    const entrants = [...scores.keys()].flatMap((uid) => people.get(uid) ?? []);
    return rank(entrants, ({ uid }) => scores.get(uid) ?? 0);
  }

  /** Each has good and bad rounds, and starts early or late, so that they overtake each other. */
  private townspeopleScores(scene: Scene, round: number): Map<number, number> {
    const { schedule, during, typical } = this.options;
    const { begins, ends } = spanOf(schedule, round, during);
    const elapsed = clamp((scene.now - begins) / (ends - begins), 0, 1);
    return new Map(
      townspeople(scene, begins).map((who) => {
        const random = fixedRandom(who.uid, `${this.name} ${round}`);
        const [form, lateness, offset] = [0.5 + random.next(), 2 ** (2 * random.next() - 1), random.next()];
        const share = Math.floor(elapsed ** lateness * bursts + offset) / bursts;
        return [who.uid, Math.round(typical(who) * form * share)];
      }),
    );
  }
}
