import { expect, it } from "vitest";
import { buyForTest } from "../../shop/orders.ts";
import { vip } from "../../shop/privileges/tables.ts";
import { testGame } from "../../testGame.ts";
import { addExp } from "./season.ts";
import { levels } from "./tables.ts";

function withPass() {
  const game = testGame();
  game.visit(({ player }) => player.unlocks.opened.push("battlePass"));
  return game;
}

it("levels up by tasks up to their daily limit, once it is unlocked", () => {
  const { ask, visit, pushes } = withPass();
  expect(() => ask("/battle-pass/show", {}, 1002)).toThrow();
  expect(ask("/battle-pass/show")).toMatchObject({ lastLevel: 0, level: 2, exp: 0 });
  visit((one) => one.did("spend:energy", 1000));
  expect(pushes.map(({ type }) => type)).toContain("battlePass:dot");
  expect(ask("/battle-pass/show")).toMatchObject({ lastLevel: 2, level: 3, exp: 10, msgDot: 1 });
});

it("pays each reward once, and a special one only after videos or to a VIP", () => {
  const { ask, visit } = withPass();
  const claim = (type: string, id: number) => () => ask("/battle-pass/got-reward", { type, id: String(id) });
  expect(claim("free", 1)().rewards).toEqual(levels[0]!.free);
  for (const refused of [claim("free", 1), claim("free", 2), claim("special", 1)]) expect(refused).toThrow();
  visit(({ player }) => (player.vipUntil = -1));
  expect(ask("/battle-pass/got-all-reward").rewards).toEqual(levels[0]!.special);
  expect(ask("/battle-pass/got-all-reward").rewards).toEqual({});
});

it("lights the dot when a VIP card opens special rewards", () => {
  const { ask, visit, pushes } = withPass();
  ask("/battle-pass/got-reward", { type: "free", id: "1" });
  for (const { id } of [vip.month, vip.life]) {
    pushes.length = 0;
    visit((one) => buyForTest(one, id));
    expect(pushes.map(({ type }) => type)).toContain("battlePass:dot");
  }
});

it("sells the level that the request names, and charges nothing once that is complete", () => {
  const { ask, held } = withPass();
  const { level } = ask("/battle-pass/show");
  const buy = (id: number) => ask("/battle-pass/make-up-level", { id: String(id) }).level;
  const before = held("diamond");
  expect([buy(level), buy(level)]).toEqual([level + 1, level + 1]);
  expect(held("diamond")).toBe(before - levels[level - 1]!.makeUpDiamond);
  expect(() => buy(level + 2)).toThrow("ui_battle_pass33");
});

it("pays the last level's frame once, and diamonds in later seasons, as the list says before and after", () => {
  const { ask, visit, passHours } = withPass();
  for (const prize of [{ avatarFrame4: 1 }, { diamond: 100 }]) {
    visit(({ player }) => addExp(player.mayorPass, 10_000));
    const listed = () => ask("/battle-pass/show").rewardsList.at(-1)!.freeRewards;
    expect(listed()).toEqual(prize);
    expect(ask("/battle-pass/got-reward", { type: "free", id: "30" }).rewards).toEqual(prize);
    expect(listed()).toEqual(prize);
    passHours(24 * 31);
  }
});

it("mails what was not claimed when the season ends, and begins anew", () => {
  const { ask, visit, passHours } = withPass();
  const { month } = ask("/battle-pass/show");
  ask("/battle-pass/video", { rewardType: "1" });
  passHours(24 * 31);
  expect(ask("/battle-pass/show")).toMatchObject({ month: month + 1, lastLevel: 0, video: 0 });
  const mails = visit(({ player }) => player.mail.box.filter(({ title }) => title === "mail27"));
  expect(mails.map(({ rewards }) => rewards)).toEqual([levels[0]!.free]);
});
