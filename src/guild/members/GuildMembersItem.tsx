/*
 * Renders one row of the member list with the action that suits the viewer: quitting on their own
 * row, managing on the rows of others if they are an officer, and otherwise none. Quitting is
 * confirmed first, and the request's reply clears the local membership before the list of guilds
 * to join opens. Managing passes the member's record on to `GuildManagerView`.
 */
import { submit } from "#core/flows/claim.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { ComHead, colours, ItemRow, Line, TextButton } from "#core/kit/index.ts";
import { listRow } from "#core/kit/panels/listRow.tsx";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { showElapseTime } from "#core/utils/times.ts";
import { openView, openWithReply } from "#core/view/openView.ts";
import { Node } from "#engine";
import { guild, isLeader, isOfficer, ownPosition } from "../guild.ts";
import { leaveGuild } from "../membership.ts";
import { askFirst } from "./askFirst.ts";
import { PlayerName } from "./PlayerName.tsx";
import { PostBadge } from "./PostBadge.tsx";
import type { GuildMemberRecord } from "./wire.ts";

/**
 * Anyone offline for less than this counts as online: 179 seconds gives the online text, 180 the
 * elapsed time.
 */
const onlineSeconds = 180;

function quit() {
  submit(
    ServerMsg.guild_quit,
    {},
    {
      // The membership is cleared first, so that the join view opens for a player whose `gid` is
      // already 0 and after the members' views have been dealt with.
      onReply: () => {
        leaveGuild();
        openWithReply(ServerMsg.guild_join_list, ViewType.GuildJoinView);
      },
    },
  );
}

/**
 * There are three cases. An ordinary member and a leader who is alone get different questions, and
 * both lead to `quit`. A leader with other members gets a notice without a callback, so no request
 * is sent.
 */
function quitBtnClick() {
  const { name, members } = guild.guildData;
  if (!isLeader()) return askFirst("guild182", "guild184", [name], quit, "guild91");
  if (members.length === 1) return askFirst("guild183", "guild185", [name], quit, "guild91");
  ViewManager._ins.showAlert({
    title: i18n.t("guild182"),
    desc: i18n.t("guild181"),
    confirmBtnLabel: i18n.t("guild134"),
  });
}

function actionFor(member: GuildMemberRecord) {
  const look = { isSmall: true, size: [124, 68] as [number, number], y: -18 };
  // Tested before the officer check, so that officers too find the quit button on their own row.
  if (member.uid === LoginData.uid)
    return <TextButton name="BtnQuit" text="guild207" colour="red" {...look} onClick={quitBtnClick} />;
  if (!isOfficer()) return null;
  // Officers see this button on every other member's row, but it is enabled only for members of a
  // lower rank, which have a larger position number.
  return (
    <TextButton
      name="BtnManage"
      text="guild_manage"
      colour="blue"
      {...look}
      ref={(button) => (button.interactable = member.position > ownPosition())}
      onClick={() => openView(ViewType.GuildManagerView, member)}
    />
  );
}

/** A member with their post, activity and last time online. */
export const GuildMembersItem = listRow([590, 150], (member: GuildMemberRecord) => {
  // The same flag selects both the text and its colour, so the two cannot disagree.
  const isOnline = member.offlineSecond < onlineSeconds;
  const seen = isOnline ? i18n.t("friend16") : showElapseTime(member.offlineSecond);
  const action = (
    <Node size={[124, 130]}>
      <Line
        name="Seen"
        string={seen}
        y={40}
        fontSize={22}
        align="center"
        color={isOnline ? colours.stamp : colours.soft}
      />
      {actionFor(member)}
    </Node>
  );
  return (
    <ItemRow
      size={[590, 150]}
      colour={member.uid === LoginData.uid ? "orange" : undefined}
      tile={<ComHead data={member} number="prestige" y={6} />}
      action={action}
    >
      <PlayerName player={member} />
      <PostBadge position={member.position} />
      <Line text="guild180" values={{ 1: member.exp }} fontSize={22} />
    </ItemRow>
  );
});
