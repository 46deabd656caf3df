import type { GuildStarsRecord } from "#guild/stars/wire.ts";
import type { GuildDotRecord, GuildRecord } from "#guild/wire.ts";
import type { Scene } from "../core/turn.ts";
import type { Visit } from "../core/visit.ts";
import type { Guild } from "./state.ts";

/** How a feature that lives inside the guild takes part in it: `guild: { … }` in its `Feature`. */
export interface GuildHooks {
  /** Its fields of the guild record. */
  show?: (visit: Visit, guild: Guild) => Partial<GuildRecord>;
  /** Its dots. Any of them lights the guild's button too, as does `hasNews`. */
  dots?: (visit: Visit, guild: Guild) => Partial<GuildDotRecord>;
  hasNews?: (visit: Visit, guild: Guild) => boolean;
  /** The best member of its discipline in a week: this one, or the last, whose stars get a reward. */
  stars?: (scene: Scene, guild: Guild, week: number) => Partial<GuildStarsRecord>;
  joined?: (visit: Visit, guild: Guild) => void;
  /** Runs while the player is still a member. */
  leaving?: (visit: Visit, guild: Guild) => void;
  /** The guild has ended a task race in one of the first three places, which earns it a gift box. */
  placedInRace?: (scene: Scene, guild: Guild, rank: number) => void;
  /** The last member has left: delete what is stored for the guild. */
  disbanded?: (scene: Scene, guild: Guild) => void;
}

declare module "../core/feature.ts" {
  interface Feature {
    guild?: GuildHooks;
  }
}

export const guildHooks = ({ features }: Scene) => features.flatMap(({ guild }) => guild ?? []);
