import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { ComRewardType } from "#core/flows/ViewManager.ts";
import { ClaimButton } from "#core/kit/claims/ClaimButton.tsx";
import { claimState } from "#core/kit/claims/claimState.ts";
import { Caption, ComIconBubbleClick, Rays, RewardRow } from "#core/kit/index.ts";
import type { Reply } from "#core/net/wire.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { clamp, Node, Sprite, use } from "#engine";
import { popIn } from "../effects.ts";
import { takePaidReply } from "../records.ts";
import type { PetFundRow } from "../wire.ts";

export interface PetRung extends PetFundRow {
  /** The score of the rung before. */
  start: number;
  isEnd: boolean;
}

const folder = "image/paid/privilege/image";
const sizes = { large: { row: 280, panel: 240 }, normal: { row: 200, panel: 165 } };
/** Room for the first score above the list, and the last one below. */
const inset = 26;

/** A rung of the pet fund, beside its stretch of the score's bar, which runs downwards. */
export class PaidPetRewardItem extends BaseItem<PetRung> {
  override render() {
    return <Node size={[700, sizes.normal.row]} />;
  }

  override onData() {
    const { size, score, got, isEnd } = this.data;
    const { row, panel } = sizes[size];
    const { isPay, score: own } = LoginData.paid!.fundPet;
    const isReached = own >= score;
    const look = isReached ? (size === "large" ? 1 : 3) : 2;
    this.node.resize(700, row + (isEnd ? 2 * inset : 0));
    this.node.removeChildren();
    this.node.add(
      <Node y={isEnd ? 0 : -inset}>
        {this.renderBar(row, own)}
        <Sprite name="RewardNode" src={`${folder}/pet_panel_${look}`} size={[590, panel]} x={55}>
          {size === "large" ? this.renderPet() : this.renderRewards()}
          {!got && !(isPay && isReached) && <Sprite src="image/kit/lock" x={202} />}
          {Boolean(got || (isPay && isReached)) &&
            popIn(
              <ClaimButton state={claimState(isReached, got)} onClaim={() => this.onClickBtnGot()} x={202} />,
              0,
              0,
            )}
        </Sprite>
      </Node>,
    );
  }

  private renderBar(length: number, own: number) {
    const { start, score, isEnd } = this.data;
    const filled = length * (start === score ? 1 : clamp((own - start) / (score - start), 0, 1));
    const mark = (name: string, value: number, y: number) => (
      <Sprite name={name} src={`${folder}/pet_panel_progress${value <= own ? "_1" : ""}`} y={y}>
        <Caption string={String(value)} fontSize={26} outlineWidth={3} y={2} />
      </Sprite>
    );
    return (
      <Node x={-302} y={length / 2}>
        <Sprite src="image/paid/privilege/track" size={[18, length - 44]} anchor={[0.5, 1]} y={-22} />
        <Sprite
          src="image/paid/privilege/track_fill"
          size={[18, Math.min(filled, length - 22)]}
          anchor={[0.5, 1]}
          active={filled > 0}
        />
        {mark("StartScore", start, 0)}
        {isEnd && mark("EndScore", score, -length)}
        {start < own && own < score && (
          <Caption name="TipScore" string={String(own)} color={0xffe42f} y={-clamp(filled, 44, length - 44)} />
        )}
      </Node>
    );
  }

  private renderPet() {
    const [type] = Object.keys(this.data.rewards);
    return (
      <Node name="PetRewardNode" x={-90}>
        <Rays side={230} />
        <Sprite src={getRewardObj(type).icon} fit={[170, 170]} components={[use(ComIconBubbleClick, { data: type })]} />
      </Node>
    );
  }

  private renderRewards() {
    const { rewards, got } = this.data;
    const sorted = Object.entries(rewards).sort(([a], [b]) => a.localeCompare(b));
    return (
      <RewardRow
        name="OtherRewardNode"
        rewards={Object.fromEntries(sorted)}
        isGot={Boolean(got)}
        maxWidth={380}
        x={-90}
      />
    );
  }

  private onClickBtnGot() {
    const onShown = (reply: Reply<"/pay-fund/got-pet-reward">) =>
      EventCenter.dispatchEvent(EventConst.RefreshPaidFundPetData, reply);
    const options = { style: ComRewardType.comReward3, onReply: takePaidReply, onShown };
    claim(ServerMsg.pay_fund_got_pet_reward, { id: this.data.id }, options);
  }
}
