/*
 * Shows one mail from two records: the mailbox row gives the title and the id, the detail gives
 * the text, the rewards and the time left. Opening fits the paper to the text and sets up the
 * served detail, whose callback stores the new detail and draws again. A claim marks the row's
 * record as got and sends events, one of which redraws this view with a grey button. At the end of
 * the deadline the view closes and asks for the mailbox anew.
 */
import { Deadline } from "#core/data/Deadline.ts";
import { Served, show } from "#core/data/served.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { colours, Dialog, RewardRow, RichTextClick, Scroll, TextButton, TimeLabel } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { isZR } from "#core/utils/channel.ts";
import { formatTime } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { clamp, type Label, Layout, type Node, RichText, use } from "#engine";
import { callAndroid, shell } from "#platform/native/shell.ts";
import type { MailClaimReply, MailDetailRecord, MailRecord } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    /** `_data` is the record of the mailbox's row `itemID`. */
    MailDetailView: { _data: MailRecord; data: MailDetailRecord; itemID: number };
  }
  interface Events {
    RefreshMailDetail: { data: MailRecord };
  }
}

const textHeight = { least: 220, withRewards: 470, alone: 630 };

/** One mail with its attachments. It closes itself when the mail expires. */
export class MailDetailView extends BaseView<"MailDetailView"> {
  private title!: Label;
  private body!: RichText;
  private paper!: Node;
  private footer!: Node;
  private expiry = new Deadline({ owner: this, onEnd: () => this.expire() });

  /**
   * The event's payload is not used: the drawing reads this.data, and the claim has already set
   * the flag on the record held there.
   */
  override readonly handlers = { [EventConst.RefreshMailDetail]: this.draw };

  override render() {
    const format = (ms: number) => i18n.t("mail13") + formatTime(ms, true);
    return (
      <Dialog titleRef={(label) => (this.title = label)} spacing={18} onClose={() => this.close()}>
        <TimeLabel name="TimeLeft" format={format} deadline={this.expiry} fontSize={26} color={colours.soft} />
        <Scroll most={textHeight.alone} scrollRef={({ node }) => (this.paper = node)}>
          <RichText
            name="Body"
            ref={(text) => (this.body = text)}
            align="left"
            fontSize={28}
            lineHeight={44}
            maxWidth={520}
            color={colours.text}
            isOnLight
            components={[use(RichTextClick)]}
          />
        </Scroll>
        <Layout ref={({ node }) => (this.footer = node)} type="column" align="center" spacing={20} width={580} />
      </Dialog>
    );
  }

  override onOpen() {
    const column = this.body.node.parent!;
    const fitPaper = () => {
      // Rewards stand below the paper, so it may grow less with them. A text 500 high gets 470
      // with rewards and 500 without; one of 100 gets 220 either way.
      const most = this.hasRewards ? textHeight.withRewards : textHeight.alone;
      this.paper.height = clamp(column.height, textHeight.least, most);
    };
    // The column can change its height after the opening, as when another detail is drawn, so the
    // paper is fitted at each resize and once right now.
    column.resized.on(fitPaper);
    fitPaper();
    const { _data: mail, data: detail } = this.data;
    show(this, new Served(ServerMsg.mail_detail, { id: mail.id }, detail), (detail) => {
      // It must be stored before the drawing, which takes the detail, and with it the rewards,
      // from this.data.
      this.data.data = detail;
      this.draw();
    });
  }

  override draw() {
    const { _data: mail, data: detail } = this.data;
    this.title.string = mail.title;
    this.body.string = detail.content;
    this.expiry.set(detail.leftTime, detail);
    // Either flag is enough. After a claim the row's flag is 1 while the detail still holds the
    // value it was loaded with.
    this.showFooter(Boolean(mail.got || detail.got));
  }

  private get hasRewards() {
    // A missing reward record and an empty one both count as no rewards.
    return Object.keys(this.data.data.rewards ?? {}).length > 0;
  }

  private showFooter(isGot: boolean) {
    const { footer } = this;
    // Each drawing builds the footer again, so the old buttons have to go first or they would pile
    // up.
    footer.removeChildren();
    if (!this.hasRewards) {
      footer.add(<TextButton name="BtnOk" text="mail19" onClick={() => this.close()} />);
      return;
    }
    footer.add(<RewardRow rewards={this.data.data.rewards!} isGot={isGot} maxWidth={580} />);
    footer.add(
      <TextButton
        name="BtnClaim"
        text={isGot ? "mail18" : "mail14"}
        colour={isGot ? "grey" : "green"}
        ref={(button) => (button.interactable = !isGot)}
        onClick={() => this.claimRewards()}
      />,
    );
  }

  private claimRewards() {
    const onReply = ({ mailDot, payRechargeDot, totalPaid, reportInfo }: MailClaimReply) => {
      LoginData.mailDot = mailDot;
      // A dot that is absent or 0 in the reply leaves the stored one as it was, whereas a total of
      // 0 is taken over, since that is tested against undefined.
      if (payRechargeDot && LoginData.paid) LoginData.paid.payRechargeDot = payRechargeDot;
      if (totalPaid !== undefined && LoginData.paid) LoginData.paid.totalPaid = totalPaid;
      EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
      const { _data: mail, itemID } = this.data;
      // The flag is set before the two events, because both carry this record and the redraw of
      // this view reads it.
      mail.got = 1;
      EventCenter.dispatchEvent(EventConst.RefreshMailListItem, { itemID, data: mail });
      EventCenter.dispatchEvent(EventConst.RefreshMailDetail, { data: mail });
      if (isZR() && shell && reportInfo && reportInfo.uid > 0)
        callAndroid("AppActivity", "payLog", JSON.stringify(reportInfo));
    };
    claim(ServerMsg.mail_get, { id: this.data._data.id }, { onReply });
  }

  private expire() {
    this.close();
    EventCenter.dispatchEvent(EventConst.RefreshMailListHttp);
  }
}
