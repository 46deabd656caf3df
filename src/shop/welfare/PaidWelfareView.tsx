/*
 * Joins three tab pages in one dialog and plays a short emblem effect when a success is announced.
 * The pages do not call the window: events reach its handlers, which read the prestige record
 * again or start the effect. Tab names, dots and pages are listed in the same order, which has to
 * be kept when one is added or moved.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { Dialog, Rays, Tabs } from "#core/kit/index.ts";
import { TabPages } from "#core/kit/tabs/TabPages.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Node, Sprite, tween, use } from "#engine";
import { VipOffer } from "../privileges/vip/VipOffer.tsx";
import { PaidMonthlyCard } from "./PaidMonthlyCard.tsx";
import { PaidPrestigeGift, prestigeGift } from "./PaidPrestigeGift.tsx";

/** The month card, the prestige gift and the monthly card that top-ups earn. */
export class PaidWelfareView extends BaseView {
  private pages = use(TabPages);
  private vipOffer!: VipOffer;

  override readonly handlers = {
    [EventConst.RefreshPaidPrestigeGift]: () => prestigeGift.read(),
    // Passed on as the common event instead of calling celebrate, so other listeners to that event
    // hear of it too.
    [EventConst.PaidPrestigeGiftEffect]: () => EventCenter.dispatchEvent(EventConst.PaidWelfareEffect),
    [EventConst.PaidWelfareEffect]: this.celebrate,
  };

  override render() {
    return (
      <Dialog title="ui_shop78" width={680} spacing={14} onClose={() => this.close()}>
        <Tabs
          names={["ui_shop79", "ui_shop80", "ui_shop81"]}
          dots={[undefined, "prestigeGift", "monthlyCard"]}
          width={620}
          ref={(group) => (this.pages.tabs = group)}
        />
        <Node size={[620, 820]} components={[this.pages]}>
          <VipOffer ref={(offer) => (this.vipOffer = offer)} active={false} />
          <PaidPrestigeGift active={false} />
          <PaidMonthlyCard active={false} />
        </Node>
      </Dialog>
    );
  }

  override onOpen() {
    this.pages.select(0);
  }

  override draw() {
    // The other two pages draw from their own served records, so only the offer is drawn along
    // with the window.
    this.vipOffer.draw();
  }

  private celebrate() {
    const effect = (
      <Node name="SpinePaid" scale={0}>
        <Rays side={800} />
        <Sprite src="image/paid/vip/emblem_month" />
      </Node>
    );
    this.node.add(effect);
    SoundManager._ins.playEffect(SoundType.VipEffect1);
    // Grows from nothing with an overshoot, holds and fades: 0.4 + 0.9 + 0.3 = 1.6 in all. The
    // node is destroyed at the end, or each success would leave an unseen one behind.
    tween(effect)
      .to(0.4, { scale: 1.2 }, "backOut")
      .delay(0.9)
      .to(0.3, { opacity: 0 })
      .call(() => effect.destroy())
      .start();
  }
}
