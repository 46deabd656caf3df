import type { Rewards } from "#core/data/wire.ts";
import { leftoversLetter } from "../hud/mail/tables.ts";
import { roundIdAt, roundOf, type Schedule } from "./calendar.ts";
import { addToMail, type Letter } from "./mail.ts";
import { isTownsperson } from "./townspeople.ts";
import type { Visit } from "./visit.ts";

type Heading = Pick<Letter, "title" | "content" | "params">;

/**
 * Rewards that a player has earned and that wait only for a tap. Where that tap becomes impossible, they come by mail:
 * at the end that `until` names, on leaving the guild, or when a job that clears them calls `handOver`.
 */
export interface Leftovers {
  /** The rounds with which the chance to claim ends, or an end of the player's own: an offer's, a card's. */
  until?: Schedule | ((visit: Visit) => number);
  /** It also ends when the player leaves their guild. */
  inGuild?: true;
  /** Every round of an absence brings something, not only the one in which the player was last there. */
  whileAway?: true;
  /** Marks all that waits as claimed, and returns it. The visit's time is the last moment before the end. */
  take: (visit: Visit) => Rewards;
  /** Small things do without: they share one letter. */
  letter?: Heading | ((visit: Visit) => Heading);
}

declare module "./state.ts" {
  interface PlayerParts {
    /** Up to when ends have been dealt with. */
    leftoversUntil: number;
  }
}

/** The ends of one entry since the player's last turn. */
function endsOf(visit: Visit, { until, whileAway }: Leftovers): number[] {
  const { player, now } = visit;
  const since = player.leftoversUntil;
  if (typeof until === "function") return [until(visit)].filter((end) => since < end && end <= now);
  if (!until || since >= now) return [];
  const running = roundIdAt(until, since);
  const ended = roundIdAt(until, now) - running;
  return Array.from(
    { length: whileAway ? ended : Math.min(ended, 1) },
    (_, past) => roundOf(until, running + past).ends,
  );
}

/** Mails what has ended since the player's last turn. Runs before a new day or round begins for them. */
export function mailLeftovers(visit: Visit) {
  const { player, features, now } = visit;
  if (isTownsperson(player.uid)) return;
  const entries = features.flatMap(({ leftovers = [] }) => leftovers);
  const due = entries.flatMap((entry) => endsOf(visit, entry).map((end) => ({ entry, end })));
  if (due.length === 0) return;
  player.leftoversUntil = now;
  for (const { entry, end } of due.sort((a, b) => a.end - b.end)) send(visit, entry, end - 1);
}

/** Mails what waits for a player now, because it is about to be cleared. */
export function handOver(visit: Visit, ...entries: Leftovers[]) {
  if (!isTownsperson(visit.player.uid)) for (const entry of entries) send(visit, entry, visit.now);
}

/** To be called while the player is still a member. */
export const leaveWithLeftovers = (visit: Visit) =>
  handOver(visit, ...visit.features.flatMap(({ leftovers = [] }) => leftovers).filter(({ inGuild }) => inGuild));

function send(visit: Visit, { take, letter = leftoversLetter }: Leftovers, time: number) {
  const then = visit.asOf(time);
  const rewards = take(then);
  if (!Object.values(rewards).some(Boolean)) return;
  addToMail(visit, { ...(typeof letter === "function" ? letter(then) : letter), rewards });
}
