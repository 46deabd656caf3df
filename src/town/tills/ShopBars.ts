/*
 * Creates the bars over the island's buildings and keeps them in step with the records. A finished
 * shop gets a coin bar that stays until the island is left; the income bar is replaced whenever
 * another building comes next. A timer refreshes the coin bars four times a second, while the
 * income bar follows events. Both kinds hang in the island's effectNode, at the points named
 * buildProgress plus the building's id.
 */
import type { IslandBuild } from "#core/data/wire.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { instantiate, type Node } from "#engine";
import { type Handlers, IslandPart } from "../island/IslandPart.ts";
import { getBuildById, getBuildFinishBuilds, getNowBuild, islandData } from "../model/IslandProxy.ts";
import { BuildSpeedProgress } from "./BuildSpeedProgress.tsx";
import { GoldPetsProgress } from "./GoldPetsProgress.tsx";

const coinGush = {
  totalCount: 10,
  startoffset: { x: 5, y: 10 },
  scale: { min: 0.4, max: 0.65, adjust: 1.004 },
  speedX: { min: 0.2, max: 0.3 },
  speedY: { min: 0.5, max: 0.7 },
  removeY: { min: -110, max: -50 },
};

declare module "#core/feature.ts" {
  interface Events {
    IslandGoldEffect: { buildId: number; coinNum?: string };
    CreatorGoldPetsProgress: IslandBuild | null;
    RefreshBuildHappyProgress: boolean | undefined;
    SpeedRefreshProgress: { need: number; now: number };
  }
}

/** The coin bars over the shops, and the income bar over the next shop's ruin. */
export class ShopBars extends IslandPart {
  override readonly handlers: Handlers = {
    [EventConst.CreatorGoldPetsProgress]: this.creatorGoldPetProgress,
    [EventConst.RefreshBuildHappyProgress]: this.updateBuildHappyProgress,
    [EventConst.RefreshSatisfaction]: this.updateBuildHappyProgress,
    [EventConst.SpeedRefreshProgress]: this.updateBuildHappyProgress,
    [EventConst.IslandGoldEffect]: this.islandGoldEffect,
    [EventConst.initDayAndNight]: this.onBuilt,
    // The close-up begins with SaveIslandScale and ends with CloseLevelUpFocusAction; a missed end
    // would leave the bars hidden.
    [EventConst.SaveIslandScale]: () => this.hideInCloseUp(true),
    [EventConst.CloseLevelUpFocusAction]: () => this.hideInCloseUp(false),
  };
  /**
   * Coin bars by building id; an entry here means that the shop already has its bar.
   */
  private readonly goldPetProgressList = new Map<number, GoldPetsProgress>();
  /** In a close-up they would lie under the resource bar, and the panel tells the income. */
  private isCloseUp = false;
  /**
   * The income bar together with the building it stands over, so that a change of the next
   * building can be noticed.
   */
  private speedBar: { shop: number; bar: BuildSpeedProgress } | null = null;

  override onLoad() {
    this.schedule(() => this.countCoins(), 0.25);
  }

  /**
   * May run again on the same island, as it does at initDayAndNight: bars that exist are kept and
   * only refreshed.
   */
  override onBuilt() {
    this.creatorGoldPetProgress();
    this.updateBuildHappyProgress();
  }

  /**
   * A leftover entry would make creatorGoldPetProgress skip that id on the next island, and the
   * shop there would have no bar.
   */
  override onLeave() {
    this.goldPetProgressList.clear();
    this.speedBar = null;
  }

  private hideInCloseUp(isCloseUp: boolean) {
    this.isCloseUp = isCloseUp;
    // Called at once, so that the bars do not wait for the next tick of the timer to hide or
    // return.
    this.countCoins();
    this.updateBuildHappyProgress();
  }

  /** Gives every open shop its bar. */
  private creatorGoldPetProgress() {
    for (const { id } of getBuildFinishBuilds()) {
      if (this.goldPetProgressList.has(id)) continue;
      const bar = instantiate(GoldPetsProgress);
      bar.shop = id;
      bar.node.scale = 0.7;
      this.placeOver(id, bar.node);
      this.goldPetProgressList.set(id, bar);
    }
    this.countCoins();
  }

  /** Reads the records each time, since any reply may have replaced one. */
  private countCoins() {
    for (const [id, bar] of this.goldPetProgressList) {
      const build = getBuildById(id);
      // A damaged shop shows its repair in the bar's place.
      bar.node.active = build?.status === 0 && !this.isCloseUp;
      // Set anew on each pass, so the bar follows its point if that moves.
      bar.node.position = this.island.pointOf(`buildProgress${id}`);
      if (build) bar.refreshUI(build);
    }
  }

  private updateBuildHappyProgress() {
    // While something is being built, no building counts as next, and the income bar goes away.
    const next = getNowBuild() ? undefined : islandData.nextBuilds[0];
    // If the next building changes from 4 to 5, the bar over 4 is destroyed and a new one is made
    // over 5. With the same id the bar stays and only its numbers change.
    if (this.speedBar && this.speedBar.shop !== next?.id) {
      this.speedBar.bar.node.destroy();
      this.speedBar = null;
    }
    if (!next) return;
    if (!this.speedBar) {
      this.speedBar = { shop: next.id, bar: instantiate(BuildSpeedProgress) };
      this.placeOver(next.id, this.speedBar.bar.node);
    }
    this.speedBar.bar.node.active = !this.isCloseUp;
    this.speedBar.bar.refreshUI({ need: next.needSpeed, now: LoginData.speed });
  }

  /** Coins shoot out of a shop whose till was emptied. */
  private islandGoldEffect({ buildId, coinNum }: { buildId: number; coinNum?: string }) {
    // The sound comes before the check below, so it is heard even when the island is hidden and no
    // coins can be shown.
    SoundManager._ins.playEffect(SoundType.gold);
    const parent = this.island.nodeMaps.get("effectNode");
    if (!Global.islandActive || !parent) return;
    const { x, y } = this.island.pointOf(`buildProgress${buildId}`);
    ViewManager._ins.showGoldGush({ ...coinGush, x, y: y + 50, coinNum }, parent);
  }

  /**
   * Without an effectNode the bar gets its position but no parent, and so stays off the screen.
   */
  private placeOver(shop: number, bar: Node) {
    bar.position = this.island.pointOf(`buildProgress${shop}`);
    this.island.nodeMaps.get("effectNode")?.add(bar);
  }
}
