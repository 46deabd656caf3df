/*
 * Plays the parking game through its requests, in a test world whose clock, luck and pushes the
 * tests can control or inspect. Many tests start from threePlayers, where ann, bob and cat hold
 * the same points, then park cars, let hours pass and compare what the replies show. Requests
 * without a uid are made by ann. The expected sums depend on the rates in the tables: a level 1
 * car earns 720 points an hour at somebody else's lot and 1080 at home.
 */
import { expect, it, vi } from "vitest";
import { PARKING_CAR_STATE } from "#parking/rules/cars.ts";
import { PARKING_MSG_TYPE, ParkingStatus } from "#parking/rules/codes.ts";
import { townspeople } from "../core/townspeople.ts";
import { grant } from "../core/wallet.ts";
import { befriend } from "../social/friends/friendships.ts";
import { testGame } from "../testGame.ts";
import { parkingGuest, parkingRival } from "./traffic.ts";

const { IDLE, PROTECTED, MONEY_FULL } = PARKING_CAR_STATE;
const [ann, bob, cat] = [1001, 1002, 1003];

/** Three players who have had the lesson, and hold 4320 points each. */
function threePlayers() {
  const world = testGame();
  const { game, visit, ask } = world;
  game.admit(cat);
  for (const uid of [ann, bob, cat]) {
    visit(({ player }) => player.unlocks.opened.push("grabParking"), uid);
    // Recalling the lesson's full car pays the 4320 points that the sums below are measured from.
    ask("/park/recall", { carId: "1" }, uid);
    // A recall alone does not end the newcomer state, and a newcomer finds the full car again in
    // the next round.
    visit(({ player }) => (player.park.isNewcomer = false), uid);
  }
  const parkAt = (host: number, uid: number, grab = false) =>
    ask("/park/parking-friend", { fid: String(host), carId: "1", siteId: "1", grab: String(grab) }, uid);
  const gained = (uid: number) => ask("/park/show", {}, uid).money.totalMoney - 4320;
  const carOf = (uid: number) => ask("/park/show-car", {}, uid).cars[0]!;
  // The fixed outcome outlasts this visit, so a test sets it once before the grabs it covers.
  const setLuck = (isLucky: boolean) => visit(({ random }) => vi.spyOn(random, "chance").mockReturnValue(isLucky));
  return { ...world, parkAt, gained, carOf, setLuck };
}

it("is closed while locked, and welcomes a newcomer with a full car that pays for the guide", () => {
  const { ask, visit } = testGame();
  expect(() => ask("/park/show")).toThrow("tips20");
  visit(({ player }) => player.unlocks.opened.push("grabParking"));
  expect(ask("/park/show")).toMatchObject({
    showOpenAnimation: 1,
    site: [{ status: MONEY_FULL }, { fid: 0 }, { fid: 0 }],
  });
  expect(ask("/park/show").showOpenAnimation).toBe(0);
  const { money, cars } = ask("/park/recall", { carId: "1" });
  expect(money.isFull).toBe(1);
  // The lesson's car has to pay for the next steps: the second car and, through the milestone, the
  // first upgrade.
  expect(money.totalMoney).toBeGreaterThanOrEqual(cars[1]!.needMoney);
  expect(money.levelRewards.parkParts).toBeGreaterThanOrEqual(cars[0]!.needParts);
  expect(() => ask("/park/parking-friend", { fid: String(bob), carId: "1", siteId: "1" })).toThrow("park133");
});

it("gives a site to the first of two, tells the host, and keeps a car in one place", () => {
  const { ask, parkAt, carOf, pushes } = threePlayers();
  pushes.length = 0;
  expect(parkAt(ann, bob).gas.gas).toBe(4);
  expect(pushes.filter(({ type }) => type === "park:refresh")).toMatchObject([{ toUid: ann, content: ann }]);
  expect(() => parkAt(ann, cat)).toThrow("park135");
  // Cat's refused parking has cost no gas, although the barrel is charged before the site is
  // checked.
  expect(ask("/park/show", {}, cat).gas.gas).toBe(5);
  // Bob's car already stands at ann's, so the idle check refuses it before the site at cat's
  // matters.
  expect(() => parkAt(cat, bob)).toThrow("park134");
  expect(carOf(bob)).toMatchObject({ fid: ann, status: PROTECTED });
  expect(ask("/park/show-friend-list").enemy).toMatchObject([{ uid: bob }]);
  expect(() => ask("/park/recall", { carId: "1" }, bob)).toThrow("park122");
  expect(() => ask("/park/paste", { siteId: "1" })).toThrow("park137");
});

it("offers the car parks of players first, however many townspeople are friends", () => {
  const { ask, visit } = threePlayers();
  visit((own) => {
    // Ten townspeople are befriended before cat, so a list in order of friendship would not put
    // cat first.
    for (const { uid } of townspeople(own).slice(0, 10)) befriend(own, own.of(uid)!);
    befriend(own, own.of(cat)!);
  });
  expect(ask("/park/show-friend-list").random[0]).toMatchObject({ uid: cat });
});

it("lets a lost grab cost gas only, and a won one move both cars and refuse the next", () => {
  const { ask, visit, parkAt, gained, carOf, setLuck, passHours } = threePlayers();
  ask("/park/parking", { carId: "1", siteId: "1" });
  // Keeps townspeople from grabbing the site first.
  visit(({ player }) => (player.park.hasParked = false));
  // An hour takes the car past its protection and, at home, earns it 1080 points.
  passHours(1);
  setLuck(false);
  expect(parkAt(ann, bob, true)).toMatchObject({ success: false, gas: { gas: 4 }, cars: [{ status: IDLE }, {}] });
  setLuck(true);
  // A fifth of the 1080 points goes to the winner: 216, which leaves 864 for ann.
  expect(parkAt(ann, bob, true)).toMatchObject({ success: true, addMoney: 216 });
  expect(() => parkAt(ann, cat, true)).toThrow("park121");
  expect([gained(ann), gained(bob), carOf(ann).status, carOf(bob).fid]).toEqual([864, 216, IDLE, ann]);
  expect(ask("/park/msg").msgs).toMatchObject([{ type: PARKING_MSG_TYPE.ROB_CAR_MINE, fid1: bob, money: 864 }]);
});

it("spaces tickets out, and sends the car home with the third", () => {
  const { ask, parkAt, gained, carOf, passHours } = threePlayers();
  parkAt(ann, bob);
  // Five hours outlast the protection and fill the car, which stops earning at 2880 points.
  passHours(5);
  ask("/park/paste", { siteId: "1" });
  expect(() => ask("/park/paste", { siteId: "1" })).toThrow("park138");
  const messages = () => ask("/park/msg", {}, bob).msgs.map(({ type }) => type);
  // A tenth of an hour is six minutes, enough for the next ticket.
  passHours(0.1);
  ask("/park/paste", { siteId: "1" });
  const { STICK_CAR_OTHER, STICK_THREE, EXPEL_CAR_END } = PARKING_MSG_TYPE;
  expect(messages()).toEqual([STICK_CAR_OTHER, STICK_CAR_OTHER]);
  passHours(0.1);
  ask("/park/paste", { siteId: "1" });
  // Each ticket takes a tenth of what is left, rounded down: 288 of 2880, 259 of 2592, 233 of
  // 2333. Bob gets the remaining 2100.
  expect([gained(ann), gained(bob), carOf(bob).status]).toEqual([288 + 259 + 233, 2100, IDLE]);
  // Another car there, or the same one anew, has no ticket to drive away from.
  parkAt(ann, bob);
  expect(messages()).toEqual([EXPEL_CAR_END, EXPEL_CAR_END, STICK_THREE]);
});

it("expels only for a card, and halves the points", () => {
  const { ask, visit, parkAt, gained, passHours } = threePlayers();
  parkAt(ann, bob);
  passHours(1);
  expect(() => ask("/park/expel", { siteId: "1" })).toThrow("ui_chat37");
  visit((one) => grant(one, { parkExpelCard: 1 }));
  expect(ask("/park/expel", { siteId: "1" }).expel.expelCard).toBe(0);
  // The refused attempt took nothing: one hour's 720 points are split once, 360 each.
  expect([gained(ann), gained(bob)]).toEqual([360, 360]);
});

it("refills gas over time, and adds bought barrels on top", () => {
  const { ask, visit, parkAt, passHours } = threePlayers();
  visit(({ player }) => Object.assign(player.bag, { parkGas: 0, diamond: 20 }));
  expect(() => parkAt(bob, ann)).toThrow("park24");
  // Showing the empty tank runs a refill, which leaves the timer running from here on.
  ask("/park/show");
  passHours(1.25);
  // Gas at or above the cap stops the timer, hence remain 0.
  expect(ask("/shop/buy-diamond-item", { id: "105", buyCnt: "1" }).parkItem?.gas).toMatchObject({ gas: 12, remain: 0 });
});

it("lets townspeople park at the player's and drive the player's car off", () => {
  const { ask, visit, parkAt, carOf, passHours } = threePlayers();
  // parkAt uses the first site, so the host has to be a townsperson whose first site is free.
  const host = visit((one) => townspeople(one).map(({ uid }) => uid)).find(
    (uid) => !ask("/park/show-friend", { fid: String(uid) }).friendParkSite.site[0]!.fid,
  )!;
  parkAt(host, ann);
  for (const _ of [1, 2, 3]) visit((one) => parkingGuest.run(one, one.now));
  // Three guest runs end with two taken sites, so one stays free.
  expect(ask("/park/show").site.filter(({ fid }) => fid)).toHaveLength(2);
  visit((one) => parkingRival.run(one, one.now));
  expect(ask("/park/show").msgDot).toBe(0);
  // Luck is not fixed here, so the rival gets twelve turns over six hours.
  for (let turn = 0; turn < 12; turn++) {
    passHours(0.5);
    visit((one) => parkingRival.run(one, one.now));
  }
  expect(carOf(ann).status).toBe(IDLE);
  expect(ask("/park/msg").msgs.length).toBeGreaterThan(0);
});

it("leaves the player a site at home when a rival wins one", () => {
  const { ask, visit, setLuck, passHours } = threePlayers();
  ask("/park/parking", { carId: "1", siteId: "1" });
  for (const _ of [1, 2, 3]) visit((one) => parkingGuest.run(one, one.now));
  passHours(1);
  setLuck(true);
  visit((one) => parkingRival.run(one, one.now));
  const sites = ask("/park/show").site;
  // A won grab swaps one car for another, so two sites are taken and one is still free for ann.
  expect(sites.filter(({ fid }) => fid)).toHaveLength(2);
  expect(sites.some(({ fid }) => fid === ann)).toBe(false);
});

it("ends with the week: cars come home, what is left is mailed, and the next round waits until noon", () => {
  const { ask, visit, parkAt, carOf, gained, passHours } = threePlayers();
  visit(({ player }) => (player.park.points = 9000), bob);
  parkAt(ann, bob);
  // Sixty-one hours from the start it is one in the morning, 11 hours before the round opens at
  // noon.
  passHours(61);
  expect(ask("/park/get-time")).toMatchObject({ status: ParkingStatus.Waiting, beginRemain: 11 * 3600 });
  expect(() => ask("/park/show")).toThrow("park_opensAt");
  // The parked car's points reach the second milestone.
  expect(visit(({ player }) => JSON.stringify(player.mail), bob)).toContain('"energy":30,"parkExpelCard":1');
  passHours(11);
  // A new round has to be joined again, hence the animation.
  expect(ask("/park/show")).toMatchObject({ showOpenAnimation: 1, site: [{ fid: 0 }, { fid: 0 }, { fid: 0 }] });
  // Minus 4320 means that bob's points are back to zero.
  expect([gained(bob), carOf(bob).fid]).toEqual([-4320, 0]);
});

it("unlocks cars and pays milestones only at their points, each once", () => {
  const { ask, visit } = threePlayers();
  expect(ask("/park/unlock").cars).toHaveLength(3);
  expect(ask("/park/got-level-reward")).toMatchObject({ parts: 20, money: { isFull: 0, totalMoney: 4320 } });
  for (const path of ["/park/unlock", "/park/got-level-reward"] as const) expect(() => ask(path)).toThrow("park65");
  // Nine claimed milestones leave one, so a single claim below sets gotAll.
  visit(({ player }) => Object.assign(player.park, { points: 1e6, claimed: 9 }));
  for (const _ of [3, 4, 5, 6]) ask("/park/unlock");
  expect(ask("/park/unlock").cars.map(({ status }) => status)).toEqual(Array(7).fill(IDLE));
  expect(() => ask("/park/unlock")).toThrow("park145");
  expect(ask("/park/got-level-reward").money.gotAll).toBe(1);
  expect(() => ask("/park/got-level-reward")).toThrow("park146");
});

it("upgrades a parked car for parts: the host sees it, but its past earnings stay", () => {
  const { ask, visit, parkAt, passHours, pushes } = threePlayers();
  const upgrade = () => ask("/park/upgrade", { carId: "1" }, bob);
  parkAt(ann, bob);
  passHours(1);
  expect(upgrade).toThrow("park64");
  // The first upgrade costs 10 parts, which leaves 5 of these 15.
  visit((one) => grant(one, { parkParts: 15 }), bob);
  pushes.length = 0;
  expect(upgrade().parts).toBe(5);
  expect(pushes).toContainEqual(expect.objectContaining({ type: "park:refresh", toUid: ann }));
  // The hour before the upgrade still counts at the old level's 720 points.
  expect(ask("/park/show").site[0]).toMatchObject({ lvl: 2, money: 720 });
  visit(({ player }) => (player.park.cars[0]!.lvl = 10), bob);
  expect(upgrade).toThrow("park50");
});

it("pays the parts task for every 50 dice, and keeps the rest", () => {
  const { ask, visit } = threePlayers();
  visit((one) => one.did("spend:energy", 60));
  // Of the 60 dice, 50 pay for the task and 10 remain; gas rises from 5 to 6.
  expect(ask("/park/exchange-parts")).toMatchObject({ parts: 10, gas: { gas: 6 }, partsGift: { useDice: 10 } });
  expect(() => ask("/park/exchange-parts")).toThrow("park144");
});

it("pays the end rewards once, whether claimed directly or from the mail", () => {
  const { ask, visit, passHours } = threePlayers();
  const claimMail = (uid: number) => {
    const id = visit(({ player }) => player.mail.box.find(({ title }) => title === "park68")!.id, uid);
    return ask("/mail/get", { id: String(id) }, uid);
  };
  const gold = () => visit(({ player }) => player.bag.gold ?? 0);
  expect(() => ask("/park/got-end-reward")).toThrow("park146");
  passHours(61);
  const before = gold();
  expect(ask("/park/got-end-reward").rewards).toEqual({ gold: 5000, parkParts: 20, energy: 10 });
  // The mail can still be claimed after the direct claim but must not pay the 5000 gold again.
  claimMail(ann);
  expect(gold()).toBe(before + 5000);
  claimMail(bob);
  // Bob takes the other order: mail first, then the direct claim.
  expect(() => ask("/park/got-end-reward", {}, bob)).toThrow("park146");
});

it("lets in whoever unlocks it while the others wait for noon", () => {
  const { ask, visit, passHours } = testGame();
  passHours(61);
  visit(({ player }) => player.unlocks.opened.push("grabParking"));
  for (const _ of [1, 2]) expect(ask("/park/show").site[0]!.status).toBe(MONEY_FULL);
});

it("brings the lesson's full car back every week, until the player has parked", () => {
  const { ask, visit, passHours } = testGame();
  visit(({ player }) => player.unlocks.opened.push("grabParking"));
  // The first pass finds the car untouched, the second a week after it was recalled; a recall
  // without parking keeps the lesson coming.
  for (const _ of ["never begun", "broken off"]) {
    expect(ask("/park/show").site[0]!.status).toBe(MONEY_FULL);
    ask("/park/recall", { carId: "1" });
    passHours(7 * 24);
  }
  ask("/park/recall", { carId: "1" });
  ask("/park/parking", { carId: "1", siteId: "1" });
  passHours(7 * 24);
  expect(ask("/park/show").site[0]!.fid).toBe(0);
});

it("takes six hours off one player's wait for each video", () => {
  const { ask, passHours } = threePlayers();
  const speedUp = (rewardType = "1") => ask("/park/speed-up-start", { rewardType });
  passHours(61);
  // The refused type must not shorten the wait: the next call still starts from 11 hours.
  expect(() => speedUp("0")).toThrow("tips16");
  expect(speedUp().beginRemain).toBe(5 * 3600);
  // Five hours less six does not go below zero; the round opens for ann.
  expect(speedUp()).toMatchObject({ beginRemain: 0, status: ParkingStatus.Open });
  expect(speedUp).toThrow("park40");
  expect(ask("/park/get-time", {}, bob).beginRemain).toBe(11 * 3600);
});
