/*
 * Plays the slingshot through its requests, with 1001 as the player who asks by default and 1002
 * as the other. Each test begins with `started`, then moves the clock with `passHours` or changes
 * state directly through `visit`. Expected numbers follow from the tables, so a change of balance
 * there may need new numbers here.
 */
import { expect, it } from "vitest";
import { acceptAllOffers } from "#social/chat/wireKinds.ts";
import { buyForTest } from "../../shop/orders.ts";
import { befriend } from "../../social/friends/friendships.ts";
import { jigsawOffer, makeOffer, slingshotOffer } from "../../social/gifts/offers.ts";
import { testGame } from "../../testGame.ts";
import { shootAtPlayer } from "./townLife.ts";

/** Both players have had the lesson and hold 20 birds. */
function started() {
  const game = testGame();
  for (const uid of [1001, 1002]) {
    game.visit(({ player }) => {
      // Without the unlock, the request below would be refused.
      player.unlocks.opened.push("slingshot");
      player.slingshot.guide = 4;
      // The first visit of the round adds 5, which makes the 20.
      player.bag.slingshotStone = 15;
    }, uid);
    game.ask("/slingshot/show", {}, uid);
  }
  return { ...game, shoot: (idx: number) => game.ask("/slingshot/attack", { idx: String(idx) }) };
}

it("takes a bird for a hit or a miss, but none for a box that is gone", () => {
  const { shoot, visit } = started();
  expect(shoot(-1).stone).toBe(19);
  const hit = shoot(3);
  // A box may itself hold 2 birds. Taking the granted ones off gives 18 whatever was drawn.
  expect([hit.boxes[2], hit.stone - (hit.rewards?.slingshotStone ?? 0)]).toEqual([1, 18]);
  const again = shoot(3);
  expect([again.rewards, again.stone]).toEqual([undefined, hit.stone]);
  // Boxes run from 1 to 9, and -1 is the miss; these lie just outside.
  for (const idx of [0, 10, -2]) expect(() => shoot(idx)).toThrow("tips16");
  visit(({ player }) => (player.bag.slingshotStone = 0));
  // Box 4 still hangs. Box 3 would be answered before the birds are checked.
  expect(() => shoot(4)).toThrow("slingshot25");
});

it("replaces a cleared island after eight hours", () => {
  const { shoot, ask, passHours } = started();
  // The ninth hit clears the island and starts the wait: 8 hours of 3600 seconds.
  expect([1, 2, 3, 4, 5, 6, 7, 8, 9].map(shoot).at(-1)!.refreshRemain).toBe(28_800);
  passHours(8);
  // The round has not changed since `started`, so there is no opening animation.
  expect(ask("/slingshot/show")).toMatchObject({ refreshRemain: 0, boxes: Array(9).fill(0), showOpenAnimation: 0 });
});

it("lets only friends shoot, three times an island, and tells the owner", () => {
  const { ask, visit, pushes } = started();
  const shoot = (idx: number) => ask("/slingshot/attack-friend", { fid: "1002", idx: String(idx) });
  expect(() => shoot(1)).toThrow("tips16");
  visit((one) => befriend(one, one.of(1002)!));
  // The miss in the middle uses up one of the three shots as well.
  expect([1, -1, 2].map((idx) => shoot(idx).canAttackCnt)).toEqual([2, 1, 0]);
  expect(() => shoot(3)).toThrow("slingshot28");
  // Three shots but two pushes, since a miss is not announced, and none goes to the shooter.
  expect(pushes.filter(({ type }) => type === "slingshot:attack").map(({ toUid }) => toUid)).toEqual([1002, 1002]);
  expect(ask("/slingshot/show-msg", {}, 1002).msgs.map(({ uid }) => uid)).toEqual([1001, 1001]);
});

it("lists shots for a cleared island only shortly before its wait ends", () => {
  const { ask, visit, passHours } = started();
  visit((one) => befriend(one, one.of(1002)!));
  for (let idx = 1; idx <= 9; idx++) ask("/slingshot/attack", { idx: String(idx) }, 1002);
  const shots = () => ask("/slingshot/friend-list").friendList.find(({ uid }) => uid === 1002)?.canBeAttackCnt;
  expect(shots()).toBe(0);
  // Leaves 6 minutes of the wait, within the 30 in which a row already shows the next island's
  // shots.
  passHours(7.9);
  expect(shots()).toBe(3);
});

it("refreshes the list for free only after its cool-down", () => {
  const { ask, passHours } = started();
  ask("/slingshot/friend-list");
  expect(() => ask("/slingshot/refresh-friend", { rewardType: "0" })).toThrow("tips16");
  // A video works during the cool-down and takes one of the day's 5. It also starts the cool-down
  // anew.
  expect(ask("/slingshot/refresh-friend", { rewardType: "1" }).slingshotRefreshRemain).toBe(4);
  passHours(0.5);
  // Still 4, because a free refresh is not counted.
  expect(ask("/slingshot/refresh-friend", { rewardType: "0" }).slingshotRefreshRemain).toBe(4);
});

it("lets townspeople leave the player four boxes", () => {
  const { ask, visit } = started();
  // Five shots hit and the other four find only 4 boxes left. The second between shots gives each
  // its own random seed.
  for (let shot = 0; shot < 9; shot++) visit((owner) => shootAtPlayer(owner, owner.now - shot * 1000));
  expect(ask("/slingshot/show").boxes.filter((isDown) => !isDown)).toHaveLength(4);
});

it("clears the items and the gift's step when the round closes", () => {
  const { ask, visit, shoot, passHours } = started();
  expect(visit((one) => buyForTest(one, "purchase8101")).slingshotGift?.id).toBe("purchase8102");
  // Lands in the rest, which lasts 4 hours (164 to 168), so the 4 hours passed further down lead
  // into the next round.
  passHours(57);
  expect(ask("/slingshot/show")).toMatchObject({ stone: 0, refreshCard: 0, closeTime: 0, dot: 0 });
  expect(() => shoot(1)).toThrow("slingshot23");
  // The unlock's guide leads to the board whenever it comes.
  visit(({ player }) => (player.slingshot.guide = 0));
  // No birds are left at this point; the lesson needs none.
  expect([1, 2, 3].map((idx) => shoot(idx).guide)).toEqual([1, 2, 3]);
  expect(ask("/slingshot/refresh").guide).toBe(4);
  passHours(4);
  expect(ask("/slingshot/show")).toMatchObject({ stone: 5, showOpenAnimation: 1 });
  expect(visit(({ player }) => player.slingshot.giftsBought)).toBe(0);
});

it("lets no collectible outlast its round in a waiting gift", () => {
  const { ask, visit, held, passHours } = started();
  visit((giver) => {
    Object.assign(giver.player.bag, { slingshot1: 3, jigsaw1: 1 });
    makeOffer(giver, giver.of(1002)!, slingshotOffer, 1, 3);
    makeOffer(giver, giver.of(1002)!, jigsawOffer, 1, 1);
  });
  passHours(61);
  ask("/chat/send-private-msg", { fid: "1001", type: String(acceptAllOffers) }, 1002);
  // The jigsaw piece arrives, which shows that accepting works and that only the slingshot offer
  // has expired.
  expect([held("jigsaw1", 1002), held("slingshot1", 1002), held("slingshot1")]).toEqual([1, 0, 0]);
});
