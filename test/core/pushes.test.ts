import { afterAll, beforeAll, expect, it } from "vitest";
import { Game } from "../driver.ts";

const game = new Game();
beforeAll(() => game.start("1001"));
afterAll(() => game.stop());

const isPresent = () => [...game.server.present()].includes(1001);

/** A guild has taken the player in. */
async function hear() {
  await game.until(isPresent);
  game.server.push(1001, "guild:chat", { id: 1, type: 47, uid: 1002, content: "1001" }, 1002);
  await game.until(() => game.find("Tip"));
  await game.until(() => !game.find("Tip"));
}

it("hears from the server, also after the connection broke", async () => {
  await hear();
  game.server.hangUp();
  await game.until(() => !isPresent());
  await hear();
  expect(game.faults).toEqual([]);
});
