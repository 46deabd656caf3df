import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { MiniGameStandIn } from "#platform/host/standIn/MiniGameStandIn.ts";
import { Game } from "../driver.ts";

const game = new Game();
beforeAll(() => {
  vi.spyOn(console, "debug").mockReturnValue();
  Global.channel = "wx";
  globalThis.miniGameHost = new MiniGameStandIn({
    answer: (_, done) => done(true),
    allow: (_, done) => done(true),
    share: (_, back) => back(),
    watch() {},
    leave() {},
  });
  return game.start("1001", "veteran");
});
afterAll(() => game.stop());

it("pays for a card to a friend, and then opens the first box", async () => {
  const { diamond, wood } = LoginData;
  await game.tap("invite2Gate/BtnShare");
  // The box can be opened only after the card has been sent, so the order counts.
  for (const button of ["BtnShare0", "Box"]) {
    await game.tap(`ShareToFriendView/${button}`);
    await game.tap("ComReward2/eBtn");
    await game.play(2);
  }
  // Both steps together bring 2 diamonds and 20 wood.
  expect([LoginData.diamond - diamond, LoginData.wood - wood]).toEqual([2, 20]);
  expect(game.text("ShareToFriendView/Progress")).toBe("进度：0/4");
});

it("pays for invited players, stage by stage, and exchanges the coins, until nothing waits", async () => {
  await game.tap("ShareToFriendView/BtnClose");
  await game.tap("main_btn_activity");
  await game.tap("act_popularize");
  await game.tap("PopularizeView/Box0");
  await game.takeRewards();
  for (const stage of [2, 3, 4]) {
    // Row 0 is looked up anew each time, because the next stage takes the place of the collected
    // one.
    await game.tap(await game.row("PopularizeView/InvitePage", 0, "BtnGot"));
    await game.takeRewards();
    await game.play(1);
    expect(game.text(await game.row("PopularizeView/InvitePage", 0, "Stage"))).toBe(`阶段${stage}`);
  }
  expect(LoginData.activity.popularize?.dot).toBe(1);
  await game.tap("PopularizeView/Tab");
  // Each pair is the offer's row and the coins held before it: 60 less 20 is 40, and 40 less 40 is
  // 0, where the loop stops after the check.
  for (const [offer, coins] of [60, 40, 0].entries()) {
    expect(game.text("PopularizeView/Coins")).toBe(String(coins));
    if (coins === 0) break;
    await game.tap(await game.row("PopularizeView/ExchangePage", offer, "BtnExchange"));
    await game.takeRewards();
  }
  expect(LoginData.activity.popularize?.dot).toBe(0);
  await game.tap("PopularizeView/BtnList");
  const name = await game.row("PopularizeShareListView", 0, "Name");
  expect(game.text(name)).not.toBe("");
  await game.tap(await game.row("PopularizeShareListView", 0, "Guest"));
  await game.tap("PlayerInfoView/BtnClose");
  await game.tap("PopularizeShareListView/BtnClose");
  await game.tap("PopularizeView/BtnClose");
});
