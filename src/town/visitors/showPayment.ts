import { ViewManager } from "#core/view/ViewManager.ts";
import type { BaseIsland } from "../island/BaseIsland.ts";

/** Coins for each purse that was opened in the shop. */
const coins = 2;

/** Lets a few coins spring from the roof of a shop in which somebody has paid. It happens all the time: without a sound. */
export function showPayment(island: BaseIsland, shop: number, purses: number) {
  const effects = island.nodeMaps.get("effectNode");
  if (!effects) return;
  const params = {
    ...island.pointOf(`buildProgress${shop}`),
    totalCount: coins * purses,
    emission_rate: 60,
    startoffset: { x: 10, y: 4 },
    direction: { min: -25, max: 25 },
    speedX: { min: 0.1, max: 0.2 },
    speedY: { min: 0.35, max: 0.45 },
    gravity: { x: 0, y: 0.0016 },
    scale: { min: 0.4, max: 0.48, adjust: 1 },
    rotation: { min: 0, max: 0, speed: 0.12 },
    removeY: { min: -20, max: -20 },
  };
  ViewManager._ins.showGoldGush(params, effects);
}
