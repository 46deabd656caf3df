import { Component } from "#engine";
import { Global } from "../../state/Global.ts";
import { press } from "./press.ts";

/** How long a result is shown during an auto-roll, in seconds. */
const readingTime = 2;

/** For the only button of a result, which needs no choice: an auto-roll presses it and goes on. */
export class AutoPress extends Component {
  override onEnable() {
    this.scheduleOnce(this.goOn, readingTime);
  }

  private readonly goOn = () => {
    if (Global.diceAuto) press(this.node);
  };
}
