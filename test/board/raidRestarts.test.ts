/*
 * Restarts the client in the middle of a board event and checks that an open event comes back,
 * while a finished one neither shows nor pays again. The variable game is replaced at each
 * restart, so the helpers read it anew at each call.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { Game } from "../driver.ts";
import { landOn } from "./landOn.ts";

let game = new Game();
beforeAll(() => game.start("1001", "veteran"));
afterAll(() => game.stop());

const bag = () => game.onServer(({ player }) => ({ ...player.bag }));

async function restart() {
  game = await game.restart();
  await game.play(3);
  if (!game.find("OfflineView")) return;
  await game.tap("OfflineView/BtnNormal");
  await game.closeRewards();
}

it.each([
  ["attack", "/attack/attack", "AttackView"],
  ["ad", "/ad/paste", "AdView"],
  ["redBag", "/red-bag/send", "RedbagNewView"],
] as const)("resumes the %s cell after a restart, and not again once it has paid", async (kind, path, view) => {
  // The move is made on the server alone, so the client first meets the event when it starts
  // again.
  game.onServer((visit) => landOn(visit, kind, 2));
  await restart();
  await game.see(view);
  await game.play(1.5);
  await game.tap(kind === "redBag" ? `${view}/BtnHead` : await game.row(view, 0, "ad_btn1"));
  await game.play(1);
  expect(game.sent(path)).toHaveLength(1);
  const paid = bag();

  await restart();
  await game.play(3);
  expect([game.find(view), game.find("NewDiceView"), bag()]).toEqual([null, null, paid]);
  await game.expectSameHoldings();
});

it("keeps a robbery's gold over a restart without playing it again", async () => {
  game.onServer((visit) => landOn(visit, "steal", 2));
  // The gold is already in the bag once the server has made the move, so this is read before the
  // restart.
  const paid = bag();
  await restart();
  await game.play(3);
  expect([game.find("StealView"), bag()]).toEqual([null, paid]);
  await game.expectSameHoldings();
});
