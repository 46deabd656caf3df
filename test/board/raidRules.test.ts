/*
 * Checks the server's rules for attacks, warrants, robberies and red bags without a client.
 * Requests go through ask, which throws a Refusal when a rule forbids them, while visit reads or
 * changes the state directly, for 1001 unless another player is named. A new game is made before
 * each test, so nothing carries over, and two tests replace it with one of veterans. Where chance
 * decides, a test repeats the act and looks at all the outcomes.
 */
import { beforeEach, expect, it } from "vitest";
import { TargetReason } from "#board/raids/wire.ts";
import { ChatType } from "#social/chat/wireKinds.ts";
import { damage } from "../../server/board/raids/harm.ts";
import { attackKinds } from "../../server/board/raids/tables.ts";
import { attackTargets } from "../../server/board/raids/targets.ts";
import { robSafes } from "../../server/board/safes/feature.ts";
import { allTownspeople, personOf } from "../../server/core/directory.ts";
import { Refusal } from "../../server/core/refusal.ts";
import { isTownsperson } from "../../server/core/townspeople.ts";
import { befriend } from "../../server/social/friends/friendships.ts";
import { testGame, withVeterans } from "../../server/testGame.ts";
import { growTown, progressAtShop } from "../../server/town/growTown.ts";
import type { Town } from "../../server/town/state.ts";
import { putInOrder, troublesOf } from "../../server/town/trouble.ts";
import { currentIsland } from "../../server/town/visit.ts";
import { landOn } from "./landOn.ts";

let game: ReturnType<typeof testGame>;
const fid = "1002";

/** Lets 1001 stand on a cell that offers only 1002. */
const offer = (list: "attackList" | "redBagList", bet = 1) =>
  game.visit((visit) => {
    const row = { ...personOf(visit.of(1002)!), isEmpty: 0, from: 1, hatred: 0, fromType: "" };
    // The whole event is replaced, so nothing from an earlier cell is left that could be attacked
    // or given to.
    Object.assign(visit.player.board, { bet, event: { [list]: [row] } });
  });
const bag = (uid = 1001) => game.visit(({ player }) => ({ ...player.bag }), uid);

beforeEach(() => {
  game = testGame();
  // Both towns grow beyond a beginner's, because raids and warrants spare beginners. Tests that
  // need a beginner take the shops away again.
  for (const uid of [1001, 1002]) game.visit((visit) => growTown(visit, progressAtShop(1, 4)), uid);
});

it("damages a second player's island, tells them, and pays once by the bet", () => {
  const { ask, pushes } = game;
  offer("attackList", 3);
  const { gold = 0 } = bag();
  // The player is not on their own list. This refusal must not use up the offer, since the next
  // attack still has to succeed.
  expect(() => ask("/attack/attack", { fid: "1001" })).toThrow(Refusal);
  const { rewards, buildId } = ask("/attack/attack", { fid });
  expect(() => ask("/attack/attack", { fid })).toThrow(Refusal);
  // The reply names the gold for a bet of 1, and the bag gets it times the bet: a reward of 100
  // adds 300 here.
  expect(bag().gold).toBe(gold + rewards.gold! * 3);
  expect(pushes.find(({ type }) => type === "attack:success")).toMatchObject({
    toUid: 1002,
    content: { buildId, msgId: 1 },
  });
  expect(ask("/attack/show-enemy", { msgId: "1" }, 1002)).toMatchObject({ attackCnt: 1, msgShowItem: { uid: 1001 } });
});

it("pays more for a raid on a town with more prestige than others on the list", () => {
  const goldFrom = (others: number) => {
    // Cleared before each measurement, so that both attacks start with the same flag.
    game.visit(({ player }) => (player.raids.hasAttacked = false));
    offer("attackList");
    game.visit(({ player: { board } }) => {
      const [row] = board.event.attackList!;
      // The second row differs from the first by this much prestige. With -1 the attacked town
      // stands above the other and must pay more, with 1 it stands below.
      board.event.attackList!.push({ ...row!, uid: 1003, prestige: row!.prestige + others });
    });
    return game.ask("/attack/attack", { fid }).rewards.gold!;
  };
  expect(goldFrom(-1)).toBeGreaterThan(goldFrom(1));
});

it("lets hostility fall by a point a day, and a warrant run for one", () => {
  const { ask, visit, passHours } = game;
  const enemy = () => ask("/attack/enemy-rank").list.find(({ uid }) => uid === 1002);
  visit(({ player }) => (player.bag.wantedCard = 2));
  // A card alone is not enough: 1002 has done no harm yet, so there is no enemy to put a warrant
  // on.
  expect(() => ask("/attack/wanted", { fid })).toThrow(Refusal);
  visit((victim) => damage({ victim, culprit: personOf(victim.of(1002)!) }, "rubbish"));
  // Takes away all shops but the first, which makes 1002 a beginner, and keeps them to be put back
  // below.
  const shops = visit(({ player }) => player.town.islands[0]!.shops.splice(1), 1002);
  expect(enemy()?.isSpared).toBe(true);
  expect(() => ask("/attack/wanted", { fid })).toThrow("raid_beginner");
  visit(({ player }) => player.town.islands[0]!.shops.push(...shops), 1002);
  ask("/attack/wanted", { fid });
  expect(() => ask("/attack/wanted", { fid })).toThrow(Refusal);
  offer("attackList");
  ask("/attack/attack", { fid });
  // The attack carries out one of the warrant's 8 parts, so 7 remain, and the next revenge has to
  // wait 86,400 seconds, which is a day.
  expect(enemy()).toMatchObject({ hatred: 3, canRevenge: 0, remain: 86_400, wantedRemainCnt: 7, isSpared: false });
  passHours(25);
  // After 25 hours one point of hatred is gone and revenge is possible again. One of the two cards
  // is left, so the refused requests cost none.
  expect([enemy(), bag().wantedCard]).toMatchObject([{ hatred: 2, canRevenge: 1 }, 1]);
  // This makes 73 hours in all. Three full days take the 3 points down to 0, and the enemy leaves
  // the list.
  passHours(48);
  expect(enemy()).toBeUndefined();
});

it("offers townspeople whose faces differ from each other's and the enemies'", () => {
  for (let enemy = 0; enemy < 12; enemy++) {
    const faces = game.visit((victim) => {
      damage({ victim, culprit: allTownspeople(victim)[enemy]! }, "rubbish");
      // Cuts the list back to one entry, so that the enemies of earlier rounds do not pile up.
      victim.player.raids.enemies.length = 1;
      const strangers = attackTargets(victim).filter(({ uid }) => isTownsperson(uid));
      return strangers.map(({ headImg }) => headImg);
    });
    expect(new Set(faces).size).toBe(faces.length);
  }
});

it("offers friends now and then, but no beginner, and nobody on whom a raid could only fail", () => {
  const { visit } = game;
  visit((one) => befriend(one, one.of(1002)!));
  const countOffers = () => {
    // Targets are drawn by chance, so 40 lists are made and those with 1002 on them are counted.
    // The bound of 10 leaves room for bad luck.
    const lists = Array.from({ length: 40 }, () => visit(attackTargets));
    return lists.filter((list) => list.some(({ uid }) => uid === 1002)).length;
  };
  const inTown = (act: (town: Town) => void) => visit(({ player }) => act(player.town), 1002);
  expect(countOffers()).toBeGreaterThan(10);

  const hit = (kind: (typeof attackKinds)[number]) =>
    visit((victim) => damage({ victim, culprit: personOf(victim.of(1001)!) }, kind), 1002);
  // The work is done in the condition: each pass does harm of the first kind that still can, and
  // the loop ends when every kind fails.
  while (attackKinds.some(hit));
  expect(countOffers()).toBe(0);

  inTown(putInOrder);
  expect(countOffers()).toBeGreaterThan(10);
  // Only the first shop is left, so the friend now counts as a beginner although the town is in
  // good order.
  inTown(({ islands }) => islands[0]!.shops.splice(1));
  expect(countOffers()).toBe(0);
});

it("lets a warrant on a townsperson be carried out to the end", () => {
  const { visit } = game;
  const culprit = visit((one) => allTownspeople(one)[0]!);
  visit((victim) => {
    victim.player.bag.wantedCard = 1;
    damage({ victim, culprit }, "rubbish");
  });
  game.ask("/attack/wanted", { fid: String(culprit.uid) });
  // A strike is false if the culprit is not offered or if no kind of attack finds anything to
  // harm, so all 30 have to pass both.
  const strikes = Array.from({ length: 30 }, () =>
    visit((one) => {
      const isOffered = attackTargets(one).some(({ uid }) => uid === culprit.uid);
      const attempt = { victim: one.of(culprit.uid)!, culprit: personOf(one) };
      return isOffered && attackKinds.some((kind) => damage(attempt, kind));
    }),
  );
  expect(strikes).not.toContain(false);
});

it("lets guild members, and nobody else, act on a warrant", () => {
  const { ask, visit } = game;
  const culprit = visit((one) => allTownspeople(one)[0]!);
  visit((victim) => {
    // Object.assign returns the player, so one statement sets the guild and the warrant card.
    Object.assign(victim.player, { guildId: 7 }).bag.wantedCard = 1;
    damage({ victim, culprit }, "rubbish");
  });
  ask("/attack/wanted", { fid: String(culprit.uid) });
  // Keeps the ids that are offered because of a warrant and drops the rest, since 1002 may be
  // offered other targets as well.
  const wanted = () => visit(attackTargets, 1002).flatMap(({ uid, from }) => (from === TargetReason.wanted ? uid : []));
  expect(wanted()).toEqual([]);
  visit(({ player }) => (player.guildId = 7), 1002);
  expect(wanted()).toEqual([culprit.uid]);
});

it("tells the guild of a warrant", () => {
  const { ask, visit } = withVeterans(1001);
  const culprit = visit((one) => allTownspeople(one)[30]!);
  visit((victim) => damage({ victim, culprit }, "rubbish"));
  ask("/attack/wanted", { fid: String(culprit.uid) });
  const told = { type: ChatType.ChatGuildMsgWanted, uid: 1001, content: culprit.name };
  expect(ask("/guild/chat-show").list.at(-1)).toMatchObject(told);
});

it("lets members who are online carry out a part of their guild's warrant", () => {
  const { ask, visit, passHours } = withVeterans(1001);
  const culprit = visit((one) => allTownspeople(one)[30]!);
  visit((victim) => damage({ victim, culprit }, "rubbish"));
  ask("/attack/wanted", { fid: String(culprit.uid) });
  // Stops an hour short of a day, while the warrant still runs and can be read from the world.
  for (let hour = 0; hour < 23; hour++) passHours(1);
  // The notice of the warrant itself is the bare name, so the longer beginning picks out the
  // reports of strikes.
  const told = ask("/guild/chat-show").list.filter(({ content }) => String(content).startsWith(`${culprit.name}的店`));
  const left = visit(({ world }) => world.warrants[0]!.troublesLeft);
  expect(told.length).toBeGreaterThan(0);
  // Each report stands for one trouble: after 3 reports, 5 of the 8 are left.
  expect(left).toBe(8 - told.length);
});

it("pays the first three safes by the bet, and nothing to a caught thief", () => {
  const outcomes = new Set<boolean>();
  for (let time = 0; time < 30; time++) {
    const { gold = 0 } = bag();
    const { configList, success } = game.visit((visit) => {
      // The card must make no difference here, as the factor 2 in the sum below is the bet.
      visit.player.bag.doubleGoldCard = 1;
      landOn(visit, "steal", 2);
      return visit.player.board.event.stealInfo!;
    });
    const [a = 0, b = 0, c = 0] = configList;
    // Safes of 100, 200 and 300 pay 1,200 at a bet of 2, and a caught thief gets 0. Further
    // entries of the list do not count.
    expect(bag().gold).toBe(gold + (success ? (a + b + c) * 2 : 0));
    outcomes.add(success);
  }
  // Both endings must have come up in the 30 robberies, or one half of the rule above would have
  // gone untested.
  expect(outcomes.size).toBe(2);
});

it("tells a player whose tills were empty of a robbery without an amount", () => {
  const news = () => game.ask("/msg/show", {}, 1002).list.map(({ content }) => content);
  for (const till of [0, 1e6]) {
    game.visit((visit) => {
      visit.player.raids.hasRobbed = false;
      // Names the victim beforehand, so that both robberies hit 1002 and their news can be read in
      // one place.
      visit.player.raids.nextVictim = { uid: 1002, headImg: "1" };
      for (const shop of visit.of(1002)!.player.town.islands[0]!.shops) shop.till = till;
      robSafes(visit);
    });
  }
  // One message is for the empty tills and one for the full ones. Their order in the list does not
  // matter.
  expect(news()).toEqual(expect.arrayContaining(["raid_emptySafe", "ui_msg9"]));
});

it("gives sender and receiver of a red bag the same reward, once", () => {
  const { ask } = game;
  offer("redBagList", 2);
  const { rewards } = ask("/red-bag/send", { fid });
  const accept = () => ask("/red-bag/got-receive-red-bag", { fid: "1001" }, 1002);
  expect(accept()).toMatchObject({ rewards, receiveRedBagList: [] });
  expect(accept).toThrow(Refusal);
  expect(ask("/friend-interact/show", { fid })).toMatchObject({ sendHimRedbag: 1, sendMeRedbag: 0 });
});

it("offers a red bag to the friends who are players before all townspeople", () => {
  game.visit((visit) => {
    // The townspeople become friends first and 1002 last, so the order of friendship alone would
    // not put 1002 at the top.
    for (const { uid } of allTownspeople(visit).slice(0, 12)) befriend(visit, visit.of(uid)!);
    befriend(visit, visit.of(1002)!);
    for (let time = 0; time < 5; time++) {
      landOn(visit, "redBag");
      expect(visit.player.board.event.redBagList![0]).toMatchObject({ uid: 1002, fromType: "fromFriend" });
    }
  });
});

it("lets townspeople repair their islands", () => {
  const { visit, passHours } = game;
  const { uid } = visit((one) => allTownspeople(one).find(({ prestige }) => prestige > 20)!);
  const troubles = () => visit((one) => troublesOf(currentIsland(one.of(uid)!.player.town)));
  visit((one) => damage({ victim: one.of(uid)!, culprit: personOf(one) }, "fire"));
  expect(troubles()).toBe(1);
  passHours(2);
  expect(troubles()).toBe(0);
});
