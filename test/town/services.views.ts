/*
 * Tells, for each view of the town's services, how to bring it on screen, often in several named
 * states. `prepare` and `happens` get a server-side `Visit` and change the player's data, while
 * `goto`, `taps` and `open` act in the running client. `VideoView` gets one state for each of
 * three kinds of offer, built from the same template.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { markFound } from "#town/lostItem/quest.ts";
import type { Visit } from "../../server/core/visit.ts";
import { questRecord } from "../../server/town/lostItem/feature.ts";
import type { Views } from "../driver/ways.ts";
import { offerVideo } from "./setups.ts";

/**
 * Gives a preparation that ends the search `seconds` from the visit's present time. A negative
 * number puts the end in the past: -1 makes it one second overdue, 60 leaves a minute to go.
 * `questRecord` goes first, as the next line uses `current` without a check and would throw on
 * null.
 */
const searchFor = (seconds: number) => (visit: Visit) => {
  questRecord(visit);
  visit.player.lostItems.current!.endsAt = visit.now + seconds * 1000;
};

export const views: Views = {
  VideoView: (["output", "visitor1", "gold2"] as const).map((type) => ({
    state: type,
    happens: offerVideo(type, 52_000),
    taps: ["videoItem"],
  })),
  VideoNewday: [
    { state: "night", open: () => openView(ViewType.VideoNewday, { type: 2, effectTime: false }) },
    {
      state: "skipped",
      // The time is set before the event goes out, so that a listener reading it during the
      // dispatch finds 1300.
      open: () => {
        Global.lastDayNightTime = 1300;
        EventCenter.dispatchEvent(EventConst.RefreshIslandLight);
      },
    },
  ],
  AdServerView: [
    { state: "preview", taps: ["main_btn_adServer", "AdServerView/BtnGift"] },
    { state: "earned", prepare: (visit) => visit.did("video", 10), taps: ["main_btn_adServer"] },
  ],
  AdServerMoreAdView: { goto: "showAdServer" },
  SatisfactionView: [{ taps: ["satisfaction"] }, { state: "help", taps: ["satisfaction", "SatisfactionView/BtnHelp"] }],
  FreighterView: [
    { state: "shop", goto: "cargoShip", taps: ["FreighterView/Ware2/Ware"], wait: 0.6 },
    {
      state: "locked",
      prepare: ({ player }) => (player.bag.prestige = 200),
      goto: "cargoShip",
      taps: ["Ware1/BtnBuy"],
    },
  ],
  EventsLooking: [
    { state: "offered", goto: "lostItem" },
    { state: "failed", prepare: searchFor(-1), goto: "lostItem" },
    {
      state: "found",
      prepare: searchFor(60),
      // The find is marked before going there, and the promise of `goto` is handed on so that the
      // caller can wait for it.
      open: (game) => {
        markFound();
        return game.goto("lostItem");
      },
    },
  ],
  StoreLedgerView: {
    // Each till depends on the shop's id, so shops with different ids show different sums: shop 1
    // holds 1800, shop 3 holds 5400.
    prepare: ({ player }) => {
      for (const shop of player.town.islands.flatMap(({ shops }) => shops)) shop.till = 1800 * shop.id;
    },
    // `collectAllGold` does nothing if no feature has plugged it in, and the wait for `ComReward2`
    // would then be in vain. The reward plays for a while before its button is tapped.
    open: async (game) => {
      services.collectAllGold?.(() => {});
      await game.see("ComReward2");
      await game.play(2);
      await game.tap("ComReward2/eBtn");
    },
  },
};
