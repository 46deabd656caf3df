import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { Feature } from "./feature.ts";
import { Refusal } from "./refusal.ts";
import type { Visit } from "./visit.ts";

interface Answer {
  number: number;
  reply: object;
  /** When it was first given. */
  at: number;
}

declare module "./state.ts" {
  interface PlayerParts {
    /** The last answer to each run of the player's clients. Each sends one request at a time, so one is enough. */
    answers: Record<string, Answer>;
  }
}

/** How many clients of one player may wait for an answer at the same time. */
const mostRuns = 4;

/** Their answer is the present state, which may as well be read anew. */
const reads: string[] = [ServerMsg.user_login, ServerMsg.player_reEnter];

/** Lets a client ask again when it has got no answer: each request is carried out once. */
export const answers = {
  player: { answers: () => ({}) },
  login: () => ({ keepsAnswers: 1 }),
} satisfies Feature;

/**
 * Answers a request, or gives a repeated one its first answer. That is saved in the turn that it belongs to, so either
 * both the change and the answer are there, or neither.
 */
export function answerOnce(
  { player, now }: Visit,
  path: string,
  { run = "", number }: Record<string, string>,
  answer: () => object,
): { data: object; age?: number } {
  if (!/^\w{1,20}$/.test(run) || !number || reads.includes(path)) return { data: answer() };
  const known = Object.hasOwn(player.answers, run) ? player.answers[run] : undefined;
  if (known && known.number === Number(number)) return { data: known.reply, age: Math.max(0, (now - known.at) / 1000) };
  // A copy that was held up on the way: the client has long gone on.
  if (known && known.number > Number(number)) throw new Refusal("tips16");
  const reply = answer();
  delete player.answers[run];
  player.answers[run] = { number: Number(number), reply, at: now };
  for (const oldest of Object.keys(player.answers).slice(0, -mostRuns)) delete player.answers[oldest];
  return { data: reply };
}
