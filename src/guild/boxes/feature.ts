import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { lightPlace } from "../guild.ts";

/** The gift boxes that the guild earns, with a card for each member. */
export const guildBoxes: Feature = {
  name: "guildBoxes",
  pushes: {
    "guild:gift": {
      content: { boxId: "number", id: "number", uid: "number?", name: "text?", rewards: "record?" },
      run: (gift) => EventCenter.dispatchEvent(EventConst.GuildOpenGiftBox, gift),
      isWhole: true,
    },
    "guild:dot-gift": () => lightPlace("gift"),
  },
};
