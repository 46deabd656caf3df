import { UIView } from "#core/view/UIView.tsx";
import type { Component } from "#engine";
import { diceRoll } from "./DiceRoll.ts";

export const isBoardUncovered = () => UIView._ins.isHideAllView(true);

/** Waits until a condition holds; the checks end with their owner. */
export async function waitFor(owner: Component, isReady: () => boolean) {
  while (!isReady()) await owner.after(0.03);
}

/** No roll runs, and no view lies over the board. */
export const isBoardFree = () => diceRoll.stage === "rest" && isBoardUncovered();

export const whenBoardIsFree = (owner: Component) => waitFor(owner, isBoardFree);
