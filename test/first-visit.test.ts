/*
 * Starts one game for uid 1001 and waits until the first building is found and the cloud is gone,
 * with no fault recorded.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { LoginData } from "#core/data/LoginData.ts";
import { Game } from "./driver.ts";

const game = new Game();
beforeAll(() => game.start("1001"));
afterAll(() => game.stop());

it("signs a new player in and shows them their island", async () => {
  expect(LoginData.uid).toBe(1001);
  await game.until(() => game.find("Island/mainBuild1") && !game.find("Cloud"));
  expect(game.faults).toEqual([]);
});
