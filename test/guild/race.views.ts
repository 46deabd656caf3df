/*
 * Describes how to reach each view of the balloon race, and prepares the server's data so that it
 * shows a certain state. An entry names a place to go to and the taps from there; `prepare`
 * changes the visit beforehand, and `wait` leaves time for an animation. The small functions build
 * on one another: `plainBoard` gives a known board, and the others change one thing on it.
 */
import { services } from "#core/plugins.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { GradeStatus, TaskType } from "#guild/race/wireKinds.ts";
import type { Visit } from "../../server/core/visit.ts";
import { giveUp, takeSlot } from "../../server/guild/race/board.ts";
import { ownTeam } from "../../server/guild/race/enrolment.ts";
import { rules } from "../../server/guild/race/tables.ts";
import { crewOf } from "../../server/guild/race/teams.ts";
import { growTown } from "../../server/town/growTown.ts";
import type { Views } from "../driver/ways.ts";

/**
 * One object is shared by many slots. A slot gets another task by replacing the object; changing
 * its fields would change the other slots too.
 */
const diceTask = { kind: TaskType.Dice, level: 1 } as const;

/** Clears the running tasks, and puts a dice task on every slot but the last, which waits. */
export function plainBoard(visit: Visit) {
  const team = ownTeam(visit);
  team.running = [];
  for (const slot of team.slots) Object.assign(slot, { task: diceTask, readyAt: 0 });
  // Ten minutes ahead in milliseconds, so this slot is still waiting when the board opens.
  team.slots.at(-1)!.readyAt = visit.now + 600_000;
  return team;
}

function withOwnTask(visit: Visit) {
  const team = ownTeam(visit);
  team.slots[0]!.task = { kind: TaskType.Face, level: 1 };
  takeSlot(team, visit.player.uid, team.slots[0]!, diceTask, visit.now).progress = 1;
}

/**
 * Starts from a plain board, has the first of the crew take the task of slot 0 and gives it up at
 * once.
 */
function withGivenUpTask(visit: Visit) {
  const team = plainBoard(visit);
  giveUp(team, takeSlot(team, crewOf(visit, team)[0]!.uid, team.slots[0]!, diceTask, visit.now));
}

function withLockedTasks(visit: Visit) {
  for (const slot of plainBoard(visit).slots) slot.task = { kind: TaskType.Fruit, level: 1 };
  const { unlocks } = visit.player;
  // The tasks count as locked because their game is taken out of the opened systems. A player who
  // has it open would see ordinary offers.
  unlocks.opened = unlocks.opened.filter((system) => system !== "fruit");
}

function withoutFreeTurns(visit: Visit, bought = 0) {
  withGivenUpTask(visit);
  // `bought` is 0 by default, so a turn can still be bought. The state "no turn" passes
  // `rules.boughtTasks`, which leaves neither kind.
  ownTeam(visit).tallies[visit.player.uid] = { free: rules.freeTasks, bought, finished: 0, score: 0 };
}

/** Free turns are used up, and the town has no shop left to upgrade. */
function withFinishedTown(visit: Visit) {
  withoutFreeTurns(visit);
  growTown(visit, 1);
  // Must come after `withoutFreeTurns`, which lays out the plain board again and would put dice
  // tasks over these.
  for (const slot of ownTeam(visit).slots) slot.task = { kind: TaskType.Build, level: 1 };
}

/**
 * The result carries the current round and grade 3, and the next grade is 4, so the promotion
 * shown is from 3 to 4.
 */
function afterPromotion(visit: Visit) {
  const team = ownTeam(visit);
  team.lastResult = { round: visit.world.guildRace.round, grade: 3, rank: 2, status: GradeStatus.LevelUp };
  team.nextGrade = 4;
}

const onMap = (...taps: string[]) => ({ goto: "guildMatch", taps });
/**
 * Opens the board first and looks for the further taps inside it: `onBoard("Offer")` taps
 * `BtnTasks`, then `BalloonGuildTaskView/Offer`.
 */
const onBoard = (...taps: string[]) => onMap("BtnTasks", ...taps.map((tap) => `BalloonGuildTaskView/${tap}`));

export const views: Views = {
  GuildMainView: { state: "competitions", goto: "guild", taps: ["Tabs/Toggle3"] },
  BalloonGuildView: [
    { state: "tip", ...onMap("OwnBalloon"), wait: 3.5 },
    {
      state: "harbour",
      prepare: (visit) => Object.assign(ownTeam(visit), { score: 0, lastScore: 0 }),
      ...onMap(),
    },
  ],
  BalloonGuildStartView: { prepare: ({ player }) => (player.guildRace.seenStart = -1), ...onMap(), wait: 0.3 },
  BalloonGuildLevelUpView: { prepare: afterPromotion, ...onMap(), wait: 0.8 },
  BalloonGuildGuideView: {
    open: async (game) => {
      // Step 0 makes the story open on entering. Setting 1 afterwards marks it as told, while the
      // view stays on the screen.
      services.setGuideStep?.(GuideEventType.GuideBalloonGuild, 0);
      await game.goto("guildMatch");
      services.setGuideStep?.(GuideEventType.GuideBalloonGuild, 1);
    },
    wait: 3,
  },
  BalloonGuildHelpView: onMap("BtnRules"),
  BalloonGuildGradeView: onMap("BtnGrade"),
  BalloonGuildInfoView: onMap("OwnBalloon", "BtnLook"),
  BalloonGuildMatchView: onMap("OwnBalloon", "BtnLook", "BtnRecord"),
  BalloonGuildRankView: onMap("BtnRank"),
  BalloonGuildRewardView: onMap("BtnRewards", "Box6"),
  BalloonGuildScoreInfoView: onMap("BtnRewards", "BtnDetails"),
  BalloonGuildTaskView: [
    { state: "offer", ...onBoard("Offer") },
    { state: "own task", prepare: withOwnTask, ...onBoard() },
    { state: "locked", prepare: withLockedTasks, ...onBoard("Offer") },
    { state: "nothing left", prepare: withFinishedTown, ...onBoard("Offer") },
    { state: "waiting", prepare: withGivenUpTask, ...onBoard("Waiting") },
  ],
  BalloonGuildTaskGiveUpView: [
    { prepare: withGivenUpTask, ...onBoard("GivenUp") },
    { state: "no turn", prepare: (visit) => withoutFreeTurns(visit, rules.boughtTasks), ...onBoard("GivenUp") },
  ],
  BalloonGuildToastView: onBoard("Offer", "BtnTearUp"),
};
