/*
 * Lists, opens, pays out and deletes the letters in a player's mailbox. `isDone` drives it all:
 * opening sets it on a plain message, claiming sets it on one with attachments, and the dot, the
 * `got` flags and the right to delete follow from it. Each reply takes its dot after the change,
 * so the client sees the new state.
 */
import type { Language } from "#core/tables/languages.ts";
import type { MailRecord } from "#hud/mail/wire.ts";
import { secondsTo, unixTime } from "../../core/clock.ts";
import type { Feature } from "../../core/feature.ts";
import { hasAttachments, type Mail, mailsOf, sendMail } from "../../core/mail.ts";
import { whole } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { flagOf } from "../../core/replies.ts";
import { textOf, withoutMarkup } from "../../core/texts.ts";
import type { Visit } from "../../core/visit.ts";
import { grant, totals } from "../../core/wallet.ts";
import { veteranMails } from "./tables.ts";

const mailTypes = { message: 1, reward: 2 };

/** The dot stays until every message is opened and every attachment is claimed. */
export const mailDot = (visit: Visit) => flagOf(mailsOf(visit).some(({ isDone }) => !isDone));

const listOf = (visit: Visit) =>
  mailsOf(visit).map(
    (mail): MailRecord => ({
      id: mail.id,
      type: hasAttachments(mail) ? mailTypes.reward : mailTypes.message,
      got: flagOf(mail.isDone),
      title: textOf(mail.title, visit.player.language),
      at: unixTime(mail.sentAt),
    }),
  );

function contentOf({ content, params }: Mail, language: Language): string {
  const values = params.map((param) =>
    typeof param === "object" ? textOf(param.key, language) : withoutMarkup(String(param)),
  );
  // `%s` and `%d` take the values in turn, while `{1}` takes the first by its place. A gap without
  // a value stays as written. The text is gone through once, so a `%d` inside a player's name is
  // not filled in.
  let next = 0;
  return textOf(content, language).replace(
    /%[sd]|\{(\d)\}/g,
    (gap, place?: string) => values[place ? Number(place) - 1 : next++] ?? gap,
  );
}

const findMail = (visit: Visit, id: string | undefined) => mailsOf(visit).find((mail) => mail.id === whole(id));

function mailNamed(visit: Visit, id: string | undefined): Mail {
  const mail = findMail(visit, id);
  if (!mail) throw new Refusal("mail20");
  return mail;
}

/** The player's mailbox: what `sendMail` has delivered. */
export const mail = {
  login: (visit) => ({ mailDot: mailDot(visit) }),

  veteran: (visit) => {
    for (const letter of veteranMails) sendMail(visit, letter);
  },

  handlers: {
    "/mail/show": (visit) => ({ list: listOf(visit), mailDot: mailDot(visit) }),

    "/mail/detail": (visit, { id }) => {
      const mail = mailNamed(visit, id);
      // Reading is all that a plain message asks for. One with attachments must stay open here, or
      // `/mail/get` would pay nothing.
      if (!hasAttachments(mail)) mail.isDone = true;
      return {
        content: contentOf(mail, visit.player.language),
        leftTime: secondsTo(mail.expiresAt, visit.now),
        rewards: mail.rewards,
        got: flagOf(mail.isDone),
        mailDot: mailDot(visit),
      };
    },

    /** A request that is repeated after a lost reply gets the same reply, and pays nothing. */
    "/mail/get": (visit, { id }) => {
      const mail = mailNamed(visit, id);
      const { rewards } = mail;
      if (!hasAttachments(mail)) throw new Refusal("tips11");
      if (!mail.isDone) grant(visit, rewards);
      mail.isDone = true;
      return { rewards, ...totals(visit, Object.keys(rewards)), mailDot: mailDot(visit) };
    },

    "/mail/del": (visit, { id }) => {
      // A letter that is already gone is no error here, unlike in `mailNamed`: the filter below
      // then removes nothing, and a repeated request gets the list again.
      const mail = findMail(visit, id);
      if (mail && !mail.isDone && hasAttachments(mail)) throw new Refusal("tips11");
      visit.player.mail.box = mailsOf(visit).filter((one) => one !== mail);
      return { list: listOf(visit) };
    },
  },
} satisfies Feature;
