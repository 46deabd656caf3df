/*
 * Shows one recharge tier at a time, with its rewards, its progress and a button that claims them
 * or leads to the packs. `rechargeIdx` says which tier that is: `turnTo` and `showCurrentTier` set
 * it, and `draw` then builds the page anew from the shared catalogue. A claim goes through
 * `getBtnClick`, whose reply is written into the catalogue before the panel turns on. `draw` needs
 * the `page` node from `render`.
 */
import { claim } from "#core/flows/claim.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { ComRewardType } from "#core/flows/ViewManager.ts";
import { ClaimButton } from "#core/kit/claims/ClaimButton.tsx";
import { Bar, Caption, colours, Dot, Follow, Ground, Line, TextButton } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { isTW, isWeb } from "#core/utils/channel.ts";
import { handleRewardsToArray } from "#core/utils/rewards.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Button, Component, Layout, Node, RichText, Sprite, tween, use } from "#engine";
import { shopData, takeShopData } from "./catalogue.ts";
import { PaidRewardItem } from "./PaidRewardItem.tsx";
import { isClaimable, isClaimed, isReached, shortfallText, totalPaid } from "./recharge.ts";
import type { RechargeTier } from "./wire.ts";

const mostRewards = 4;

const tiers = () => shopData().recharge.configList;

/** The rewards for what the player has paid in all, one tier a page. */
export class RechargePanel extends Component {
  private rechargeIdx = 0;
  private page!: Node;

  override render() {
    const follow = use(Follow, { events: [EventConst.PayDelivered], run: () => this.showCurrentTier() });
    return (
      <Node size={[700, 540]} components={[follow]}>
        <Ground src="image/paid/shop/recharge_bg" />
        <Sprite src="image/paid/shop/recharge_gifts" x={226} y={204} />
        <Caption
          text="ui_shop164"
          x={-316}
          y={212}
          anchor={[0, 0.5]}
          fontSize={52}
          outlineColor={colours.redEdge}
          outlineWidth={5}
        />
        <Caption
          text="ui_shop165"
          x={-314}
          y={156}
          anchor={[0, 0.5]}
          fontSize={26}
          outlineColor={colours.redEdge}
          outlineWidth={3}
        />
        <Node ref={(node) => (this.page = node)} />
      </Node>
    );
  }

  private showCurrentTier() {
    // With tiers 1 to 5 and `gotId` 2 this is index 2, the tier 3. When all are claimed it is -1,
    // and the page stays where it is.
    const current = tiers().findIndex((tier) => !isClaimed(tier));
    if (current >= 0) this.rechargeIdx = current;
    this.draw();
  }

  draw() {
    const tier = tiers()[this.rechargeIdx];
    // Cleared before the check below, so an index without a tier leaves the page empty and not
    // stale.
    this.page.removeChildren();
    if (!tier) return;
    const rewards = handleRewardsToArray(tier.rewards).slice(0, mostRewards);
    this.page.add(
      <Node>
        <Layout name="Rewards" type="row" spacing={16} align="center" height={117} y={26}>
          {rewards.map((reward) => (
            <PaidRewardItem data={{ ...reward, effect: isClaimable(tier), isGot: isClaimed(tier) }} />
          ))}
        </Layout>
        {this.renderArrow(-1)}
        {this.renderArrow(1)}
        {renderStatus(tier)}
        {isReached(tier) ? (
          <ClaimButton
            name="getBtn"
            state={isClaimed(tier) ? "claimed" : "ready"}
            size={[260, 96]}
            y={-180}
            onClaim={() => this.getBtnClick(tier)}
          />
        ) : (
          <TextButton
            name="welfareBtn"
            text="ui_shop166"
            colour="orange"
            y={-180}
            onClick={() => DataProxy.gotoAimNew("shop_hot")}
          />
        )}
      </Node>,
    );
  }

  private renderArrow(step: -1 | 1) {
    // Holds all the tiers on that side, not just the neighbour: at index 2 of 5 the left arrow
    // looks at 0 and 1, and its dot lights if either can be claimed.
    const beyond = step < 0 ? tiers().slice(0, this.rechargeIdx) : tiers().slice(this.rechargeIdx + 1);
    // At either end the arrow is faded but can still be pressed; the length check keeps the index
    // inside the list.
    const turn = () => beyond.length > 0 && this.turnTo(this.rechargeIdx + step);
    return (
      <Node
        name={step < 0 ? "leftBtn" : "rightBtn"}
        size={[80, 120]}
        x={step * 294}
        y={26}
        components={[use(Button, { onClick: turn })]}
      >
        <Sprite src="image/kit/arrow_big" scaleX={step * 0.75} scaleY={0.75} opacity={beyond.length ? 255 : 70} />
        <Dot count={beyond.some(isClaimable)} x={step * 10} y={40} />
      </Node>
    );
  }

  private turnTo(index: number) {
    this.rechargeIdx = index;
    this.draw();
    // `draw` has just made these cells, so they are shrunk to nothing and then grow one after the
    // other, 0.05 apart. Without a tier there is no child, and the loop does nothing.
    for (const [place, cell] of this.page.children[0]?.find("Rewards")?.children.entries() ?? []) {
      cell.scale = 0;
      tween(cell)
        .delay(place * 0.05)
        .to(0.25, { scale: 1 }, "backOut")
        .start();
    }
  }

  private getBtnClick({ id }: RechargeTier) {
    // Tiers are claimed in order. `isClaimed` compares with the single `gotId`, so a `gotId` moved
    // up to a later tier would make the earlier ones count as claimed too.
    if (tiers().slice(0, this.rechargeIdx).some(isClaimable)) {
      TipDefeat.show(i18n.t("ui_shop207"));
      return;
    }
    claim(
      ServerMsg.pay_recharge_got_rewards,
      { id },
      {
        style: ComRewardType.comReward1,
        onReply: (reply) => {
          // Compared before `takeShopData`, which writes the new list over the one that `tiers`
          // reads; afterwards the ids would no longer differ.
          const isNewCycle = reply.recharge.configList[0]?.id !== tiers()[0]?.id;
          takeShopData(reply);
          // The panel may be gone when the reply comes, so the data is taken in any case but the
          // page turns only if the panel still stands. On index 4 of 5 the minimum keeps 4.
          if (this.isValid) this.turnTo(isNewCycle ? 0 : Math.min(this.rechargeIdx + 1, tiers().length - 1));
        },
      },
    );
  }
}

/**
 * A reached tier gets a line of text, another one the sum it lacks or a bar. With `begin` 100,
 * `need` 300 and 150 paid the bar stands at 50 of 200, or 25%; rounding down keeps a nearly full
 * bar from reading 100%.
 */
function renderStatus(tier: RechargeTier) {
  const look = { name: "priceLabel", y: -82, fontSize: 30, color: colours.text };
  if (isReached(tier)) return <Line {...look} text={isClaimed(tier) ? "ui_shop198" : "ui_shop197"} align="center" />;
  if (!isTW() && !isWeb())
    return <RichText {...look} isOnLight text="ui_shop167" values={{ 1: shortfallText(tier) }} />;
  // These players pay in other currencies, so the bar names no amount.
  return (
    <Bar
      name="eProgress"
      format={(value, max) => `${Math.floor((100 * value) / max)}%`}
      max={tier.need - tier.begin}
      value={Math.max(0, totalPaid() - tier.begin)}
      size={[480, 38]}
      y={-82}
    />
  );
}
