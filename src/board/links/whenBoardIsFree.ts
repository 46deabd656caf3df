import { UIView } from "#core/view/UIView.tsx";
import type { Component } from "#engine";
import { diceRoll } from "../diceRoll.ts";

export const isBoardUncovered = () => UIView._ins.isHideAllView(true);

/** Calls back once a condition holds; the checks end with their owner. */
export function waitFor(owner: Component, isReady: () => boolean, then: () => void) {
  const check = () => {
    if (!isReady()) return;
    owner.unschedule(check);
    then();
  };
  owner.schedule(check, 0.03);
}

/** No roll runs, and no view lies over the board. */
export const isBoardFree = () => diceRoll.stage === "rest" && isBoardUncovered();

export const whenBoardIsFree = (owner: Component, then: () => void) => waitFor(owner, isBoardFree, then);
