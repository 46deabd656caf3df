/*
 * Runs a draw in which the server picks the prize and a running light acts it out. The view opens
 * with the shop state and the prize list; a tap on the start button sends the price, books the
 * totals from the reply, lets the light stop at the drawn slot and then shows the reward.
 * `isDrawing` covers this whole run and blocks a second start as well as the dialog's close
 * button. Coins come from the shared guild record, cost and counters from the view's data, so both
 * must be up to date before the labels are drawn.
 */
import { send } from "#core/flows/send.ts";
import { ComRewardType, ViewManager } from "#core/flows/ViewManager.ts";
import { PrizeSlot } from "#core/kit/draws/PrizeSlot.tsx";
import { RunningLight } from "#core/kit/draws/RunningLight.tsx";
import { Bar, Caption, colours, Dialog, IconButton, Line, Name, TextButton } from "#core/kit/index.ts";
import { ProbaShow } from "#core/kit/info/ProbaShow.tsx";
import { hold } from "#core/kit/locks/hold.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { getCostIcon } from "#core/utils/ResourceUrl.ts";
import { firstReward } from "#core/utils/rewards.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { type Label, Layout, Node, Sprite } from "#engine";
import { guild, takeGuildTotals } from "../guild.ts";
import { TouchAwayTip } from "../TouchAwayTip.tsx";
import { type GuildShopDraw, type GuildShopReply, type GuildShopSlot, stakeOf } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    GuildShopView: GuildShopReply;
  }
}

/**
 * Reduces a slot to its first reward and its chance, for the prize cells and the table of chances
 * alike.
 */
function prizeOf({ rewards, pro }: GuildShopSlot) {
  const { type, cnt } = firstReward(rewards);
  return { type, cnt, pro };
}

/** The guild's lucky draw: a light runs along twelve prizes. */
export class GuildShopView extends BaseView<"GuildShopView"> {
  private light!: RunningLight;
  private counter!: Bar;
  private coins!: Label;
  private emptyTip!: Node;
  private dailyRemain!: Label;
  private priceLabel!: Label;
  /**
   * What the button shows and what the request sends, kept in one field so that the two agree.
   */
  private price = 0;
  private multiplier!: Node;
  private tip!: TouchAwayTip;
  private isDrawing = false;

  override render() {
    const root = (
      <Dialog title="guild143" width={690} spacing={14} onClose={() => this.closeBtnClick()}>
        {this.renderCounter()}
        <RunningLight ref={(light) => (this.light = light)} pause={1}>
          {this.renderStart()}
        </RunningLight>
        {this.renderCoins()}
      </Dialog>
    );
    root.add(<TouchAwayTip ref={(tip) => (this.tip = tip)} />);
    return root;
  }

  private renderCounter() {
    // `help` is declared on the next line; that works because the arrow runs on a tap, after both
    // are set.
    const explain = () => this.tip.show(help, <Line text="guild141" values={{ 1: this.data.guildShop.doubleLimit }} />);
    const help: Node = <IconButton name="BtnHelp" kind="info" x={274} scale={0.8} onClick={explain} />;
    return (
      <Node size={[620, 60]}>
        <Name text="guild140" fontSize={30} x={-236} />
        <Bar name="Counter" ref={(bar) => (this.counter = bar)} colour="orange" seconds={0.3} size={[380, 38]} x={34} />
        {help}
      </Node>
    );
  }

  private renderStart() {
    this.multiplier = <Caption name="Multiplier" text="guild280" fontSize={26} y={-82} />;
    return (
      <Node>
        <Caption text="guild148" fontSize={42} outlineColor={colours.orangeEdge} outlineWidth={5} y={74} />
        <TextButton
          name="BtnStart"
          string=""
          icon={getCostIcon("guildCoin")}
          size={[220, 100]}
          y={-10}
          labelRef={(label) => (this.priceLabel = label)}
          onClick={() => this.startBtnClick()}
        />
        {this.multiplier}
      </Node>
    );
  }

  private renderCoins() {
    this.emptyTip = <Line name="EmptyTip" text="guild149" fontSize={22} color={colours.short} />;
    return (
      <Node size={[620, 56]}>
        <Layout type="row" spacing={8} align="center" anchor={[0, 0.5]} x={-304} height={56}>
          <Sprite src={getCostIcon("guildCoin")} fit={[52, 52]} />
          <Name name="Coins" ref={(label) => (this.coins = label)} fontSize={32} />
          {this.emptyTip}
        </Layout>
        <Line name="Remain" ref={(label) => (this.dailyRemain = label)} fontSize={24} anchor={[1, 0.5]} x={304} />
        <ProbaShow chances={() => this.data.list.map(prizeOf)} x={306} y={54} scale={0.8} />
      </Node>
    );
  }

  override draw() {
    this.light.slots = this.data.list.map((slot) => <PrizeSlot {...prizeOf(slot)} prefix="" />);
    this.showCounts();
    this.showPrice();
  }

  private showCounts() {
    const { cost, doubleLimit, doublePro, dailyRemain } = this.data.guildShop;
    const { guildCoin } = guild.guildData;
    // The bar is full one draw ahead of the doubled one: with a limit of 10, `max` is 9, and 9
    // draws since the last mean that the next is doubled.
    Object.assign(this.counter, { max: doubleLimit - 1, value: doublePro });
    Object.assign(this.dailyRemain, { values: { 1: dailyRemain }, text: "guild146" });
    this.coins.string = formatNum(guildCoin);
    this.emptyTip.active = guildCoin < cost;
  }

  private showPrice() {
    const { cost } = this.data.guildShop;
    // At a cost of 50, 499 coins give a stake of 1 and a price of 50; 500 coins give a stake of 10
    // and a price of 500, and the multiplier appears.
    const stake = stakeOf(guild.guildData.guildCoin, cost);
    this.price = cost * stake;
    this.priceLabel.string = String(this.price);
    this.multiplier.active = stake > 1;
  }

  private closeBtnClick() {
    if (this.isDrawing) TipDefeat.show(i18n.t("guild150"));
    else this.close();
  }

  private async startBtnClick() {
    if (guild.guildData.guildCoin < this.data.guildShop.cost) return TipDefeat.show(i18n.t("guild149"));
    if (this.isDrawing) return TipDefeat.show(i18n.t("guild150"));
    // Set before the first await, so a second tap during the request is turned away.
    this.isDrawing = true;
    // Declared outside the `try` so that `finally` can tell a draw that was answered from a failed
    // request.
    let reply: GuildShopDraw | undefined;
    try {
      reply = await send("/guild/shop-roll-new", { price: this.price });
      // The totals are booked even if the view is gone by now; the run of the light needs a living
      // view.
      takeGuildTotals(reply);
      if (this.isValid) await this.spin(reply);
    } finally {
      // Reached after a failure too: the lock is released, and a prize that the server has granted
      // is shown even if the run of the light was cut short.
      this.isDrawing = false;
      if (reply) ViewManager._ins.showGotReward(reply, null, ComRewardType.comReward1);
    }
  }

  private async spin({ guildShop, id }: GuildShopDraw) {
    this.data.guildShop = guildShop;
    // Coins and counters change as the light starts, but the price and the multiplier wait until
    // it has stopped.
    this.showCounts();
    const prize = this.data.list.findIndex((slot) => slot.id === id);
    // Navigation can hide the view during the run; the draw then ends at once.
    await this.until(new Promise<void>((done) => this.light.stopAt(prize, hold(this, done))));
    this.showPrice();
  }
}
