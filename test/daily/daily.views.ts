/*
 * Describes how the driver reaches the views of the daily features, by taps from the town or by
 * opening them directly. The campaign and sharing views need more than that: one has its data
 * requested first, the other depends on what the platform can do, and two helpers see to this.
 */
import { ask } from "#core/net/ask.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView, openWithReply } from "#core/view/openView.ts";
import { StandInFriends } from "#platform/host/standIn/StandInFriends.tsx";
import { platform } from "#platform/platform.ts";
import type { Views } from "../driver/ways.ts";

/** Its button shows only where players can share. */
async function openCampaign() {
  // Awaited, so that the reply is in before the view opens.
  await ask("/popularize/show", {});
  openView(ViewType.PopularizeView);
}

function shareOn(friends?: StandInFriends) {
  // Without friends the function is removed, which also clears what an earlier way has set.
  platform.api.getOpenDataContext = friends && (() => friends);
  openView(ViewType.ShareToFriendView);
}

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
    { state: "invite", open: openCampaign },
    {
      state: "exchange",
      prepare: ({ player }) => (player.bag.popularizeCoin = 45),
      open: async (game) => {
        await openCampaign();
        // Returned, so that the driver can wait for the tap.
        return game.tap("PopularizeView/Tab");
      },
    },
  ],
  PopularizeShareListView: {
    open: async (game) => {
      await openCampaign();
      return game.tap("PopularizeView/BtnList");
    },
  },
  ShareToFriendView: [
    { open: () => shareOn(new StandInFriends(() => {})) },
    { state: "no host", open: () => shareOn() },
  ],
  RedFlowerView: [
    { taps: ["main_btn_activity", "act_redFlower"] },
    {
      state: "frame won before",
      prepare: ({ player }) => (player.bag.avatarFrame14 = 1),
      taps: ["main_btn_activity", "act_redFlower"],
    },
  ],
  ComTaskView: {
    prepare: ({ player }) => (player.ladders.redFlower!.score = 100),
    // The server's reply is handed to the view as its data, so the score must be set before.
    open: () => openWithReply(ServerMsg.red_flower_show, ViewType.ComTaskView),
  },
};
