/*
 * Checks the account requests from the outside: names and pictures, avatar frames, outside
 * accounts, daily logins and the greeting of newcomers. Each test makes its own game, sends
 * requests with `ask`, and reads or changes the player's state with `visit`. Requests come from
 * player 1001 unless a third argument names another. Refusals are recognised by their text key, so
 * a changed key breaks a test even when the rule still holds.
 */
import { expect, it } from "vitest";
import type { Path } from "#core/net/wire.ts";
import { grant } from "../core/wallet.ts";
import { vip } from "../shop/privileges/tables.ts";
import { testGame } from "../testGame.ts";
import { frameFor } from "./frames.ts";
import { signIn } from "./signIn.ts";
import { frames, pictureHosts } from "./tables/profile.ts";

// The first three names look blank without being empty, the next two hide a line break, and the
// last contains markup.
it.each(["\u200b", "\u3164", "\u2800", "a\nb", "a\u2028b", "<b>"])("refuses the name %j", (name) => {
  expect(() => testGame().ask("/player/set-name", { name, headImg: "1", gender: "0" })).toThrow("ui_set32");
});

// The scheme must be https, and the host must be the listed one or a subdomain of it; the listed
// name at the front of another host or in the query is not enough. A bad picture does not fail the
// request: the reply merely carries a different one.
it.each([
  ["https://heads.example/1.png", true],
  ["https://a.heads.example/1.png", true],
  ["http://heads.example/1.png", false],
  ["https://heads.example.evil.test/1.png", false],
  ["https://evil.test/?heads.example", false],
])("takes the picture %s of a host's profile: %s", (headImg, isTaken) => {
  // The list is shared by the whole module, so the host is added just for this request and taken
  // off afterwards.
  pictureHosts.push("heads.example");
  expect(testGame().ask("/player/auth", { name: "Ann", headImg, gender: "0" }).headImg === headImg).toBe(isTaken);
  pictureHosts.pop();
});

it("keeps the name when somebody who has not heard of it on another device chooses a head", () => {
  const { ask, visit } = testGame();
  const named = { headImg: "1", gender: "0" };
  ask("/player/set-name", { ...named, name: "旧" });
  ask("/player/set-name", { ...named, name: "新", price: "0" });
  // This request repeats the outdated name without a price, unlike the real renaming before it.
  // Only the head may change, so the count of renames stays at 2.
  ask("/player/set-name", { ...named, name: "旧", headImg: "5" });
  expect(visit(({ player }) => player.account)).toMatchObject({ name: "新", headImg: "5", renames: 2 });
});

it("lets a frame be worn only once it is owned, and shows the dot until it is seen", () => {
  const { ask, visit } = testGame();
  expect(() => ask("/player/choose-avatar-frame", { id: "4" })).toThrow("ui_frame6");
  visit((one) => grant(one, { avatarFrame4: 1 }));
  expect(ask("/player/re-enter").avatarFrameDot).toBe(1);
  // Showing the frames is what puts out the dot; owning or wearing one does not depend on it.
  ask("/player/show-avatar-frames");
  ask("/player/choose-avatar-frame", { id: "4" });
  expect(ask("/player/re-enter")).toMatchObject({ avatarFrameDot: 0, nowAvatarFrame: 4 });
});

it("calls the player to the frame of the VIP card when its trial is offered, and again once it is owned", () => {
  const { ask, visit } = testGame();
  const isLit = () => ask("/player/re-enter").avatarFrameDot;
  const dotted = () => ask("/player/show-avatar-frames").avatarFrameList.flatMap(({ id, dot }) => (dot ? id : []));
  // The order matters: listing the frames also marks them as seen. The first pair therefore finds
  // the light and the VIP frame's dot, the second pair finds neither.
  const calls = () => [isLit(), dotted(), isLit(), dotted()];
  const called = [1, [frames.vip], 0, []];
  // Reports as many videos as the trial asks for in a single deed.
  visit((one) => one.did("video", vip.week.videos));
  expect(calls()).toEqual(called);
  visit((one) => grant(one, { vipDay: vip.week.days }));
  expect(calls()).toEqual(called);
});

it("ties an outside account to one player, and pays its reward once", () => {
  const { ask } = testGame();
  const account = { fbToken: "7", fbUserId: "7", name: "Ann" };
  const claim = () => ask("/third-account/got-facebook-rewards").rewards;
  expect(claim).toThrow("tips11");
  expect(ask("/third-account/bind-facebook", account).fbUname).toBe("Ann");
  expect(() => ask("/third-account/bind-facebook", account, 1002)).toThrow("ui_set27");
  // A second claim is answered with empty rewards, not refused as the one before the binding was.
  expect([claim(), claim()]).toEqual([{ diamond: 100 }, {}]);
});

// The `deed` hook counts the logins that the server reports. Each of the four days opens with a
// different or repeated kind of request and is followed by a re-entry on the same day, which must
// add nothing: eight requests, four days.
it("counts each day of play once, also one that begins with a re-entry", () => {
  const { ask, held, passHours } = testGame({
    deed: ({ player: { bag } }, deed) => {
      if (deed === "login") bag.daysPlayed = (bag.daysPlayed ?? 0) + 1;
    },
  });
  for (const path of ["/basic/login", "/player/re-enter", "/player/re-enter", "/basic/login"] as const) {
    ask(path);
    ask("/player/re-enter");
    passHours(24);
  }
  expect(held("daysPlayed")).toBe(4);
});

// Two sign-ins with no other request between them stand for a lost reply, so both must greet the
// player as new, while the mailbox stays at one letter.
it("greets a newcomer again whose sign-in got no reply, but mails them once", () => {
  const { ask, visit } = testGame();
  const signIn = () => {
    const { isNew, manageDay } = ask("/basic/login");
    return [isNew, manageDay.isFirst, visit(({ player }) => player.mail.box.length)];
  };
  expect([signIn(), signIn()]).toEqual([
    [1, 1, 1],
    [1, 1, 1],
  ]);
  // Any request other than a sign-in proves that the reply arrived, which ends the greeting.
  ask("/player/sync-energy");
  expect(signIn()).toEqual([0, 0, 1]);
});

it.each([
  ["/third-account/bound", { type: "apple", idToken: "7" }, { isIos: "1", idToken: "7", user: "7" }],
  ["/third-account/bind-facebook", { fbToken: "7", fbUserId: "7" }, { fbToken: "7", fbUserId: "7" }],
] as [Path, object, Record<string, string>][])(
  "signs in to the town that was bound by %s, until that is deleted",
  (path, params, form) => {
    const { ask, game } = testGame();
    ask(path, params);
    expect(signIn(game, form)).toBe(1001);
    ask("/player/del-account");
    game.forget(1001);
    // With the binding gone, the account leads to the player of its own number, 7. That sign-in
    // ties it again, which is why player 1002 is refused next.
    expect(signIn(game, form)).toBe(7);
    expect(() => ask(path, params, 1002)).toThrow("ui_set27");
  },
);

// Visitors are numbered upwards from 1,000,000, and the same visitor returns to the same number.
// After a deletion the number is not handed out again: the second visitor goes from 1,000,001 to
// 1,000,002.
it("gives each overseas visitor a town of their own, and none that was deleted", () => {
  const { ask, game } = testGame();
  const visit = (letter: string) => signIn(game, { guest: "1", user: `1700000000000${letter.repeat(12)}` });
  expect([visit("a"), visit("B"), visit("a")]).toEqual([1_000_000, 1_000_001, 1_000_000]);
  ask("/player/del-account", {}, 1_000_001);
  game.forget(1_000_001);
  expect(visit("B")).toBe(1_000_002);
});

// "forged" is not a short number; "8" is a valid token, but not for the claimed account 7. Binding
// and signing in refuse with different keys.
it("refuses a token that is malformed or of another account", () => {
  const { ask, game } = testGame();
  expect(() => ask("/third-account/bound", { type: "apple", idToken: "forged" })).toThrow("ui_set26");
  expect(() => ask("/third-account/bind-facebook", { fbToken: "8", fbUserId: "7" })).toThrow("ui_set26");
  expect(() => signIn(game, { fbToken: "8", fbUserId: "7" })).toThrow("ui_set19");
  expect(() => signIn(game, { isIos: "1", idToken: "8", user: "7" })).toThrow("ui_set19");
});

it("gives a contest's frame for a top place only, and only once", () => {
  const { visit } = testGame();
  // The calls share one player, so the second first place finds the frame already owned and grants
  // nothing.
  const prize = (place: number) => visit((one) => grant(one, frameFor(one, "peak", place)).rewards);
  expect([prize(2), prize(1), prize(1)]).toEqual([{}, { avatarFrame11: 1 }, {}]);
});

it("mails the prestige frame to the zone's best at the end of the week", () => {
  const { visit, passHours } = testGame();
  visit(({ player }) => (player.bag.prestige = 1_000_000));
  // A full week passes its end on whatever day the game begins.
  passHours(7 * 24);
  expect(visit(({ player }) => player.mail.box.map(({ rewards }) => rewards))).toContainEqual({ avatarFrame6: 1 });
});
