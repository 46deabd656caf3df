/*
 * Shows who has applied to the guild and sends the player's answer to each. A row's buttons call
 * `answer`, and the reply brings the list as it now stands. That reply is sent round as an event,
 * which the view receives in `take`, storing it as its data and drawing again. The rows therefore
 * need no reference to the view.
 */
import type { Head } from "#core/data/wire.ts";
import { EventCenter, type Handlers } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { ComHead, Dialog, ItemRow, TextButton } from "#core/kit/index.ts";
import { ListField } from "#core/kit/panels/ListField.tsx";
import { listRow } from "#core/kit/panels/listRow.tsx";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { Node } from "#engine";
import { GuildProxy, setGuildDot } from "../guild.ts";
import { PlayerName } from "./PlayerName.tsx";
import type { GuildVerifyListReply } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    GuildMembersVerifyView: GuildVerifyListReply;
  }
  interface Events {
    RefreshGuildVerifyList: GuildVerifyListReply;
  }
}

function answer(fid: number, agree: boolean) {
  submit(
    ServerMsg.guild_verify,
    { agree, fid },
    {
      // No row is removed here by hand: an applicant disappears only when the list in the reply no
      // longer has them. The dots are refreshed from the same reply.
      onReply: (reply) => {
        GuildProxy.refreshGuildRedData(reply);
        EventCenter.dispatchEvent(EventConst.RefreshGuildVerifyList, reply);
      },
    },
  );
}

/**
 * The applicant's `uid` is what the request calls `fid`, and the two buttons differ only in the
 * `agree` that they send.
 */
const GuildVerifyItem = listRow([590, 160], (applicant: Head) => {
  const look = { isSmall: true, size: [140, 64] as [number, number] };
  const buttons = (
    <Node size={[140, 140]}>
      <TextButton name="BtnAgree" text="guild33" {...look} y={36} onClick={() => answer(applicant.uid, true)} />
      <TextButton
        name="BtnRefuse"
        text="guild35"
        colour="red"
        {...look}
        y={-34}
        onClick={() => answer(applicant.uid, false)}
      />
    </Node>
  );
  return (
    <ItemRow
      subject={applicant.uid}
      size={[590, 160]}
      tile={<ComHead data={applicant} number="prestige" y={6} />}
      action={buttons}
    >
      <PlayerName player={applicant} />
    </ItemRow>
  );
});

/** Who wants to join, each to be accepted or refused. */
export class GuildMembersVerifyView extends BaseView<"GuildMembersVerifyView"> {
  private baseList!: BaseList<Head>;

  override readonly handlers: Handlers = { [EventConst.RefreshGuildVerifyList]: this.take };

  override render() {
    return (
      <Dialog title="guild214" width={680} onClose={() => this.close()}>
        <ListField item={GuildVerifyItem} size={[590, 700]} ref={(list) => (this.baseList = list)} empty="guild34" />
      </Dialog>
    );
  }

  override draw() {
    const { list, memberDot } = this.data;
    this.baseList.replaceAll(list);
    // A missing `memberDot` leaves the dot as it is, whereas 0 is a value and is passed on. A
    // plain truth test would lose that difference.
    if (memberDot !== undefined) setGuildDot("member", memberDot);
  }

  /**
   * The data must be replaced before drawing, since `draw` takes the list and the dot from
   * `this.data` alone.
   */
  private take(reply: GuildVerifyListReply) {
    this.data = reply;
    this.draw();
  }
}
