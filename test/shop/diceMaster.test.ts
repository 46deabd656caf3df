/*
 * Starts with 500 energy and a dice master whose time ends in 10 seconds, then plays 14 and
 * expects a lower energy cap than before.
 */
import { afterAll, expect, it } from "vitest";
import { LoginData } from "#core/state/LoginData.ts";
import { Game } from "../driver.ts";

const game = new Game();
afterAll(() => game.stop());

it("lowers the energy cap when the dice master's time is over, also with a full bar", async () => {
  await game.start("1001", "veteran", ({ player, now }) => {
    player.staffUntil.diceMaster = now + 10_000;
    player.bag.energy = 500;
  });
  const raised = LoginData.maxEnergy;
  await game.play(14);
  expect(LoginData.maxEnergy).toBeLessThan(raised);
});
