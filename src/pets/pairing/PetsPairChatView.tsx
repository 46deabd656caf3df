/*
 * Lets two players settle a pairing that began in their private chat. On opening, fill reads
 * chat.privatePet and decides by startUID which buttons the player gets: the starter confirms the
 * partner's pet, while the other player first chooses one through showPicker and choose. Both
 * confirm through onBtnSureClick, which sends selectId. A reply to confirming or cancelling goes
 * through leaveWith, which records the step and closes the view. Changes in the conversation
 * arrive through follow, which may close the view or fill it again.
 */
import { mayHaveActed } from "#core/data/intake.ts";
import { submit } from "#core/flows/claim.ts";
import { ComHead, Dialog, Fit, Line, Name, type PlayerHeadInfo, press, TextButton } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Button, Layout, Node, Sprite, use } from "#engine";
import { ChatProxy, chat, openPartner, withParams } from "#social/chat/ChatProxy.ts";
import { MateStatus } from "#social/chat/wireKinds.ts";
import { explainPet } from "../details/explainsPet.ts";
import type { PetAdultData } from "../wire.ts";
import { chosenPet } from "./context.ts";
import { ParentSlot } from "./ParentSlot.tsx";
import { PetPicker } from "./PetPicker.tsx";
import { takeStep } from "./requests.ts";
import type { PairingReply } from "./wire.ts";

/**
 * Distance of each parent's place and its owner's name from the middle: the partner is at -170,
 * the player at 170.
 */
const side = 170;

const Owner = ({ info, x }: { info: PlayerHeadInfo; x: number }) => (
  <Node x={x} y={150}>
    <ComHead data={info} x={-90} scale={0.7} />
    <Name string={info.name ?? ""} x={-40} anchor={[0, 0.5]} fontSize={28} components={[use(Fit, { width: 180 })]} />
  </Node>
);

/** Where each of two players puts in a pet and confirms. It shows the pairing in `chat.privatePet`. */
export class PetsPairChatView extends BaseView {
  override readonly handlers = {
    [EventConst.RefreshPetOfId]: this.draw,
    [EventConst.ChatRefreshPrivateBtn]: this.follow,
  };
  /** The pet to confirm with: the responder's own, and for the starter the partner's. */
  private selectId = 0;
  private friend!: PlayerHeadInfo;
  /**
   * Taken from the pairing in fill and sent back with the confirmation through withParams.
   */
  private params?: string;
  private owners!: Node;
  private friendSlot!: ParentSlot;
  private mySlot!: ParentSlot;
  private picker!: PetPicker;
  private buttons!: Node;
  private change!: Node;
  private sure!: Button;
  private cancel!: Node;

  override render() {
    this.change = (
      <TextButton name="BtnChange" text="ui_pets20" colour="blue" isSmall onClick={() => this.showPicker()} />
    );
    this.cancel = <TextButton name="BtnCancel" text="ui_pets22" colour="red" onClick={() => this.onBtnCancelClick()} />;
    return (
      <Dialog title="ui_pets02" width={700} spacing={14} onClose={() => this.close()}>
        <Node size={[640, 370]}>
          <Sprite src="image/pets/scenes/date" y={-46} />
          <Node ref={(node) => (this.owners = node)} name="Owners" />
          <ParentSlot
            ref={(slot) => (this.friendSlot = slot)}
            name="FriendPet"
            x={-side}
            y={-44}
            onCard={() => this.explainFriendPet()}
          />
          <Sprite src="image/pets/home/heart" y={-44} />
          <ParentSlot
            ref={(slot) => (this.mySlot = slot)}
            name="MyPet"
            x={side}
            y={-44}
            onAdd={() => this.showPicker()}
            onCard={() => press(this.change)}
          />
        </Node>
        <Line text="ui_pets219" />
        <PetPicker
          ref={(picker) => (this.picker = picker)}
          size={[650, 510]}
          chosen={() => [this.selectId]}
          onPick={(adult) => this.choose(adult)}
        />
        <Layout type="row" align="center" spacing={24} height={96} ref={({ node }) => (this.buttons = node)}>
          {this.change}
          {this.cancel}
          <TextButton
            ref={(button) => (this.sure = button)}
            name="BtnSure"
            text="ui_pets21"
            onClick={() => this.onBtnSureClick()}
          />
        </Layout>
      </Dialog>
    );
  }

  override onOpen() {
    this.fill();
  }

  /**
   * Resets every part that showPicker and choose change, so it can run again on an open view, but
   * it drops a choice that is not confirmed yet.
   */
  private fill() {
    const { friend, friendPet, myPet, startUID, params } = chat.privatePet ?? {};
    const [theirs, own] = [chosenPet(friendPet), chosenPet(myPet)];
    // The side is told by who made the offer, not by which pets are present.
    const isStarter = startUID === LoginData.uid;
    this.friend = { ...friend, uid: friend?.uid ?? 0 };
    this.params = params;
    // A card's go button only hides the view, so it may still show another pairing.
    this.picker.node.active = this.change.active = false;
    this.owners.removeChildren();
    this.owners.add(<Owner info={this.friend} x={-side} />);
    this.owners.add(<Owner info={LoginData} x={side} />);
    this.friendSlot.data = { adult: theirs };
    this.mySlot.data = { adult: own };
    // The receiver of an offer may refuse it without choosing a pet. A post has only readers until somebody answers.
    const isAsked = !isStarter && openPartner()?.uid === this.friend.uid;
    // A player who is not the starter can also cancel when their own pet is already in the
    // pairing, even if another conversation is open.
    this.cancel.active = isAsked || (Boolean(own) && !isStarter);
    // For the other player this button appears only in choose, once there is a pet to send.
    this.sure.node.active = isStarter;
    // The starter cannot confirm before the partner's pet is there, because selectId would be 0.
    this.sure.interactable = !isStarter || Boolean(theirs);
    this.buttons.active = Boolean(own) || isAsked;
    // The starter sends the partner's pet: if that has id 7, selectId is 7. The other player
    // starts at 0, which stands for no choice and makes showPicker list from the top.
    this.selectId = isStarter ? (theirs?.id ?? 0) : 0;
  }

  /**
   * Only the cards are refreshed here. Calling fill instead would throw away a choice in progress
   * whenever a pet changes.
   */
  override draw() {
    this.picker.refresh();
  }

  /** The partner has answered or backed out. An answer waits while the player chooses a pet. */
  private follow() {
    // The event carries no partner, so the open conversation is compared with the one this view
    // belongs to, and news of others is ignored.
    const partner = openPartner();
    if (partner?.uid !== this.friend.uid) return;
    if (partner.mateStatus === MateStatus.none) this.close();
    else if (!this.picker.node.active && !this.change.active) this.fill();
  }

  private explainFriendPet() {
    const { node, data } = this.friendSlot;
    if (data.adult) explainPet(node, data.adult.species, data.adult.nature);
  }

  private showPicker() {
    // A second tap on the empty place leaves the open picker as it is and only draws attention to
    // it.
    if (this.picker.node.active) return this.picker.pointOut();
    // Data without an adult brings the empty frame back while the player chooses.
    this.mySlot.data = {};
    this.buttons.active = false;
    // This must come before the refresh below, since PetPicker.refresh does nothing while its node
    // is inactive.
    this.picker.node.active = true;
    if (this.selectId) this.picker.refresh();
    else this.picker.reset();
  }

  private choose(adult: PetAdultData) {
    this.selectId = adult.id;
    this.mySlot.data = { adult };
    // After a choice the row offers changing and confirming only; cancelling is gone until fill
    // runs again.
    this.picker.node.active = this.cancel.active = false;
    this.buttons.active = this.change.active = this.sure.node.active = true;
  }

  private onBtnSureClick() {
    // Kept for the reply, which may come after fill has put a new object in this.friend.
    const { friend } = this;
    const onReply = (reply: PairingReply) => {
      this.leaveWith(reply);
      // Once the step is recorded, the player is taken to the conversation with this partner,
      // unless it is already open.
      if (openPartner()?.uid !== friend.uid) ChatProxy.selectPrivate(friend);
    };
    submit(ServerMsg.pet_mate_confirm_new, withParams({ fid: friend.uid, petId: this.selectId }, this.params), {
      onReply,
      onFail: this.leaveIfUnsure,
    });
  }

  private onBtnCancelClick() {
    const onReply = (reply: PairingReply) => this.leaveWith(reply);
    submit(ServerMsg.pet_mate_cancel, { fid: this.friend.uid }, { onReply, onFail: this.leaveIfUnsure });
  }

  /** The conversation is read again, and shows whether the step was taken. */
  private leaveIfUnsure = (code: number) => {
    if (mayHaveActed(code)) this.close();
  };

  private leaveWith(reply: PairingReply) {
    takeStep(this.friend.uid, reply);
    this.close();
  }
}
