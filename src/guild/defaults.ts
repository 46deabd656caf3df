import type { Feature } from "#core/feature.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { guild } from "./guild.ts";
import { leaveGuild } from "./membership.ts";

export const defaults: Feature["defaults"] = {
  race: { icon: "", val: 2, nowVal: 3, raceDot: [0, 0, 1] },
};

export const takes: Feature["takes"] = {
  guild: (info) => {
    if (info.slotList) guild.guildData.slotList = info.slotList;
    // The push of an expulsion is lost while the game is in the background.
    if (info.gid === 0 && UIView._ins.isShow(ViewType.GuildMainView)) leaveGuild();
  },
};
