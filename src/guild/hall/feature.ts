import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { guild } from "../guild.ts";

/** The guild's first tab: activity, sign-in and the ways to everything else. */
export const guildHall: Feature = {
  name: "guildHall",
  pushes: {
    "guild:sign": {
      content: "number",
      run: (signCnt) => {
        guild.guildData.signCnt = signCnt;
        EventCenter.dispatchEvent(EventConst.RefreshGuildHallBaseInfo);
      },
    },
  },
};
