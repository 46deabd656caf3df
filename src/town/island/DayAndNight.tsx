import { DataProxy } from "#core/flows/DataProxy.ts";
import { isRewardFlying } from "#core/kit/flights/flightGroup.tsx";
import { unasked } from "#core/net/unasked.ts";
import { services } from "#core/plugins.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { LayerType } from "#core/view/layers.ts";
import { UIView } from "#core/view/UIView.tsx";
import { type Node, Sprite, stopTweens, tween } from "#engine";
import { type Handlers, IslandPart } from "./IslandPart.ts";

declare module "#core/feature.ts" {
  interface Events {
    /** 1 is day, 2 is night. */
    DayAndNight: 1 | 2;
  }
}

enum Time {
  day = 1,
  night = 2,
}

/** The masks' opacity at night: one lies under the buildings, the other over everything. */
const darkness = { lightMask1: 102, lightMask2: 46 };

const fadeSeconds = 30;
/** For a night that has begun before the island was there. */
const joinSeconds = 1;

/** From the anchor of a post to its lamp, by island. */
const toLamp: Record<number, [x: number, y: number]> = { 4: [10, 7], 5: [52, 40], 6: [10, 22] };
const usual: [x: number, y: number] = [16, 13];

/** Darkens the island at night and lights its lamps. An island is drawn in the day look, and darkens if it is night. */
export class DayAndNight extends IslandPart {
  /** The masks, and the light of each lamp, with their opacity at night. */
  private readonly shades = new Map<Node, number>();
  private readonly lampSpines = new Map<string, Node>();
  private isNight = false;

  override readonly handlers: Handlers = {
    [EventConst.initDayAndNight]: this.comeBack,
    [EventConst.DayAndNight]: (time: Time) => this.refreshDayAndNight(time),
    [EventConst.RefreshIslandLight]: () => this.refreshDayAndNight(Time.day, 0.1, true),
  };

  override onBuilt() {
    for (const [name, opacity] of Object.entries(darkness)) {
      const mask = this.island.nodeMaps.get(name);
      if (mask) this.shades.set(mask, opacity);
    }
    this.initLight();
    this.initDayAndNight();
    if (!DataProxy.isDay()) this.joinNight();
  }

  override onLeave() {
    this.unscheduleAll();
    this.shades.clear();
    this.lampSpines.clear();
  }

  /** Puts a light on every lamp post that has none yet. */
  initLight() {
    const { nodeMaps, islandId } = this.island;
    const [x, y] = toLamp[islandId] ?? usual;
    const look = { active: this.isNight, opacity: this.isNight ? 255 : 0 };
    for (const [name, post] of nodeMaps) {
      if (!/p_light|public_106/.test(name) || this.lampSpines.has(name)) continue;
      const light = <Sprite src="image/build/lampLight" {...look} x={post.x + x} y={post.y + y} />;
      nodeMaps.get("effectNode")?.add(light);
      this.lampSpines.set(name, light);
      this.shades.set(light, 255);
    }
  }

  /** After a re-entry: the sun may have risen or set meanwhile. */
  private comeBack() {
    if (DataProxy.isDay()) this.initDayAndNight();
    else if (!this.isNight) this.joinNight();
  }

  /** The night has begun earlier, so there is no nightfall to announce. */
  private joinNight() {
    this.fade(true, joinSeconds, () => SoundManager._ins.changeDayAndNightMusic(true));
  }

  /** The day begins at once. */
  initDayAndNight() {
    this.isNight = false;
    this.unscheduleAll();
    for (const shade of this.shades.keys()) {
      stopTweens(shade);
      Object.assign(shade, { opacity: 0, active: false });
    }
    SoundManager._ins.changeDayAndNightMusic(false, true);
  }

  /** `effectTime`: the player has skipped the rest of the night. */
  refreshDayAndNight(time: Time, seconds = fadeSeconds, effectTime = false) {
    const isNight = time !== Time.day;
    this.fade(isNight, seconds, () => this.changed(isNight ? Time.night : Time.day, effectTime));
  }

  private fade(isNight: boolean, seconds: number, done: () => void) {
    this.isNight = isNight;
    for (const [shade, opacity] of this.shades) {
      stopTweens(shade);
      shade.active = true;
      // Fully transparent masks are switched off, to save drawing.
      tween(shade)
        .to(seconds, { opacity: isNight ? opacity : 0 })
        .set({ active: isNight })
        .start();
    }
    this.unscheduleAll();
    this.scheduleOnce(done, seconds);
  }

  private changed(type: Time, effectTime: boolean) {
    SoundManager._ins.changeDayAndNightMusic(type === Time.night);
    unasked(DataProxy.syncSpeed);
    if (Global.islandActive) this.announce(type, effectTime);
  }

  /** The picture passes quickly, so it waits for views and talks that would hide or darken it. */
  private announce(type: Time, effectTime: boolean) {
    const { _ins: ui } = UIView;
    const show = () => {
      if (!ui.isHideAllView(false, ViewType.NewGuideNode) || services.isDimmed?.() || isRewardFlying()) return;
      this.unschedule(show);
      ui.showView(ViewType.VideoNewday, LayerType.mainButtonLayer, { data: { type, effectTime } });
    };
    this.schedule(show, 0.2);
    show();
  }
}
