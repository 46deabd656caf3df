/*
 * Shows one received red bag with the gift history between its sender and the player, and claims
 * it on request. The bag and the history arrive as the view's data. Claiming replaces the received
 * list in LoginData, closes the dialog and then announces the sender's spot, so that listeners
 * already see the new list. That same list tells draw whether the bag is still there to be
 * claimed.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { claim, submit } from "#core/flows/claim.ts";
import { ComHead, Dialog, Field, IconButton, ItemRow, Line, Name, TextButton } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { Layout, type Node, Sprite } from "#engine";
import type { ReceivedRedBag, RedBagHistory } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    /** `index` is the spot of the sender's head on the island. */
    RedbagGain: RedBagHistory & { index: number; data: ReceivedRedBag };
  }
}

const Count = ({ name, text, count }: { name: string; text: TextKey; count: number }) => (
  <ItemRow size={[540, 76]} action={<Name name={name} string={String(count)} />}>
    <Line text={text} fontSize={28} />
  </ItemRow>
);

/** Accepts a red bag; its sender can be asked to become a friend. */
export class RedbagGain extends BaseView<"RedbagGain"> {
  override readonly hasBanner = true;
  private rows!: Node;
  private addBtn = <TextButton name="addBtn" text="friend2" colour="blue" onClick={() => this.onAddBtnClick()} />;
  /** The way out after a failed request. */
  private closeButton = (
    <IconButton
      kind="close"
      name="BtnClose"
      margins={{ right: -24, top: -24 }}
      active={false}
      onClick={() => this.close()}
    />
  );

  override render() {
    return (
      <Dialog title="redbag_title" spacing={20}>
        <Sprite src="image/raids/gift" />
        <Field ref={(rows) => (this.rows = rows)} spacing={10} />
        <Layout type="row" spacing={24} height={96} align="center">
          {this.addBtn}
          <TextButton name="BtnGot" text="ui_main50" onClick={() => this.getReward()} />
        </Layout>
        {this.closeButton}
      </Dialog>
    );
  }

  override onOpen() {
    // A sender who is a friend already cannot be asked again.
    this.addBtn.active = !this.data.data.isFriend;
  }

  override draw() {
    const { data: bag, friend, sendHimRedbag, sendMeRedbag } = this.data;
    // Accepted already, by a request that seemed to have failed.
    if (!LoginData.receiveRedBagList.some(({ uid }) => uid === bag.uid)) return this.close();
    // Emptied first, since a repeated draw would otherwise stack a second set of rows under the
    // first.
    this.rows.removeChildren();
    // The line depends on friendship first, then on the count: a stranger gets "ui_main79", a
    // friend with sendHimRedbag at 2 gets "ui_main80", and a friend at 0 gets "redbag_first".
    this.rows.add(
      <ItemRow tile={<ComHead data={bag} />}>
        <Name name="NameLabel" string={friend.name} />
        <Line text={!bag.isFriend ? "ui_main79" : sendHimRedbag > 0 ? "ui_main80" : "redbag_first"} />
      </ItemRow>,
    );
    this.rows.add(<Count name="ToHim" text="ui_main82" count={sendHimRedbag} />);
    this.rows.add(<Count name="ToMe" text="ui_main81" count={sendMeRedbag} />);
  }

  private getReward() {
    const { data: bag, index } = this.data;
    claim(
      ServerMsg.red_bag_got_receive,
      { fid: bag.uid },
      {
        onReply: ({ receiveRedBagList }) => {
          LoginData.receiveRedBagList = receiveRedBagList;
          this.close();
          // The index is -1 when the bag was opened without a spot on the island.
          EventCenter.dispatchEvent(EventConst.RedbagReceive, index);
        },
        // The dialog is given no close handler of its own, so this button, hidden until now, lets
        // the player leave without claiming.
        onFail: () => (this.closeButton.active = true),
      },
    );
  }

  private onAddBtnClick() {
    // Hidden before the request goes out, so that a second tap cannot send it twice.
    this.addBtn.active = false;
    submit(
      ServerMsg.friend_request,
      { fid: this.data.data.uid },
      { onReply: () => TipSuccess.show(i18n.t("friend8")) },
    );
  }
}
