/*
 * Lists the posts that a member can be given, plus a row for expelling them, and sends the chosen
 * change to the server. `draw` looks the member up again, counts the holders of each post and
 * rebuilds the rows, while `actionFor` picks a status text or a button for each post. Both kinds
 * of change are confirmed through `askFirst` and end in `takeReply`, which updates the shared
 * guild data and announces it.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Dialog, Field, ItemRow, Line, Name, TextButton, Tile } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Label, Node } from "#engine";
import { GuildProxy, guild, ownGuild, ownPosition, positionLabels } from "../guild.ts";
import { GuildPosition, mayAppoint, postLimits } from "../wireRules.ts";
import { askFirst } from "./askFirst.ts";
import type { GuildMemberRecord, GuildPostReply } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    GuildManagerView: GuildMemberRecord;
  }
}

const posts = [
  { position: GuildPosition.leader, title: "guild22", desc: "guild23" },
  { position: GuildPosition.viceLeader, title: "guild24", desc: "guild25" },
  { position: GuildPosition.elite, title: "guild26", desc: "guild27" },
  { position: GuildPosition.member, title: "guild28", desc: "guild29" },
] as const;

/** The sign of the row that expels a member. */
const noPost = -1;

/**
 * `post` goes into both the row's name and the image path: post 2 gives `Post2` and `post_sign_2`,
 * while `noPost` gives `Expel` and `post_sign_-1`. An image must exist under each such name.
 */
const postRow = (post: number, title: string, desc: TextKey, action: Node) => (
  <ItemRow
    name={post === noPost ? "Expel" : `Post${post}`}
    size={[610, 150]}
    tile={<Tile src={`image/guild/post_sign_${post}`} colour={post === noPost ? "red" : "blue"} size={[78, 78]} />}
    action={action}
  >
    <Name name="Post" string={title} />
    <Line text={desc} fontSize={22} />
  </ItemRow>
);

const status = (text: TextKey, color: number) => (
  <Node size={[160, 72]}>
    <Name name="Status" text={text} color={color} fontSize={30} align="center" />
  </Node>
);

/** Gives a member another post, hands them the leadership, or expels them. */
export class GuildManagerView extends BaseView<"GuildManagerView"> {
  override readonly record = ownGuild;
  private rows!: Node;
  private title!: Label;

  override render() {
    return (
      <Dialog titleRef={(label) => (this.title = label)} width={700} onClose={() => this.close()}>
        <Field width={650} spacing={10} ref={(rows) => (this.rows = rows)} />
      </Dialog>
    );
  }

  override draw() {
    const member = GuildProxy.getMemberByUid(this.data.uid);
    // Somebody else has expelled them, or they have left.
    if (member.uid < 0) return this.close();
    // The record passed in at opening may be out of date. It is replaced before the rows are
    // built, because `actionFor`, `appoint` and `expel` all read `this.data`.
    this.data = member;
    DataProxy.setName(member, this.title);
    // `draw` can run more than once, and without this the rows would pile up.
    this.rows.removeChildren();
    for (const { position, title, desc } of posts) {
      const dutyCnt = guild.guildData.members.filter((other) => other.position === position).length;
      // A post without a limit shows no count and is compared with Infinity, so it is never full.
      // With a limit of 2 and two holders, the heading ends in （2/2） and `isFull` is true.
      const limit = postLimits[position];
      const heading = i18n.t(title) + (limit ? `（${dutyCnt}/${limit}）` : "");
      this.rows.add(postRow(position, heading, desc, this.actionFor(position, dutyCnt >= (limit ?? Infinity))));
    }
    // A smaller position number is the higher rank. The button works only for members strictly
    // below the player, so it is disabled for an equal post.
    const expel = (
      <TextButton
        name="BtnExpel"
        text="guild135"
        colour="red"
        isSmall
        ref={(button) => (button.interactable = ownPosition() < member.position)}
        onClick={() => this.expel()}
      />
    );
    this.rows.add(postRow(noPost, i18n.t("guild30"), "guild31", expel));
  }

  /**
   * The order of the tests matters: the post that the member already holds is marked as such
   * before `mayAppoint` is asked. A post that may be given gets a button, disabled when the post
   * is full. Handing over the leadership ignores `isFull`, since that post already has its holder.
   */
  private actionFor(position: GuildPosition, isFull: boolean) {
    const from = this.data.position;
    if (from === position) return status("guild21", 0x328c23);
    if (!mayAppoint(ownPosition(), from, position)) return status("guild126", 0xd20f0f);
    const isTransfer = position === GuildPosition.leader;
    return (
      <TextButton
        name="BtnAdjust"
        text={isTransfer ? "guild20" : "guild125"}
        colour="blue"
        isSmall
        ref={(button) => (button.interactable = isTransfer || !isFull)}
        onClick={() => this.appoint(position)}
      />
    );
  }

  private appoint(position: GuildPosition) {
    const { uid: fid, name } = this.data;
    const send = () => submit(ServerMsg.guild_update_post, { fid, position }, { onReply: this.takeReply });
    // `askFirst` numbers the list from 1, so the name fills value 1 of the text and the post's
    // label fills value 2.
    if (position === GuildPosition.leader) askFirst("guild127", "guild128", [name], send);
    else askFirst("guild131", "guild132", [name, i18n.t(positionLabels[position]!)], send);
  }

  private expel() {
    const { uid: fid, name } = this.data;
    askFirst("guild129", "guild130", [name], () => submit(ServerMsg.guild_fire, { fid }, { onReply: this.takeReply }));
  }

  /**
   * An arrow property, so that `this` still holds when the function is passed on as `onReply`. The
   * data must be assigned before the event is sent, because `GuildMembersView` redraws from
   * `guild.guildData` when it arrives.
   */
  private takeReply = ({ members, exp }: GuildPostReply) => {
    Object.assign(guild.guildData, { members, exp });
    this.close();
    EventCenter.dispatchEvent(EventConst.RefreshGuildData);
  };
}
