import { Component } from "#engine";
import { EventCenter } from "../../EventCenter.ts";
import { EventConst } from "../../tables/EventConst.ts";

/** The events that are sent when one of the player's totals changes. */
const holdingEvents = [
  EventConst.RefreshCoins,
  EventConst.RefreshGold,
  EventConst.RefreshWood,
  EventConst.RefreshDiamond,
  EventConst.RefreshEnergy,
  EventConst.RefreshPrestige,
  EventConst.RefreshPetProp,
  EventConst.RefreshHeart,
];

/** Keeps its node up to date: calls `run` when the node is enabled, and on each of the events while it is. */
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
