/*
 * Shows a small menu beside a conversation row, with a full-screen mask behind it that closes it
 * on a touch outside. ChatView calls open with the partner's id and the row's place, and both
 * buttons act on the id stored then. Deleting goes through a question and a server request before
 * the entry leaves the shared list and an event tells the panel.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { TextButton } from "#core/kit/index.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { openView } from "#core/view/openView.ts";
import { Button, Component, fill, Node, Sprite, stopTweens, tween, use, type Vec2 } from "#engine";
import { ChatProxy, chat } from "./ChatProxy.ts";

/** The menu of the selected conversation: the partner's card, and deleting the conversation. */
export class PrivateMenu extends Component {
  /**
   * The partner whose row the menu was opened for; each call of open replaces it.
   */
  private fid = 0;
  private mask!: Node;
  private menu!: Node;

  override render() {
    const closer = use(Button, { onClick: () => this.close(), sound: "normal_close_btn", pressedScale: 1 });
    return (
      <Node name="PrivateMenu" margins={fill}>
        <Node name="BtnCloseMenu" ref={(node) => (this.mask = node)} margins={fill} components={[closer]} />
        <Sprite
          ref={({ node }) => (this.menu = node)}
          src="image/chat/ui/chat_menu"
          anchor={[0, 0.5]}
          size={[250, 204]}
          touch={{}}
        >
          <TextButton
            name="BtnInfo"
            text="ui_chat8"
            colour="blue"
            isSmall
            size={[200, 72]}
            x={125}
            y={44}
            onClick={() => this.showCard()}
          />
          <TextButton
            name="BtnDelete"
            text="ui_chat9"
            colour="red"
            isSmall
            size={[200, 72]}
            x={125}
            y={-38}
            onClick={() => this.askToDelete()}
          />
        </Sprite>
      </Node>
    );
  }

  /**
   * A closing animation may have been cut short when the node was disabled, so both parts are put
   * back to hidden.
   */
  override onEnable() {
    stopTweens(this.menu);
    this.mask.active = false;
    this.menu.active = false;
  }

  /** Pops up beside a row, given by its place on the stage. */
  open(fid: number, row: Vec2) {
    const { menu } = this;
    const { x, y } = this.node.toLocal(row);
    this.fid = fid;
    // A closing animation still running would otherwise hide the menu at its end, just after it
    // was opened.
    stopTweens(menu);
    // The anchor is the middle of the left edge, so the menu grows to the right from a point 68
    // beyond the row's: a local x of -300 puts that edge at -232.
    Object.assign(menu, { active: true, scale: 0, x: x + 68, y });
    this.mask.active = true;
    tween(menu).to(0.3, { scale: 1 }, "backOut").start();
  }

  private close() {
    // The mask goes at once, so the panel can be touched while the menu is still shrinking.
    this.mask.active = false;
    stopTweens(this.menu);
    tween(this.menu).to(0.3, { scale: 0 }, "backIn").set({ active: false, scale: 1 }).start();
  }

  private showCard() {
    HttpServer._ins.getReq(ServerMsg.friend_show_player, { fid: this.fid }, (card) =>
      openView(ViewType.PlayerInfoView, card),
    );
    this.close();
  }

  private askToDelete() {
    // Kept for the reply, as the menu may have been opened for another partner by then.
    const { fid } = this;
    const onReply = () => {
      // Looked up when the reply comes, because a pushed message moves its conversation to the
      // front and shifts the others. A negative index means that the entry has already gone.
      const index = ChatProxy.getPrivateItemId(fid);
      if (index < 0) return;
      // Must precede the event, whose handler counts the conversations that are left.
      chat.ChatMsgData.privateList.splice(index, 1);
      EventCenter.dispatchEvent(EventConst.ChatDelPrivate, index);
    };
    const func = () => {
      submit(ServerMsg.chat_delete_private_msg, { fid }, { onReply });
      this.close();
    };
    openView(ViewType.CommonConfirmView, { desc: i18n.t("ui_chat12"), func });
  }
}
