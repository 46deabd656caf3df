import { LoginData } from "#core/data/LoginData.ts";
import type { Feature } from "#core/feature.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ViewType } from "#core/tables/ViewType.ts";

export const entries: Feature["entries"] = [
  {
    name: "menu_btn_guild",
    place: "left",
    order: 30,
    icon: "image/main/guild",
    text: "ui_main4",
    dot: "guild",
    view: ViewType.GuildMainView,
    goto: "guild",
    system: FeatureType.Guild,
  },
];

export const dots: Feature["dots"] = {
  guild: () => Boolean(LoginData.guild.guildEnterDot) || LoginData.race.raceDot.some(Boolean),
};
