/*
 * Brings the airport into sight by turning the map to the depot, which openOrder needs before it
 * can tap the button there.
 */
import { ComponentManager } from "#core/view/ComponentManager.ts";
import type { Player } from "../driver/Player.ts";

export async function lookAtAirport(game: Player) {
  await game.play(2.5);
  ComponentManager._ins.NewDiceView!.MapScale.lookAt(await game.see("FruitDepot"), 0);
  await game.play(0.2);
}

export async function openOrder(game: Player) {
  await lookAtAirport(game);
  await game.tap("AirportNode/BtnOpen");
  await game.see("FruitOrderView");
  await game.play(1.2);
}
