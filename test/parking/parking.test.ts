/*
 * Plays a whole week of the car park in one game: parking, ticketing, expelling, visiting,
 * grabbing and the end of the event. The tests run in order and hand over their state, such as the
 * visited car park, the cars on the sites and the open views. Where the client must cope with news
 * it hasn't heard, a test changes the server's records directly, without a push.
 */
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { EventCenter } from "#core/EventCenter.ts";
import { isDotLit } from "#core/plugins.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { Sprite } from "#engine";
import { ParkingProxy } from "#parking/model/ParkingProxy.ts";
import { hour } from "../../server/core/clock.ts";
import type { Visit } from "../../server/core/visit.ts";
import { timesOf } from "../../server/parking/season.ts";
import { arrive, leave, lotOf, parkedCars } from "../../server/parking/stays.ts";
import { Game } from "../driver.ts";
import { crowdAway } from "./situations.ts";

const game = new Game();
beforeAll(() =>
  game.start("1001", "veteran", (visit) => {
    crowdAway(visit);
    // Without a card in the bag, the ticket test has to buy one before it can expel the guest.
    visit.player.bag.parkExpelCard = 0;
  }),
);
afterAll(() => game.stop());

/**
 * Both read afresh on each call, so a value needed for comparison must be kept before the tap.
 */
const points = () => ParkingProxy.mineData!.money.totalMoney;
const caption = (site: number) => game.text(`site${site}/nameLab`);

const visitFirst = async () => game.tapAndWait(await game.row("Friends", 0), 2);

it("pays a full car's points when it is taken back", async () => {
  await game.goto("Parking");
  await game.play(2);
  const before = points();
  await game.tapAndWait("site1/recycleNode", 2);
  expect(points()).toBe(before + 38_880);
  expect(game.find("site1/tip")).not.toBeNull();
});

it("tickets a guest, buys a card and expels them", async () => {
  expect(game.find("site2/stickTipNode")).not.toBeNull();
  await game.tap("site2/carSpr");
  // The last two digits stay open, as the amount depends on how much time the game has played.
  expect(game.text(await game.see("ParkingStickView/State"))).toMatch(/贴条收益 14\d\d/);
  await game.tapAndWait("BtnStick", 2);
  await game.tapAndWait("stickNode", 0.5);
  expect(game.findAll("ParkingStickView/Ticket")).toHaveLength(1);
  await game.tapAndWait("ParkingStickView/BtnClose", 0.5);

  // The steps are opening the card dialog, buying, confirming the price and closing the reward,
  // which would otherwise lie over the next button.
  for (const path of ["expelCardNode", "BtnBuy", "BtnSure", "ComReward2/eBtn"]) await game.tapAndWait(path, 1.5);
  expect(game.text("ParkingExpelCardView/Count")).toBe("拥有：1张");
  await game.tapAndWait("ParkingExpelCardView/BtnClose", 0.5);
  await game.tap("site2/expelNode");
  await game.tapAndWait("BtnExpel", 2);
  expect(game.find("site2/car")).toBeNull();
  // The card bought above is spent: the count goes from 1 back to 0.
  expect(ParkingProxy.expelCards).toBe(0);
});

it("parks at home, and counts the car from protected over earning to full", async () => {
  await game.tap("site1");
  await game.tap(await game.row("ParkingParkView", 2, "parkBtn"));
  await game.see("site1/Arriving");
  await game.play(1);
  // The row's index is no car id: the third row of this list holds car 4. Parameters are compared
  // as strings.
  expect(game.sent("/park/parking")).toMatchObject([{ uid: "1001", carId: "4", siteId: "1", grab: "false" }]);
  expect(caption(1)).toMatch(/保护中： 00:09:5\d/);
  await game.tapGrey("site1/recycleNode");
  // The one recall is that of the first test, so the tap on the protected car has sent nothing.
  expect(game.sent("/park/recall")).toHaveLength(1);
  // Keeps townspeople out of the rest of the journey.
  game.onServer(({ player }) => (player.park.hasParked = false));
  await game.skip({ minutes: 10 });
  await game.play(1);
  // Ten minutes after parking, just under 3:50 hours are left. The four hours to a full car thus
  // run from its arrival, with the protection included.
  expect(game.text("site1/timeLab")).toMatch(/03:49:5\d/);
  expect(caption(1)).toBe("收益：180");
});

it("still tells of a car that got full while the car park was open once that is closed", async () => {
  // Starts with the dot cleared, so that a lit one further down can come from nothing but the car
  // that gets full.
  ParkingProxy.mineData!.dot = 0;
  // The one second left runs out within the two played next, while the car park is still open.
  // After that all views close, and the dot must have outlasted them.
  ParkingProxy.refreshCarBack({ carBackRemain: 1 });
  await game.play(2);
  UIView._ins.closeAllView();
  await game.play(1);
  expect(isDotLit("grabParking")).toBe(true);
  await game.goto("Parking");
  await game.play(2);
});

it("shows another player's car as it arrives, and reloads twice for a burst of pushes", async () => {
  // A second player parks through the server, so the car reaches this client by a push and not by
  // its own request.
  await game.addPlayer(1002).send("/park/parking-friend", { fid: 1001, carId: 3, siteId: 2, grab: false });
  await game.see("site2/car");
  await game.play(0.5);
  // Earlier tests have loaded the car park too, so the loads are counted from here.
  const before = game.sent("/park/show").length;
  const push = (uid: number) =>
    EventCenter.dispatchEvent("RefreshParkingSite", {
      type: "park:refresh",
      fromUid: 0,
      toUid: 1001,
      content: String(uid),
    });
  for (const uid of [1001, 1001, 1001]) push(uid);
  await game.play(0.5);
  push(1002);
  await game.play(0.5);
  // Four pushes have come in, three of them in one go, and they may cost two loads together.
  expect(game.sent("/park/show")).toHaveLength(before + 2);
});

it("stays on the car park on show when a visit or the way home fails", async () => {
  await game.tapAndWait("BtnGoPark", 0.5);
  // The refusal hits the first visit, so the client must stay at home, which is id 0. The same tap
  // then works the second time.
  game.failNext("/park/show-friend", "refused");
  await visitFirst();
  expect([ParkingProxy.visitedUid, game.find("BtnHome")]).toEqual([0, null]);
  await visitFirst();
  const host = ParkingProxy.visitedUid;
  expect(host).toBeGreaterThan(0);
  game.failNext("/park/show", "status");
  await game.tapAndWait("BtnHome", 2);
  // The failed way home must leave the visited id alone. The tests that follow rely on still being
  // at this host's car park.
  expect(ParkingProxy.visitedUid).toBe(host);
  await game.tapGrey("site3/robNode");
  await game.play(0.5);
  expect(game.find("ParkingPKSelectView")).toBeNull();
});

// The lost round comes first, as it leaves the car on site 2 to be grabbed again. After the won
// round, the site has the button for taking back one's own car.
it.each([
  [false, "missed", "ParkingPKLoseView/BtnBack", "robNode"],
  [true, "won", "ParkingPKWinView/BtnGot", "recycleNode"],
])("spins the wheel to the server's verdict (won: %s)", async (isWon, sector, leave, button) => {
  await game.tapAndWait("site2/robNode", 0.5);
  expect(game.findAll("Chance").map((node) => game.text(node))).toEqual(["90%", "60%"]);
  // Fixes the server's draw before the wheel starts, and lets go of it after the spin so that
  // later draws are random again.
  const luck = game.onServer(({ random }) => vi.spyOn(random, "chance").mockReturnValue(isWon));
  await game.tapAndWait("BtnBegin", 3);
  luck.mockRestore();
  const disc = game.find(`ParkingPKView/${sector}`)!;
  // Moves the pointer's tip into the disc's own coordinates, which takes the disc's rotation into
  // account.
  const { x, y } = disc.toLocal(game.find("Pointer")!.toWorld());
  const { fillStart, fillRange } = disc.getComponent(Sprite)!;
  // Measures the pointer's angle from the y axis in turns, relative to where the sector starts.
  // The 2 keeps the sum positive, as % keeps the sign in JavaScript. With x = -1, y = 0 and a
  // start of 0.75, the angle is 0.25, and 0.25 - 0.75 + 2 = 1.5 leaves 0.5, which must be less
  // than the sector's share of the circle.
  expect((Math.atan2(-x, y) / (2 * Math.PI) - fillStart + 2) % 1).toBeLessThan(fillRange);
  await game.tapAndWait(leave, 2);
  expect(game.find(`site2/${button}`)).not.toBeNull();
});

it("keeps the visited car park on show when a car is taken back from elsewhere", async () => {
  await game.tapAndWait("site1/recycleNode", 2);
  await game.tap("site1");
  await game.tapAndWait(
    await game.row<{ fid: number }>("ParkingParkView", ({ fid }) => fid === 1001, "recycleBtn"),
    0.5,
  );
  // This button belongs to somebody else's car, so its presence shows that taking back the car at
  // home hasn't switched the car park on show.
  expect(game.find("site3/robNode")).not.toBeNull();
  await game.tapAndWait(await game.row("ParkingParkView", 0, "parkBtn"), 2);
  // The last request is the one that counts, and its fid must be the host's, not the player's.
  expect(game.sent("/park/parking-friend").at(-1)).toMatchObject({
    fid: String(ParkingProxy.visitedUid),
    grab: "false",
  });
  expect(caption(1)).toContain("保护中");
});

it("shows an upgrade on the visited car park at once", async () => {
  const picture = () => game.find("site1/carSpr")!.getComponent(Sprite)!.src;
  const onTheRoad = { x: 720, y: 640 };
  await game.tapAt(onTheRoad);
  await game.tapAndWait("carsNode", 0.5);
  // Finds the car on show by its picture, which depends on the level. The picture has to be read
  // before the upgrade changes it.
  const { carId, lvl } = ParkingProxy.mineCarData!.cars.find(
    (car) => ParkingProxy.getCarSprite(car.lvl) === picture(),
  )!;
  // Garage rows count from 0 and car ids from 1, hence the subtraction.
  await game.tapAndWait(await game.row("ParkingCarsView", carId - 1, "lvUpBtn"), 0.5);
  expect(picture()).toBe(ParkingProxy.getCarSprite(lvl + 1));
  await game.tapAndWait("ParkingCarsView/BtnClose", 0.5);
});

it("forgets the visit and brings the resource bar back when navigation closes all views", async () => {
  await game.tapAndWait("BtnGoPark", 0.5);
  // Opens a dialog on top, so that closing all views has more than the car park to deal with.
  openView(ViewType.ParkingExpelCardView);
  await game.play(0.5);
  UIView._ins.closeAllView();
  await game.play(1);
  expect(ParkingProxy.visitedUid).toBe(0);
  expect(game.find("MenuTop")).not.toBeNull();
  await game.goto("Parking");
  await game.play(2);
  // Opened again, the car park must be the player's own, with neither the way home nor the list of
  // friends left over from the visit.
  expect([game.find("BtnHome"), game.find("ParkingView/Friends")]).toEqual([null, null]);
});

it("names the new guest in an expel dialog that was kept hidden", async () => {
  for (const name of ["Ann", "Bob"]) {
    openView(ViewType.ParkingExpelView, { ...ParkingProxy.mineData!.site[2]!, name });
    await game.play(0.5);
    expect(game.text("ParkingExpelView")).toContain(name);
    // Hides the dialog instead of closing it. The second round opens it with other data, and fails
    // if Ann's text is still there.
    UIView._ins.hideView(ViewType.ParkingExpelView);
    await game.play(0.5);
  }
});

it("reads the car park anew when a car to take back is gone", async () => {
  // Serves twice: first to clear the sites for a known start, and later to take the car away
  // without the client's knowledge.
  const takeAllBack = (visit: Visit) => {
    for (const place of parkedCars(visit)) leave(visit, place, visit.now);
  };
  game.onServer((visit) => {
    takeAllBack(visit);
    // The player's lot is dropped as well, so the car that arrives next is the one car on it.
    visit.records("carPark").delete(1001);
    arrive(visit, lotOf(visit, 1001), { siteId: 1, owner: 1001, carId: 1, lvl: 2, since: visit.now - 2 * hour });
  });
  UIView._ins.closeAllView();
  await game.goto("Parking");
  await game.see("site1/recycleNode");
  await game.play(2);
  // The client still shows the car and its button. The tap therefore asks for a car that is gone,
  // and the view must correct itself.
  game.onServer(takeAllBack);
  await game.tapAndWait("site1/recycleNode", 2);
  expect(game.find("site1/recycleNode")).toBeNull();
});

it("closes the choice of a car for a site that somebody else has taken", async () => {
  await game.tap("site3");
  // The button is found while the site is still free, so the tap below comes from a list that is
  // out of date.
  const button = await game.row("ParkingParkView", 0, "parkBtn");
  // No push tells of this car.
  game.onServer((visit) =>
    arrive(visit, lotOf(visit, 1001), { siteId: 3, owner: 1002, carId: 1, lvl: 1, since: visit.now }),
  );
  await game.tapAndWait(button, 2);
  expect([game.find("ParkingParkView"), game.find("site3/tip")]).toEqual([null, null]);
});

it("closes with all its dialogs when the week ends, says so, and leaves no dot of it behind", async () => {
  const told = vi.spyOn(TipDefeat, "show");
  await game.tapAndWait("carsNode", 0.5);
  expect(game.find("ParkingCarsView")).not.toBeNull();
  // Lit by hand, so that the 0 at the end proves that closing has cleared it.
  ParkingProxy.mineData!.dot = 1;
  const { endRemain } = game.onServer(timesOf);
  // The remaining time is in seconds and the skip in minutes, so 7200 would become 120.
  await game.skip({ minutes: endRemain / 60 });
  await game.until(() => !game.find("ParkingView"));
  await game.play(1);
  expect([game.find("ParkingCarsView"), ParkingProxy.activityData?.dot]).toEqual([null, 0]);
  // The whole list of calls is compared, so the message must come once, however many dialogs close
  // with the car park.
  expect(told.mock.calls).toEqual([["活动已结束！"]]);
  told.mockRestore();
});
