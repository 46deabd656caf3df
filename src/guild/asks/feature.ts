/*
 * Connects the members' requests to guild replies and to the pushes about them.
 */
import type { Feature } from "#core/feature.ts";
import { guild, lightPlace } from "../guild.ts";
import { cancelAsk, helpAsk } from "./lines.ts";

/** Members ask each other for jigsaw pieces and fruit. */
export const guildAsks: Feature = {
  name: "guildAsks",
  takes: {
    // A reply without `slotList` leaves the stored slots as they are.
    guild: ({ slotList }) => {
      if (slotList) guild.guildData.slotList = slotList;
    },
  },
  pushes: {
    "guild:cancel": { content: "number", run: cancelAsk },
    "guild:help": { content: "number", run: helpAsk },
    "guild:dot-jigsaw": () => lightPlace("jigsaw"),
  },
};
