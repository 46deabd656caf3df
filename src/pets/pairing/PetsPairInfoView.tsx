import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { colours, Dialog, Input, Line, SectionTitle, TextButton } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { ReplaceCharEx } from "#core/utils/texts.ts";
import { formatTime } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { type Button, type EditBox, type Label, type Node, Sprite, stopTweens, tween } from "#engine";
import { ChatProxy, chat, textOfMessage } from "#social/chat/ChatProxy.ts";
import { Channel } from "#social/chat/wireKinds.ts";
import { getPetDataById, pet, takePets } from "../model/PetsProxy.ts";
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

const sloganWidth = 32;

/** Offers a pet for pairing, with a slogan, and withdraws the post in the world chat. */
export class PetsPairInfoView extends BaseView<"PetsPairInfoView"> {
  private selectId = 0;
  private slot!: ParentSlot;
  private picker!: PetPicker;
  private slogan!: EditBox;
  private change!: Node;
  private send!: Button;
  private cancel!: Node;
  private remainTime!: Label;

  override render() {
    const select = () => this.onClickBtnSelect();
    this.change = (
      <TextButton name="BtnChange" text="ui_pets20" colour="blue" isSmall x={196} y={130} onClick={select} />
    );
    this.cancel = (
      <TextButton name="BtnCancel" text="ui_main10" colour="red" y={-330} onClick={() => this.onClickBtnSendCancel()} />
    );
    return (
      <Dialog title="ui_pets02" width={700} height={860} onClose={() => this.hide()}>
        <SectionTitle text="ui_pets23" y={310} />
        <Sprite src="image/pets/scenes/date" y={130} />
        <ParentSlot ref={(slot) => (this.slot = slot)} name="PetNode" y={132} onAdd={select} />
        {this.change}
        <SectionTitle text="ui_pets24" y={-62} />
        <Input
          name="Input"
          ref={(field) => (this.slogan = field)}
          size={[580, 84]}
          y={-146}
          placeholder="ui_pets62"
          onEnd={() => this.onEditBoxEnd()}
        />
        <Line ref={(label) => (this.remainTime = label)} name="RemainTime" y={-234} color={colours.short} />
        <TextButton
          ref={(button) => (this.send = button)}
          name="BtnSend"
          text="guild116"
          y={-330}
          onClick={() => this.onClickBtnSend()}
        />
        {this.cancel}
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
    stopTweens(this.picker.node);
    this.picker.node.active = false;
    const { petId } = pet.Data.matingWorld;
    const kept = getPetDataById(petId || this.selectId);
    const isUsable = kept && !kept.status[1] && (petId || !kept.status[0]);
    this.selectId = isUsable && !this.data ? kept.id : 0;
    this.showPet();
    this.schedule(this.showButtons, 1);
  }

  override onClose() {
    this.unschedule(this.showButtons);
  }

  refreshPetOfId() {
    this.picker.refresh();
  }

  private showPet() {
    const adult = getPetDataById(this.selectId);
    this.selectId = adult?.id ?? 0;
    this.slot.data = { adult };
    this.showButtons();
  }

  /** The pet home counts the cooldown down in the model. */
  private showButtons = () => {
    const { petId, remain } = this.data ? { petId: 0, remain: 0 } : pet.Data.matingWorld;
    const isPicking = this.picker.node.active;
    this.cancel.active = petId > 0 && !isPicking;
    this.send.node.active = this.selectId > 0 && !petId && !isPicking;
    this.send.interactable = remain < 1;
    this.change.active = this.selectId > 0 && !this.cancel.active && remain < 1;
    this.remainTime.node.active = remain > 0;
    this.remainTime.string = i18n.t("ui_pets353", { 1: formatTime(remain * 1000) });
  };

  private onClickBtnSelect() {
    const { node } = this.picker;
    if (node.active) return;
    fetchAdults(() => {
      node.active = true;
      this.picker.reset();
      node.scale = 0;
      tween(node).to(0.3, { scale: 1 }, "backOut").start();
      this.showButtons();
    });
  }

  private onClickBtnSelectPet(id: number) {
    const { node } = this.picker;
    this.selectId = id;
    this.picker.refresh();
    this.showPet();
    stopTweens(node);
    tween(node).to(0.3, { scale: 0 }, "backIn").set({ active: false }).call(this.showButtons).start();
  }

  private onEditBoxEnd() {
    this.slogan.string = ReplaceCharEx(this.slogan.string, sloganWidth);
  }

  private onClickBtnSend() {
    this.onEditBoxEnd();
    const petId = this.selectId;
    const msg = this.slogan.string.trim() || i18n.t("ui_pets62");
    const fid = this.data;
    if (fid)
      submit(
        ServerMsg.pet_mate_send_private,
        { petId, fid, msg },
        { onReply: (reply) => this.onRequested(fid, reply) },
      );
    else submit(ServerMsg.pet_mate_send_msg, { petId, msg }, { onReply: (reply) => this.onPosted(reply) });
  }

  private onPosted(reply: PetsReply) {
    TipSuccess.show(i18n.t("ui_pets102"));
    this.leaveWith(reply);
  }

  private onRequested(fid: number, reply: PairingReply) {
    TipSuccess.show(i18n.t("ui_pets102"));
    chat.privatePet = { friend: chat.ChatMsgData.privateList.find(({ uid }) => uid === fid), params: reply.params };
    takeStep(fid, reply);
    this.hide();
    const [card] = reply.privateMsgList ?? [];
    if (card) ChatProxy.preview({ ...card, chatType: Channel.private, msg: textOfMessage(card) });
  }

  private onClickBtnSendCancel() {
    submit(
      ServerMsg.pet_mate_cancel,
      { petId: pet.Data.matingWorld.petId },
      { onReply: (reply) => this.leaveWith(reply) },
    );
  }

  private leaveWith(reply: PetsReply) {
    takePets(reply);
    this.hide();
    EventCenter.dispatchEvent(EventConst.PetsRefreshManager);
  }
}
