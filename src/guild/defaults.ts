import type { Feature } from "#core/feature.ts";
import { guild } from "./guild.ts";

export const defaults: Feature["defaults"] = {
  race: { icon: "", val: 2, nowVal: 3, raceDot: [0, 0, 1] },
};

export const takes: Feature["takes"] = {
  guild: (info) => {
    if (info.slotList) guild.guildData.slotList = info.slotList;
  },
};
