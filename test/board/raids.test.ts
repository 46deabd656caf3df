/*
 * Plays raids, red bags and warrants from the client's side, with notices, news and guides. A test
 * sets up the event on the server, then taps through the views and compares what they show with
 * what was paid. One game serves all the tests, and their order matters: the warrant issued early
 * on supplies the wanted enemy of the first attack, and each guided first visit to a cell ends its
 * guide, so that later visits go without.
 */
import { afterAll, beforeAll, expect, it, onTestFinished } from "vitest";
import { QipanInfoData } from "#board/model/DiceProxy.ts";
import { diceRoll } from "#board/model/DiceRoll.ts";
import type { EnemyRankEntry } from "#board/raids/wire.ts";
import type { DiceGridType } from "#board/wire.ts";
import type { Payload } from "#core/declared.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { Global } from "#core/state/Global.ts";
import { IslandAttackData } from "#core/state/IslandAttackData.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNumExp } from "#core/utils/numbers.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Button, stage } from "#engine";
import { ChatType } from "#social/chat/wireKinds.ts";
import { damage, foil } from "../../server/board/raids/harm.ts";
import { advert } from "../../server/board/raids/tables.ts";
import { bringRedBag, sendRedBag } from "../../server/board/redBags/feature.ts";
import { allTownspeople, personOf } from "../../server/core/directory.ts";
import { setGuideStep } from "../../server/guide/progress.ts";
import { befriend } from "../../server/social/friends/friendships.ts";
import { followGuide, guideView } from "../driver/guides.ts";
import type { Failure } from "../driver/Network.ts";
import { Game } from "../driver.ts";
import { landOn } from "./landOn.ts";

const { GuideAttackEvent, GuideAdEvent, GuideRedbagEvent, GuideStealEvent } = GuideEventType;
const game = new Game();

const rollEnds = () => game.until(() => diceRoll.stage === "rest");

async function rollOnto(kind: DiceGridType) {
  // The server makes the move first, at a bet of 2, and the tap on the roll button then plays it
  // on the client.
  game.onServer((visit) => landOn(visit, kind, 2));
  await game.play(0.5);
  await game.tap("NewDiceView/BtnRoll");
}

beforeAll(() =>
  game.start("1001", "veteran", (visit) => {
    // The guides go back to their start, so that the first landing on each of these cells is a
    // guided one.
    for (const guide of [GuideAttackEvent, GuideAdEvent, GuideRedbagEvent, GuideStealEvent])
      setGuideStep(visit, guide, 0);
    visit.player.bag.wantedCard = 0;
  }),
);
afterAll(() => game.stop());

// The empty row passes no arguments, so failures is empty and failNext gets nothing to fail. The
// other row loses the first reply.
it.each([[], ["lost"]] as Failure[][])("accepts a townsperson's red bag on the island %s", async (...failures) => {
  game.onServer((visit) => bringRedBag(visit, visit.now));
  (await game.see("BtnRedbag")).getComponent(Button)?.onClick?.();
  game.failNext("/red-bag/got-receive-red-bag", ...failures);
  await game.tap("RedbagGain/BtnGot");
  // The reward view is expected only when the reply arrives. After a lost one it is enough that
  // the red bag disappears everywhere.
  if (!failures.length) await game.closeRewards("ComReward2");
  await game.until(() => !game.find("RedbagGain") && !game.find("RedbagHead"), 30);
  expect(LoginData.receiveRedBagList).toEqual([]);
});

it("opens a gift from the news that tell of it", async () => {
  game.onServer((visit) => bringRedBag(visit, visit.now));
  await game.see("RedbagHead");
  await game.tapInTurn("main_btn_menu", "m_news");
  await game.tap(await game.row("NewsView", 0));
  await game.tap("RedbagGain/BtnGot");
  await game.closeRewards("ComReward2");
  await game.until(() => !game.find("NewsView/Gift") && !game.find("RedbagHead"));
  await game.tap("NewsView/BtnClose");
});

it.each([
  [0, "一点心意"],
  [1, "谢谢你之前送我的礼盒"],
])("has a friend who got %d red bags before say: %s", async (sent, words) => {
  game.onServer((visit) => {
    const friend = visit.of(allTownspeople(visit)[0]!.uid)!;
    befriend(visit, friend);
    // The count is kept by the one who gave, under the friend's id. With 0 the friend sends plain
    // wishes, with 1 they give thanks for the earlier gift.
    visit.player.redBags.sent[friend.player.uid] = sent;
    sendRedBag(friend, visit, { energy: 1 });
  });
  (await game.see("BtnRedbag")).getComponent(Button)?.onClick?.();
  await game.see("RedbagGain");
  expect(game.text("RedbagGain")).toContain(words);
  await game.tap("RedbagGain/BtnGot");
  await game.closeRewards("ComReward2");
});

it("buys a warrant card once when the shop's reply is lost", async () => {
  const { diamond } = LoginData;
  openView(ViewType.WantedView);
  game.failNext("/shop/buy-diamond-item", "lost");
  await game.tap("WantedView/BtnDiamond");
  await game.tap("DiamondConfirmView/BtnSure");
  await game.until(() => LoginData.wantedCard === 1, 30);
  // The purchase went through although its reply was lost, so the confirmation must close and the
  // diamonds must have fallen.
  expect([game.find("DiamondConfirmView"), LoginData.diamond < diamond]).toEqual([null, true]);
  expect(game.text("WantedView/CntLabel")).toContain("1");
  await game.expectSameHoldings();
  await game.tap("WantedView/BtnClose");
  // The card is removed on the server and on the client, because the next test has to start
  // without one and buy it on the way.
  game.onServer(({ player }) => (player.bag.wantedCard = 0));
  LoginData.wantedCard = 0;
});

it("goes from the notice of an attack to a warrant, buying the card on the way", async () => {
  game.onServer((victim) => damage({ victim, culprit: allTownspeople(victim)[9]! }, "rubbish"));
  await game.tap("NoticeBanner");
  await game.tap("AttackInfoView/BtnWanted");
  await game.tap("WantedView/BtnDiamond");
  await game.tap("DiamondConfirmView/BtnSure");
  await game.closeRewards("ComReward2");
  // Buying the card does not issue the warrant, so the player goes back from the details and
  // confirms it there.
  await game.tap("AttackInfoView/BtnWanted");
  await game.tap("WantedView/BtnWanted");
  await game.until(() => !game.find("WantedView"));
  expect(game.text("AttackInfoView/BtnWanted/Words")).toContain("正在被通缉中");
  await game.tap("AttackInfoView/BtnClose");
  await game.goto("enemy");
  await game.play(2);
  expect(game.findAll("EnemyList/Btn")).toHaveLength(3);
  await game.tap("AttackRankView/BtnBack");
});

it("offers no card for a warrant on a beginner", async () => {
  const beginner = game.addPlayer(1002, "settled").uid;
  game.onServer((victim) => damage({ victim, culprit: personOf(victim.of(beginner)!) }, "rubbish"));
  await game.tap("NoticeBanner");
  // Waits after the tap, so that a view opened late would still be noticed. The same holds for the
  // enemy list below, the other way to a warrant.
  await game.tapAndWait("AttackInfoView/BtnWanted");
  expect(game.find("WantedView")).toBeNull();
  await game.tap("AttackInfoView/BtnClose");
  await game.goto("enemy");
  await game.tapAndWait(await game.row<EnemyRankEntry>("EnemyList", ({ uid }) => uid === beginner, "Btn"));
  expect(game.find("WantedView")).toBeNull();
  await game.tap("AttackRankView/BtnBack");
});

it("shows only the new culprit after navigation has closed the details, and a guild request after the raids", async () => {
  const culprits = game.onServer((visit) => allTownspeople(visit).slice(10, 12));
  const request = { typeIcon: "fruit", extraData: { fruitId: 2, cnt: 3 } };
  // The guild request is sent before the raids, yet its notice must wait until both raids have
  // been shown.
  EventCenter.dispatchEvent(EventConst.RefreshAttackNode, request as Payload<"RefreshAttackNode">);
  for (const culprit of culprits) {
    game.onServer((victim) => foil({ victim, culprit }, "attack"));
    await game.play(0.5);
    await game.tap("NoticeBanner");
    await game.see("AttackInfoView");
    // A second head or the first culprit's name would mean that the details closed by navigation
    // had been left behind.
    expect([game.findAll("AttackInfoView/Head").length, game.text("AttackInfoView/NameLabel")]).toEqual([
      1,
      culprit.name,
    ]);
    UIView._ins.closeAllView();
    await game.play(1);
  }
  expect(game.text("NoticeBanner/label")).toBe(i18n.t("guild265"));
  await game.tap("NoticeBanner");
  await game.play(1);
  UIView._ins.closeAllView();
  await game.play(1);
  expect(game.find("NoticeBanner")).toBeNull();
});

it("takes a guild request off the notice bar once somebody has helped", async () => {
  const line = { id: 9001, type: ChatType.ChatGuildMsgAsking, uid: 1002, name: "A", content: "1" };
  game.server.push(1001, "guild:chat", line, line.uid);
  await game.see("NoticeBanner");
  // The push names the line by its id, which ties the help to the request that the notice bar is
  // showing.
  game.server.push(1001, "guild:help", line.id, line.uid);
  await game.until(() => !game.find("NoticeBanner"));
});

it("guides the first attack, which hits the wanted enemy and pays by the bet", async () => {
  await game.goto("dice");
  await game.play(2);
  // Read before the roll, so the difference below holds everything the attack has paid.
  const { gold } = LoginData;
  await rollOnto("attack");
  await game.see("AttackView/wanted");
  await followGuide(game, GuideAttackEvent, { until: 3 });
  // The rewards are stated for a bet of 1 and the roll was made at 2, so a reward of 500 has to
  // add 1,000.
  expect(LoginData.gold).toBe(gold + IslandAttackData.rewards.gold! * 2);
  await followGuide(game, GuideAttackEvent);
  await rollEnds();
});

it("ends a raid at a tap beside its only button", async () => {
  await rollOnto("attack");
  await game.tap(await game.row("AttackView", 0, "ad_btn1"));
  await game.see("AttackMapView/btnClose");
  await game.play(1.2);
  // This point lies beside the close button, whose appearance was awaited above. The tap has to
  // end the raid all the same.
  await game.tapAt({ x: 375, y: 700 });
  await game.until(() => !game.find("AttackMapView"));
  await rollEnds();
});

it("guides the first advert, which nobody stops", async () => {
  const { stopped } = advert;
  advert.stopped = 1;
  // The table is shared by the whole module, so the old value is put back even if the test fails.
  onTestFinished(() => void Object.assign(advert, { stopped }));
  await rollOnto("ad");
  // Whom the finger does not point at is as good.
  await followGuide(game, GuideAdEvent, { at: { 1: async () => game.tap(await game.row("AdView", 1, "ad_btn1")) } });
  // With stopped at 1, a guided advert must still go through without the sign of failure.
  expect(game.find("AdActionView/failNode")).toBeNull();
  await game.tap("AdActionView/okBtn");
  await rollEnds();
  expect(game.sent("/ad/paste")).toHaveLength(1);
});

it("guides the first robbery, and counts up what the server has paid", async () => {
  const { gold } = LoginData;
  await rollOnto("steal");
  // Any safe will do, and the guide goes on about the open one.
  const opens = () => game.tap("StealView/box2");
  const reads = async () => {
    // The finger has to point at the opened box first, since a tap in the centre before that would
    // not answer this step.
    await game.until(() => guideView()?.target?.name === "box2");
    await game.tapAt(stage.centre);
  };
  await followGuide(game, GuideStealEvent, { until: 3, at: { 1: opens, 2: reads } });
  // With box2 from the guide all four boxes have now been tapped, but the check below finds three
  // labels, so the last tap opens nothing.
  for (const safe of ["box4", "box1", "box3"]) await game.tap(`StealView/${safe}`);
  // A finger that has come down before the way out shows leaves nothing.
  await game.hold("StealView/resultPanel", 7);
  await game.see("StealView/btnClose");
  // The gold was read before the roll, because the server pays on landing. A caught thief sees no
  // amount at all.
  const paid = QipanInfoData.stealInfo?.success ? formatNumExp(LoginData.gold - gold) : "";
  expect([game.findAll("StealView/boxLabel").length, game.text("stealGoldLabel")]).toEqual([3, paid]);
  await followGuide(game, GuideStealEvent);
  await rollEnds();
});

it("goes on after a robbery by itself during an auto-roll", async () => {
  await rollOnto("steal");
  // Switched on after the landing, so the roll itself is made by hand and just the way out of the
  // robbery is automatic.
  Global.diceAuto = true;
  for (const safe of ["box1", "box2", "box3"]) await game.tap(`StealView/${safe}`);
  await game.until(() => !game.find("StealView"), 20);
  // Without this the next roll would follow by itself, and the board might not come to rest.
  EventCenter.dispatchEvent(EventConst.DiceStopAutoRoll);
  await rollEnds();
});

it("guides the first red bag, and shows the giver their own reward before the board comes back", async () => {
  await rollOnto("redBag");
  await followGuide(game, GuideRedbagEvent, { at: { 1: () => game.tap("RedbagNewView/item3") } });
  await game.see("ComReward3");
  await game.play(0.8);
  // The giver's reward must lie over the red bag view, which is still there, rather than over the
  // bare board.
  expect([game.text("ComReward3"), game.find("RedbagNewView")]).toEqual([
    expect.stringMatching(/x \d/),
    expect.anything(),
  ]);
  await game.expectSameHoldings();
  await game.closeRewards("ComReward3");
  await rollEnds();
});

it.each(["stays on", "leaves"])("plays the event of an unanswered roll to a player who %s the board", async (way) => {
  const { energy } = LoginData;
  // The client does not know that the roll took the last energy.
  game.onServer(({ player }) => (player.bag.energy = 0));
  game.failNext("/dice/roll", "lost");
  // Long pauses keep the client from asking again before the player has left. They are set to zero
  // in town, so that the answer then comes at once.
  if (way === "leaves") HttpServer._ins.pauses.fill(1000);
  await rollOnto("attack");
  if (way === "leaves") {
    ViewManager._ins.viewToTown();
    HttpServer._ins.pauses.fill(0);
    // The event arrives while the player is in town, and must wait there until they return to the
    // board.
    await game.until(() => QipanInfoData.attackList.length, 30);
    await game.goto("dice");
  }
  await game.until(() => game.find("AttackView"), 30);
  expect(LoginData.energy).toBe(0);
  // The energy is given back on the server and read anew by the client, so that the following
  // tests can roll.
  game.onServer(({ player }) => (player.bag.energy = energy));
  DataProxy.rereadState();
  await game.until(() => LoginData.energy === energy);
  // The view is removed without an attack, and the roll still has to come to its end.
  UIView._ins.destroyView(ViewType.AttackView);
  await rollEnds();
});

it.each([
  ["attack", "/attack/attack", "AttackView", "ad_btn1"],
  ["ad", "/ad/paste", "AdView", "ad_btn1"],
  ["redBag", "/red-bag/send", "RedbagNewView", "BtnHead"],
] as const)("lets the player leave the %s cell after a failed request", async (kind, path, view, button) => {
  await rollOnto(kind);
  await game.see(view);
  await game.play(1.5);
  // There is no way out before the request. The close button is offered once the request has
  // failed, so that the player is not stuck.
  expect(game.find(`${view}/BtnClose`)).toBeNull();
  game.failNext(path, "status");
  // The red bag view has its own button, while the other two have one in each row of a list.
  await game.tap(kind === "redBag" ? `${view}/${button}` : await game.row(view, 0, button));
  await game.tap(`${view}/BtnClose`);
  await rollEnds();
});
