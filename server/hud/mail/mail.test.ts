/*
 * Checks mailbox and news through the requests that a client sends, with letters delivered by
 * `sendMail` and time moved by `passHours`. The cases cover paying once, reading, expiry, a full
 * box, adding to a letter, and the order of news. The first letter in a fresh box has id 1, which
 * the requests pass as text.
 */
import { expect, it } from "vitest";
import { allTownspeople } from "../../core/directory.ts";
import { addToMail, type Letter, sendMail } from "../../core/mail.ts";
import { sendNews } from "../../core/news.ts";
import { textOf } from "../../core/texts.ts";
import { testGame } from "../../testGame.ts";
import { mailbox } from "./tables.ts";

const message: Letter = { title: "mail31", content: "mail32" };
const gift: Letter = { title: "mail1", content: "mail2", rewards: { horn: 2 }, days: 1 };

/**
 * The horns are counted before any letter is sent, so the tests can compare against what a new
 * player already owns.
 */
function withMail(...letters: Letter[]) {
  const test = testGame();
  const horns = () => test.visit(({ player }) => player.bag.horn ?? 0);
  const hornsBefore = horns();
  for (const letter of letters) test.visit((one) => sendMail(one, letter));
  return { ...test, horns, hornsBefore };
}

it("pays an attachment once, also when the request is repeated", () => {
  const { ask, pushes, horns, hornsBefore } = withMail(gift);
  const mail = { id: "1" };
  expect(pushes).toMatchObject([{ toUid: 1001, type: "shop:mailDot" }]);
  expect(ask("/mail/detail", mail)).toMatchObject({ leftTime: 86_400, rewards: { horn: 2 }, got: 0, mailDot: 1 });
  expect(() => ask("/mail/del", mail)).toThrow("tips11");
  // Ids count within one player's box, so the other player's request finds no letter 1 and takes
  // nothing.
  expect(() => ask("/mail/get", mail, 1002)).toThrow("mail20");
  const reply = { rewards: { horn: 2 }, horn: hornsBefore + 2, mailDot: 0 };
  // The entries are evaluated from left to right, so the horns are counted after both claims.
  expect([ask("/mail/get", mail), ask("/mail/get", mail), horns()]).toEqual([reply, reply, reply.horn]);
  expect(ask("/mail/show").list).toMatchObject([{ type: 2, got: 1 }]);
  expect([ask("/mail/del", mail).list, ask("/mail/del", mail).list]).toEqual([[], []]);
});

it("marks a message as read, and writes it in the reader's language without a name's markup", () => {
  // The name holds a `%d` of its own, which must survive while the 3 lands in the text's own gap.
  const { ask } = withMail({ title: "mail37", content: "mail38", params: ["<b>%d", 3] });
  expect(ask("/player/re-enter").mailDot).toBe(1);
  ask("/player/change-language", { language: "tc" });
  const { content, mailDot } = ask("/mail/detail", { id: "1" });
  expect([content, mailDot]).toEqual([expect.stringMatching(/‹b›%d.*第3名/), 0]);
  expect(ask("/mail/show").list).toMatchObject([{ type: 1, got: 1, title: textOf("mail37", "tc") }]);
});

it("drops a mail when its time is up", () => {
  const { ask, passHours } = withMail(gift);
  passHours(24);
  expect(() => ask("/mail/get", { id: "1" })).toThrow("mail20");
  expect([ask("/mail/show").list, ask("/player/re-enter").mailDot]).toEqual([[], 0]);
});

it("keeps a mail that came during an absence as long after the return", () => {
  const { ask, visit, passHours } = withMail();
  passHours(24);
  visit((one) => sendMail(one.of(1001)!, gift), 1002);
  // The gift lasts one day, yet it is still there after 50 days away, and gone a day after the
  // return.
  passHours(24 * 50);
  expect(ask("/mail/show").list).toHaveLength(1);
  passHours(24);
  expect(ask("/mail/show").list).toHaveLength(0);
});

it("loses no attachment when the box is full", () => {
  // This sends two letters more than `mailbox.size`. Only the plain message may be dropped, so one
  // more than the size remains, with the first gift last in the list.
  const { ask, horns, hornsBefore } = withMail(gift, message, ...Array<Letter>(mailbox.size).fill(gift));
  const { list } = ask("/mail/show");
  // The message has made room. Nothing is paid unasked: the client would not hear of it.
  expect([list.length, list.at(-1)!.id, horns()]).toEqual([mailbox.size + 1, 1, hornsBefore]);
});

it("adds to an unclaimed letter only what there is", () => {
  const { ask, visit } = withMail(gift);
  // The horns add up to 2 + 1 = 3, and the wood of 0 must not show up as a reward.
  visit((one) => addToMail(one, { ...gift, rewards: { horn: 1, wood: 0 } }));
  expect(ask("/mail/get", { id: "1" }).rewards).toEqual({ horn: 3 });
});

it("lists news newest first, and the harm of the latest absence apart", () => {
  const { ask, visit, passHours } = testGame();
  const from = visit(allTownspeople)[0]!;
  // This harm comes before the later absences, so the offline list must leave it out.
  visit((one) => sendNews(one, { from, content: "ui_msg4", harm: "attack" }));
  for (const hours of [1, 1]) {
    passHours(hours);
    visit(() => {});
  }
  passHours(5);
  visit((other) => {
    sendNews(other.of(1001)!, { from, content: "ui_msg18", params: [{ key: "ui_build1" }, 500], harm: "steal" });
    // Sent last but dated earlier, so it must be listed below `ui_msg18`. It has no harm, which
    // keeps it out of the offline list.
    sendNews(other.of(1001)!, { from, content: "ui_msg15", at: other.now - 1000 });
  }, 1002);
  const params = [
    { val: from.name, isKey: false },
    { val: "ui_build1", isKey: true },
    { val: 500, isKey: false },
  ];
  expect(ask("/msg/show", { offline: "1" }).list).toMatchObject([{ uid: from.uid, beAttackType: 2, params }]);
  // The offline list leaves the dot on; only the full list below clears it.
  expect(ask("/player/re-enter").msgDot).toBe(1);
  expect(ask("/msg/show").list.map(({ content }) => content)).toEqual(["ui_msg18", "ui_msg15", "ui_msg4"]);
  expect(ask("/player/re-enter").msgDot).toBe(0);
});
