/*
 * Stacks the wheel panel above the recharge panel, keeps the tag for a free spin up to date, and
 * slides both panels in and out. `render` builds the tree and keeps the references that `draw` and
 * the two effects use, so it has to run first. The tag is set on each `draw` and whenever
 * RefreshShopWheelTip arrives, while the tiers are left to the recharge panel.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { Caption, colours, Follow, Ground, Line, Rays, TextButton } from "#core/kit/index.ts";
import { TabPage } from "#core/kit/tabs/TabPages.ts";
import { services } from "#core/plugins.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { Button, Node, Sprite, stopTweens, tween, use } from "#engine";
import { settings } from "#platform/settings.ts";
import { RechargePanel } from "./RechargePanel.tsx";
import { hasFreeSpin } from "./recharge.ts";

/** The shop's first tab: the way to the lucky wheel, and the recharge rewards. */
export class PaidWelfareNode extends TabPage {
  private wheelPanel!: Node;
  private rechargePanel!: Node;
  private recharge!: RechargePanel;
  private freeTip!: Node;

  override render() {
    this.wheelPanel = this.renderWheelPanel();
    this.rechargePanel = <RechargePanel y={-170} ref={(panel) => (this.recharge = panel)} />;
    const follow = use(Follow, { events: [EventConst.RefreshShopWheelTip], run: () => this.initFreeTip() });
    return (
      <Node components={[follow]}>
        {this.wheelPanel}
        {this.rechargePanel}
        {settings.testPayment && <Line text="pay_test" y={-472} fontSize={24} color={colours.text} align="center" />}
      </Node>
    );
  }

  override draw() {
    this.initFreeTip();
    this.recharge.draw();
  }

  private renderWheelPanel() {
    const disc = <Sprite src="image/paid/shop/small_wheel" />;
    // The turn is relative and a whole 360 degrees, so each repeat starts with the disc looking as
    // it did before and no jump shows.
    tween(disc).by(12, { angle: -360 }).repeat().start();
    const onClick = () => openView(ViewType.PaidShopWheelView);
    const words = { x: 160, outlineColor: colours.purpleEdge };
    this.freeTip = (
      <Sprite name="freeTip" src="image/paid/shop/tag" size={[96, 44]} x={272} y={-30} angle={-8}>
        <Caption text="ui_shop194" fontSize={26} y={1} outlineColor={colours.redEdge} outlineWidth={3} />
      </Sprite>
    );
    return (
      <Node size={[700, 340]} y={290} components={[use(Button, { onClick, pressedScale: 0.97 })]}>
        <Ground src="image/paid/shop/wheel_bg" />
        <Node x={-176} y={2}>
          <Rays side={330} />
          {disc}
          <Sprite src="image/kit/wheel_pointer" y={122} scale={0.55} />
        </Node>
        <Caption text="ui_shop161" {...words} y={92} fontSize={56} outlineWidth={5} />
        <Caption text="ui_shop162" {...words} y={26} fontSize={28} outlineWidth={3} />
        <TextButton name="lotteryBtn" text="ui_shop161" colour="orange" x={160} y={-74} onClick={onClick} />
        {this.freeTip}
      </Node>
    );
  }

  private initFreeTip() {
    this.freeTip.active = hasFreeSpin();
    // The shopWelfareTab dot also reads `hasFreeSpin`, so the red points are told whenever the tag
    // is set.
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
  }

  override onEffectIn(done: () => void) {
    slide(this.wheelPanel, -1, 0);
    // Just this slide carries the callback. Both take the same 0.2, so `done` is called once, and
    // the guide starts after it.
    slide(this.rechargePanel, 1, 0, () => {
      done();
      services.showGuide?.(GuideEventType.GuideUnlockShop, 2);
    });
  }

  override onEffectOut(done: () => void) {
    slide(this.wheelPanel, 0, 1);
    slide(this.rechargePanel, 0, -1, done);
  }
}

/** `from` and `to` are counted in widths of the panel; it is opaque only at 0. */
function slide(panel: Node, from: number, to: number, done?: () => void) {
  // Place -1 of a panel 700 wide gives x -700 and opacity 0; place 0 gives x 0 and opacity 255.
  const at = (place: number) => ({ x: place * panel.width, opacity: place ? 0 : 255 });
  // An effect may start while the last one still runs, and two tweens on the same x and opacity
  // would fight. The stopped one no longer reaches its `done`.
  stopTweens(panel);
  tween(Object.assign(panel, at(from)))
    .to(0.2, at(to), to ? "backIn" : "backOut")
    .call(() => done?.())
    .start();
}
