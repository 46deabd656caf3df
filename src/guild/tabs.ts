import { LoginData } from "#core/state/LoginData.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import type { GuildMainView } from "./GuildMainView.tsx";
import { hasGoldWashDot } from "./goldWash/GuildGoldWashCtl.ts";
import { guild } from "./guild.ts";

interface Tab {
  /** The class name of its page, a `GuildBaseView`. */
  page: string;
  text: TextKey;
  icon: string;
  hasDot: () => boolean | number;
}

const dots = () => guild.guildData.guildDot;

/** The tabs of the guild's main view, from left to right. They share its width, so a new one needs only a row here. */
export const guildTabs = {
  hall: {
    page: "GuildBaseViewHall",
    text: "guild18",
    icon: "image/guild/tab_icon1",
    hasDot: () => dots().gift || dots().shop || dots().member,
  },
  chat: {
    page: "GuildBaseViewChat",
    text: "guild19",
    icon: "image/guild/tab_icon2",
    hasDot: () => dots().jigsaw || dots().contact,
  },
  octopus: {
    page: "GuildOctopusNode",
    text: "guild105",
    icon: "image/guild/tab_icon3",
    hasDot: () => guild.guildData.guildOctopusDot,
  },
  match: {
    page: "GuildBaseViewMatch",
    text: "guild208",
    icon: "image/guild/tab_icon4",
    hasDot: () => LoginData.race.raceDot.some(Boolean) || hasGoldWashDot(),
  },
  task: {
    page: "GuildBaseViewTask",
    text: "guild_tabTask",
    icon: "image/guild/tab_icon5",
    hasDot: () => dots().task,
  },
} satisfies Record<string, Tab>;

export type GuildTab = keyof typeof guildTabs;

function mainView() {
  const view = ViewType.GuildMainView;
  return UIView._ins.isOpen(view) ? UIView._ins.getViewComponent<GuildMainView>(view) : null;
}

/** Goes to a tab of the open guild; false when it is closed. */
export function switchTab(tab: GuildTab): boolean {
  const view = mainView();
  view?.onClickBtnToggle(tab);
  return Boolean(view);
}

export const isTabOpen = (tab: GuildTab) => mainView()?.shownTab === tab;
