/*
 * Follows one settled player from the island to the dice board and back, and then into the build
 * panel and out. It is a single journey, because each step starts where the one before has ended,
 * and faults are collected until its end.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { EventCenter } from "#core/EventCenter.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { Game } from "../driver.ts";

const game = new Game();
beforeAll(() => game.start("1001", "settled"));
afterAll(() => game.stop());

it("leads from the island to the dice board and back, and to what is to be built", async () => {
  await game.tap("MainButton/diceBtn");
  // The board counts as reached only when the cloud has gone too.
  await game.until(() => game.find("NewDiceView/BtnRoll") && !game.find("Cloud"));
  const { energy } = LoginData;
  await game.tap("NewDiceView/BtnRoll");
  await game.until(() => LoginData.energy < energy);

  // The roll locks the board for a while, so closing waits for up to 20 s.
  await game.until(() => !game.find("NewDiceView/eLock"), 20);
  await game.tap("NewDiceView/eCloseBtn");
  await game.seeTown();
  expect(game.find("MenuTop")).not.toBeNull();

  await game.tap("MainButton/menu_btn_build");
  await game.until(() => game.find("BuildCreateView") && !game.find("bottomGroup"));
  // Something else that has closed does not bring the buttons back over the panel.
  EventCenter.dispatchEvent(EventConst.IslandShowMenu);
  // Gives buttons that come back wrongly the time to appear.
  await game.play(0.5);
  expect(game.find("bottomGroup")).toBeNull();
  await game.tap("BuildCreateView/BtnClose");
  await game.until(() => !game.find("BuildCreateView") && game.find("bottomGroup"));
  // The panel must also open a second time after having been closed.
  await game.tap("MainButton/menu_btn_build");
  await game.until(() => game.find("BuildCreateView"));
  expect(game.faults).toEqual([]);
});
