import { EventCenter, type Handlers } from "#core/EventCenter.ts";
import type { MainEntry } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { isWelcoming } from "#core/flows/greetings.ts";
import { mainEntries } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { LayerType } from "#core/view/layers.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Component } from "#engine";
import { isScreenFree } from "../isScreenFree.ts";
import { isEntryLocked, waitsForTown } from "../mainButton/shownEntries.ts";
import { SideList } from "./SideList.ts";
import { fitsScreen, isUnlocked, unlockOf } from "./unlocks.ts";

declare module "#core/feature.ts" {
  interface Events {
    /** A feature's key, perhaps followed by "_" and the key of its name. */
    RefreshUnlockFeature: string;
  }
}

/** In seconds. The auto-roll pauses only briefly between rolls, so the queue checks often. */
const firstTick = 1;
const tick = 0.1;

/** Announces the features that can be unlocked, one at a time, whenever the screen is free and the player is greeted. */
export class UnlockQueue extends Component {
  private unlockShowSystems = new Set<string>();
  /** The keys of their names. */
  private unlockFeatureNames = new Map<string, TextKey>();
  private pause = 0;

  private readonly handlers: Handlers = {
    [EventConst.RefreshUnlockFeature]: this.updateUnlockFeature,
    [EventConst.RefreshUnlockFeatureItem]: this.queueOpenable,
  };

  override onLoad() {
    EventCenter.onEvents(this.handlers, this);
    this.schedule(() => this.updateUnlockTimer(), tick);
  }

  override onDestroy() {
    EventCenter.offEvents(this.handlers, this);
  }

  /** Takes a push such as "pet_ui_unlock33": the feature and the key of its name. */
  private updateUnlockFeature(content: string) {
    const [system = "", ...name] = content.split("_");
    if (name.length) this.unlockFeatureNames.set(system, name.join("_") as TextKey);
    // The merge game reads this flag, and so does the rebuild at the end of the first guide.
    DataProxy.setSystemCanUnlock(system, 1);
    this.queue(system);
  }

  private queueOpenable() {
    for (const { system, canUnlock } of LoginData.systemUnlock.running) if (canUnlock) this.queue(system);
  }

  private queue(system: string) {
    if (!unlockOf(system) || DataProxy.isGuide()) return;
    // A feature that is already waiting does not start the pause again: every roll would put it off.
    if (isUnlocked(system) || this.unlockShowSystems.has(system)) return;
    // A re-entry may replace the list that holds the name.
    const name = DataProxy.getSystemData(system)?.name;
    if (name) this.unlockFeatureNames.set(system, name);
    this.unlockShowSystems.add(system);
    this.pause = Math.round(firstTick / tick);
  }

  /** Whether a feature can be announced here. */
  get hasNews() {
    return [...this.unlockShowSystems].some((system) => !isUnlocked(system) && canAnnounce(system));
  }

  private updateUnlockTimer() {
    if (--this.pause > 0 || !this.unlockShowSystems.size) return;
    if (!isScreenFree() || isWelcoming() || Global.diceRuning || DataProxy.isGuide()) return;
    for (const system of this.unlockShowSystems) {
      if (!canAnnounce(system)) continue;
      this.unlockShowSystems.delete(system);
      if (!isUnlocked(system)) return this.announce(system);
    }
  }

  private announce(System: string) {
    const Name = this.unlockFeatureNames.get(System) ?? "";
    const openCall = () => {
      const item = this.getComponent(SideList)?.getUnlockFeatureItem(System);
      if (item) item.node.opacity = 0;
    };
    // Over the resource bar, since no other view can open before it has closed.
    UIView._ins.showView(ViewType.UnlockFeatureView, LayerType.topLayer, { data: { System, Name }, openCall });
    EventCenter.dispatchEvent(EventConst.DiceStopAutoRoll);
  }
}

export const hasNews = () => ComponentManager._ins.MainButton?.getComponent(UnlockQueue)?.hasNews ?? false;

/** A feature waits while its button is hidden, or locked by another feature: its guide would point at nothing. */
function canAnnounce(system: string) {
  const { announced, button } = unlockOf(system)!;
  const isOutOfReach = (entry: MainEntry) =>
    waitsForTown(entry) || ("lock" in entry && entry.lock?.key !== system && isEntryLocked(entry));
  return fitsScreen(announced) && !mainEntries().some((entry) => entry.name === button && isOutOfReach(entry));
}
