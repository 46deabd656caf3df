import { Global } from "#core/data/Global.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { FingerItem } from "#core/kit/guide/FingerItem.tsx";
import { EventConst } from "#core/tables/EventConst.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { greet } from "#core/view/greetings.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { fill, Layout, Node, use } from "#engine";
import { Announcer } from "../unlock/Announcer.ts";
import { Absence } from "./Absence.ts";
import { BuildButton } from "./BuildButton.tsx";
import { Columns } from "./Columns.ts";
import { DiceButton } from "./DiceButton.tsx";
import { EdgeSlide } from "./EdgeSlide.ts";
import { Entries } from "./Entries.tsx";
import { IdleHint } from "./IdleHint.tsx";

declare module "#core/view/ComponentManager.ts" {
  interface LiveComponents {
    MainButton: MainButton;
  }
}

/** What such a phone leaves between its camera and its lower bar. */
const insideNotch = { ...fill, top: 80, bottom: 24 };

/** How much of the screen's height belongs to the resource bar, and to the row along the lower edge. */
const barHeight = 178;
const rowHeight = 270;

/** The player sees the island first, and then its buttons coming, so many seconds later. */
const entrance = 0.6;

/**
 * The buttons around the island. Most of them belong to the features (see `MainEntry`): this view gives them their places,
 * and takes them away while a panel needs the room.
 */
export class MainButton extends BaseView {
  private slides = [
    use(EdgeSlide, { edge: "left" }),
    use(EdgeSlide, { edge: "right" }),
    use(EdgeSlide, { edge: "bottom", distance: 406 }),
  ] as const;

  override render() {
    const [left, right, bottom] = this.slides;
    const column = { top: barHeight, bottom: rowHeight };
    return (
      <Node
        margins={Global.isNotchMobile ? insideNotch : fill}
        components={[use(Absence), use(Announcer), use(FingerItem)]}
      >
        <IdleHint />
        <Layout
          type="column"
          spacing={10}
          margins={{ centerX: 0, bottom: rowHeight }}
          components={[use(Entries, { place: "middle" })]}
        />
        <Node
          name="leftBtns"
          width={120}
          margins={{ left: -left.distance, ...column }}
          components={[use(Columns), use(Entries, { place: "left" }), left]}
        />
        <Node
          name="rightBtns"
          width={120}
          margins={{ right: -right.distance, ...column }}
          components={[use(Columns, { side: "right" }), use(Entries, { place: "right" }), right]}
        />
        <Node
          name="bottomGroup"
          size={[750, rowHeight]}
          margins={{ centerX: 0, bottom: -bottom.distance }}
          components={[bottom]}
        >
          <DiceButton name="exploreBtn" y={-13} />
          <Node
            size={[232, 128]}
            margins={{ left: 24, bottom: 30 }}
            components={[use(Columns), use(Entries, { place: "bottomLeft" })]}
          />
          <Node
            size={[232, 128]}
            margins={{ right: 24, bottom: 30 }}
            components={[use(Columns, { side: "right" }), use(Entries, { place: "bottomRight" })]}
          >
            <BuildButton name="menu_btn_build" />
          </Node>
        </Node>
      </Node>
    );
  }

  override readonly handlers = {
    [EventConst.IslandShowMenu]: this.showMenu,
    [EventConst.IslandHideMenu]: this.hideMenu,
  };

  override onOpen() {
    Global.isOfflineEnd = true;
    this.scheduleOnce(() => this.showMenu(), entrance);
    greet();
  }

  private showMenu() {
    // Who asks for it may have closed, and others still need the room.
    if (!MenuCover.isCovering) this.turn(false);
  }

  private hideMenu() {
    this.turn(true);
  }

  private turn(isHidden: boolean) {
    Global.isMenuHide = isHidden;
    Global.islandScaleLock = isHidden;
    for (const slide of this.slides) slide.slide(isHidden);
    EventCenter.dispatchEvent(EventConst.RefreshMainButtonBtns);
  }
}
