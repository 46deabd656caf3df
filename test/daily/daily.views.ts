import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView, openWithReply } from "#core/view/openView.ts";
import type { Views } from "../driver/ways.ts";

const popularize = ["main_btn_activity", "act_popularize"];

export const views: Views = {
  DailyWelfareView: [
    { state: "tasks", taps: ["main_btn_daily", "DailyWelfareView/Toggle2"] },
    { state: "sign-in", taps: ["main_btn_daily", "DailyWelfareView/Toggle1"] },
  ],
  DailyEnergyView: "It is a panel inside the board's FreeDiceView, whose way shows it.",
  OnlineView: { taps: ["onlineItem/BtnOnline"] },
  InviteView: { open: () => openView(ViewType.InviteView) },
  InviteListView: { open: () => openView(ViewType.InviteListView) },
  PopularizeView: [
    { state: "invite", taps: popularize },
    {
      state: "exchange",
      prepare: ({ player }) => (player.bag.popularizeCoin = 45),
      taps: [...popularize, "PopularizeView/Tab"],
    },
  ],
  PopularizeShareListView: { taps: [...popularize, "PopularizeView/BtnList"] },
  ShareToFriendView: { open: () => openView(ViewType.ShareToFriendView) },
  RedFlowerView: { taps: ["main_btn_activity", "act_redFlower"] },
  ComTaskView: {
    prepare: ({ player }) => (player.ladders.redFlower!.score = 100),
    open: () => openWithReply(ServerMsg.red_flower_show, ViewType.ComTaskView),
  },
};
