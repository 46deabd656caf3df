/*
 * Offers one action at a time: a warrant on the given enemy if the player holds a card, or else
 * the purchase of a card for diamonds. Each draw picks the button from the uid and LoginData. Both
 * actions end in finish, which passes the reply on as a RefreshAttackRankView event and closes the
 * dialog, so after a purchase the player opens it again to issue the warrant.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { GetResourceViewType, showGetResourceView } from "#core/flows/more/more.ts";
import { colours, Dialog, Field, Line, Name, PriceButton, TextButton, Tile } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { type Label, Node } from "#engine";
import type { WarrantReply } from "../wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    /** The enemy's uid; without one the view only sells a card. */
    WantedView: number | undefined;
  }
  interface Events {
    /**
     * Sent for a warrant and for a purchase alike; listeners tell the two apart by `item`.
     */
    RefreshAttackRankView: WarrantReply;
  }
}

/** The warrant card's id in the diamond shop. */
const cardItem = 109;
const rules = ["ui_enemy9", "ui_enemy10", "ui_enemy11"] as const;

/**
 * Looked up at each draw that offers a card, and 0 if the shop has no such item.
 */
const cardPrice = () => DataProxy.getShopDiamondItem(cardItem)?.money ?? 0;

/** Issues a warrant for a card, or sells a card to a player who has none. */
export class WantedView extends BaseView<"WantedView"> {
  private cards!: Label;
  private action = <Node size={[260, 96]} />;

  override render() {
    return (
      <Dialog title="ui_enemy13" spacing={20} onClose={() => this.close()}>
        <Tile src="image/comIcon/comIcon_wantedCard" colour="orange" size={[160, 160]} />
        <Name name="CntLabel" ref={(label) => (this.cards = label)} text="ui_enemy8" />
        <Field>
          {rules.map((text) => (
            <Line text={text} maxWidth={520} align="center" color={colours.text} />
          ))}
        </Field>
        {this.action}
      </Dialog>
    );
  }

  override draw() {
    const uid = this.data;
    this.cards.values = { 1: LoginData.wantedCard };
    // Emptied first, or a second draw would leave two buttons.
    this.action.removeChildren();
    // With a uid and 2 cards the warrant button appears; with a uid and 0 cards, or with no uid,
    // the price button does.
    this.action.add(
      uid && LoginData.wantedCard > 0 ? (
        <TextButton name="BtnWanted" text="ui_enemy12" colour="red" onClick={() => this.issue(uid)} />
      ) : (
        <PriceButton
          name="BtnDiamond"
          data={{ type: "diamond", val: cardPrice() }}
          onClick={(price) => this.buyCard(price)}
        />
      ),
    );
  }

  private issue(fid: number) {
    submit(ServerMsg.attack_wanted, { fid }, { onReply: (reply) => this.finish(reply) });
  }

  private buyCard(price: number) {
    // Having exactly the price is enough: 50 diamonds buy a card for 50, while 49 bring up the
    // toast and the view for getting more, and this dialog stays open.
    if (price <= LoginData.diamond) return DataProxy.buyUseDiamond(cardItem, (reply) => this.finish(reply));
    TipDefeat.show(i18n.t("ui_shop27"));
    showGetResourceView(GetResourceViewType.Diamond);
  }

  private finish(reply: WarrantReply) {
    EventCenter.dispatchEvent(EventConst.RefreshAttackRankView, reply);
    this.close();
  }
}
