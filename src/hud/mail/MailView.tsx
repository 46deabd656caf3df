import { EventCenter } from "#core/EventCenter.ts";
import { Dialog } from "#core/kit/index.ts";
import { ListField } from "#core/kit/panels/ListField.tsx";
import { HttpServer } from "#core/net/HttpServer.ts";
import type { Reply } from "#core/net/wire.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { use } from "#engine";
import { MailItem } from "./MailItem.tsx";
import type { MailRecord } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    MailView: Reply<"/mail/show">;
  }
}

declare module "#core/feature.ts" {
  interface Events {
    RefreshMailList: MailRecord[];
    RefreshMailListItem: { itemID: number; data: MailRecord };
  }
}

/** A list of this many mails starts again from its top after a deletion. */
const longList = 5;

/** The player's mailbox. */
export class MailView extends BaseView<"MailView"> {
  override readonly hasBanner = true;
  private list!: BaseList<MailRecord>;

  override readonly handlers = {
    [EventConst.RefreshMailList]: this.takeList,
    // The reply is drawn like any other to this request.
    [EventConst.RefreshMailListHttp]: () => HttpServer._ins.getReq(ServerMsg.mail_show, {}),
    [EventConst.RefreshMailListItem]: this.takeMail,
  };

  override render() {
    return (
      <Dialog title="ui_mail1" width={680} onClose={() => this.close()}>
        <ListField
          components={[use(MenuCover)]}
          ref={(list) => (this.list = list)}
          item={MailItem}
          spacing={12}
          size={[580, 700]}
          empty="ui_mail2"
        />
      </Dialog>
    );
  }

  override draw() {
    this.list.replaceAll(this.data.list);
    // Not what it was at the opening: the list may be that of a deletion.
    LoginData.mailDot = Number(this.data.list.some(({ got }) => !got));
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
  }

  private takeList(mails: MailRecord[]) {
    this.data.list = mails;
    if (mails.length < longList) this.draw();
    else this.list.setDataProvider(mails);
  }

  /** The mail may have moved since it was opened. */
  private takeMail({ data: mail }: { data: MailRecord }) {
    const { list } = this.data;
    const index = list.findIndex(({ id }) => id === mail.id);
    if (index >= 0) this.list.refreshItem(index, mail);
  }
}
