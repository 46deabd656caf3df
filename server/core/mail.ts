import type { Rewards } from "#core/data/wire.ts";
import { mailbox } from "../hud/mail/tables.ts";
import { dayLength } from "./clock.ts";
import type { TextKey, TextParam } from "./texts.ts";
import { isTownsperson } from "./townspeople.ts";
import type { Visit } from "./visit.ts";
import { sumRewards } from "./wallet.ts";

/** Texts are stored as keys, so that a mail shows in the reader's current language. */
export interface Letter {
  title: TextKey;
  content: TextKey;
  /** For the content's `%s` and `%d`, or `{1}`, `{2}`, in order. */
  params?: TextParam[];
  rewards?: Rewards;
  /** How long it is kept. */
  days?: number;
}

export interface Mail extends Required<Omit<Letter, "days">> {
  id: number;
  sentAt: number;
  expiresAt: number;
  /** A message has been opened, or the attachments have been claimed. */
  isDone: boolean;
}

declare module "./state.ts" {
  interface PlayerParts {
    /** Newest first. */
    mail: { lastId: number; box: Mail[] };
  }
}

export const hasAttachments = ({ rewards }: Mail) => Object.keys(rewards).length > 0;

/** The player's mails, without those that have expired. None does before the player has been back to see it. */
export function mailsOf({ player: { mail, presence }, now }: Visit): Mail[] {
  mail.box = mail.box.filter(({ expiresAt, sentAt }) => expiresAt > now || sentAt > presence.seenAt);
  return mail.box;
}

/** Lets the life of the mails that came during an absence begin now. */
export function keepMailsSince({ player, now }: Visit, leftAt: number) {
  for (const mail of player.mail.box) if (mail.sentAt > leftAt) mail.expiresAt += now - mail.sentAt;
}

const withoutNone = (rewards: Rewards): Rewards =>
  Object.fromEntries(Object.entries(rewards).filter(([, count]) => count !== 0));

/** Puts a mail into a player's box and lights their dot. Townspeople get none. */
export function sendMail(visit: Visit, { title, content, params = [], rewards = {}, days = mailbox.days }: Letter) {
  const { player, now } = visit;
  if (isTownsperson(player.uid)) return;
  makeRoom(visit);
  player.mail.box.unshift({
    id: ++player.mail.lastId,
    title,
    content,
    params,
    rewards: withoutNone(rewards),
    sentAt: now,
    expiresAt: now + days * dayLength,
    isDone: false,
  });
  visit.push("shop:mailDot", "");
}

/** Sends a mail, or adds its rewards to one that says the same and is still unclaimed. */
export function addToMail(visit: Visit, letter: Letter) {
  const { player, now } = visit;
  const text = ({ title, content, params = [] }: Letter) => JSON.stringify([title, content, params]);
  const waiting = mailsOf(visit).find((mail) => !mail.isDone && hasAttachments(mail) && text(mail) === text(letter));
  if (!waiting) return sendMail(visit, letter);
  const rewards = withoutNone(sumRewards([waiting.rewards, letter.rewards ?? {}]));
  Object.assign(waiting, { rewards, sentAt: now, expiresAt: now + mailbox.days * dayLength });
  player.mail.box = [waiting, ...player.mail.box.filter((mail) => mail !== waiting)];
}

/** Drops the oldest mails that are done, then the oldest messages. Unclaimed attachments stay, even beyond the limit. */
function makeRoom(visit: Visit) {
  const mails = mailsOf(visit);
  const oldestFirst = [...mails].reverse();
  const done = oldestFirst.filter(({ isDone }) => isDone);
  const unread = oldestFirst.filter((one) => !one.isDone && !hasAttachments(one));
  const dropped = [...done, ...unread].slice(0, Math.max(mails.length + 1 - mailbox.size, 0));
  visit.player.mail.box = mails.filter((one) => !dropped.includes(one));
}
