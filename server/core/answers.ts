import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { Feature } from "./feature.ts";
import { Refusal } from "./refusal.ts";
import type { Visit } from "./visit.ts";

interface Answer {
  number: number;
  reply: object;
  /** When it was first given. */
  at: number;
  /** It was given to a copy, and the request's own turn is still to come. */
  isAhead?: boolean;
}

declare module "./state.ts" {
  interface PlayerParts {
    /**
     * The last answer to each run of the player's clients. Each sends one request at a time, so one is enough, and those
     * to the copies that it has sent ahead.
     */
    answers: Record<string, Answer[]>;
  }
}

/** How many clients of one player may wait for an answer at the same time. */
const mostRuns = 4;

/** So many copies are carried out; later requests wait for their turn. */
const mostAhead = 20;

/** Their answer is the present state, which may as well be read anew. */
const reads: string[] = [ServerMsg.user_login, ServerMsg.player_reEnter];

/** Lets a client ask again when it has got no answer: each request is carried out once. */
export const answers = {
  player: { answers: () => ({}) },
  login: () => ({ keepsAnswers: 1 }),
} satisfies Feature;

/**
 * Answers a request, or gives a repeated one its first answer. That is saved in the turn that it belongs to, so either
 * both the change and the answer are there, or neither. `isAhead` says that it is a copy, which comes before its turn.
 */
export function answerOnce(
  { player, now }: Visit,
  path: string,
  { run = "", number: text }: Record<string, string>,
  isAhead: boolean,
  answer: () => object,
): { data: object; age?: number } {
  if (!/^\w{1,20}$/.test(run) || !text || reads.includes(path)) return { data: answer() };
  const number = Number(text);
  // Older states hold a single answer in place of the list.
  const answers = Object.hasOwn(player.answers, run) ? [player.answers[run]!].flat() : [];
  const known = answers.find((one) => one.number === number);
  // A copy that was held up on the way: the client has long gone on.
  const isLate = answers.some((one) => one.number > number && !one.isAhead);
  if (!known && (isLate || (isAhead && answers.length > mostAhead))) throw new Refusal("tips16");
  const given = known ?? { number, reply: answer(), at: now };
  // A request whose turn has come ends those before it.
  const others = answers.filter((one) => one !== known && (isAhead || one.number > number));
  delete player.answers[run];
  player.answers[run] = [...others, { ...given, isAhead: isAhead && known?.isAhead !== false }];
  for (const oldest of Object.keys(player.answers).slice(0, -mostRuns)) delete player.answers[oldest];
  return known ? { data: known.reply, age: Math.max(0, (now - known.at) / 1000) } : { data: given.reply };
}
