/*
 * Shows a dialog with one row for each reward tier in `LoginData.inviteNew.list`. A claim passes
 * its reply to `takeInvitations`, which updates that shared record and dispatches
 * `RefreshInviteGateRed`; the view handles the event by drawing the list again, so a row never
 * changes its own state. The info button shows a tip that the next touch hides.
 */
import type { PlayerRecord } from "#core/data/wire.ts";
import { claim } from "#core/flows/claim.ts";
import { ClaimRow } from "#core/kit/claims/rows.tsx";
import { colours, Dialog, IconButton, Line, TextButton } from "#core/kit/index.ts";
import { ListField } from "#core/kit/panels/ListField.tsx";
import { listRow } from "#core/kit/panels/listRow.tsx";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import type { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { Node, Sprite, tween } from "#engine";
import { shareInvitation, takeInvitations } from "./InviteProxy.ts";

type Tier = PlayerRecord["inviteNew"]["list"][number];

/**
 * Status 1 is a claimed tier, 2 is one ready to claim, and any other value counts as locked. At
 * most three rewards are shown. They become keys of an object, so two entries of the same type
 * would leave only the later one.
 */
const InviteItem = listRow([580, 184], ({ id, rewardsList, status }: Tier) => (
  <ClaimRow
    width={580}
    text={status === 1 || status === 2 ? "ui_invite2" : "ui_invite3"}
    values={{ 1: id }}
    rewards={Object.fromEntries(rewardsList.slice(0, 3).map(({ type, val }) => [type, val]))}
    state={status === 1 ? "claimed" : status === 2 ? "ready" : "locked"}
    texts={{ go: "popularize2" }}
    onGo={() => shareInvitation({ from: "inviteNew" })}
    onClaim={() => claim(ServerMsg.invite_got_rewards_new, { id }, { quiet: true, onReply: takeInvitations })}
  />
));

/** The rewards by the number of new players invited. */
export class InviteView extends BaseView {
  /**
   * `render` sets both fields, so it has to run before `draw` or `showTip` uses them.
   */
  private list!: BaseList;
  private tip!: Node;

  override readonly handlers = { [EventConst.RefreshInviteGateRed]: this.draw };

  override render() {
    // The catcher only watches, so the touch also reaches what lies below.
    const catcher = { watch: true, start: () => (this.tip.active = false) };
    // The tip starts hidden. Its catcher measures 2000 by 4000 against the tip's 540 by 110, so a
    // touch far outside the tip hides it too.
    this.tip = (
      <Sprite name="Tip" src="image/kit/row_orange" size={[540, 110]} y={110} active={false}>
        <Node size={[2000, 4000]} touch={catcher} />
        <Line text="ui_invite4" maxWidth={490} color={colours.text} />
      </Sprite>
    );
    return (
      <Dialog title="ui_invite1" width={680} spacing={18} onClose={() => this.close()}>
        <ListField ref={(list) => (this.list = list)} item={InviteItem} size={[580, 680]} />
        <Node size={[620, 84]}>
          <TextButton
            name="BtnList"
            text="popularize4"
            colour="blue"
            isSmall
            size={[280, 76]}
            onClick={() => openView(ViewType.InviteListView)}
          />
          <IconButton name="BtnHelp" kind="info" x={260} onClick={() => this.showTip()} />
          {this.tip}
        </Node>
      </Dialog>
    );
  }

  override onOpen() {
    services.showGuide?.(GuideEventType.GuideInvite, 0);
  }

  override draw() {
    this.list.replaceAll(LoginData.inviteNew.list);
  }

  /**
   * Scrolls to the first tier that is not claimed yet. With the statuses 1, 1, 2, 0 that is index
   * 2. When all are claimed, or the list is empty, `findIndex` gives -1, which `Math.max` turns
   * into 0.
   */
  override onInitComplelte() {
    const first = LoginData.inviteNew.list.findIndex(({ status }) => status !== 1);
    this.list.scrollToIndex(Math.max(0, first));
  }

  /**
   * The scale is set to 0 first, so the tip grows again on each tap, even after it has been shown
   * at full size.
   */
  private showTip() {
    this.tip.active = true;
    tween(this.tip).set({ scale: 0 }).to(0.2, { scale: 1 }, "backOut").start();
  }
}
