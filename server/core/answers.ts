import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { minute } from "./clock.ts";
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
  refusal?: Pick<Refusal, "key" | "values" | "code">;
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

/** So many clients' answers are always kept, and those of others until no client repeats its request any more. */
const fewestRuns = 4;
const patience = minute;

/** Even if all of them have just asked. */
const mostRuns = 30;

/** Every request reads and writes all answers. Where they make a longer text, the oldest clients' are dropped. */
const mostText = 200_000;

/** So many copies are carried out; later requests wait for their turn. */
const mostAhead = 20;

/** Their answer is the present state, which may as well be read anew. */
const reads: string[] = [ServerMsg.user_login, ServerMsg.player_reEnter];

/** Lets a client ask again when it has got no answer: each request is carried out once. */
export const answers = {
  player: { answers: () => ({}) },
  login: () => ({ keepsAnswers: 1 }),
} satisfies Feature;

/** Under which client's name, and as which number, a request's answer is kept; null when it need not be. */
function slotOf(path: string, { run = "", number = "" }: Record<string, string>) {
  return /^\w{1,20}$/.test(run) && number && !reads.includes(path) ? { run, number: Number(number) } : null;
}

// Older states hold a single answer in place of the list.
const answersTo = ({ player }: Visit, run: string) =>
  Object.hasOwn(player.answers, run) ? [player.answers[run]!].flat() : [];

/** A request's path, and its parameters as they are sent. */
export type Copy = [path: string, data: string];

/** Of the copies that a client has sent, those that are carried out now. The others' answers could not be kept. */
export const copiesAhead = (copies: Copy[]) =>
  copies.filter(([path, data]) => slotOf(path, Object.fromEntries(new URLSearchParams(data)))).slice(0, mostAhead);

function keep({ player, now }: Visit, run: string, answers: Answer[]) {
  delete player.answers[run];
  player.answers[run] = answers;
  const runs = Object.entries(player.answers);
  const isDone = ([, kept]: (typeof runs)[number]) => [kept].flat().every(({ at }) => at < now - patience);
  for (const [index, entry] of runs.slice(0, -fewestRuns).entries())
    if (isDone(entry) || index < runs.length - mostRuns) delete player.answers[entry[0]];
  let length = JSON.stringify(player.answers).length;
  for (const [other, kept] of Object.entries(player.answers).slice(0, -1)) {
    if (length <= mostText) break;
    length -= JSON.stringify(kept).length;
    delete player.answers[other];
  }
}

/**
 * Answers a request, or gives a repeated one its first answer. That is saved in the turn that it belongs to, so either
 * both the change and the answer are there, or neither. `isAhead` says that it is a copy, which comes before its turn.
 */
export function answerOnce(
  visit: Visit,
  path: string,
  params: Record<string, string>,
  isAhead: boolean,
  answer: () => object,
): { data: object; age?: number } {
  const slot = slotOf(path, params);
  if (!slot) return { data: answer() };
  const { run, number } = slot;
  const answers = answersTo(visit, run);
  const known = answers.find((one) => one.number === number);
  // A copy that was held up on the way: the client has long gone on.
  const isLate = answers.some((one) => one.number > number && !one.isAhead);
  if (!known && (isLate || (isAhead && answers.length > mostAhead))) throw new Refusal("tips16");
  if (known?.refusal) throw new Refusal(known.refusal.key, known.refusal.values, known.refusal.code);
  const given = known ?? { number, reply: answer(), at: visit.now };
  // A request whose turn has come ends those before it.
  const others = answers.filter((one) => one !== known && (isAhead || one.number > number));
  keep(visit, run, [...others, { ...given, isAhead: isAhead && known?.isAhead !== false }]);
  return known ? { data: known.reply, age: Math.max(0, (visit.now - known.at) / 1000) } : { data: given.reply };
}

/**
 * Keeps a refusal too, in a turn of its own, since it has undone the request's: a copy of the request that was held up on
 * the way must not act later.
 */
export function keepRefusal(visit: Visit, path: string, params: Record<string, string>, refusal: Refusal) {
  const slot = slotOf(path, params);
  if (!slot) return;
  const answers = answersTo(visit, slot.run);
  if (answers.some(({ number }) => number >= slot.number)) return;
  const { key, values, code } = refusal;
  keep(visit, slot.run, [{ number: slot.number, reply: {}, at: visit.now, refusal: { key, values, code } }]);
}
