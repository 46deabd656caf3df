/*
 * Shows the buttons above a private conversation and carries out their actions. The component
 * holds no conversation of its own: refresh and each click read the open partner from the shared
 * chat model, so refresh has to be called whenever the partner, the messages or the pairing status
 * change. Replies may arrive after the player has moved on, which is why handlers compare the
 * partner again before touching the display.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { claim, submit } from "#core/flows/claim.ts";
import { isLocked } from "#core/flows/navigation/ways.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { Caption, colours, Fit, TextButton } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Button, Component, type Label, Node, Sprite, use } from "#engine";
import { takePets } from "#pets/model/PetsProxy.ts";
import { takeCounts } from "../gifts/takeCounts.ts";
import { ChatProxy, type ChatSelection, chat, openPartner } from "./ChatProxy.ts";
import { acceptAllOffers, MateStatus } from "./wireKinds.ts";

/**
 * Statuses without an entry fall back to "ui_chat29" in refresh.
 */
const petLabels: Partial<Record<MateStatus, TextKey>> = {
  [MateStatus.offered]: "ui_chat33",
  [MateStatus.underWay]: "ui_chat32",
  [MateStatus.awaitingCollection]: "ui_chat32",
};

/** The buttons of a private conversation: pairing, giving items, accepting all offers. */
export class PrivateBar extends Component {
  private petImage!: Sprite;
  private petLabel!: Label;
  private acceptAll!: Node;

  override render() {
    const small = { isSmall: true, size: [184, 72] as [number, number] };
    return (
      <Node name="PrivateBar" size={[570, 82]}>
        <Sprite
          name="BtnPet"
          ref={(sprite) => (this.petImage = sprite)}
          src="image/chat/btn_pet1"
          x={-192}
          y={5}
          components={[use(Button, { onClick: () => this.petBtnClick() })]}
        >
          <Caption
            ref={(label) => (this.petLabel = label)}
            y={4}
            outlineColor={colours.pinkEdge}
            components={[use(Fit, { width: 152 })]}
          />
        </Sprite>
        <TextButton
          name="BtnGive"
          text="ui_chat28"
          colour="blue"
          {...small}
          y={5}
          onClick={() => openView(ViewType.ChatJigsawView)}
        />
        <TextButton
          name="BtnAcceptAll"
          ref={(button) => (this.acceptAll = button.node)}
          text="gold05"
          {...small}
          x={192}
          y={5}
          onClick={() => this.acceptOffers()}
        />
      </Node>
    );
  }

  /** Shows the buttons for the open conversation; hides them in other channels. */
  refresh() {
    const partner = openPartner();
    this.node.active = partner !== null;
    if (!partner) return;
    // Depends on the messages, not on the partner, so a message that is added or changed calls for
    // a refresh as well.
    this.acceptAll.active = ChatProxy.showClickBtn(chat.privateMsgData);
    // An absent or zero status gives the first picture, any other status the second.
    this.petImage.src = partner.mateStatus ? "image/chat/btn_pet2" : "image/chat/btn_pet1";
    this.petLabel.text = petLabels[partner.mateStatus] ?? "ui_chat29";
  }

  /**
   * The pairing status decides first: an offer can be withdrawn after a question, and a pairing
   * under way or awaiting collection just gives a hint. Without one of these, a block or a locked
   * feature still keeps the pairing view from opening.
   */
  private petBtnClick() {
    const partner = openPartner();
    if (!partner) return;
    if (partner.mateStatus === MateStatus.offered) {
      // The partner may answer while the question is open.
      const confirmCallback = () => openPartner()?.mateStatus === MateStatus.offered && this.cancelPairing(partner);
      ViewManager._ins.showAlert({ desc: i18n.t("ui_chat30"), confirmBtnLabel: i18n.t("ui_chat33"), confirmCallback });
    } else if (partner.mateStatus === MateStatus.underWay) TipDefeat.show(i18n.t("ui_chat34"));
    else if (partner.mateStatus === MateStatus.awaitingCollection) TipDefeat.show(i18n.t("ui_chat36"));
    else if (ChatProxy.isBlocked()) TipDefeat.show(i18n.t("ui_petPairBlocked"));
    else if (!isLocked(FeatureType.Pet, i18n.t("tips22"))) openView(ViewType.PetsPairInfoView, partner.uid);
  }

  private cancelPairing({ uid }: ChatSelection) {
    submit(
      ServerMsg.pet_mate_cancel,
      { fid: uid },
      {
        onReply: (reply) => {
          // The pets are taken over whichever conversation is open now; the lines after the check
          // concern the partner's own display.
          takePets(reply);
          // Looked up again, because a refetch of the conversation puts a new selection object in
          // the model, and a status written to the old one would not be seen.
          const partner = openPartner();
          if (partner?.uid !== uid) return;
          partner.mateStatus = reply.mateStatus ?? MateStatus.none;
          this.refresh();
          ChatProxy.delPetMsg(reply);
        },
      },
    );
  }

  /**
   * Accepting is sent as a private message of a special type. The counts in the reply are booked
   * first; then the event makes ChatView fetch the conversation again, provided this partner is
   * still open, so that the offers show their new state.
   */
  private acceptOffers() {
    const partner = openPartner();
    if (!partner) return;
    claim(
      ServerMsg.chat_send_private_msg,
      { fid: partner.uid, type: acceptAllOffers },
      {
        onReply: (reply) => {
          takeCounts(reply);
          EventCenter.dispatchEvent(EventConst.ChatRefreshPrivateReq, partner.uid);
        },
      },
    );
  }
}
