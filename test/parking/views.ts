/*
 * Maps the names of the parking views to recipes that bring a running game to them. Small builders
 * make most recipes: one starts in the player's own park, one walks on to a townsperson's park,
 * and one goes through the list of cars. An entry may also change the server's state through
 * `prepare` before the view is reached. A few views are opened directly with made-up data, without
 * tapping through the game.
 */
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { ParkingProxy } from "#parking/model/ParkingProxy.ts";
import type { Player } from "../driver/Player.ts";
import type { Views, Way } from "../driver/ways.ts";
import { allKindsOfMessages, crowdAway, topCarOnly, waitForOpening } from "./situations.ts";

/**
 * With no taps this stays in the park itself. The other builders reuse its `open`, so the opening
 * pause is kept in one place.
 */
const atHome = (...taps: string[]): Way => ({
  goto: "Parking",
  open: async (game) => {
    await game.play(2);
    for (const path of taps) await game.tap(`ParkingView/${path}`);
  },
});

const away = (...taps: string[]): Way => ({
  // Level 8 replaces the default of 2 for the unprotected car on site 2. Site 3 gets the protected
  // car, so the site in a path chooses between "earning" and "protected".
  prepare: (visit) => crowdAway(visit, 8),
  goto: "Parking",
  open: async (game) => {
    // Reaches the neighbour by way of the player's own park, then takes the first row of the
    // friends list. The taps that follow use full paths, unlike those of `atHome`, which adds the
    // `ParkingView/` prefix itself.
    await atHome("BtnGoPark").open!(game);
    await game.play(0.5);
    await game.tap(await game.row("Friends", 0));
    await game.play(2);
    for (const path of taps) await game.tap(path);
  },
});

const inGarage = (button: string): Way => ({
  goto: "Parking",
  open: async (game) => {
    await atHome("carsNode").open!(game);
    await game.play(0.5);
    await game.tap(`ParkingCarsView/${button}`);
  },
});

/** The server draws the verdict, so the results are opened by name. */
const result = (view: typeof ViewType.ParkingPKWinView | typeof ViewType.ParkingPKLoseView): Way => ({
  goto: "Parking",
  open: async (game: Player) => {
    await game.play(2);
    // Read inside `open`, after the pause, because the recipe is built before any game has loaded
    // the player's park.
    const park = ParkingProxy.mineData!;
    const siteData = { siteId: 1, lvl: 7, siteData: park };
    openView(view, { mineHead: "1", carLv: 7, addMoney: 1280, money: park.money, siteData });
  },
});

/**
 * Spreading `atHome` after `prepare` is harmless, as it brings none of its own. `away` does bring
 * one, which would replace a `prepare` written before it.
 */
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
  ParkingCarsView: [
    { state: "cars", prepare: ({ player }) => (player.bag.parkGas = 3), ...atHome("carsNode") },
    { state: "top level and locked", prepare: topCarOnly, ...atHome("carsNode") },
  ],
  ParkingRecycleView: inGarage("recycleBtn"),
  ParkingAddOilView: inGarage("Fuel/BtnPlus"),
  ParkingCarInfoView: [
    { state: "full", ...atHome("site1/carSpr") },
    { state: "earning", ...away("site2/carSpr") },
    { state: "protected", ...away("site3/carSpr") },
  ],
  ParkingPartsView: atHome("BtnParts"),
  ParkingScoreView: atHome("giftBtn"),
  ParkingMessageView: { prepare: allKindsOfMessages, ...atHome("BtnMessage") },
  ParkingHelpView: atHome("BtnHelp"),
  ParkingEndView: { open: () => openView(ViewType.ParkingEndView, { gold: 75_000, energy: 50, parkExpelCard: 2 }) },
  ParkingUpSpeedView: {
    prepare: (visit) => waitForOpening(visit, 10),
    open: () => openView(ViewType.ParkingUpSpeedView),
  },
};
