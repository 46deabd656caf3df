/*
 * Keeps an animation over each finished shop while an advert buff runs, and over two kinds of
 * facilities for the quicker service. An event either carries the state of one buff or asks for a
 * comparison with the running ones; both ways end in `refreshBuildBuff`. `buffSpines` remembers
 * what is on display, so showing a buff twice adds nothing and hiding it finds the right nodes.
 */
import { SpineIncome } from "#core/kit/effects/SpineIncome.tsx";
import { Const } from "#core/state/Const.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { instantiate, type Node } from "#engine";
import { type Handlers, IslandPart } from "../island/IslandPart.ts";
import { buffLeft, getBuildFinishBuilds, islandData, PublicType } from "../model/IslandProxy.ts";

interface Buff {
  isShow: boolean;
  type: string;
}

declare module "#core/feature.ts" {
  interface Events {
    RefreshBuildBuffEffect: Buff;
  }
}

/** Shows the running advert buffs over the shops: more income, or quicker service. */
export class BuffEffects extends IslandPart {
  override readonly handlers: Handlers = {
    [EventConst.RefreshBuildBuffEffect]: this.refreshBuildBuff,
    // A shop has opened, or the state was read again.
    [EventConst.RefreshBuildBuff]: this.showRunning,
    [EventConst.initDayAndNight]: this.showRunning,
  };
  /** By the buff and the name of the building's node. */
  private readonly buffSpines = new Map<string, Node>();

  override onBuilt() {
    this.showRunning();
  }

  private showRunning() {
    // The list may still hold a buff whose time is up, so the time left decides.
    const running = islandData.islandBuffs.filter((buff) => buffLeft(buff) > 0);
    // Goes through both types and not just the running ones, so that the effects of an ended buff
    // are removed.
    for (const type of [Const.video_output, Const.video_serverTime]) {
      this.refreshBuildBuff({ isShow: running.some(({ islandBuff }) => islandBuff === type), type });
    }
  }

  override onLeave() {
    // Names such as `mainBuild1` can recur on another island, where a leftover key would make
    // `show` pass the building over.
    this.buffSpines.clear();
  }

  private refreshBuildBuff({ isShow, type }: Buff) {
    // `takeBoosts` sends this event for whatever types it finds, and others have no effect here.
    if (type !== Const.video_output && type !== Const.video_serverTime) return;
    if (isShow) this.show(type);
    else this.hide(type);
  }

  private show(type: string) {
    const isService = type === Const.video_serverTime;
    const shops = getBuildFinishBuilds().map(({ id }) => `mainBuild${id}`);
    // More income concerns the shops alone; quicker service is shown at these facilities too.
    const facilities = isService ? [`public_${PublicType.wc}`, `public_${PublicType.chair}`] : [];
    for (const name of [...shops, ...facilities]) {
      const key = `${type} ${name}`;
      const building = this.island.nodeMaps.get(name);
      // A building without a node is passed over, and one that already has this effect keeps it.
      if (!building || this.buffSpines.has(key)) continue;
      const effect = instantiate(SpineIncome);
      effect.playEffect(isService ? "time_half" : "income_double");
      // The effect becomes a child of `effectNode`, so this fits only while that node shares the
      // coordinates of the building's parent.
      effect.node.position = building.position;
      // Behind the till, which must stay readable.
      effect.node.order = -1;
      this.buffSpines.set(key, effect.node);
      this.island.nodeMaps.get("effectNode")?.add(effect.node);
    }
  }

  private hide(type: string) {
    for (const [key, effect] of this.buffSpines) {
      // The space ends the type's name: `ab mainBuild1` starts with `a` but not with `a ` and a
      // space, so a longer type is not hidden by mistake.
      if (!key.startsWith(`${type} `)) continue;
      effect.destroy();
      // A Map allows the current entry to be deleted during its own loop.
      this.buffSpines.delete(key);
    }
  }
}
