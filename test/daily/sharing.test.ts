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
  for (const button of ["BtnShare0", "Box"]) {
    await game.tap(`ShareToFriendView/${button}`);
    await game.tap("ComReward2/eBtn");
    await game.play(2);
  }
  expect([LoginData.diamond - diamond, LoginData.wood - wood]).toEqual([2, 20]);
  expect(game.text("ShareToFriendView/Progress")).toBe("进度：0/4");
});
