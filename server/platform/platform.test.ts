/*
 * Exercises the rules for adverts and shares together with the platform's milestones, age check
 * and reminders. Each test starts a game of its own, so no daily counter or bag carries over. Some
 * tests call the helpers inside a visit, others send requests through ask. Limits are read from
 * the settings where possible, so that changing them there does not break the tests.
 */
import { expect, it } from "vitest";
import { constConfig, dayShareCnt } from "../account/tables/settings.ts";
import { earn } from "../core/earn.ts";
import { Refusal } from "../core/refusal.ts";
import { testGame } from "../testGame.ts";

it("takes a card for a video, and a few shares of each button a day", () => {
  const { visit } = testGame();
  const claim = (rewardType: string, share?: string) =>
    visit((one) => {
      const { by, paid } = earn(one, rewardType, { share });
      return { by, paid };
    });
  visit(({ player }) => (player.bag.videoCard = 1));
  // The only card is spent first, which leaves 0. The same claim then has no card to take and
  // counts as a watched video, raising the score to 1.
  expect(claim("1")).toEqual({ by: "video", paid: { videoCard: 0 } });
  expect(claim("1")).toEqual({ by: "video", paid: { videoScore: 1 } });
  // Uses up button "a" for the day; button "b" must still work, as the shares are counted by name.
  for (let share = 0; share < dayShareCnt; share++) claim("2", "a");
  expect(() => claim("2", "a")).toThrow(Refusal);
  expect(claim("2", "b")).toEqual({ by: "share", paid: {} });
  // No share name is given here, so type "2" must be refused too, and "00" must not slip through
  // as another spelling of zero.
  for (const unaccepted of ["0", "00", "2", "3"]) expect(() => claim(unaccepted)).toThrow(Refusal);
});

it("lets a share count for all tasks as the video that it replaces", () => {
  const deeds: string[] = [];
  const { visit } = testGame({ deed: (_visit, deed) => void deeds.push(deed) });
  for (const rewardType of ["1", "2"]) visit((one) => earn(one, rewardType, { share: "WindfallShare" }));
  // Each claim gives two deeds, first the named one and then the plain one, whether it was a video
  // or a share.
  expect(deeds).toEqual(["video:WindfallShare", "video", "video:WindfallShare", "video"]);
});

it("asks a VIP for no video card, and doubles what a life card's adverts bring, but nothing that is free", () => {
  const { visit } = testGame();
  // An end in the future stands for a month card, -1 for a life card and 0 for no VIP.
  const claim = (rewardType: string, vipUntil: number) =>
    visit((one) => {
      one.player.vipUntil = vipUntil;
      const { paid, give } = earn(one, rewardType, { free: true });
      return [paid, give({ wood: 10 }).rewards];
    });
  // One card has to outlast the first three claims, so that the last one, without VIP, can still
  // spend it and leave 0.
  visit(({ player }) => (player.bag.videoCard = 1));
  const monthCard = visit(({ now }) => now + 1000);
  expect(claim("1", monthCard)).toEqual([{}, { wood: 10 }]);
  expect(claim("1", -1)).toEqual([{}, { wood: 20 }]);
  expect(claim("0", -1)).toEqual([{}, { wood: 10 }]);
  expect(claim("1", 0)).toEqual([{ videoCard: 0 }, { wood: 10 }]);
});

it("reports each milestone once, and counts no absence as play", () => {
  const { visit, present, pushes, passMinutes, passHours } = testGame();
  const reported = () => pushes.map(({ type }) => type).filter((type) => type.startsWith("af_"));
  const play = (minutes: number) => Array.from({ length: minutes }, () => passMinutes(1));
  present.push(1001);
  // One minute short of the first milestone, so the five hours away would show up if they counted
  // as play.
  play(29);
  passHours(5);
  expect(reported()).toEqual([]);
  // 29 and 40 minutes make 69, past both 30 and 60.
  play(40);
  // Prestige goes 25, 50, 75: the second gain passes 40, and the third must not report it again.
  for (let times = 0; times < 3; times++) visit((one) => one.did("gain:prestige", 25));
  expect(reported()).toEqual(["af_time30", "af_time60", "af_lv40"]);
});

it("pays for cards sent to friends until the day's are used up", () => {
  const { ask, visit } = testGame();
  const send = () => ask("/invite/direct-share", {});
  const before = visit(({ player }) => player.bag.diamond ?? 0);
  // The reply already counts the card just sent, so the first one leaves the limit less one.
  for (let left = constConfig.directShareLimit - 1; left >= 0; left--) {
    expect(send().dailyRemain.directShare).toBe(left);
  }
  expect(send).toThrow(Refusal);
  expect(visit(({ player }) => player.bag.diamond)).toBeGreaterThan(before);
});

// Months count from 0, so 2 is March and 3 is April. Both 8 March and 5 April 2027 are Mondays;
// only the second is in the list of holidays.
it.each([
  ["a Friday evening", new Date(2027, 2, 5, 20, 30), true],
  ["a Friday a minute too late", new Date(2027, 2, 5, 21), false],
  ["a Monday evening", new Date(2027, 2, 8, 20, 30), false],
  ["a holiday's evening", new Date(2027, 3, 5, 20, 30), true],
])("lets a minor in on %s: %s", (_when, time, isOpen) => {
  const { game, ask } = testGame();
  game.clock.set(time.getTime());
  const check = (idCard: string) => ask("/player/check-id-card", { name: "李明", idCard });
  // The card of an adult, born in 1949, must pass at every one of these times; the other card
  // gives a birth year of 2020.
  check("11010519491231002X");
  if (isOpen) check("110105202001010015");
  else expect(() => check("110105202001010015")).toThrow("verify8");
});

it("counts the reminders that a player has allowed", () => {
  const { ask } = testGame();
  const report = (params: Record<string, string>) => ask("/wx/subscribe-callback", params);
  expect(report({ success: "1", tmpId: "dice", tmpStatus: "accept" }).wxSubscribe).toMatchObject({ dice: 1, sign: 0 });
  expect(report({ success: "1", tmpId: "dice", tmpStatus: "reject" }).wxSubscribe).toMatchObject({ dice: 1 });
  // Objects inherit "toString", so a plain lookup would find it; only the kinds that the record
  // holds itself may count.
  expect(() => report({ success: "1", tmpId: "toString", tmpStatus: "accept" })).toThrow(Refusal);
});
