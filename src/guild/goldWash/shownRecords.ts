import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { guild, ownGuild } from "../guild.ts";
import { goldWashState, guildGoldWashData } from "./GuildGoldWashCtl.ts";

const isOnMap = () => UIView._ins.isShow(ViewType.GuildGoldWashView);

/** For views that both the map and the competitions tab open: the map's state while it is open, else the summary. */
export const shownRecords = () => (isOnMap() ? goldWashState() : guild.goldWash!);

/** The record with their state, for a view's `record`. */
export const shownSource = () => (isOnMap() ? guildGoldWashData : ownGuild);
