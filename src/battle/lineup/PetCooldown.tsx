import { Deadline } from "#core/data/Deadline.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { lacksDiamonds } from "#core/flows/more/more.ts";
import { Caption, Ground, TextButton } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { type Label, Node, Sprite, type Vec2 } from "#engine";
import { refreshGuildData } from "#guild/goldWash/GuildGoldWashCtl.ts";

/** Lies over the card of a pet that cools down: the time left, and its price in diamonds. */
export class PetCooldown extends BaseItem<{ petId: number; seconds: number; needDiamond: number }> {
  private deadline = new Deadline({ owner: this, onEnd: () => this.stop() });
  private time!: Label;
  private price!: Label;
  private button = (
    <TextButton name="BtnSpeedUp" text="ui_pets36" isSmall scale={0.8} y={-52} onClick={() => this.speedUp()} />
  );

  override render() {
    return (
      <Node name="Cooldown" size={[196, 232]} y={2}>
        <Ground src="image/comPet/card/veil" />
        <Caption name="eTime" ref={(label) => (this.time = label)} y={48} />
        <Sprite src={getRewardObj("diamond").icon} fit={[36, 36]} x={-30} y={4} />
        <Caption name="eNeedDiamond" ref={(label) => (this.price = label)} anchor={[0, 0.5]} x={-6} y={4} />
        {this.button}
      </Node>
    );
  }

  override onData() {
    if (this.data.seconds <= 0) return this.stop();
    this.node.active = true;
    this.deadline.set(this.data.seconds);
    this.schedule(this.showTime, 0.2);
    this.showTime();
  }

  stop() {
    this.deadline.stop();
    this.node.active = false;
  }

  isOnButton(place: Vec2) {
    return this.button.activeInTree && this.button.hit(place);
  }

  private get cost() {
    return Math.ceil(this.deadline.left * this.data.needDiamond);
  }

  private showTime = () => {
    this.time.string = formatTimeUnit(this.deadline.left * 1000);
    this.price.string = formatNum(this.cost);
  };

  private speedUp() {
    if (lacksDiamonds(this.cost, { noCloseView: true })) return;
    const { petId } = this.data;
    submit(
      ServerMsg.guild_gold_wash_fight_speed_up_pet,
      { petId },
      {
        onReply: (reply) => {
          if (this.node.isValid && this.data.petId === petId) this.stop();
          refreshGuildData(reply);
          TipSuccess.show(i18n.t("guildGoldWash128"));
          EventCenter.dispatchEvent(EventConst.RefreshPetList);
        },
      },
    );
  }
}
