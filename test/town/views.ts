/*
 * Tells how to reach the town's building views and the summary after an absence, state by state.
 * Most entries shape the current island's shops on the server and then tap the same building
 * button, so the shops decide which view or state comes up. Others go to a place in the town or
 * open a view directly with its arguments.
 */
import { greet } from "#core/flows/greetings.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { openView } from "#core/view/openView.ts";
import { findBuilding } from "#town/trouble/buildings.ts";
import { allTownspeople } from "../../server/core/directory.ts";
import type { Visit } from "../../server/core/visit.ts";
import { finishedIsland } from "../../server/town/heyday.ts";
import { newShop } from "../../server/town/state.ts";
import { output } from "../../server/town/tables/shops.ts";
import { spoil } from "../../server/town/trouble.ts";
import { currentIsland } from "../../server/town/visit.ts";
import type { Views } from "../driver/ways.ts";
import { beRaidedWhileAway, leaveForAnHour } from "./setups.ts";

const build = "MainButton/menu_btn_build";
const islandOf = ({ player }: Visit) => currentIsland(player.town);

/** The town earns enough for the next shop, which others hold. */
function reachHeldShop(visit: Visit) {
  // Takes the first four shops of a finished island 2 in place of the current island's own.
  // `BuildLockView` and the state "nextShop" both start from this.
  islandOf(visit).shops = finishedIsland(2).shops.slice(0, 4);
}

/**
 * The kinds are typed by the third parameter of `spoil`, so they follow any change there. The
 * first townsperson is the culprit each time, and no shop is named here.
 */
const harm = (visit: Visit, ...kinds: Parameters<typeof spoil>[2][]) => {
  for (const kind of kinds) spoil(visit, allTownspeople(visit)[0]!, kind);
};

/** The flow goes on until the last greeting has been closed. */
function beGreeted() {
  // The result of `greet` is deliberately not returned. A caller waiting for it could be held
  // until the greetings are closed, and "events" below still has to tap in one of them.
  greet(true);
}

export const views: Views = {
  BuildCreateView: [
    { state: "shop", prepare: (visit) => islandOf(visit).shops.push(newShop(4)), taps: [build] },
    {
      state: "opening",
      // The fourth shop is spread into a new object, so closing it leaves the one it was taken
      // from as it was.
      prepare: (visit) => islandOf(visit).shops.push({ ...finishedIsland(2).shops[3]!, isOpen: false }),
      taps: [build],
    },
    {
      state: "nextShop",
      // The same shops and the same tap lead to `BuildLockView` further down; `isFreed` is what
      // makes the difference here.
      prepare: (visit) => {
        reachHeldShop(visit);
        islandOf(visit).isFreed = true;
      },
      taps: [build],
    },
    { state: "nextIsland", prepare: (visit) => (islandOf(visit).shops = finishedIsland(2).shops), taps: [build] },
    {
      state: "needsPetScore",
      // Has the shops of "nextIsland", but `splice(0)` empties the list of grown pets in place, so
      // their score is what is lacking.
      prepare: (visit) => {
        islandOf(visit).shops = finishedIsland(2).shops;
        visit.player.pets.adults.splice(0);
      },
      taps: [build],
    },
    { state: "facilities", goto: "buildPublic2_102" },
  ],
  BuildLevelUpView: { goto: "upgrade2_1" },
  BuildExtendTipView: {
    prepare: (visit) => Object.assign(islandOf(visit).shops[0]!, { output: output.stages[0], renovations: 0 }),
    goto: "upgrade2_1",
    taps: ["BuildLevelUpView/BtnUpgrade"],
  },
  BuildVisitorView: { goto: "visitor" },
  BuildSpeedUpView: { goto: "upSpeed" },
  BuildSpeedView: {
    // Puts the shops of all islands, not just the current one, back to the lowest values.
    prepare: ({ player }) => {
      for (const shop of player.town.islands.flatMap(({ shops }) => shops))
        Object.assign(shop, { output: 1, capacity: 1, renovations: 0 });
    },
    taps: [build],
  },

  BuildLockView: { prepare: reachHeldShop, taps: [build] },
  BuildLockSuccessView: { prepare: reachHeldShop, taps: [build, "BuildLockView/BtnWood"] },
  BuildLockDefeatedView: { open: () => openView(ViewType.BuildLockDefeatedView) },
  BuildLockPetHelpView: {
    open: () => openView(ViewType.BuildLockPetHelpView, { desc: i18n.t("ui_pets436", { 1: 2 }), func() {} }),
  },

  BuildTrashView: { happens: (visit) => harm(visit, "fire", "rubbish", "ad"), taps: [build] },
  BuildFixView: {
    // `harm` doesn't say which shop it hits, so the damaged one is looked up and its record copied
    // to the first shop, with the repair ending in 300,000 ms, which is five minutes. If no shop
    // had been harmed, the lookup would throw.
    prepare: (visit) => {
      harm(visit, "fire");
      const [shop] = islandOf(visit).shops;
      shop!.harm = { ...islandOf(visit).shops.find(({ harm }) => harm)!.harm!, fixedAt: visit.now + 300_000 };
    },
    // `findBuilding` runs only when the view is opened, because the town's buildings don't exist
    // yet when this table is made.
    open: () => openView(ViewType.BuildFixView, findBuilding(1)!),
  },

  OfflineView: [
    { state: "calm", prepare: leaveForAnHour, open: beGreeted },
    {
      state: "losses",
      prepare: (visit) => {
        harm(visit, "fire");
        beRaidedWhileAway(visit);
      },
      open: beGreeted,
    },
    {
      state: "events",
      prepare: beRaidedWhileAway,
      // The greeting is started but not awaited, and the tap on its news button follows; its
      // promise is returned so that the caller waits for it.
      open: (game) => {
        beGreeted();
        return game.tap("OfflineView/BtnNews");
      },
    },
  ],
};
