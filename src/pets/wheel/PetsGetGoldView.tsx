/*
 * Offers the ways to get pet coins as rows: going on trips, buying with diamonds and, in mini-game
 * builds, inviting players. `draw` builds the rows anew from the shop item and the view's data.
 * Collecting for an invited player writes the reply back into that data and draws again, so the
 * next player moves up.
 */
import { shopDiamondItemConfigs } from "#core/data/shopItems.ts";
import { claim } from "#core/flows/claim.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import {
  ComHead,
  Dialog,
  Field,
  ItemRow,
  Line,
  Name,
  PriceButton,
  RewardCell,
  TextButton,
  Tile,
} from "#core/kit/index.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { isMiniGame } from "#core/utils/channel.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { type Node, Sprite } from "#engine";
import { ShareManager } from "#platform/sharing/ShareManager.ts";
import { takePetDots } from "../model/PetsProxy.ts";
import type { PetRollInvites } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    /** Only mini-game builds have the invitations. */
    PetsGetGoldView: Partial<PetRollInvites> & { invitePetCoin: number };
  }
}

/**
 * Sharing changes nothing in the view; a success merely shows a toast. New guests appear when the
 * invitations are next received from the server.
 */
const invite = () => ShareManager._ins.share({ noFail: true, onSuccess: () => TipDefeat.show(i18n.t("tips44")) });
const coins = (cnt: number) => <RewardCell data={{ type: "petCoin", cnt }} />;

/** The ways to get pet coins: trips, diamonds and invitations. */
export class PetsGetGoldView extends BaseView<"PetsGetGoldView"> {
  private rows!: Node;

  override render() {
    return (
      <Dialog title="ui_pets213" onClose={() => this.close()}>
        <Field ref={(rows) => (this.rows = rows)} />
        {isMiniGame() && (
          <TextButton name="BtnRecord" text="ui_pets217" colour="blue" onClick={() => this.showRecord()} />
        )}
      </Dialog>
    );
  }

  override draw() {
    // A missing shop item gives 0 for both the coins and the price.
    const { num = 0, money = 0 } = DataProxy.getShopDiamondItem(shopDiamondItemConfigs.petCoin) ?? {};
    // Opens a view with the shop item; no purchase is made from here directly.
    const buy = () => openView(ViewType.ChatHornView, shopDiamondItemConfigs.petCoin);
    const rows = [
      <ItemRow
        tile={<Tile src={getRewardObj("petSpeBox").icon} size={[112, 112]} />}
        action={
          <TextButton
            name="BtnGoOut"
            text="ui_main42"
            colour="orange"
            isSmall
            dot="petTrips"
            onClick={() => openView(ViewType.PetsEgressView)}
          />
        }
      >
        <Name text="ui_pets214" fontSize={28} />
      </ItemRow>,
      <ItemRow
        tile={coins(num)}
        action={<PriceButton name="BtnBuy" data={{ type: "diamond", val: money }} onClick={buy} />}
      >
        <Name text="ui_pets215" fontSize={28} />
      </ItemRow>,
      ...(isMiniGame() ? this.invitationRows() : []),
    ];
    // `draw` runs again after each collection, so the old rows must go first or they would pile
    // up.
    this.rows.removeChildren();
    for (const row of rows) this.rows.add(row);
  }

  private invitationRows() {
    // The defaults cover data without invitations, as `PetsLotteryView` passes it outside
    // mini-games.
    const { petRollInvite = [], inviteRemain = 0, invitePetCoin } = this.data;
    // One player is shown at a time, the first not yet collected for. If the first of three is
    // done, the second appears; when none is left, the row has an empty picture and no button.
    const guest = petRollInvite.find(({ got }) => !got);
    const collect = guest && (
      <TextButton name="BtnGot" text="ui_online4" isSmall onClick={() => this.collect(guest.uid)} />
    );
    return [
      <ItemRow
        tile={coins(invitePetCoin)}
        action={<TextButton name="BtnInvite" text="ui_petBoostInvite" colour="orange" isSmall onClick={invite} />}
      >
        <Name text="ui_pets216" fontSize={28} />
      </ItemRow>,
      <ItemRow tile={guest ? <ComHead data={guest} /> : <Sprite src="image/pets/boost/empty" />} action={collect}>
        <Line text="ui_pets226" values={{ 1: inviteRemain }} />
      </ItemRow>,
    ];
  }

  private showRecord() {
    openView(ViewType.InviteListView, { petRollInvite: this.data.petRollInvite });
  }

  private collect(fid: number) {
    const onReply = ({ petRollInvite, inviteRemain, petDot }: PetRollInvites) => {
      // Changes the data in place, so that `draw` and `showRecord` both see the new list. A reply
      // without `inviteRemain` keeps the old number, while a 0 is taken over.
      Object.assign(this.data, { petRollInvite, inviteRemain: inviteRemain ?? this.data.inviteRemain });
      // The reply may come after the view has closed, when its nodes must not be touched. The dots
      // are taken in either way, since they are not part of this view.
      if (this.isValid) this.draw();
      takePetDots(petDot);
    };
    claim(ServerMsg.pet_roll_got_invite_rewards, { fid }, { onReply });
  }
}
