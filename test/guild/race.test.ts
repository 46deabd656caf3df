/*
 * Runs a whole balloon race in one game, from the first entry with its story to the promotion and
 * the start of the next run. The tests depend on their order: tasks, given-up tasks, score and
 * open views pass from one to the next. The player acts by taps, a second member through requests
 * of their own, and `onServer` sets what would take long to earn. Waiting until the client's data
 * changes shows that the server's pushes arrive.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Sprite } from "#engine";
import { guild } from "#guild/guild.ts";
import { balloon, phaseEnd } from "#guild/race/BalloonGuildProxy.ts";
import { ownTeam } from "../../server/guild/race/enrolment.ts";
import { rules } from "../../server/guild/race/tables.ts";
import { runningTaskOf } from "../../server/guild/race/teams.ts";
import { Game } from "../driver.ts";
import { plainBoard } from "./race.views.ts";

const game = new Game();
// `plainBoard` returns the team, which `void` drops, since the start needs just its effect on the
// board.
beforeAll(() => game.start("1001", "veteran", (visit) => void plainBoard(visit)));
afterAll(() => game.stop());

const board = (path: string) => `BalloonGuildTaskView/${path}`;
/**
 * Joins in the fourth test and is used again while the map is closed, so that later test cannot
 * run alone.
 */
let rival: ReturnType<Game["addPlayer"]>;
const confirm = "BalloonGuildToastView/BtnConfirm";

it("enters by the competitions tab, and tells the story once", async () => {
  // Step 0 means that the story has not been told. Finishing its last page must set it to 1.
  services.setGuideStep?.(GuideEventType.GuideBalloonGuild, 0);
  await game.goto("guild");
  await game.tapInTurn("Tabs/Toggle3", "Race/BtnEnter");
  for (const button of ["BtnNext", "BtnNext", "BtnNext", "BtnFinish"]) {
    await game.play(2.5);
    await game.tapInTurn(button);
  }
  expect(services.getGuideStep?.(GuideEventType.GuideBalloonGuild)).toBe(1);
  expect(game.find("GuildMainView")).toBeFalsy();
  expect(game.findAll("Balloons/Balloon")).toHaveLength(7);
});

it("takes a task, does it on the dice board, and lifts the balloon", async () => {
  await game.tapInTurn("BtnTasks", board("Offer"));
  // The second tap of a double tap does not leave for the dice board yet.
  await game.tapTwice(board("BtnTask"));
  // The first tap has taken the task. Had the second one counted too, the player would already be
  // on the dice board.
  expect(LoginData.race).toMatchObject({ icon: "dice", nowVal: 0, val: 40 });
  await game.tapInTurn(board("BtnTask"));
  await game.see("NewDiceView");
  expect(game.find("BalloonGuildView")).toBeFalsy();
  // Spends the energy on the server instead of rolling dice: 40 spent fills the 40 that the task
  // needs.
  await game.onServer((visit) => visit.did("spend:energy", 40));
  await game.until(() => LoginData.race.nowVal === 40);
  await game.play(2);
  await game.goto("home");
  await game.play(2);
  await game.tapInTurn("raceNode");

  await game.see("BalloonGuildTaskView");
  const { score } = balloon.Data;
  await game.play(1);
  // The height before the task is handed in, once the balloon has come to rest.
  const { y } = game.find("OwnBalloon")!;
  await game.tapInTurn(board("BtnTask"));
  // The board steps aside so that the balloon can be seen rising, and comes back by itself.
  expect(game.find("BalloonGuildTaskView")).toBeFalsy();
  await game.see("BalloonGuildTaskView");
  await game.play(0.5);
  expect(game.text("OwnBalloon/Score")).toBe(String(score + 60));
  expect(game.find("OwnBalloon")!.y).toBeGreaterThan(y);
  expect(LoginData.race.icon).toBe("");
  expect(game.sent("/guild/race/i-know")).toHaveLength(1);
});

it("gives up, retakes, buys, tears up and refreshes", async () => {
  const { diamond } = LoginData;
  await game.tapInTurn(board("Offer"), board("BtnTask"), board("BtnGiveUp"), confirm, board("GivenUp"), "BtnAccept");
  expect(game.find(board("GivenUp"))).toBeFalsy();
  expect(game.find(board("Mask"))).toBeTruthy();
  // Uses up the free turns. The task can then no longer be retaken for nothing, and the next steps
  // tear it up and buy a turn.
  await game.onServer((visit) => (ownTeam(visit).tallies[1001]!.free = rules.freeTasks));
  await game.tapInTurn(board("BtnGiveUp"), confirm, board("GivenUp"), "BalloonGuildTaskGiveUpView/BtnTearUp", confirm);
  expect(game.find(board("GivenUp"))).toBeFalsy();
  await game.tapInTurn(board("Waiting"), board("BtnRefresh"), confirm, board("BtnBuy"), confirm);
  // Two steps cost diamonds, the refresh of the waiting slot and the bought turn. Giving up and
  // tearing up must cost none.
  expect(LoginData.diamond).toBe(diamond - rules.refreshCost - rules.buyCost);
  // Leaves a given-up task on the board. The next test counts on it when it expects two.
  await game.tapInTurn(board("BtnGiveUp"), confirm);
});

it("shows what another member does, and refills a slot whose time is up", async () => {
  rival = game.addPlayer(1002);
  const offers = () => game.findAll(board("Offer")).length;
  const before = offers();
  await rival.send("/guild/race-task/accept", { id: 5 });
  await game.until(() => offers() === before - 1);
  await rival.send("/guild/race-task/giveup", {});
  await game.until(() => game.findAll(board("GivenUp")).length === 2);
  await game.tapInTurn(game.findAll(board("GivenUp"))[1]!);
  // Looks the task up on the server, as the rival needs its `uuid` to take it back.
  const givenUp = game.onServer((visit) => ownTeam(visit).running.find(({ uid }) => uid === 1002)!);
  await rival.send("/guild/race-task/accept", { id: givenUp.uuid! });
  // The rival has retaken the task that the player is looking at, so the view about it must close.
  await game.until(() => !game.find("BalloonGuildTaskGiveUpView"));
  await rival.send("/guild/race-task/giveup", {});
  expect(game.text(board("Free"))).toContain("0");
  // One minute more than a slot takes to refill, so the time is surely over.
  await game.skip({ minutes: rules.slotMinutes + 1 });
  await game.until(() => offers() >= before);
  await game.tapInTurn(board("BtnClose"));
});

it("keeps the score up to date while navigation has closed the map", async () => {
  UIView._ins.closeAllView();
  await game.play(1);
  const { score } = balloon.Data;
  await rival.send("/guild/race-task/accept", { id: 6 });
  // Far more progress than the task needs, so that the rival can hand it in at once.
  await game.onServer((visit) => (runningTaskOf(ownTeam(visit), 1002)!.progress = 1000));
  await rival.send("/guild/race-task/finish", {});
  await game.until(() => balloon.Data.score > score);
  // The tests below need this second opening to re-read the race and show its pop-ups.
  await game.goto("guildMatch");
  await game.see("BalloonGuildView");
});

it("goes on naming a tapped balloon while the race is read again", async () => {
  await game.tapInTurn("OwnBalloon");
  const reads = game.sent("/guild/race/show").length;
  // The tip over the balloon must outlive the new reading. If the redraw removed it, `BtnLook`
  // could not be tapped below.
  DataProxy.rereadState();
  await game.until(() => game.sent("/guild/race/show").length > reads);
  await game.play(1);
  await game.tapInTurn("GuildTip/BtnLook", "BalloonGuildInfoView/BtnClose");
});

it("shows the guild's flag in the score details although the guild was never fetched", async () => {
  const { icon } = guild.guildData;
  // Puts the client in the state before the guild was fetched. The right icon is kept above, and
  // the view must get it from the race's own data.
  guild.guildData.icon = 0;
  await game.tapInTurn("BtnRewards", "BtnDetails");
  expect(game.find("BalloonGuildScoreInfoView/Flag")!.getComponent(Sprite)!.src).toMatch(`guild_logo_${icon}`);
  await game.tapInTurn("BalloonGuildScoreInfoView/BtnClose", "BalloonGuildRewardView/BtnClose");
});

it("opens a score box once", async () => {
  const { energy } = LoginData;
  await game.tapInTurn("BtnRewards", "BalloonGuildRewardView/Box1", "ComReward2/eBtn");
  await game.until(() => !game.find("ComReward2"));
  // The second tap on the box finds it opened, so the count of requests stays at one.
  await game.tapInTurn("BalloonGuildRewardView/Box1", "BalloonGuildRewardView/BtnClose");
  expect(game.sent("/guild/race/got-score-reward")).toHaveLength(1);
  expect(LoginData.energy).toBeGreaterThanOrEqual(energy + 10);
});

it("ends the race under an open board, promotes the guild and starts the next", async () => {
  await game.onServer((visit) => (ownTeam(visit).score = 9000));
  // Opens the board before time runs out, since the end of the race has to close it.
  await game.tapInTurn("BtnTasks");
  await game.skip({ seconds: phaseEnd.left + 1 });
  await game.see("BalloonGuildLevelUpView");
  await game.play(1);
  // The view first shows the old grade and changes to the new one while it is open, so both are
  // checked in turn.
  expect(game.text("BalloonGuildLevelUpView/Grade")).toBe("萌新赛区");
  await game.until(() => game.text("BalloonGuildLevelUpView/Grade") === "入门赛区");
  await game.until(() => !game.find("BalloonGuildLevelUpView"));
  expect(game.find("BalloonGuildTaskView")).toBeFalsy();
  expect(game.find("EndPanel")).toBeTruthy();
  await game.tapInTurn("BtnTasks");
  expect(game.text("BalloonGuildTaskView/Note")).toBe("本期竞赛已经结束啦");
  await game.tapInTurn("BalloonGuildTaskView/BtnClose", "BtnRewards");
  // Two reasons for a locked box: box 5 waits for the next run, box 6 for a higher grade.
  const boxes = [5, 6].map((id) => game.text(`BalloonGuildRewardView/Box${id}/State`));
  expect(boxes).toEqual(["下期竞赛开放", "升至专业赛区可领取"]);
  await game.tapInTurn("BalloonGuildRewardView/BtnClose");

  // `phaseEnd.left` is read again here and now counts the pause between the races.
  await game.skip({ seconds: phaseEnd.left + 1 });
  await game.see("BalloonGuildStartView");
  await game.until(() => !game.find("BalloonGuildStartView"));
  expect(balloon.Data).toMatchObject({ run: 1, grade: 2, gradeForRank: 2 });
  await game.tapInTurn("BalloonGuildView/BtnBack");
  expect(game.find("BalloonGuildView")).toBeFalsy();
});
