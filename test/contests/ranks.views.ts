/*
 * Describes how to bring up each ranking view and pop-up, by taps from the town, by a jump to a
 * feature, or by opening it directly. Pop-ups about changed places get their numbers written into
 * the client's state first.
 */
import { ViewManager } from "#core/flows/ViewManager.ts";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView, openWithReply } from "#core/view/openView.ts";
import type { Player } from "../driver/Player.ts";
import type { Views } from "../driver/ways.ts";

/**
 * Waits until the tabs are on screen before it looks for the second one, as the list of tabs is
 * empty until then.
 */
const secondTab = async (game: Player, tabs: string) => game.tap(game.findAll("Tab", await game.see(tabs))[1]!);

export const views: Views = {
  RankZoneView: [
    { state: "output", taps: ["main_btn_menu", "m_rank"] },
    { state: "pets", open: () => services.showRankView?.("pet") },
    { state: "all zones", taps: ["main_btn_menu", "m_rank"], open: (game) => secondTab(game, "ZoneTabs") },
  ],
  RankZonePetView: { goto: "upPetScore", taps: ["PetScoreUpView/BtnRank", "RankZonePetView/pet10040"] },
  PetScoreUpView: { goto: "upPetScore" },
  RankView: {
    open: (game) => {
      // This view is built from the server's answer, so the tabs appear only after the reply;
      // secondTab waits for them.
      openWithReply(ServerMsg.rank_show, ViewType.RankView);
      return secondTab(game, "RankView/Tabs");
    },
  },
  RankChangeDownView: {
    open: () => {
      Object.assign(LoginData.rankZoneDecline, { now: 38, declineVal: -12 });
      openView(ViewType.RankChangeDownView);
    },
  },
  RankUpView: {
    open: () => {
      // Has to be set before showRankUp, which tells the places held in this field.
      Global.addRank = 12;
      ViewManager._ins.showRankUp();
    },
  },
};
