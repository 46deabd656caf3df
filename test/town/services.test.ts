/*
 * Drives the town's side services through the real screens: video offers, the advert service,
 * satisfaction, the cargo ship, the ledger, the report of an absence and the search for lost
 * things. A typical test sets the server's state with onServer, lets the client learn of it by a
 * push or a re-read, taps through the view, and compares gold, requests or nodes. All tests share
 * one game, so gold is measured as a difference and counts of videos carry over from test to test.
 * The last test restarts the game and puts the new one in the shared variable.
 */
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { greet } from "#core/flows/greetings.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { Sprite } from "#engine";
import { forgetFound } from "#town/lostItem/quest.ts";
import { islandData } from "#town/model/IslandProxy.ts";
import { satisfaction } from "../../server/town/satisfaction/feature.ts";
import { currentIsland } from "../../server/town/visit.ts";
import { followGuide } from "../driver/guides.ts";
import { Game } from "../driver.ts";
import { beRaidedWhileAway, forgetOffers, offerVideo } from "./setups.ts";

// Offers come only when a test makes them.
vi.mock("../../server/town/videoOffers/tables.ts", async (original) => ({ ...(await original()), offerMinutes: 1e9 }));
// The mock above is hoisted over the imports, so the server already loads with the long interval;
// this lifts it for later imports.
afterAll(() => vi.doUnmock("../../server/town/videoOffers/tables.ts"));

/**
 * Not a constant, because the last test replaces it; afterAll reads the variable when it runs and
 * so stops the restarted game.
 */
let game = new Game();
beforeAll(() => game.start("1001", "veteran", forgetOffers));
afterAll(() => game.stop());

const gone = (path: string) => game.until(() => !game.find(path), 10, `the end of ${path}`);

/**
 * Moves the view to a node in the town before it is tapped. The position is read at the moment of
 * the call, so a node that moves must be looked at again.
 */
async function lookAt(path: string) {
  EventCenter.dispatchEvent(EventConst.IslandFocusBuild, (await game.see(path)).toWorld());
  await game.play(1);
}

it("guides to the first offer, which is free and doubles the income until its buff ends", async () => {
  const { speed } = LoginData;
  // A function, because the same value is compared before the offer, during the buff and after it.
  const rate = () => islandData.islandBuilds[0]!.petVals[4]!;
  const usual = rate();
  await game.play(2);
  game.onServer(offerVideo("output"));
  await game.see("NewGuideNode");
  // Stops the guide partway, while the finger still points into the open view and its place can be
  // checked.
  await followGuide(game, GuideEventType.GuideVideo, { until: 2 });
  await game.play(1);
  // The link to the cards lies below the button.
  const hand = await game.see("GuideFinger");
  const { x, y } = hand.toWorld();
  // The sign of scaleY tells which way the hand is turned: with 1 the point tested is (x + 50, y -
  // 50), with -1 it is (x + 50, y + 50). The link must not lie there, or a player who follows the
  // finger could hit it.
  expect(game.find("VideoView/BtnGotoVip")!.hit({ x: x + 50, y: y - 50 * Math.sign(hand.scaleY) })).toBe(false);
  await followGuide(game, GuideEventType.GuideVideo);
  await gone("SpineVideoVisitor");
  expect(game.sent("/video/watch")).toMatchObject([{ type: "output", rewardType: "0" }]);
  expect([LoginData.speed > speed, rate() > usual, game.find("videoItem")]).toEqual([true, true, null]);
  // The buff ends on the server first, so that a client asking again after its own countdown does
  // not get it back.
  game.onServer(({ player: { town }, now }) => {
    for (const { buffs } of town.islands) buffs[0]!.until = now;
    // As another device would.
    town.islandId = 1;
  });
  islandData.islandBuffs[0]!.islandBuffRemain = 1;
  await game.until(() => LoginData.speed === speed);
  expect(rate()).toBe(usual);
  // Puts the server back on the island that the client shows, since the later tests go on with the
  // same game.
  game.onServer(({ player: { town } }) => (town.islandId = islandData.islandIdx));
  // A shop on another island has used up its goods.
  LoginData.speed += 1000;
  // The speed now stands 1000 too high, and the wait ends only when it has returned to exactly the
  // value from before the offer.
  LoginData.goods.elsewhere = 1;
  await game.until(() => LoginData.speed === speed);
});

it("drains an offer only while its view is closed", async () => {
  game.onServer(offerVideo("gold1", 500));
  await game.see("videoItem");
  // With 4 left, an offer that drained behind its open view would be gone after the 5 played
  // there. It must still be found 1 later, and then run out by itself.
  LoginData.video.showTime = 4;
  await game.tap("videoItem");
  await game.play(5);
  await game.tap("VideoView/BtnClose");
  await game.play(1);
  expect(game.find("videoItem")).not.toBeNull();
  await gone("videoItem");
});

it("shows an offer whose push was lost as soon as the state is read again, but only once", async () => {
  // The offer is written straight into the state, so no push announces it and only the re-read can
  // show it.
  game.onServer(({ player: { town } }) => (town.offer = { type: "gold2", gold: 900 }));
  DataProxy.rereadState();
  await game.see("videoItem");
  EventCenter.dispatchEvent(EventConst.hideVideoGate);
  // The test does not take the offer off the server, so this re-read can bring it again; the
  // client has to remember that it was already shown.
  DataProxy.rereadState();
  await game.play(2);
  expect(game.find("videoItem")).toBeNull();
});

it("repeats a failed claim without another video, and brings the visitors", async () => {
  // The spy lets the real method run and only counts its calls.
  const showVideo = vi.spyOn(services as Required<typeof services>, "showVideo");
  const { gold } = LoginData;
  game.onServer(offerVideo("visitor1", 500));
  await game.tap("videoItem");
  game.failNext("/video/watch", "status");
  await game.tap("VideoView/btnVideo");
  await game.play(1);
  // The second tap repeats the claim alone. The totals below show it: one video for two taps, and
  // the 500 gold paid once.
  await game.tap("VideoView/btnVideo");
  await game.see("SpineFireworks");
  await game.takeRewards();
  expect([showVideo.mock.calls.length, LoginData.gold - gold, LoginData.ultimateServiceVideo]).toEqual([1, 500, 1]);
});

it("draws the gate's icon from the offer that it opens", async () => {
  game.onServer(offerVideo("gold1", 500));
  await game.tap("videoItem");
  // The offer is exchanged while its view is open, so the icon drawn for gold1 is out of date when
  // the view closes and must be drawn anew.
  LoginData.video = { ...LoginData.video, type: "output" };
  await game.tap("VideoView/BtnClose");
  expect((await game.see("videoItem/Icon")).getComponent(Sprite)!.src).toBe("image/video/merge/main_video2");
});

it("skips the night, also after an advert that has taken the player out of the game", async () => {
  // The server and the client each keep their own time of day, so both are set: the server's
  // sunFrom goes back 1,200,000 ms, which is 20 minutes.
  game.onServer(({ player, now }) => (player.town.sunFrom = now - 1_200_000));
  LoginData.dayNight.now = 1260;
  game.onServer(offerVideo("passNight", 500));
  await game.tap("videoItem");
  await game.tap("VideoView/btnVideo");
  await game.see("ComReward2/eBtn");
  // The re-read falls between the claim and the tap that takes the reward, as when the player
  // comes back from an advert. The new day must still play afterwards.
  DataProxy.rereadState();
  await game.play(0.5);
  await game.tap("ComReward2/eBtn");
  await game.see("VideoNewday");
  await game.play(1.4);
  expect([game.text("VideoNewday/Words"), DataProxy.isDay()]).toEqual(["07:00", true]);
  await gone("VideoNewday");
});

it("opens the advert service after the day's videos", async () => {
  game.onServer(offerVideo("gold1", 500));
  await game.see("videoItem");
  await game.tap("main_btn_adServer");
  await game.tap("AdServerView/BtnOpen/BtnGot");
  // Too few videos have been watched, so the button must not send a request.
  expect(game.sent("/video/ultimate-service/open")).toEqual([]);
  await game.tap("AdServerView/BtnMoreAd");
  await game.see("AdServerMoreAdView");
  // The row is found by its progress text. That progress comes from the shared game, so a claim
  // added to or removed from an earlier test may change the 2/5.
  const home = game.findAll("AdServerMoreAdView/Progress").find((bar) => game.text(bar) === "2/5");
  // On a slow device the main screen is late.
  const { frame } = game;
  game.frame = 0.15;
  // The search starts two levels above the bar, so it finds the button of that row and not one of
  // another row.
  await game.tap(game.find("BtnGo", home!.parent!.parent!)!);
  await gone("AdServerView");
  await game.see("videoItem/FingerItem");
  game.frame = frame;

  // Enters eight videos on the server at once instead of playing them; the client has to notice by
  // itself, which the next wait checks.
  game.onServer((visit) => visit.did("video", 8));
  await game.until(() => LoginData.ultimateServiceDot);
  await game.tap("main_btn_adServer");
  await game.tap("AdServerView/BtnGift");
  await game.takeRewards();
  await game.tap("AdServerView/BtnOpen/BtnGot");
  await game.see("SpineVideoVisitor");
  expect([islandData.islandBuffs.length, LoginData.ultimateServiceDot]).toEqual([2, 0]);
  // Waits for the visitors to leave, so that they do not run on into the next test.
  await gone("SpineVideoVisitor");
});

it("ends an offer whose claim got no reply, and gives the next one only for a new video", async () => {
  const showVideo = vi.spyOn(services as Required<typeof services>, "showVideo");
  // The spy set in an earlier test was never restored, and spying again keeps its calls, so they
  // are cleared here.
  showVideo.mockClear();
  const { gold } = LoginData;
  for (let round = 1; round <= 2; round++) {
    game.onServer(offerVideo("gold1", 500));
    await game.tap("videoItem");
    if (round === 1) game.failNext("/video/watch", "lost");
    await game.tap("VideoView/btnVideo");
    // Only the second round shows a reward to take, as the first claim gets no reply. Its 500 gold
    // must still arrive, which makes 1000 for two videos.
    if (round === 2) await game.takeRewards();
    await gone("VideoView");
  }
  expect([showVideo.mock.calls.length, LoginData.gold - gold]).toEqual([2, 1000]);
});

it("shows the satisfaction, and the special visitor coming", async () => {
  await game.tap("satisfaction");
  await game.see("SatisfactionView");
  // The pair holds two counts, and the percentage is the first one's share, rounded down: 2 of 3
  // gives 66%, 29 of 100 gives 29%. A sum of zero or a missing second count shows the text for
  // "not open yet" instead.
  for (const [counts, percent] of [
    [[0, 0], "未开启"],
    [[5], "未开启"],
    [[29, 71], "29%"],
    [[2, 1], "66%"],
  ] as const) {
    islandData.satisfaction = [...counts];
    EventCenter.dispatchEvent(EventConst.RefreshSatisfaction);
    expect(game.text("SatisfactionView/Percent")).toBe(percent);
  }
  await game.tap("SatisfactionView/Role2");
  expect(game.text("SatisfactionView/About")).toContain("机器人");
  for (const state of ["特殊游客正在赶来", "特殊游客已到达"]) {
    game.onServer((visit) => {
      // The guest's time is ended and the duty run by hand, so each round moves the visitor one
      // state further without waiting.
      currentIsland(visit.player.town).guest!.until = visit.now;
      satisfaction.duties.specialVisitor.run(visit);
    });
    await game.until(() => game.text("SatisfactionView/State") === state);
    // The space in the pattern matters: the state's own text has none before these characters, so
    // only a separate mark in the view can match.
    const isMarked = / 已到达/.test(game.text("SatisfactionView"));
    expect(isMarked).toBe(state.includes("已到达"));
  }
  await game.tap("SatisfactionView/BtnClose");
});

it("buys from the cargo ship, flies the goods to their shop, and sees the ship leave", async () => {
  const { gold, wood } = LoginData;
  const [timber, goods] = islandData.cargoShip.list;
  await lookAt("FreighterBoatItem/Boat");
  await game.tap("FreighterBoatItem/Boat");
  await game.tap("Ware1/BtnBuy");
  await game.tap("Ware2/BtnBuy");
  await game.see("Ware2/TipGot");
  // Both wares are paid in gold, but only the first adds wood; the second is goods, which fly to
  // their shop once the view is closed.
  expect([gold - LoginData.gold, LoginData.wood - wood]).toEqual([timber!.costNum + goods!.costNum, timber!.cnt]);
  await game.tap("FreighterView/BtnClose");
  await game.see("BuildFreighter");

  // The arrival is set to 1,796 seconds ago, four short of half an hour, so the ship soon leaves
  // while its view is open. The view and the boat must then go without a tap.
  game.onServer(({ player, now }) => (player.cargoShip.arrivesAt = now - (30 * 60 - 4) * 1000));
  DataProxy.syncCargo();
  await game.tap("FreighterBoatItem/Boat");
  await game.see("FreighterView");
  await gone("FreighterView");
  await gone("FreighterBoatItem/Boat");
  expect(game.text("FreighterBoatItem/Counters")).toBe("2/12");
});

it("lists in the ledger what the server paid", async () => {
  const { gold } = LoginData;
  services.collectAllGold?.(() => {});
  await game.takeRewards();
  await game.see("StoreLedgerView");
  // The total has to match the gold that really came in, not a sum that the client worked out
  // beforehand.
  expect(game.text("StoreLedgerView/Total")).toBe(formatNum(LoginData.gold - gold));
  expect(game.find("StoreLedgerView/Island1/Shops")).toBeNull();
  await game.tap("StoreLedgerView/Island2/Shop1");
  await game.tap("BuildLevelUpView/BtnClose");
  await game.play(1);
  // Going to a shop from the ledger must close the ledger for good; it may not return when the
  // shop's panel closes.
  expect(game.find("StoreLedgerView")).toBeNull();
});

it("lists the events of an absence, and keeps the extra claim after a failure", async () => {
  game.onServer(beRaidedWhileAway);
  DataProxy.rereadState();
  await game.play(0.5);
  const { gold, offlineInfo } = { ...LoginData, ...islandData };
  // The sum is fixed before the claim, because the claim may change the record it is read from.
  const owed = offlineInfo.gold + offlineInfo.extraGold;
  expect(offlineInfo).toMatchObject({ steal: 5200, ad: 800, attack: 1500 });
  greet(true);
  await game.tap("OfflineView/BtnSteal");
  await game.until(() => game.findAll("PageNews/Words").length === 3);
  await game.play(0.5);
  await game.tap("OfflineView/BtnNews");
  await gone("PageNews");
  // The news was opened from one button and closed from another, and has cost a single request.
  expect(game.sent("/msg/show")).toHaveLength(1);
  game.failNext("/player/got-offline-reward", "status");
  await game.tap("OfflineView/BtnOffline");
  await game.play(1);
  // The first claim failed, so this one has to pay the extra gold as well: the gain must equal the
  // full sum owed.
  await game.tap("OfflineView/BtnOffline");
  await game.takeRewards();
  expect(LoginData.gold - gold).toBe(owed);
});

it("sees the ship sail in, and offers ways to gold when a ware costs too much", async () => {
  // The ship is due in two seconds, so the client sees it on its way before it lies in the
  // harbour.
  game.onServer(({ player, now }) => (player.cargoShip.arrivesAt = now + 2000));
  DataProxy.syncCargo();
  await game.see("FreighterBoatItem/icon0");
  await game.goto("cargoShip");
  await game.see("FreighterView");
  const requests = game.sent("/cargo-ship/got").length;
  // The first call does nothing, so the real alert does not open over the harbour, but its
  // argument is still recorded.
  const shortage = vi.spyOn(DataProxy, "alertForNoWoodOrGold").mockImplementationOnce(() => {});
  // A price one above the player's gold is the smallest shortage; the purchase must stop in the
  // client, with no new request for the ware.
  islandData.cargoShip.list[0]!.costNum = LoginData.gold + 1;
  await game.tap("Ware1/BtnBuy");
  await gone("FreighterView");
  expect([shortage.mock.calls, game.sent("/cargo-ship/got").length]).toEqual([[["gold"]], requests]);
});

it("searches again after a video, and keeps the found thing's reward over a restart", async () => {
  await game.goto("lostItem");
  await game.tap("EventsLooking/BtnMain");
  await game.see("EventsLookingItem");
  // Leaves the search three seconds, so that it runs out while its view is open.
  game.onServer(({ player, now }) => (player.lostItems.current!.endsAt = now + 3000));
  await game.goto("lostItem");
  await game.see("EventsLooking");
  EventCenter.dispatchEvent(EventConst.EventsLookingGateRefresh);
  await gone("EventsLookingItem");
  expect(game.text("EventsLooking/Desc")).toContain("时间到了");
  // Starts the search anew after its time has run out, and the thing can then be found in the
  // town.
  await game.tap("EventsLooking/BtnMain");
  await gone("EventsLooking");
  await lookAt("EventsLookingItem");
  await game.tap("EventsLookingItem");
  await game.tap("EventsLooking/BtnClose");

  game.onServer(({ player, now }) => (player.lostItems.current!.endsAt = now));
  // Gold and reward are noted before the restart, which reads the state afresh.
  const { gold } = LoginData;
  const reward = islandData.lostItem.rewards.gold!;
  // As on another device.
  forgetFound();
  // The restarted game goes into the shared variable, so the steps below and afterAll work with
  // the running one.
  game = await game.restart();
  await game.tap("eventsLookingGate");
  await game.tap("EventsLooking/BtnMain");
  await game.takeRewards();
  expect(game.find("eventsLookingGate")).toBeNull();
  // The reward is checked in the server's bag, so a sum shown only on the client would not pass.
  expect(game.onServer(({ player }) => player.bag.gold)).toBe(gold + reward);
});
