import { EventCenter } from "#core/EventCenter.ts";
import type { Views } from "#core/feature.ts";
import { HollowOut } from "#core/kit/guide/HollowOut.ts";
import { Banner, Ground, IconButton, type TitleProps } from "#core/kit/index.ts";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { DialogAction } from "#core/view/DialogAction.ts";
import { entryNode } from "#core/view/entries.ts";
import { endFinger, nodeIn } from "#core/view/hands.ts";
import { isTapping } from "#core/view/isTapping.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import {
  type Children,
  circle,
  type Easing,
  fill,
  isTap,
  Layout,
  Node,
  stage,
  stopTweens,
  type Touch,
  tween,
  use,
  type Vec2,
  Widget,
} from "#engine";
import { isPanelInUse } from "./panels.ts";

/** The room for the title and the opening bounce beyond the sheet's height. */
const overhang = 80;

const barHeight = () => (Global.isNotchMobile ? 240 : 150);
/** The height of the resource bar, and of the goal card below it, which the close-up leaves free. */
function topHeight() {
  if (LoginData.newGoal.finish) return barHeight();
  return Global.isNotchMobile ? 380 : 250;
}
const nightBlue = 0x0b2a45;
const lightRadius = 520;
const lightFeather = 260;
/** How quickly the spotlight follows its target, per second. */
const lightSpeed = 12;
/** A shop's node is centred on its roof; the middle of house and yard lies this much lower. */
const shopDrop = 50;

/** Seconds in which a tap was still meant for a sheet that has left by itself, or has come back lower. */
const lateTap = 0.6;

/** A time limit in seconds, longer than any island animation. */
const longestAbsence = 10;

/** Slides up from the lower edge while all but a spotlight darkens. */
class Slide extends DialogAction {
  light!: Node;

  override effectIn(done?: () => void) {
    const { margins } = this.node.getComponent(Widget)!;
    // The sheet may have grown while it was hidden.
    margins.bottom = Math.min(margins.bottom ?? 0, -this.node.height - overhang);
    this.move(0.3, 0, 255, "backOut", done);
  }

  override effectOut(done?: () => void) {
    this.move(0.2, -this.node.height - overhang, 0, "quadIn", done);
  }

  private move(seconds: number, bottom: number, opacity: number, easing: Easing, done?: () => void) {
    const { node, light } = this;
    for (const moved of [node, light]) stopTweens(moved);
    tween(light).to(seconds, { opacity }).start();
    const { margins } = node.getComponent(Widget)!;
    tween(margins as Record<string, number>, node)
      .to(seconds, { bottom }, easing)
      .call(() => done?.())
      .start();
  }
}

interface SheetProps extends TitleProps {
  onClose: () => void;
  /** Shown over the island, above the sheet. */
  above?: Children;
  children?: Children;
}

/** The goal card waits above the sheets, and stays a button there. */
function goalCard() {
  const card = nodeIn(entryNode("newGoalNode"), "Info");
  return card?.activeInTree ? card : null;
}
/** The count-down of a repair in the close-up stays one too. */
const isOnRepair = (place: Vec2) =>
  ComponentManager._ins.IslandComponent?.nodeMaps
    .get("effectNode")
    ?.children.some((node) => node.name === "BuildFixTip" && node.hit(place)) ?? false;
const isOnButton = (place: Vec2) => (goalCard()?.hit(place) ?? false) || isOnRepair(place);
/** What keeps a close-up's roof and sign clear of the card. */
const cardRoom = 70;
/** How far below the resource bar a shop under repair stays: its count-down stands above the roof. */
const repairRoom = 430;

/** The open sheet. The next one takes its place without the camera zooming out in between. */
let open: { hide(): void } | null = null;

/** A bottom sheet about something on the island, which the camera shows in close-up above it. */
export abstract class SheetView<Name extends keyof Views = never> extends BaseView<Name> {
  protected light!: HollowOut;
  private slide!: Slide;
  private column = use(Layout, { type: "column", align: "center", spacing: 14, paddingTop: 86, paddingBottom: 26 });
  private isAside = false;
  /** Returns the stage point that the spotlight follows, wherever the camera goes. */
  private lit: (() => Vec2) | null = null;

  /** The sheet is as high as its children need, one below the other. */
  protected sheet({ onClose, above, children, ...title }: SheetProps) {
    const light = (
      <Node opacity={0} margins={fill}>
        <HollowOut ref={(hole) => (this.light = hole)} color={nightBlue} block="none" opacity={170} margins={fill} />
        {above}
      </Node>
    );
    this.slide = use(Slide, { light });
    let isMeant = false;
    const begin = () => (isMeant = !this.isAside);
    const leave = (touch: Touch) => {
      if (isOnButton(touch.start) || !isMeant || !isTap(touch)) return;
      SoundManager._ins.playEffect(SoundType.normal_close_btn);
      onClose();
    };
    return (
      <Node margins={fill} components={[use(MenuCover)]}>
        <Node margins={fill} touch={{ start: begin, end: leave, swallow: (place) => !isOnButton(place) }} />
        {light}
        <Node
          name="View"
          size={[750, 0]}
          anchor={[0.5, 0]}
          margins={{ centerX: 0, bottom: 0 }}
          touch={{ end: endFinger }}
          components={[this.slide, this.column]}
        >
          <Ground src="image/kit/dialog" margins={{ left: -6, right: -6, top: 0, bottom: -overhang }} />
          <Banner {...title} width={480} />
          <IconButton kind="close" name="BtnClose" margins={{ right: 12, top: -30 }} onClick={onClose} />
          {children}
        </Node>
      </Node>
    );
  }

  override onOpen() {
    this.unschedule(this.hideAfterUse);
    const before = open;
    open = this;
    if (before) before.hide();
    else EventCenter.dispatchEvent(EventConst.SaveIslandScale);
    this.isAside = false;
    this.lit = null;
    this.light.nodeSize();
    EventCenter.onEvent(EventConst.IslandChange, this.hide, this);
  }

  override onCloseBefore() {
    EventCenter.offEvent(EventConst.IslandChange, this.hide, this);
    if (!isTapping()) coverTouches(this.node.parent!, lateTap);
    if (open === this) {
      open = null;
      EventCenter.dispatchEvent(EventConst.CloseLevelUpFocusAction);
    }
    this.unschedule(this.comeBack);
    endFinger();
  }

  /** For a guide that ends here. */
  protected hideAfterUse = () => {
    if (isPanelInUse()) this.scheduleOnce(this.hideAfterUse);
    else this.hide();
  };

  /** Slides away while the island plays an animation. Until it comes back, only the resource bar takes touches. */
  protected stepAside() {
    this.isAside = true;
    this.unschedule(this.settle);
    this.slide.effectOut();
    this.scheduleOnce(this.comeBack, longestAbsence);
  }

  protected comeBack = () => {
    this.column.refresh();
    this.unschedule(this.comeBack);
    // Until the player has seen it, quick taps that are meant for its buttons fall beside it.
    this.slide.effectIn(() => this.scheduleOnce(this.settle, lateTap));
  };

  private settle = () => (this.isAside = false);

  /** Zooms in on an island node, by name, and puts the spotlight on it. It need not be built yet. */
  protected lookAt(name: string, isRepaired = false) {
    const place = placeOf(name);
    if (!place) return;
    this.column.refresh();
    const { height } = this.slide.node;
    const free = (height + overhang + stage.height - topHeight() - (goalCard() ? cardRoom : 0)) / 2;
    const middle = isRepaired ? Math.min(free, stage.height - barHeight() - repairRoom) : free;
    const offset = { x: 0, y: stage.height / 2 - middle };
    EventCenter.dispatchEvent(EventConst.OpenLevelUpFocusAction, { pos: place.middle(), offset, target: place.node });
    this.lit = place.middle;
  }

  /** Lets the spotlight grow until nothing is dark. */
  protected widenLight() {
    this.lit = null;
    void this.light.resetCircleTo(0.3);
  }

  override update(seconds: number) {
    if (!this.lit) return;
    const { hole, node } = this.light;
    const goal = node.toLocal(this.lit());
    const gaps = { x: goal.x - hole.x, y: goal.y - hole.y, radius: lightRadius - hole.round };
    if (Math.hypot(gaps.x, gaps.y, gaps.radius) < 1) return;
    const share = Math.min(1, seconds * lightSpeed);
    const radius = hole.round + gaps.radius * share;
    this.light.hole = circle(hole.x + gaps.x * share, hole.y + gaps.y * share, radius, lightFeather);
  }
}

/** An island node, if it is built, and its centre on the stage. */
function placeOf(name: string) {
  const island = ComponentManager._ins.IslandComponent;
  if (!island) return null;
  const { json } = island;
  // Lamps and the like stand in several places.
  const record = json[name] ?? Object.values(json).find((other) => other.name.startsWith(`${name}_`));
  if (!record) return null;
  const y = record.y - (name.startsWith("mainBuild") ? shopDrop : 0);
  return { node: island.nodeMaps.get(record.name), middle: () => island.node.toWorld({ x: record.x, y }) };
}
