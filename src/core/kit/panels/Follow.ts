import { Component } from "#engine";
import { EventCenter } from "../../EventCenter.ts";
import { EventConst } from "../../tables/EventConst.ts";
import { holdingEvents } from "../../tables/holdings.ts";

/** The events that are sent when one of the player's totals changes. */
const totalEvents = new Set<EventConst>([
  ...Object.values(holdingEvents).filter((event) => event !== null),
  EventConst.RefreshGold,
  EventConst.RefreshWood,
  EventConst.RefreshDiamond,
  EventConst.RefreshEnergy,
  EventConst.RefreshPrestige,
  EventConst.RefreshPetProp,
]);

/**
 * Keeps its node up to date: calls `run` when the node is enabled, and on each of the events while it is. Without
 * `events` it follows the player's totals.
 */
export class Follow extends Component {
  events: Iterable<EventConst> = totalEvents;
  run!: () => void;

  override onEnable() {
    for (const event of this.events) EventCenter.onEvent(event, this.run, this);
    this.run();
  }

  override onDisable() {
    for (const event of this.events) EventCenter.offEvent(event, this.run, this);
  }
}
