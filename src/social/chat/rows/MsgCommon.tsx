import { submit } from "#core/flows/claim.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { ComHead, colours, Line } from "#core/kit/index.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { showNowTime } from "#core/utils/times.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { openView } from "#core/view/openView.ts";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { Button, escapeMarkup, type Label, Layout, Node, Sprite, use } from "#engine";
import { isOwnMessage, textOfMessage } from "../ChatProxy.ts";
import type { ChatMsgRecord } from "../wire.ts";

/** How far below a row's upper edge its content begins: under the time line, or under the sender's name. */
export const belowTime = 38;
export const belowName = 76;

/** What kind rows share: the time line and, with `hasSender`, the head, the name line and the report button. */
export class MsgCommon extends BaseItem<ChatMsgRecord> {
  hasSender = false;
  /** The number under the head. */
  number: ComHead["number"] = "petScore";
  private timeLabel!: Label;
  private sender!: Node;
  private comHead!: ComHead;
  private nameLayout!: Layout;
  private nameLabel!: Label;
  private gender!: Sprite;
  private title!: Sprite;
  private bnReport!: Node;

  override render() {
    const report = use(Button, { onClick: () => this.onClickBtnReport() });
    return (
      <Node>
        <Line name="Time" ref={(label) => (this.timeLabel = label)} y={-20} fontSize={22} align="center" />
        <Node ref={(node) => (this.sender = node)}>
          <ComHead name="Head" ref={(head) => (this.comHead = head)} noPrestige="0000" y={-86} scale={0.76} />
          <Layout
            ref={(layout) => (this.nameLayout = layout)}
            type="row"
            spacing={6}
            align="center"
            height={36}
            y={-54}
          >
            <Sprite ref={(sprite) => (this.gender = sprite)} fit={[26, 26]} />
            <Line name="Name" ref={(label) => (this.nameLabel = label)} fontSize={24} color={colours.text} />
            <Sprite name="Title" ref={(sprite) => (this.title = sprite)} fit={[110, 34]} />
            <Sprite
              name="BtnReport"
              ref={({ node }) => (this.bnReport = node)}
              src="image/chat/btn_report"
              components={[report]}
            />
          </Layout>
        </Node>
      </Node>
    );
  }

  override onData() {
    const { data, timeLabel, hasSender } = this;
    timeLabel.string = data.at ? showNowTime(data.at) : "";
    // The time stands in the middle of the list, on whichever side the row is.
    timeLabel.node.x = -(this.node.parent?.x ?? 0);
    this.sender.active = hasSender;
    if (hasSender) this.showSender();
  }

  /** Shows the sender's remark or name, cut to a width. The caller then keeps it up to date instead of the head. */
  showName(sender: { uid?: number; name: string }, width: number) {
    this.comHead.nameLabel = null;
    DataProxy.setName(sender, this.nameLabel, width);
    this.nameLayout.refresh();
  }

  private showSender() {
    const { data, comHead, nameLabel, gender, title, nameLayout } = this;
    const isOwn = isOwnMessage(data);
    // The head keeps the label's old text when a record has no name.
    nameLabel.string = "";
    Object.assign(comHead, { nameLabel, gender, number: this.number });
    comHead.initItem({ ...data, uid: data.uid ?? 0 });
    title.node.active = Boolean(data.title);
    if (title.node.active) title.src = `image/title/title${data.title}`;
    this.bnReport.active = !isOwn;
    comHead.node.x = isOwn ? 233 : -233;
    nameLayout.node.anchorX = isOwn ? 1 : 0;
    nameLayout.node.x = isOwn ? 176 : -176;
    nameLayout.refresh();
  }

  private onClickBtnReport() {
    const { uid = 0, name = "" } = this.data;
    const params = { fid: uid, content: textOfMessage(this.data) };
    const func = () => submit(ServerMsg.player_report, params, { onReply: () => TipSuccess.show(i18n.t("ui_chat11")) });
    openView(ViewType.CommonConfirmView, { desc: i18n.t("ui_chat10", { 1: escapeMarkup(name) }), func });
  }
}
