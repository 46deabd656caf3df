/*
 * Breaks off two lessons, the treasure hunt and parking, and goes on with them at another time of
 * the week. The clock is moved to a chosen weekday and hour, and the game is restarted or, for a
 * sleeping device, simply kept running. Before each run the lesson's progress is set back, since
 * all tests use the same account.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { hour } from "../../server/core/clock.ts";
import { newPlayer } from "../../server/parking/state.ts";
import { Game } from "../driver.ts";
import { endTalk, shootAt } from "../games/sling.ts";

const { GuideParking } = GuideEventType;

let game = new Game();
beforeAll(() => game.start("1001", "veteran"));
afterAll(() => game.stop());

/** Goes on when that weekday and hour comes next: in a new start of the game, or on a device that slept. */
async function comeBack([day, hours]: Moment, isAsleep = false) {
  // Each start of the game has its own modules.
  if (!isAsleep) (await import("#core/view/UIView.tsx")).UIView._ins.closeAllView();
  // The server's clock counts here, as earlier tests have already moved it.
  const now = new Date(game.onServer((visit) => visit.now));
  // Adding 7 before the remainder keeps the days from 0 to 6. From Saturday to Sunday it is (0 - 6
  // + 7) % 7 = 1, so tomorrow.
  const then = new Date(now.getFullYear(), now.getMonth(), now.getDate() + ((day - now.getDay() + 7) % 7), hours);
  // On the right weekday the hour may be over: on Sunday at 22 the target 21 lies behind, so it
  // becomes next Sunday.
  if (then <= now) then.setDate(then.getDate() + 7);
  await game.skip({ hours: (then.getTime() - now.getTime()) / hour });
  if (!isAsleep) game = await game.restart();
}

type Moment = [day: number, hours: number];
const sundayEvening: Moment = [0, 21];
const mondayMorning: Moment = [1, 9];
const saturday: Moment = [6, 12];

it.each<[name: string, begin: Moment, end?: Moment]>([
  ["while it rests", sundayEvening],
  ["while it rests, to a player who left after the third hit", saturday, sundayEvening],
  ["in another week, to a player who left after the third hit", saturday, mondayMorning],
])("teaches the treasure hunt %s", async (_, begin, end) => {
  await comeBack(begin);
  game.onServer(({ player }) => (player.slingshot.guide = 0));
  await game.goto("slingshot");
  await game.play(3);
  for (const box of [1, 5, 9]) {
    await shootAt(game, box);
    // A player who leaves early does not read the talk after the third hit; it is waiting when
    // they come back.
    if (box < 9 || !end) await endTalk(game);
  }
  if (end) {
    await comeBack(end);
    await game.goto("slingshot");
    await endTalk(game);
  }
  await game.tapInTurn("SlingshotView/refreshBtn");
  await game.tapInTurn("SlingshotRefreshView/BtnRefresh");
  await endTalk(game);
  // The count began at 0 above and must stand at 4 after the three hits and the refresh.
  expect(game.onServer(({ player }) => player.slingshot.guide)).toBe(4);
  await game.tap("SlingshotView/closeBtn");
  await game.until(() => !game.find("SlingshotView"));
});

// Each start of the game has its own modules.
const services = async () => (await import("#core/plugins.ts")).services;
/**
 * Imported at each call for the same reason; without a step it follows the lesson to its end.
 */
const follow = async (until?: number) =>
  (await import("../driver/guides.ts")).followGuide(game, GuideParking, { until });

async function restartParkingLesson() {
  // Parking is kept in two places, with the player and in the shared records, and both must be
  // cleared or an old stay would remain.
  game.onServer((visit) => {
    visit.player.park = newPlayer();
    visit.records("carPark").delete(visit.player.uid);
  });
  (await services()).setGuideStep!(GuideParking, 0);
}

it.each([
  { step: 5, isAsleep: false },
  { step: 14, isAsleep: false },
  { step: 15, isAsleep: true },
])("teaches parking in another week to a player who left at step $step (asleep: $isAsleep)", async (row) => {
  const { step, isAsleep } = row;
  await comeBack(sundayEvening);
  await restartParkingLesson();
  await game.goto("Parking");
  // The score view opens at step 6 and has to be closed by hand. Step 5 is reached before it, so
  // the player leaves there; for 14 the way stops at 6, closes the view and then goes on.
  await follow(Math.min(step, 6));
  if (step > 6) {
    await game.tap("ParkingScoreView/BtnClose");
    await follow(step);
  }
  // A device that slept keeps the old week's state in memory, while a restart loads everything
  // afresh.
  await comeBack(mondayMorning, isAsleep);
  await game.goto("Parking");
  await game.play(3);
  await follow(6);
  // The score view comes up again in the new week, also for those who had closed it before they
  // left.
  await game.tap("ParkingScoreView/BtnClose");
  await follow();
  expect(game.text("site1/nameLab")).toContain("保护中");
  await game.tap("ParkingView/closeBtn");
});

it("leaves the parking lesson where it is for a player who has parked without it", async () => {
  await comeBack(saturday);
  await restartParkingLesson();
  await game.goto("Parking");
  await follow(6);
  await game.tap("ParkingScoreView/BtnClose");
  await follow(8);
  game = await game.restart();
  await game.goto("Parking");
  await game.play(3);
  // Parks at the second site without following the finger, while the lesson stands at step 8.
  await game.tap("ParkingView/site2");
  await game.tap("ParkingParkView/parkBtn");
  await game.play(3);
  // Its car has earned all it can.
  game.onServer((visit) => (visit.records("carPark").get(visit.player.uid)!.stays[0]!.since -= 5 * hour));
  game = await game.restart();
  await game.goto("Parking");
  await game.play(3);
  // Neither the parking by hand nor the restart with a car that is done may move the lesson on.
  expect((await services()).getGuideStep!(GuideParking)).toBe(8);
});
