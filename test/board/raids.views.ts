/*
 * Gives, for each view of raids and visits on the board, the way by which a test player gets to
 * see it. Most ways have `prepare` put an event into the player's state on the server, go to the
 * board by `goto`, and let `open` do the rest on the client. Views that need no such event are
 * opened directly by `openView`. Several states of one view share their way by spreading the
 * result of `standOn` or `robbery` and add their own `wait`.
 */
import { QipanInfoData } from "#board/model/DiceProxy.ts";
import type { EnemyRankEntry } from "#board/raids/wire.ts";
import type { DiceGridType } from "#board/wire.ts";
import { IslandAttackData } from "#core/state/IslandAttackData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { Button } from "#engine";
import { damage, foil } from "../../server/board/raids/harm.ts";
import { bringRedBag } from "../../server/board/redBags/feature.ts";
import { allTownspeople } from "../../server/core/directory.ts";
import type { Visit } from "../../server/core/visit.ts";
import type { Player } from "../driver/Player.ts";
import type { Views } from "../driver/ways.ts";
import { landOn } from "./landOn.ts";

/** The board takes up an attack, an advert or a red bag by itself. */
const standOn = (kind: DiceGridType) => ({ prepare: (visit: Visit) => landOn(visit, kind, 2), goto: "dice" });

/**
 * The board plays for 2.5 seconds before the splash is opened over it, while the other splashes in
 * `views` are opened without going to the board.
 */
const splashOnBoard = async (game: Player) => {
  await game.play(2.5);
  openView(ViewType.EventsRedbag);
};

/**
 * Reaches the hit through the button of the first row in the list, so the attack takes the same
 * path as a player's. `getCaught` skips the list and opens the map view itself.
 */
const attackFirst = async (game: Player) => {
  await game.see("AttackView");
  await game.play(1);
  await game.tap(await game.row("baseList", 0, "ad_btn1"));
};

const getCaught = async (game: Player) => {
  await game.see("AttackView");
  // The outcome is in the shared state before the view opens. The `!` below checks nothing at run
  // time, so an empty attack list would hand the view undefined.
  Object.assign(IslandAttackData, { success: false, islandId: 1, buildId: 1 });
  openView(ViewType.AttackMapView, QipanInfoData.attackList[0]!);
};

/**
 * Takes the outcome first and returns the opener, so "stopped" and "visitors" differ in `success`
 * and their wait alone.
 */
const showAdvert = (success: boolean) => async (game: Player) => {
  await game.see("AdView");
  // The `as const` keeps 11 and 13 as literal types, so the names are typed as `ad_visitor11` and
  // `ad_visitor13` and not as plain strings.
  const specialVisitors = ([11, 13] as const).map((id) => ({ id, name: `ad_visitor${id}` as const, bet: 2 }));
  const info = { success, addPerson: 4, specialVisitors, day3: QipanInfoData.day3 };
  openView(ViewType.AdActionView, { playerInfo: QipanInfoData.adList[0]!, info });
};

/**
 * Both the number of safes to open and the outcome are set here. The spread in `views` adds just
 * the state's name and its wait.
 */
const robbery = (opened: number, success = true) => ({
  goto: "dice",
  prepare: (visit: Visit) => {
    landOn(visit, "steal", 2);
    // Has to follow `landOn`, because it writes into the `stealInfo` of the event and would throw
    // if there were none.
    visit.player.board.event.stealInfo!.success = success;
  },
  open: async (game: Player) => {
    await game.play(2.5);
    openView(ViewType.StealView);
    await game.play(1);
    // Safes count from 1 and are tapped one after the other: `robbery(2)` taps box1 and box2,
    // `robbery(3)` goes on to box3.
    for (let safe = 1; safe <= opened; safe++) await game.tap(`StealView/box${safe}`);
  },
});

export const views: Views = {
  EventsAttack: { open: () => openView(ViewType.EventsAttack), wait: 0.7 },
  EventsAd: { open: () => openView(ViewType.EventsAd), wait: 0.7 },
  EventsSteal: { open: () => openView(ViewType.EventsSteal), wait: 0.7 },
  EventsRedbag: { goto: "dice", open: splashOnBoard, wait: 0.7 },
  EventsBusiness: { open: () => openView(ViewType.EventsBusiness), wait: 0.7 },
  AttackView: standOn("attack"),
  AttackMapView: [
    { state: "hit", ...standOn("attack"), open: attackFirst, wait: 4 },
    { state: "caught", ...standOn("attack"), open: getCaught, wait: 3 },
  ],
  AdView: standOn("ad"),
  AdActionView: [
    { state: "stopped", ...standOn("ad"), open: showAdvert(false), wait: 3 },
    { state: "visitors", ...standOn("ad"), open: showAdvert(true), wait: 4.5 },
  ],
  StealView: [
    { state: "safes", ...robbery(2), wait: 2 },
    { state: "result", ...robbery(3), wait: 7 },
    { state: "caught", ...robbery(3, false), wait: 5 },
  ],
  RedbagNewView: { ...standOn("redBag"), wait: 1.5 },
  RedbagGain: { happens: (visit) => bringRedBag(visit, visit.now), open: tapRedBag },
  AttackInfoView: [
    {
      state: "damage",
      // `void` drops whatever `damage` returns, so the callback itself yields undefined. The first
      // of the townspeople serves as the culprit.
      happens: (victim) => void damage({ victim, culprit: allTownspeople(victim)[0]! }, "fire"),
      taps: ["NoticeBanner"],
    },
    {
      state: "foiled",
      happens: (victim) => foil({ victim, culprit: allTownspeople(victim)[0]! }, "attack"),
      taps: ["NoticeBanner"],
    },
  ],
  AttackRankView: [
    { state: "list", goto: "enemy" },
    { state: "help", goto: "enemy", taps: ["AttackRankView/BtnHelp"] },
  ],
  // The enemies of some nights fill more than the screen.
  WantedView: { goto: "enemy", open: tapEnemy },
};

/**
 * A function declaration, like `tapRedBag`, because `views` above refers to it while the module is
 * still loading. A `const` down here would not be initialised yet.
 */
async function tapEnemy(game: Player) {
  // The row is chosen by its data, a `canRevenge` above 0, and not by its position.
  await game.tap(await game.row<EnemyRankEntry>("EnemyList", ({ canRevenge }) => canRevenge > 0, "Btn"));
}

/** The sender waits at the pier, which may be off the screen. */
async function tapRedBag(game: Player) {
  // Calls the click handler directly, so the button need not be within reach of a tap. If the node
  // has no Button or no handler, nothing happens and no error is raised.
  (await game.see("BtnRedbag")).getComponent(Button)?.onClick?.();
}
