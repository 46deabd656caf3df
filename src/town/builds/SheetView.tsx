import { EventCenter } from "#core/EventCenter.ts";
import { HollowOut } from "#core/kit/guide/HollowOut.ts";
import { Banner, IconButton, type TitleProps } from "#core/kit/index.ts";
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
  isTap,
  Node,
  Sprite,
  stopTweens,
  type Touch,
  tween,
  use,
  type Vec2,
  Widget,
} from "#engine";

const fill = { left: 0, right: 0, top: 0, bottom: 0 };

/** How far the title and the sheet's spring reach beyond it. */
const overhang = 80;

/** From what the sheet is about to the middle of the screen: it comes to stand above the sheet. */
const offset: Vec2 = { x: 0, y: -300 };
const nightBlue = 0x0b2a45;

/** Longer than anything that the island plays, in seconds. */
const longestAbsence = 10;

/** Comes up from the lower edge while all but one place grows dark. */
class Slide extends DialogAction {
  light!: Node;

  override effectIn(done?: () => void) {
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
  height: number;
  onClose: () => void;
  /** What stands over the island. */
  above?: Children;
  children?: Children;
}

/** A panel along the lower edge that is about something on the island: the player sees that above it, near by. */
export abstract class SheetView<Data = unknown> extends BaseView<Data> {
  /** Those that are open. The camera comes with the first and leaves with the last. */
  private static readonly open = new Set<object>();
  protected light!: HollowOut;
  private slide!: Slide;
  private isAside = false;

  protected sheet({ height, onClose, above, children, ...title }: SheetProps) {
    const light = (
      <HollowOut
        ref={(hole) => (this.light = hole)}
        color={nightBlue}
        opacity={0}
        block="none"
        margins={fill}
      >
        {above}
      </HollowOut>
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
          size={[750, height]}
          anchor={[0.5, 0]}
          margins={{ centerX: 0, bottom: -height - overhang }}
          touch={{}}
          components={[this.slide]}
        >
          <Sprite src="image/kit/dialog" size={[1, 1]} margins={{ left: -6, right: -6, top: 0, bottom: -overhang }} />
          <Banner {...title} width={480} />
          <IconButton kind="close" name="BtnClose" margins={{ right: 12, top: -30 }} onClick={onClose} />
          {children}
        </Node>
      </Node>
    );
  }

  override onOpen() {
    const { open } = SheetView;
    if (open.size === 0) EventCenter.dispatchEvent(EventConst.SaveIslandScale);
    open.add(this);
    this.isAside = false;
    this.light.nodeSize();
  }

  override onCloseBefore() {
    const { open } = SheetView;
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
    this.unschedule(this.comeBack);
    this.isAside = false;
    this.slide.effectIn();
  };

  /** Brings something on the island into the light, by the name of its node. It may still have to be built. */
  protected lookAt(name: string) {
    const island = ComponentManager._ins.IslandComponent;
    const target = island?.nodeMaps.get(name);
    const record = island?.json[name];
    if (!island || !(target || record)) return;
    const place = () => target?.toWorld() ?? island.node.toWorld(record);
    const callback = () => {
      if (this.isValid) this.light.circleTo(0.3, this.light.node.toLocal(place()), 520, 420);
    };
    EventCenter.dispatchEvent(EventConst.OpenLevelUpFocusAction, { pos: place(), offset, target, callback });
  }
}
