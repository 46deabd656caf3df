/*
 * Counts down a pet's rest on top of its card and sells the time that is left. New data starts or
 * clears the deadline; while it runs, showTime rewrites the time and the price, and its end hides
 * the overlay before telling the card. A tap on the button sends the price of that moment, and the
 * reply goes into the guild's model, after which an event asks the lists to refresh. The overlay's
 * own active flag doubles as the sign that the pet rests, which PetTeamItem reads.
 */
import { Deadline } from "#core/data/Deadline.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { lacksDiamonds } from "#core/flows/more/more.ts";
import { Caption, colours, Fit } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { Button, type Label, Layout, Node, Sprite, use, type Vec2 } from "#engine";
import { isClosed, refreshGuildData } from "#guild/goldWash/GuildGoldWashCtl.ts";
import { smashImages } from "../model/PetSmashProxy.ts";

/** Lies over the card of a pet that cools down: the time left, and the button that skips it for diamonds. */
export class PetCooldown extends BaseItem<{ petId: number; seconds: number; needDiamond: number }> {
  /** Called when the pet's rest ends while its card shows. */
  onWake: () => void = () => {};
  private deadline = new Deadline({ owner: this, onEnd: () => this.wake() });
  private time!: Label;
  private price!: Label;
  /**
   * Kept in a field so that isOnButton can test a touch against it.
   */
  private button = (
    <Sprite
      name="BtnSpeedUp"
      src="image/kit/btn_green_small"
      size={[178, 66]}
      y={-86}
      components={[use(Button, { onClick: () => this.speedUp() })]}
    >
      <Layout type="row" align="center" spacing={5} height={40} y={4} components={[use(Fit, { width: 150 })]}>
        <Caption text="ui_pets36" fontSize={26} outlineColor={colours.greenEdge} />
        <Sprite src={getRewardObj("diamond").icon} fit={[36, 36]} />
        <Caption
          name="eNeedDiamond"
          ref={(label) => (this.price = label)}
          fontSize={26}
          outlineColor={colours.greenEdge}
        />
      </Layout>
    </Sprite>
  );

  override render() {
    return (
      <Node name="Cooldown" size={[200, 240]}>
        <Sprite src={`${smashImages}lineup/zzz`} x={4} y={90} />
        <Sprite src="image/comPet/card/plate" size={[136, 32]} y={-40}>
          <Caption
            name="eTime"
            ref={(label) => (this.time = label)}
            fontSize={24}
            outlineWidth={0}
            components={[use(Fit, { width: 118 })]}
          />
        </Sprite>
        {this.button}
      </Node>
    );
  }

  override onData() {
    const { seconds, petId } = this.data;
    this.node.subject = petId;
    // Also clears what an earlier pet left running when the card is reused for one that is awake.
    if (seconds <= 0) return this.stop();
    this.node.active = true;
    this.deadline.set(seconds);
    this.schedule(this.showTime, 0.2);
    // Fills the labels at once instead of leaving the last pet's figures until the scheduled call.
    // It needs the deadline set first, since both labels read the time left.
    this.showTime();
  }

  stop() {
    this.deadline.stop();
    this.node.active = false;
  }

  /**
   * The order matters: the card's onWake handler redraws by the active flag, and would still draw
   * a sleeping pet if stop came second.
   */
  private wake() {
    this.stop();
    this.onWake();
  }

  /**
   * A hidden button must not claim the touch, or taps on that part of an awake pet's card would be
   * lost.
   */
  isOnButton(place: Vec2) {
    return this.button.activeInTree && this.button.hit(place);
  }

  /**
   * The seconds left times the price of one, rounded up to whole diamonds: 90.5 seconds at 0.5
   * give 45.25, so 46.
   */
  private get cost() {
    return Math.ceil(this.deadline.left * this.data.needDiamond);
  }

  private showTime = () => {
    this.time.string = formatTimeUnit(this.deadline.left * 1000);
    this.price.string = formatNum(this.cost);
  };

  private speedUp() {
    // Read once, because the cost falls as time runs; the check and the request must use the same
    // number.
    const price = this.cost;
    if (isClosed() || lacksDiamonds(price, { noCloseView: true })) return;
    submit(
      ServerMsg.guild_gold_wash_fight_speed_up_pet,
      { petId: this.data.petId, price },
      {
        onReply: (reply) => {
          // Comes before the event, so that whoever refreshes the list on it finds the reply
          // already merged.
          refreshGuildData(reply);
          TipSuccess.show(i18n.t("guildGoldWash128"));
          EventCenter.dispatchEvent(EventConst.RefreshPetList);
        },
      },
    );
  }
}
