/*
 * Draws a row for one guild in the join list and sends the request when its button is pressed. A
 * reply either takes the player into the guild or brings a newer entry, which travels by event to
 * GuildJoinView. The button counts a guild as full once members reach the limit, as at 30 of 30.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { JoinButton } from "#core/kit/buttons/JoinButton.tsx";
import { colours, ItemRow, Line, Name } from "#core/kit/index.ts";
import { listRow } from "#core/kit/panels/listRow.tsx";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { Layout, Node, Sprite } from "#engine";
import { GuildProxy } from "../guild.ts";
import { enterGuild } from "../membership.ts";
import type { GuildJoinEntry } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Events {
    RefreshGuildJoinItem: { itemID: number; item: GuildJoinEntry };
  }
}

/**
 * The id names the guild to the server, while itemID is the row's place in the list and is needed
 * only to redraw that row.
 */
function join(id: number, itemID: number) {
  submit(
    ServerMsg.guild_join,
    { id },
    {
      onReply: (reply) => {
        // Any other result than 1 leaves the player outside, and the entry in the reply replaces
        // the one on show.
        if (reply.success === 1) enterGuild(reply.guild);
        else EventCenter.dispatchEvent(EventConst.RefreshGuildJoinItem, { itemID, item: reply.item });
      },
    },
  );
}

/** A guild in the list of those to join. */
export const GuildJoinItem = listRow([700, 144], (entry: GuildJoinEntry, itemID) => (
  <ItemRow
    subject={entry.id}
    size={[700, 144]}
    tile={<Sprite src={GuildProxy.getGuildIcon(entry.icon)} size={[120, 120]} />}
    action={
      <JoinButton offer={entry} isFull={entry.members >= entry.membersLimit} onClick={() => join(entry.id, itemID)} />
    }
  >
    <Name string={entry.name} />
    <Layout type="row" spacing={10} align="center" height={34}>
      <Line string={`ID：${entry.id}`} />
      <Node width={14} />
      <Line text="guild28" />
      <Line string={`${entry.members}/${entry.membersLimit}`} color={colours.text} />
    </Layout>
  </ItemRow>
));
