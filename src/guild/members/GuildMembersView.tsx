/*
 * Shows the guild's members ordered by post, with their number, and leads on to recruiting and to
 * the applicants. `draw` reads the shared `guild.guildData` afresh, so a change made in
 * `GuildManagerView` appears here when that view sends `RefreshGuildData`.
 */
import type { Handlers } from "#core/EventCenter.ts";
import { Dialog, Name, TextButton } from "#core/kit/index.ts";
import { ListField } from "#core/kit/panels/ListField.tsx";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import type { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { type Label, Node } from "#engine";
import { GuildDot } from "../GuildDot.tsx";
import { askAsMember, guild, ownGuild } from "../guild.ts";
import { GuildMembersItem } from "./GuildMembersItem.tsx";
import type { GuildMemberRecord } from "./wire.ts";

/**
 * The applicants' view takes the reply as its data, so it opens only once that has arrived. If the
 * request is rejected, nothing opens.
 */
const showApplicants = async () =>
  openView(ViewType.GuildMembersVerifyView, await askAsMember("/guild/verify-list", {}));

/** The members of the guild, by post. */
export class GuildMembersView extends BaseView {
  override readonly record = ownGuild;
  private baseList!: BaseList<GuildMemberRecord>;
  private membersLabel!: Label;

  override readonly handlers: Handlers = { [EventConst.RefreshGuildData]: this.draw };

  override render() {
    return (
      <Dialog title="guild113" width={680} spacing={18} onClose={() => this.close()}>
        <Name name="Count" ref={(label) => (this.membersLabel = label)} fontSize={30} align="center" />
        <ListField item={GuildMembersItem} size={[590, 720]} ref={(list) => (this.baseList = list)} />
        <Node size={[600, 96]}>
          <TextButton
            name="BtnRecruit"
            text="guild212"
            colour="orange"
            x={-150}
            onClick={() => openView(ViewType.GuildMembersRecruitView, undefined)}
          />
          <TextButton name="BtnVerify" text="guild214" x={150} onClick={showApplicants} />
          <GuildDot place="member" x={266} y={38} />
        </Node>
      </Dialog>
    );
  }

  override draw() {
    // `sort` works in place, so a copy is sorted to leave the shared list in its own order.
    // Positions 2, 0, 1 become 0, 1, 2, which puts the highest rank on top. Members with the same
    // post keep their order from the shared list, because the sort is stable.
    const members = [...guild.guildData.members].sort((a, b) => a.position - b.position);
    this.membersLabel.string = i18n.t("guild213", { 1: members.length });
    this.baseList.replaceAll(members);
  }
}
