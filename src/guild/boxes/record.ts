import { served } from "#core/data/served.ts";

/** The guild's gift boxes. */
export const guildGiftBoxData = served("/guild/gift-box", {});
