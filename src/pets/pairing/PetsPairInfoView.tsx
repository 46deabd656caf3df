/*
 * Sends a pairing offer either to one partner or to the world, depending on whether the view's
 * data holds a uid. The chosen pet lives in selectId, and draw checks it against the current pet
 * data before the slot, the picker, the pause and the buttons follow from it. Choosing runs from
 * onClickBtnSelect through the picker to onClickBtnSelectPet, which draws again. A player's world
 * post takes the place of the choice until it is withdrawn. The view is hidden rather than closed,
 * so its fields can outlive one showing.
 */
import { Deadline } from "#core/data/Deadline.ts";
import { mayHaveActed } from "#core/data/intake.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { colours, Dialog, Input, press, SectionTitle, TextButton, TimeLabel } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { ReplaceCharEx } from "#core/utils/texts.ts";
import { formatTime, timeIn } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { type Button, type EditBox, type Node, Sprite, stopTweens, tween } from "#engine";
import { ChatProxy, chat, textOfMessage } from "#social/chat/ChatProxy.ts";
import { Channel } from "#social/chat/wireKinds.ts";
import { canPair, getPetDataById, pet, postLeft, takePets } from "../model/PetsProxy.ts";
import type { PetsReply } from "../wire.ts";
import { ParentSlot } from "./ParentSlot.tsx";
import { PetPicker } from "./PetPicker.tsx";
import { fetchAdults, takeStep } from "./requests.ts";
import type { PairingReply } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    /** The uid of a private partner; without one the offer goes to the world. */
    PetsPairInfoView: number | undefined;
  }
}

/**
 * Shared by the input field and the cut in onEditBoxEnd, so that both keep to one limit.
 */
const sloganWidth = 32;

/** Offers a pet for pairing, with a slogan, and withdraws the post in the world chat. */
export class PetsPairInfoView extends BaseView<"PetsPairInfoView"> {
  override readonly handlers = { [EventConst.RefreshPetOfId]: this.draw };
  /**
   * The id of the chosen pet, or 0 for none. After draw it is also the posted pet's id while a
   * post stands.
   */
  private selectId = 0;
  private slot!: ParentSlot;
  private picker!: PetPicker;
  private slogan!: EditBox;
  private change!: Node;
  private send!: Button;
  private cancel!: Node;
  private select!: Node;
  private remainTime!: Node;
  /** When the next post may be sent. */
  private readonly pause = new Deadline({ owner: this, onEnd: () => this.showButtons() });

  override render() {
    // One handler serves the empty slot, the select button and the change button.
    const select = () => this.onClickBtnSelect();
    this.change = (
      <TextButton name="BtnChange" text="ui_pets20" colour="blue" isSmall x={196} y={130} onClick={select} />
    );
    this.cancel = (
      <TextButton name="BtnCancel" text="ui_main10" colour="red" y={-330} onClick={() => this.onClickBtnSendCancel()} />
    );
    this.select = <TextButton name="BtnSelect" text="ui_pets23" y={-330} onClick={select} />;
    this.remainTime = (
      <TimeLabel
        name="RemainTime"
        y={-234}
        fontSize={26}
        color={colours.short}
        format={timeIn("ui_pets353", formatTime)}
        deadline={this.pause}
      />
    );
    return (
      <Dialog title="ui_pets02" width={700} height={860} onClose={() => this.hide()}>
        <SectionTitle text="ui_pets23" y={310} />
        <Sprite src="image/pets/scenes/date" y={130} />
        <ParentSlot
          ref={(slot) => (this.slot = slot)}
          name="PetNode"
          y={132}
          onAdd={select}
          onCard={() => press(this.change)}
        />
        {this.change}
        <SectionTitle text="ui_pets24" y={-62} />
        <Input
          name="Input"
          ref={(field) => (this.slogan = field)}
          size={[580, 84]}
          y={-146}
          placeholder="ui_pets62"
          maxWidth={sloganWidth}
          onEnd={() => this.onEditBoxEnd()}
        />
        {this.remainTime}
        <TextButton
          ref={(button) => (this.send = button)}
          name="BtnSend"
          text="guild116"
          y={-330}
          onClick={() => this.onClickBtnSend()}
        />
        {this.cancel}
        {this.select}
        <PetPicker
          ref={(picker) => (this.picker = picker)}
          size={[650, 740]}
          y={-28}
          chosen={() => [this.selectId]}
          onPick={({ id }) => this.onClickBtnSelectPet(id)}
        />
      </Dialog>
    );
  }

  override onOpen() {
    // A shrinking picker from the last showing would go on to run its final steps, so it is
    // stopped before the picker is put away.
    stopTweens(this.picker.node);
    this.picker.node.active = false;
    // An offer to a partner starts without a pet. For the world an earlier choice is kept, and
    // draw drops it if it can no longer pair.
    if (this.data) this.selectId = 0;
  }

  /** The chosen pet may have found a partner, or gone to rest, since it was chosen. */
  override draw() {
    // A post wins over a choice: with postedId 7 and selectId 3, pet 7 is shown.
    const adult = getPetDataById(this.postedId || this.selectId);
    // The posted pet is shown even when canPair refuses it, because the player must still be able
    // to withdraw it.
    const isUsable = adult && (this.postedId > 0 || canPair(adult));
    this.selectId = isUsable ? adult.id : 0;
    this.slot.data = { adult: isUsable ? adult : undefined };
    // The picker marks the id that chosen returns, so selectId has to be settled before this.
    this.picker.refresh();
    // The pause between posts holds for the world only; an offer to a partner gets 0 and can go
    // out at once.
    const wait = this.data ? 0 : postLeft();
    this.pause.set(wait && pet.Data.matingWorld.remain, pet.Data.matingWorld);
    this.showButtons();
  }

  /** The pet of the player's post in the world chat. */
  private get postedId() {
    // Reads as 0 for a private offer, so a standing world post neither replaces the choice nor
    // brings up the cancel button.
    return this.data ? 0 : pet.Data.matingWorld.petId;
  }

  /**
   * The cancel, select and send buttons share one spot, and at most one of them shows. Without a
   * pet it is select; with pet 3 chosen and no post it is send; with a post it is cancel. While
   * the picker is open none of them shows. A running pause leaves send visible but disabled, and
   * hides the change button.
   */
  private showButtons() {
    const { selectId, postedId } = this;
    const isPicking = this.picker.node.active;
    const mayPost = this.pause.isOver;
    // Set before the change button below, which reads this value.
    this.cancel.active = postedId > 0 && !isPicking;
    this.select.active = !selectId && !postedId && !isPicking;
    this.send.node.active = selectId > 0 && !postedId && !isPicking;
    this.send.interactable = mayPost;
    this.change.active = selectId > 0 && !this.cancel.active && mayPost;
    this.remainTime.active = !mayPost;
  }

  private async onClickBtnSelect() {
    const { node } = this.picker;
    if (node.active) return;
    // The adults are fetched before the picker appears and reset lists them.
    await this.until(fetchAdults());
    node.active = true;
    this.picker.reset();
    // Starts from nothing in the same step that makes the picker active, so it grows into view
    // without showing at full size first.
    node.scale = 0;
    this.showButtons();
    tween(node).to(0.3, { scale: 1 }, "backOut").start();
  }

  private onClickBtnSelectPet(id: number) {
    const { node } = this.picker;
    this.selectId = id;
    // The slot shows the pet while the picker is still shrinking. The buttons stay hidden for now,
    // because showButtons finds the picker active, and the call at the end of the tween brings
    // them back.
    this.draw();
    stopTweens(node);
    tween(node)
      .to(0.3, { scale: 0 }, "backIn")
      .set({ active: false })
      .call(() => this.showButtons())
      .start();
  }

  private onEditBoxEnd() {
    this.slogan.string = ReplaceCharEx(this.slogan.string, sloganWidth);
  }

  private onClickBtnSend() {
    // Cuts the text once more, so the limit holds even if the field has not reported the end of
    // editing.
    this.onEditBoxEnd();
    const petId = this.selectId;
    // A slogan of nothing but spaces trims to an empty string, and the text used as the
    // placeholder is sent instead.
    const msg = this.slogan.string.trim() || i18n.t("ui_pets62");
    // Held in a constant so that the reply is credited to the partner the offer went to, whatever
    // the view's data is by then.
    const fid = this.data;
    if (fid)
      submit(
        ServerMsg.pet_mate_send_private,
        { petId, fid, msg },
        {
          onReply: (reply) => this.onRequested(fid, reply),
          // The conversation is read again, and shows whether the offer was made.
          onFail: (code) => mayHaveActed(code) && this.hide(),
        },
      );
    else submit(ServerMsg.pet_mate_send_msg, { petId, msg }, { onReply: (reply) => this.onPosted(reply) });
  }

  private onPosted(reply: PetsReply) {
    TipSuccess.show(i18n.t("ui_pets102"));
    this.leaveWith(reply);
  }

  private onRequested(fid: number, reply: PairingReply) {
    TipSuccess.show(i18n.t("ui_pets102"));
    // Makes this offer the current pairing in the chat, with the params of the reply. The friend
    // is undefined if the private list has no entry with that uid.
    chat.privatePet = { friend: chat.ChatMsgData.privateList.find(({ uid }) => uid === fid), params: reply.params };
    takeStep(fid, reply);
    this.hide();
    // A reply with no messages, or an empty list, leaves card undefined, and no preview is shown.
    const [card] = reply.privateMsgList ?? [];
    if (card) ChatProxy.preview({ ...card, chatType: Channel.private, msg: textOfMessage(card) });
  }

  /**
   * Names the post by its pet, whereas the chat view cancels through the same message by the
   * partner's uid.
   */
  private onClickBtnSendCancel() {
    submit(
      ServerMsg.pet_mate_cancel,
      { petId: pet.Data.matingWorld.petId },
      { onReply: (reply) => this.leaveWith(reply) },
    );
  }

  private leaveWith(reply: PetsReply) {
    // The pets are taken in before the event goes out, so that its listeners find the new state.
    takePets(reply);
    this.hide();
    EventCenter.dispatchEvent(EventConst.PetsRefreshManager);
  }
}
