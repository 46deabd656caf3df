import { Component } from "#engine";
import { EventCenter } from "../../EventCenter.ts";
import { EventConst } from "../../tables/EventConst.ts";

/** Told whenever the player has more or less of something. */
export const holdingEvents = [
  EventConst.RefreshCoins,
  EventConst.RefreshGold,
  EventConst.RefreshWood,
  EventConst.RefreshDiamond,
  EventConst.RefreshEnergy,
  EventConst.RefreshPrestige,
  EventConst.RefreshPetProp,
  EventConst.RefreshHeart,
];

/** Keeps what its node shows up to date: it calls when the node appears, and at each of the events until it goes. */
export class Follow extends Component {
  events: EventConst[] = holdingEvents;
  run!: () => void;

  override onEnable() {
    for (const event of this.events) EventCenter.onEvent(event, this.run, this);
    this.run();
  }

  override onDisable() {
    for (const event of this.events) EventCenter.offEvent(event, this.run, this);
  }
}
