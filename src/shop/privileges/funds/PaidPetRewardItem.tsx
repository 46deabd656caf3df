/*
 * Draws one rung of the pet ladder: a piece of the score line at the left, and at the right a
 * panel with the reward and what the player can do about it. The state comes from the fund's score
 * and isPay in the paid record together with the rung's own got flag. A claim stores its reply at
 * once and sends it on as an event after the rewards have been shown, from which the fund's tab
 * redraws.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { ComRewardType } from "#core/flows/ViewManager.ts";
import { ClaimButton } from "#core/kit/claims/ClaimButton.tsx";
import { claimState } from "#core/kit/claims/claimState.ts";
import { Track } from "#core/kit/claims/Track.tsx";
import { Bar, Caption, ComIconBubbleClick, colours, Fit, Line, Name, Rays, RewardRow } from "#core/kit/index.ts";
import type { Reply } from "#core/net/wire.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { Node, Sprite, use } from "#engine";
import { popIn } from "../effects.ts";
import { takePaidReply } from "../records.ts";
import type { PetFundRow } from "../wire.ts";

export interface PetRung extends PetFundRow {
  /** The scores of the neighbours; the first and the last rung have only one. */
  before?: number;
  after?: number;
}

const folder = "image/paid/privilege/image";
const heights = { large: 226, normal: 170 };
/**
 * Taken off the panel's height but not off the track's, so panels stand apart while the line runs
 * the full height of the row: a large rung of 226 has a panel of 216.
 */
const gap = 10;

/** A rung of the pet fund, with the score that it takes on a line at the left. */
export class PaidPetRewardItem extends BaseItem<PetRung> {
  override render() {
    return <Node size={[700, heights.normal]} />;
  }

  /**
   * Needs LoginData.paid to be loaded. The node is resized first because rungs differ in height
   * and render gives each the normal one.
   */
  override onData() {
    const { size, score, before, after } = this.data;
    const height = heights[size];
    const own = LoginData.paid!.fundPet.score;
    const isReached = own >= score;
    // Picks the panel's picture. A rung not yet reached has 2 whatever its size; once reached, a
    // large one has 1 and a normal one 3.
    const look = isReached ? (size === "large" ? 1 : 3) : 2;
    this.node.resize(700, height);
    this.node.removeChildren();
    this.node.add(
      <Node>
        <Track value={own} before={before} need={score} after={after} height={height} x={-302} />
        <Sprite name="Score" src={`${folder}/pet_panel_progress${isReached ? "_1" : ""}`} x={-302}>
          <Caption string={String(score)} fontSize={26} outlineWidth={3} y={2} />
        </Sprite>
        <Sprite name="RewardNode" src={`${folder}/pet_panel_${look}`} size={[590, height - gap]} x={55}>
          {size === "large" ? this.renderPet() : this.renderRewards()}
          {this.renderAction(own)}
        </Sprite>
      </Node>,
    );
  }

  /**
   * Shows the first key of the rewards alone, so a large rung is expected to hold a single reward.
   */
  private renderPet() {
    const [type = ""] = Object.keys(this.data.rewards);
    const { icon, name } = getRewardObj(type);
    return (
      <Node name="PetRewardNode" x={-190}>
        <Rays side={210} />
        <Sprite src={icon} fit={[164, 164]} components={[use(ComIconBubbleClick, { data: type })]} />
        <Name string={name} x={188} fontSize={34} components={[use(Fit, { width: 180 })]} />
      </Node>
    );
  }

  private renderRewards() {
    const { rewards, got } = this.data;
    // Sorted by type, so the icons keep their order whatever the order of keys in the reply.
    const sorted = Object.entries(rewards).sort(([a], [b]) => a.localeCompare(b));
    return (
      <RewardRow
        name="OtherRewardNode"
        rewards={Object.fromEntries(sorted)}
        isGot={Boolean(got)}
        maxWidth={350}
        anchor={[0, 0.5]}
        x={-272}
      />
    );
  }

  /**
   * Three outcomes for a rung at 30. Claimed, or paid for with a score of 45: the claim button. A
   * score of 20: a bar at 20 of 30, paid or not. A score of 45 without payment: the lock.
   */
  private renderAction(own: number) {
    const { score, got } = this.data;
    const isReached = own >= score;
    const { isPay } = LoginData.paid!.fundPet;
    if (got || (isPay && isReached)) {
      // Grows from nothing. As onData rebuilds the row, this plays again at each redraw.
      return popIn(
        <ClaimButton state={claimState(isReached, got)} onClaim={() => this.onClickBtnGot()} x={190} />,
        0,
        0,
      );
    }
    if (!isReached) return <Bar name="Progress" max={score} value={own} size={[170, 36]} x={190} />;
    return (
      <Node x={190}>
        <Sprite src="image/kit/lock" y={22} />
        <Line text="ui_shop124" fontSize={22} y={-38} color={colours.text} />
      </Node>
    );
  }

  /**
   * Has no check for payment, since an unclaimed rung gets its button only when the fund is paid
   * for and the score reached.
   */
  private onClickBtnGot() {
    const onShown = (reply: Reply<"/pay-fund/got-pet-reward">) =>
      EventCenter.dispatchEvent(EventConst.RefreshPaidFundPetData, reply);
    const options = { style: ComRewardType.comReward3, onReply: takePaidReply, onShown };
    claim(ServerMsg.pay_fund_got_pet_reward, { id: this.data.id }, options);
  }
}
