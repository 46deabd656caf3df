/*
 * Puts the guild button and the race entry on the main screen, works out their dots, and refreshes
 * open race views when the game returns. The conditions and dots are functions that read
 * `LoginData` at each call, so nothing is cached here.
 */
import type { Feature } from "#core/feature.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import type { BalloonGuildView } from "./race/map/BalloonGuildView.tsx";
import type { BalloonGuildTaskView } from "./race/tasks/BalloonGuildTaskView.tsx";

export const entries: Feature["entries"] = [
  {
    name: "menu_btn_guild",
    place: "bottomLeft",
    order: 30,
    icon: "image/main/guild",
    text: "ui_main4",
    dot: "guild",
    goto: "guild",
    system: FeatureType.Guild,
    lock: { name: "lockGuild", key: FeatureType.Guild, text: "ui_main4" },
  },
  {
    name: "raceNode",
    place: "top",
    order: 40,
    item: "RaceTaskGate",
    // The race entry needs both a guild and a race icon. A `gid` of 0 means no guild, as
    // `leaveGuild` sets it.
    isShown: () => LoginData.guild.gid > 0 && Boolean(LoginData.race.icon),
    refreshOn: [EventConst.RefreshRaceTaskEnter],
  },
];

/**
 * Several dots share `raceDot`, a list of three. With [0, 1, 0], `guild` and `raceReward` are lit,
 * but `raceEntry` is not, because it looks only at the first and third values.
 */
export const dots: Feature["dots"] = {
  guild: () => Boolean(LoginData.guild.guildEnterDot) || LoginData.race.raceDot.some(Boolean),
  raceEntry: () => Boolean(LoginData.race.raceDot[0] || LoginData.race.raceDot[2]),
  raceReward: () => Boolean(LoginData.race.raceDot[1]),
  raceTask: () => Boolean(LoginData.race.raceDot[2]),
};

/** The race has gone on while the game was in the background. */
function refreshRaceViews() {
  // Views that are not on show are left alone. The optional call covers a view whose component
  // cannot be had.
  const views = UIView._ins;
  const { BalloonGuildView: race, BalloonGuildTaskView: tasks } = ViewType;
  if (views.isShow(race)) views.getViewComponent<BalloonGuildView>(race)?.refreshShowView();
  if (views.isShow(tasks)) views.getViewComponent<BalloonGuildTaskView>(tasks)?.refreshTask();
}

export const mainScreen: Feature["mainScreen"] = [{ onReturn: refreshRaceViews }];
