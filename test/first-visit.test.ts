import { afterAll, beforeAll, expect, it } from "vitest";
import { LoginData } from "#core/data/LoginData.ts";
import { Game } from "./driver.ts";

const game = new Game();
beforeAll(() => game.start("1001"));
afterAll(() => game.stop());

it("signs a new player in, greets them, and lets them go on", async () => {
  expect(LoginData.uid).toBe(1001);
  await game.tap("ComAlert/BtnConfirm");
  await game.until(() => !game.find("ComAlert"));
  expect(game.faults).toEqual([]);
});
