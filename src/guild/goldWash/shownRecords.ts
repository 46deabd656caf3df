import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { guild } from "../guild.ts";
import { goldWashState } from "./GuildGoldWashCtl.ts";

/** For views that both the map and the competitions tab open: the map's state while it is open, else the summary. */
export const shownRecords = () => (UIView._ins.isShow(ViewType.GuildGoldWashView) ? goldWashState() : guild.goldWash!);
