import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { greet } from "#core/flows/greetings.ts";
import { FingerItem } from "#core/kit/guide/FingerItem.tsx";
import { Hosted } from "#core/kit/panels/Hosted.ts";
import { NotchGap } from "#core/kit/panels/NotchGap.ts";
import { services } from "#core/plugins.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType, GuideFirstStep } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { entryNode, refreshEntries } from "#core/view/entries.ts";
import { LayerType } from "#core/view/layers.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { UIView } from "#core/view/UIView.tsx";
import type { Vec2 } from "#engine";
import { fill, Layout, Node, use } from "#engine";
import { SideList } from "../unlock/SideList.ts";
import { UnlockQueue } from "../unlock/UnlockQueue.ts";
import { Absence } from "./Absence.ts";
import { Beckoner } from "./Beckoner.ts";
import { BuildButton } from "./BuildButton.tsx";
import { Columns, Corner } from "./Columns.ts";
import { DiceButton } from "./DiceButton.tsx";
import { EdgeSlide } from "./EdgeSlide.ts";
import { Entries } from "./Entries.tsx";
import { FeatureHooks } from "./FeatureHooks.ts";
import { PopupGroup } from "./PopupGroup.tsx";

declare module "#core/view/ComponentManager.ts" {
  interface LiveComponents {
    MainButton: MainButton;
  }
}

/** How much of the screen's height belongs to the resource bar, and to the buttons along the lower edge. */
const barHeight = 178;
const rowHeight = 290;

/** Seconds after the island appears until the buttons slide in. */
const entrance = 0.6;

/**
 * The buttons around the island. Most of them belong to the features (see `MainEntry`): this view gives them their
 * places, and slides them away while a panel needs the room.
 */
export class MainButton extends BaseView {
  /** Closes the pop-up groups and open tips at the next tap, which also reaches what lies beneath. */
  maskNode!: Node;
  menuGroup!: PopupGroup;
  actGroup!: PopupGroup;
  private slides = [
    use(EdgeSlide, { edge: "left" }),
    use(EdgeSlide, { edge: "right" }),
    use(EdgeSlide, { edge: "top", distance: 440 }),
    use(EdgeSlide, { edge: "bottom", distance: 406 }),
  ] as const;
  private hooks = use(FeatureHooks);

  override render() {
    const [left, right, top] = this.slides;
    const column = { top: barHeight, bottom: rowHeight };
    const mask = { watch: true, hit: this.isOnMask, end: () => this.maskNodeClick() };
    return (
      <Node
        margins={fill}
        components={[
          use(NotchGap, { top: 90, bottom: 24 }),
          use(Absence),
          use(UnlockQueue),
          use(SideList),
          use(FingerItem),
          use(Beckoner),
          this.hooks,
        ]}
      >
        <Node ref={(node) => (this.maskNode = node)} name="maskNode" active={false} touch={mask} />
        <Layout
          type="column"
          reverse
          spacing={10}
          margins={{ centerX: 0, bottom: rowHeight }}
          components={[use(Entries, { place: "middle" })]}
        />
        <Node name="topGroup" size={[750, barHeight]} margins={{ centerX: 0, top: -top.distance }} components={[top]}>
          <Layout
            type="row"
            spacing={12}
            // The first ones stay where they are when an offer comes or goes beside them.
            anchor={[0, 0.5]}
            x={-200}
            y={-barHeight / 2 - 12}
            scale={0.78}
            components={[use(Entries, { place: "top" })]}
          />
          <Hosted item="AttackNoticeBanner" margins={{ centerX: 0, top: barHeight + 110 }} />
        </Node>
        <Node width={120} margins={{ left: -left.distance, ...column }} components={[left]}>
          {/* The last two are the town's own, and stay where they are when an offer above them comes or goes. */}
          <Node name="leftBtns" components={[use(Columns, { atEnd: 2 }), use(Entries, { place: "left" })]} />
        </Node>
        <Node width={120} margins={{ right: -right.distance, ...column }} components={[right]}>
          <Node name="rightBtns" components={[use(Columns, { side: "right" }), use(Entries, { place: "right" })]} />
        </Node>
        {this.renderBottom()}
        <PopupGroup name="actGroup" ref={(group) => (this.actGroup = group)} holds="activities" />
      </Node>
    );
  }

  private renderBottom() {
    const bottom = this.slides[3];
    const y = 20 - rowHeight / 2;
    return (
      <Node
        name="bottomGroup"
        size={[750, rowHeight]}
        margins={{ centerX: 0, bottom: -bottom.distance }}
        components={[bottom]}
      >
        <DiceButton name="diceBtn" y={-23} />
        <Node x={-358} y={y} components={[use(Corner), use(Entries, { place: "bottomLeft" })]} />
        <Node x={358} y={y} components={[use(Corner, { side: "right" }), use(Entries, { place: "bottomRight" })]}>
          <BuildButton name="menu_btn_build" />
        </Node>
        <PopupGroup name="menuGroup" ref={(group) => (this.menuGroup = group)} holds="menu" x={360} y={10} />
      </Node>
    );
  }

  override readonly handlers = {
    [EventConst.IslandShowMenu]: this.showMenu,
    [EventConst.IslandHideMenu]: this.hideMenu,
    [EventConst.RefreshMainButtonBtns]: this.updateButtons,
    [EventConst.IslandIsOpened]: this.islandIsOpened,
  };

  override onLoad() {
    EventCenter.dispatchEvent(EventConst.showSkipBtn);
  }

  override onOpen() {
    UIView._ins.showView(ViewType.MenuTop, LayerType.topLayer, { openCall: hideBarInGuide });
    this.islandIsOpened();
    this.scheduleOnce(() => {
      if (!Global.isMenuHide) this.showMenu();
    }, entrance);
    greet();
    this.hooks.open();
    EventCenter.dispatchEvent(EventConst.RefreshUnlockFeatureItem);
  }

  private islandIsOpened() {
    Global.isOfflineEnd = true;
  }

  /** The entries listen to the same event themselves. */
  private updateButtons() {
    if (!entryNode("main_btn_activity")?.active) this.actGroup.close();
  }

  private showMenu() {
    // The sender may have closed while another panel still needs the room.
    if (!MenuCover.isCovering) this.slide(false);
  }

  private hideMenu() {
    this.actGroup.close();
    this.slide(true);
  }

  private slide(isHidden: boolean) {
    Global.isMenuHide = isHidden;
    Global.islandScaleLock = isHidden;
    for (const slide of this.slides) slide.slide(isHidden);
    refreshEntries();
  }

  // --- Pop-up groups ---

  menuBtnClick() {
    if (this.menuGroup.isOpen) return this.menuGroup.close();
    SoundManager._ins.playEffect(SoundType.normal_btn);
    this.showBtnsMenu();
  }

  /** Opens the menu without a sound, unless it is open. */
  showBtnsMenu() {
    if (!this.menuGroup.isOpen) this.menuGroup.open();
    this.maskNode.active = true;
  }

  actBtnClick() {
    const { actGroup, node } = this;
    if (actGroup.isOpen) return actGroup.close();
    const { x, y, height } = entryNode("main_btn_activity")!.worldBox;
    actGroup.node.position = node.toLocal({ x, y: y + height });
    actGroup.open();
    this.maskNode.active = true;
  }

  /** Closes the groups that could hide a node of the main screen. */
  uncover(target: Node) {
    if (!this.node.contains(target)) return;
    for (const group of [this.menuGroup, this.actGroup]) if (!group.node.contains(target)) group.close();
  }

  /** Taps on the menu itself, and on a view that lies over the main screen, leave the menu open. */
  private isOnMask = (place: Vec2) => UIView._ins.isHideAllView(true) && !this.menuGroup.contains(place);

  private maskNodeClick() {
    this.maskNode.active = false;
    this.scheduleOnce(() => {
      for (const group of [this.menuGroup, this.actGroup]) {
        if (group.isOpening) this.maskNode.active = true;
        else group.close();
      }
      EventCenter.dispatchEvent(EventConst.MainButtonMaskNodeClick);
    }, 0);
  }
}

/** The resource bar comes once the newcomer has chosen a name. */
function hideBarInGuide() {
  const hasPassed = services.isGuideEnd?.(GuideEventType.GuideFirst, GuideFirstStep.UserInfo) ?? true;
  if (DataProxy.isGuide() && !hasPassed) EventCenter.dispatchEvent(EventConst.MenuTopActive, false);
}
