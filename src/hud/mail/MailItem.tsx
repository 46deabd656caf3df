/*
 * Draws one row of the mailbox and builds its content again whenever it gets new data. Opening
 * fetches the detail first and then hands it, with the record and the row's index, to the detail
 * view. Once a mail is got its button deletes it, while a tap on the row itself still opens it.
 * What the replies change reaches the mailbox and the red dots through events.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { ItemRow, Line, Name, TextButton, Tile } from "#core/kit/index.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { formatTimeDate } from "#core/utils/times.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { openView } from "#core/view/openView.ts";
import { Node } from "#engine";
import type { MailDetailRecord, MailRecord } from "./wire.ts";

const rewardMail = 2;

/**
 * The flag decides before the type: a mail that is got has the yellow button whatever its type,
 * and only then does type 2 give blue and any other type green.
 */
function buttonOf({ got, type }: MailRecord) {
  if (got) return { colour: "yellow", text: "mail16" } as const;
  return type === rewardMail
    ? ({ colour: "blue", text: "mail17" } as const)
    : ({ colour: "green", text: "mail15" } as const);
}

/** One mail of the mailbox. Its button opens it, or deletes it once it is read or claimed. */
export class MailItem extends BaseItem<MailRecord> {
  override render() {
    return <Node size={[580, 136]} />;
  }

  override onData() {
    const { id, type, got, title, at } = this.data;
    // Types other than 2 share the picture of type 1, so a mail of type 3 that is not got uses
    // image/mail/mail_1_0.
    const icon = `image/mail/mail_${type === rewardMail ? type : 1}_${got}`;
    const onClick = () => (got ? this.delete() : this.open());
    this.node.subject = id;
    this.node.removeChildren();
    this.node.add(
      <ItemRow
        size={[580, 136]}
        tile={<Tile src={icon} size={[104, 104]} colour={got ? "grey" : "orange"} />}
        action={<TextButton name="BtnAction" {...buttonOf(this.data)} isSmall size={[132, 72]} onClick={onClick} />}
        onClick={() => this.open()}
      >
        <Name name="Subject" string={title} fontSize={32} />
        <Line string={formatTimeDate(at * 1000, "yyyy-MM-dd hh:mm:ss")} fontSize={22} />
      </ItemRow>,
    );
  }

  private delete() {
    submit(
      ServerMsg.mail_delete,
      { id: this.data.id },
      { onReply: ({ list }) => EventCenter.dispatchEvent(EventConst.RefreshMailList, list) },
    );
  }

  private open() {
    // The row may show another mail by the time of the reply.
    const { data: mail, itemID } = this;
    const success = (detail: MailDetailRecord) => {
      LoginData.mailDot = detail.mailDot;
      EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
      openView(ViewType.MailDetailView, { _data: mail, data: detail, itemID });
      // A reward mail stays as it is until its rewards are claimed. A message counts as got once
      // it is opened, and no further request is sent for that.
      if (mail.type === rewardMail) return;
      mail.got = 1;
      EventCenter.dispatchEvent(EventConst.RefreshMailListItem, { itemID, data: mail });
    };
    // It may have expired.
    const failure = () => EventCenter.dispatchEvent(EventConst.RefreshMailListHttp);
    HttpServer._ins.getReq(ServerMsg.mail_detail, { id: mail.id }, success, failure);
  }
}
