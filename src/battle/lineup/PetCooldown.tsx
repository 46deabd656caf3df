import { Deadline } from "#core/data/Deadline.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { lacksDiamonds } from "#core/flows/more/more.ts";
import { Fit, TextButton } from "#core/kit/index.ts";
import { Veil, VeilText } from "#core/kit/pets/PetVeil.tsx";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { type Label, Layout, Sprite, use, type Vec2 } from "#engine";
import { refreshGuildData } from "#guild/goldWash/GuildGoldWashCtl.ts";

/** Lies over the card of a pet that cools down: the time left, and its price in diamonds. */
export class PetCooldown extends BaseItem<{ petId: number; seconds: number; needDiamond: number }> {
  private deadline = new Deadline({ owner: this, onEnd: () => this.stop() });
  private time!: Label;
  private price!: Label;
  private button = <TextButton name="BtnSpeedUp" text="ui_pets36" isSmall y={-34} onClick={() => this.speedUp()} />;

  override render() {
    return (
      <Veil name="Cooldown" active>
        <Layout type="row" align="center" spacing={4} height={40} y={30} components={[use(Fit, { width: 168 })]}>
          <VeilText name="eTime" ref={(label) => (this.time = label)} fontSize={26} components={[]} />
          <Sprite src={getRewardObj("diamond").icon} fit={[34, 34]} />
          <VeilText name="eNeedDiamond" ref={(label) => (this.price = label)} fontSize={26} components={[]} />
        </Layout>
        {this.button}
      </Veil>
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
