import type { MainEntry } from "#core/feature.ts";
import { Follow } from "#core/kit/index.ts";
import { mainEntries } from "#core/plugins.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { Component, use } from "#engine";
import { EntrySlot } from "./EntrySlot.tsx";

const refreshEvents = [
  EventConst.RefreshMainButtonBtns,
  EventConst.RefreshUnlockFeatureItem,
  EventConst.RefreshPrestige,
  EventConst.RefreshBuildBtn,
  EventConst.IslandIsOpened,
];

/** Fills its node with the features' entries for one place of the main screen. */
export class Entries extends Component {
  place!: MainEntry["place"];
  /** Called when one of its buttons is tapped, before the button acts. */
  onTap: ((entry: MainEntry) => void) | null = null;
  private slots: EntrySlot[] = [];

  /** Makes the nodes before the place is first shown, so that they can be found by name. */
  fill() {
    if (this.slots.length) return;
    this.slots = mainEntries(this.place).map((entry) => new EntrySlot(entry, () => this.onTap?.(entry)));
    for (const slot of this.slots) this.node.add(slot.node);
    const events = new Set([...refreshEvents, ...this.slots.flatMap(({ entry }) => entry.refreshOn ?? [])]);
    this.node.addComponent(use(Follow, { events: [...events], run: () => this.refresh() }));
  }

  override onLoad() {
    this.fill();
    // Offers run out without an event.
    this.schedule(() => this.refresh(), 1);
  }

  refresh() {
    for (const slot of this.slots) slot.refresh();
  }
}
