/*
 * Maps the guild's task, gift, shop, star and jigsaw views to the way there: a place to go to,
 * then the buttons to tap in order. Where a view needs something on the server first, the entry
 * carries a preparation that runs on a visit.
 */
import { personOf } from "../../server/core/directory.ts";
import type { Visit } from "../../server/core/visit.ts";
import { askForPiece, asksOf, fulfil } from "../../server/guild/asks/asks.ts";
import { membership } from "../../server/guild/guilds.ts";
import type { Views } from "../driver/ways.ts";

/**
 * The ask has to come before the giving, because fulfil is handed the last ask of the guild's
 * list. The guild's first member is named as the giver.
 */
function withGivenPiece(visit: Visit) {
  const { guild } = membership(visit);
  askForPiece(visit, guild, personOf(visit), 5);
  fulfil(visit, guild, asksOf(visit, guild).at(-1)!, guild.members[0]!.uid);
}

/**
 * Paths are tapped from left to right, so a later one may lie in a view that an earlier one opens.
 */
const inHall = (...taps: string[]) => ({ goto: "guild", taps });

export const views: Views = {
  GuildMainView: [
    { state: "tasks", ...inHall("GuildMainView/Toggle4") },
    {
      state: "task done",
      prepare: ({ player }) => (player.guildTask.taken = { id: 1, cnt: 20, isClaimed: true }),
      ...inHall("GuildMainView/Toggle4"),
    },
    { state: "requests", prepare: withGivenPiece, goto: "guildChat" },
  ],
  GuildTaskContributeView: inHall("GuildMainView/Toggle4", "Tasks/BtnContribute"),
  GuildGiftBoxView: inHall("Hall/BtnGiftBox"),
  GuildGiftBoxOpenView: inHall("Hall/BtnGiftBox", "GuildGiftBoxView/Box1"),
  GuildShopView: inHall("Hall/BtnShop"),
  GuildStarRewardView: inHall("Hall/BtnStars"),
  GuildStarRewardConfigView: inHall("Hall/BtnStars", "GuildStarRewardView/BtnBox"),
  GuildJigsawAskView: { prepare: withGivenPiece, goto: "guildChat", taps: ["Chat/BtnAsk"] },
  GuildJigsawListView: { goto: "guildChat", taps: ["Chat/BtnHelpList"] },
};
