/*
 * Draws a dot from the guild's record for `place` and works it out again on `RefreshGuildRed`.
 */
import { Dot, Follow } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { type NodeProps, use } from "#engine";
import { guild, isOfficer } from "./guild.ts";
import type { GuildDotRecord } from "./wire.ts";

/** A red dot that follows one of the guild's dots. */
export function GuildDot({ place, ...props }: NodeProps & { place: keyof GuildDotRecord }) {
  let dot!: Dot;
  const run = () => {
    // The member dot needs an officer as well; for others it stays off even when the record is
    // set.
    dot.count = Boolean(guild.guildData.guildDot[place]) && (place !== "member" || isOfficer());
  };
  return (
    <Dot
      ref={(made) => (dot = made)}
      {...props}
      components={[use(Follow, { events: [EventConst.RefreshGuildRed], run })]}
    />
  );
}
