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
  Widget,
} from "#engine";

/** How far the title and the sheet's spring reach beyond it. */
const overhang = 80;

/** What the player's figures take of the upper edge. */
const figures = () => (Global.isNotchMobile ? 240 : 150);
const nightBlue = 0x0b2a45;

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

  /** The sheet is as high as its children need, one below the other. */
  protected sheet({ onClose, above, children, ...title }: SheetProps) {
    const light = (
      <Node opacity={0} margins={fill}>
        <HollowOut ref={(hole) => (this.light = hole)} color={nightBlue} block="none" margins={fill} />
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
          touch={{}}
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
    this.light.nodeSize();
  }

  override onCloseBefore() {
    open.delete(this);
    if (open.size === 0) EventCenter.dispatchEvent(EventConst.CloseLevelUpFocusAction);
    this.unschedule(this.comeBack);
    EventCenter.dispatchEvent(EventConst.EndGotoAimFinger);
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

  /** Brings something on the island into the light, by the name of its node. It may still have to be built. */
  protected lookAt(name: string) {
    const island = ComponentManager._ins.IslandComponent;
    if (!island) return;
    const { json } = island;
    // Lamps and the like stand in several places.
    const record = json[name] ?? Object.values(json).find((other) => other.name.startsWith(`${name}_`));
    if (!record) return;
    const target = island.nodeMaps.get(record.name);
    const place = () => target?.toWorld() ?? island.node.toWorld(record);
    this.column.refresh();
    const { height } = this.slide.node;
    const middle = (height + overhang + stage.height - figures()) / 2;
    const offset = { x: 0, y: stage.height / 2 - middle };
    const callback = () => {
      if (this.isValid) this.light.circleTo(0.3, this.light.node.toLocal(place()), 520, 420);
    };
    EventCenter.dispatchEvent(EventConst.OpenLevelUpFocusAction, { pos: place(), offset, target, callback });
  }
}
