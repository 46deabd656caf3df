/*
 * Lists the ways to get more tickets and carries out the two that are claimed from the server.
 * `draw` builds a row for each from `smash.Data`, with the uses left. Both claims go through
 * `buy`, whose reply updates the season and draws the rows again, so the counts follow at once.
 * The third way only leaves the league for the dice board.
 */
import { EarnedReward } from "#core/data/earned.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { lacksDiamonds } from "#core/flows/more/more.ts";
import {
  Caption,
  CommonCostItem,
  Dialog,
  Field,
  ItemRow,
  Line,
  Name,
  TextButton,
  Tile,
  VideoButton,
} from "#core/kit/index.ts";
import { Const } from "#core/state/Const.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { Node } from "#engine";
import { refreshData, seasonRecord, smash, takeSeason } from "../model/season.ts";

/**
 * With a limit of 5 and a count of 2, 3 uses are left.
 */
const usesLeft = ({ limit, cnt }: { limit: number; cnt: number }) => limit - cnt;

/** It outlives the view. */
const watched = new EarnedReward(() => -usesLeft(smash.Data.video));

const TicketTile = ({ count }: { count: number }) => (
  <Tile src={getRewardObj("petTicket").icon} colour="blue">
    <Caption string={`x${count}`} y={-40} />
  </Tile>
);

/** Says so when the day's uses of an offer are over. */
function mayUse(offer: "video" | "diamondTicket") {
  // Returns the answer as well as showing the toast, so that callers can simply stop on false.
  const hasUses = usesLeft(smash.Data[offer]) > 0;
  if (!hasUses) TipDefeat.show(i18n.t("card42"));
  return hasUses;
}

/** The ways to more tickets: videos, diamonds and the dice board. */
export class PetSmashTipAddView extends BaseView {
  private rows!: Node;

  override render() {
    return (
      <Dialog title="ui_pets234" onClose={() => this.close()}>
        <Field ref={(rows) => (this.rows = rows)} />
      </Dialog>
    );
  }

  override readonly record = seasonRecord;

  override draw() {
    // Brings `smash.Data` up to date from the season's record before the offers are read from it.
    refreshData(seasonRecord.value);
    const { video, diamondTicket } = smash.Data;
    const watch = (
      <VideoButton
        name="BtnVideo"
        text="mail14"
        tag={ServerMsg.pet_fight_got_ticket}
        unit={Const.adUnitId15}
        isQuiet
        mayWatch={() => mayUse("video")}
        earned={watched}
        onReward={() => this.buy("video")}
      />
    );
    const exchange = (
      <Node size={[180, 130]}>
        <CommonCostItem data={{ type: "diamond", val: diamondTicket.cost }} y={44} />
        <TextButton
          name="BtnDiamond"
          text="ui_set42"
          isSmall
          size={[180, 76]}
          y={-20}
          onClick={() => this.buy("diamond")}
        />
      </Node>
    );
    const go = (
      <TextButton
        name="BtnGo"
        text="ui_main42"
        colour="orange"
        isSmall
        size={[180, 76]}
        onClick={() => this.goToDice()}
      />
    );
    // Both offers carry `ticket`, `limit` and `cnt`, so the type of `video` serves for either. The
    // diamond price is shown by the action instead.
    const offerRow = (text: TextKey, offer: typeof video, action: Node) => (
      <ItemRow tile={<TicketTile count={offer.ticket} />} action={action}>
        <Name text={text} />
        <Line name="UsesLeft" text="ui_enemy14" values={{ 1: usesLeft(offer) }} />
      </ItemRow>
    );
    // `draw` runs again after a claim, and without this the rows would pile up.
    this.rows.removeChildren();
    this.rows.add(offerRow("ui_pets240", video, watch));
    this.rows.add(offerRow("ui_pets241", diamondTicket, exchange));
    this.rows.add(
      <ItemRow tile={<Tile src={getRewardObj("energy").icon} colour="orange" />} action={go}>
        <Name text="ui_pets242" />
      </ItemRow>,
    );
  }

  /**
   * Only diamonds are checked here, since the video button has already asked `mayUse` through
   * `mayWatch`; checking again after the video could refuse a reward already earned. The uses come
   * before the price, so an offer that is used up never gets as far as the diamond check.
   */
  private buy(costType: "video" | "diamond") {
    if (costType === "diamond" && (!mayUse("diamondTicket") || lacksDiamonds(smash.Data.diamondTicket.cost))) return;
    claim(
      ServerMsg.pet_fight_got_ticket,
      { rewardType: costType === "video" ? 1 : 0, costType },
      {
        // The main view's number follows when the reward pop-up has closed.
        except: ["petTicket"],
        onReply: (reply) => {
          EventCenter.dispatchEvent(EventConst.RefreshDiamond);
          // Only the video way has an earned reward to settle.
          if (costType === "video") watched.done();
          takeSeason(reply);
          // The reply may arrive after the view has closed. The season is stored in either case,
          // but only a living view can be drawn.
          if (this.node.isValid) this.draw();
        },
        onShown: () => EventCenter.dispatchEvent(EventConst.RefreshPetTicket),
      },
    );
  }

  /**
   * Closes this view and takes down the league's main view before the trip, so that neither is
   * left open when the dice board is reached.
   */
  private goToDice() {
    this.close();
    UIView._ins.destroyView(ViewType.PetSmashView);
    DataProxy.gotoAimNew("dice");
  }
}
