import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/ways.ts";
import { ParkingProxy } from "#parking/model/ParkingProxy.ts";
import type { Player } from "../driver/Player.ts";
import type { Views, Way } from "../driver/ways.ts";
import { crowdAway } from "./situations.ts";

const atHome = (...taps: string[]): Way => ({
  goto: "Parking",
  open: async (game) => {
    await game.play(2);
    for (const path of taps) await game.tap(`ParkingView/${path}`);
  },
});

const away = (...taps: string[]): Way => ({
  prepare: (visit) => crowdAway(visit, 8),
  goto: "Parking",
  open: async (game) => {
    await atHome("BtnGoPark").open!(game);
    await game.play(0.5);
    await game.tap(await game.row("Friends", 0));
    await game.play(2);
    for (const path of taps) await game.tap(path);
  },
});

/** The server draws the verdict, so the results are opened by name. */
const result = (view: typeof ViewType.ParkingPKWinView | typeof ViewType.ParkingPKLoseView): Way => ({
  goto: "Parking",
  open: async (game: Player) => {
    await game.play(2);
    const park = ParkingProxy.mineData!;
    const siteData = { siteId: 1, lvl: 7, siteData: park };
    openView(view, { mineHead: "1", carLv: 7, addMoney: 1280, money: park.money, siteData });
  },
});

export const views: Views = {
  ParkingView: [
    { state: "home", ...atHome() },
    { state: "no cards", prepare: ({ player }) => (player.bag.parkExpelCard = 0), ...atHome("BtnProtect") },
    { state: "visiting", ...away() },
  ],
  ParkingParkView: { prepare: ({ player }) => (player.bag.parkGas = 3), ...atHome("site3") },
  ParkingPKSelectView: away("site2/robNode"),
  ParkingPKView: away("site2/robNode", "BtnBegin"),
  ParkingPKWinView: result(ViewType.ParkingPKWinView),
  ParkingPKLoseView: result(ViewType.ParkingPKLoseView),
  ParkingExpelView: atHome("expelNode"),
  ParkingStickView: atHome("stickNode"),
  ParkingExpelCardView: atHome("expelCardNode"),
};
