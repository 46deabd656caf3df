import { Global } from "#core/data/Global.ts";
import { EventCenter } from "#core/EventCenter.ts";
import type { Views } from "#core/feature.ts";
import { HollowOut } from "#core/kit/guide/HollowOut.ts";
import { Banner, Ground, IconButton, type TitleProps } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { DialogAction } from "#core/view/DialogAction.ts";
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
import { endFinger } from "./guide.ts";

/** How far the title and the sheet's spring reach beyond it. */
const overhang = 80;

/** The height of the resource bar. */
const barHeight = () => (Global.isNotchMobile ? 240 : 150);
const nightBlue = 0x0b2a45;
const lightRadius = 520;
const lightFeather = 260;
/** How quickly the light catches up with its target, per second. */
const lightSpeed = 12;
/** A shop's node is centred on its roof; the middle of house and yard lies this much lower. */
const shopDrop = 50;

/** Longer than anything that the island plays, in seconds. */
const longestAbsence = 10;

/** Comes up from the lower edge while all but one place grows dark. */
class Slide extends DialogAction {
  light!: Node;

  override effectIn(done?: () => void) {
    const { margins } = this.node.getComponent(Widget)!;
    // It may have grown since it left.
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
  /** What stands over the island. */
  above?: Children;
  children?: Children;
}

/** The sheets that are open. The camera comes near with the first and leaves with the last. */
const open = new Set<object>();

/** A panel along the lower edge that is about something on the island: the player sees that above it, near by. */
export abstract class SheetView<Name extends keyof Views = never> extends BaseView<Name> {
  protected light!: HollowOut;
  private slide!: Slide;
  private column = use(Layout, { type: "column", align: "center", spacing: 14, paddingTop: 86, paddingBottom: 26 });
  private isAside = false;
  /** Returns the point on the stage that the light follows. */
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
    const leave = (touch: Touch) => {
      if (this.isAside || !isTap(touch)) return;
      SoundManager._ins.playEffect(SoundType.normal_close_btn);
      onClose();
    };
    return (
      <Node margins={fill} components={[use(MenuCover)]}>
        <Node margins={fill} touch={{ end: leave }} />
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
    if (open.size === 0) EventCenter.dispatchEvent(EventConst.SaveIslandScale);
    open.add(this);
    this.isAside = false;
    this.lit = null;
    this.light.nodeSize();
  }

  override onCloseBefore() {
    open.delete(this);
    if (open.size === 0) EventCenter.dispatchEvent(EventConst.CloseLevelUpFocusAction);
    this.unschedule(this.comeBack);
    endFinger();
  }

  /** Leaves the screen to the island, where something is being done. Nothing can be tapped until it comes back. */
  protected stepAside() {
    this.isAside = true;
    this.slide.effectOut();
    this.scheduleOnce(this.comeBack, longestAbsence);
  }

  protected comeBack = () => {
    this.column.refresh();
    this.unschedule(this.comeBack);
    this.isAside = false;
    this.slide.effectIn();
  };

  /** Zooms in on something on the island and lights it, by the name of its node. It may still have to be built. */
  protected lookAt(name: string) {
    const place = placeOf(name);
    if (!place) return;
    this.column.refresh();
    const { height } = this.slide.node;
    const middle = (height + overhang + stage.height - barHeight()) / 2;
    const offset = { x: 0, y: stage.height / 2 - middle };
    EventCenter.dispatchEvent(EventConst.OpenLevelUpFocusAction, { pos: place.middle(), offset, target: place.node });
    this.lightUp(name);
  }

  /** Keeps the light on something on the island, wherever the camera goes. */
  protected lightUp(name: string) {
    this.lit = placeOf(name)?.middle ?? null;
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

/** The node of something on the island, if it is built, and where its middle is on the stage. */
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
