/*
 * Offers a player one guild task at a time and turns a finished one into coins for them and stars
 * for their guild. The offer comes from `tasks` in an order of the day, taking it stores a
 * `TakenTask` with the player, `countDeed` raises its count, and `finish` marks it claimed and
 * puts the stars on the guild's board. Progress belongs to the player but stars to a guild, so
 * they go to the one the player is in when claiming. A claimed task stays stored until midnight,
 * which keeps the player from taking a second that day.
 */
import type { Rewards } from "#core/data/wire.ts";
import { type GuildTaskEntry, type TaskContributionEntry, TaskStatus } from "#guild/tasks/wire.ts";
import { everyDay } from "../../core/calendar.ts";
import type { Deed } from "../../core/deeds.ts";
import type { Feature } from "../../core/feature.ts";
import { byId } from "../../core/params.ts";
import { placeOf } from "../../core/places.ts";
import { Refusal } from "../../core/refusal.ts";
import { fixedRandom, isTownsperson } from "../../core/townspeople.ts";
import type { Visit } from "../../core/visit.ts";
import { guildOf, guildsWithPlayers, membership, townspeopleIn } from "../guilds.ts";
import { grantInGuild } from "../replies.ts";
import { addStars, boardOf, boxOf, isResting, playTownspeople, taskStar } from "./board.ts";
import { taskKinds, taskLevels, townTasks } from "./tables.ts";

interface TakenTask {
  id: number;
  cnt: number;
  isClaimed: boolean;
}

declare module "../../core/state.ts" {
  interface PlayerParts {
    /** Today's task. It is the player's, so changing guilds does not renew it. `skipped` counts the offers passed over. */
    guildTask: { skipped: number; taken: TakenTask | null };
  }
}

/**
 * Each kind appears once for each difficulty. The second difficulty of the third kind gets id 2 *
 * 10 + 1 + 1 = 22, with target 2, 2 stars and 180 coins. Taken tasks are stored by this id, so
 * moving a row in `taskKinds` turns running tasks into others.
 */
const tasks = taskKinds.flatMap(({ needs, ...kind }, index) =>
  taskLevels.map((pay, step) => ({ ...kind, ...pay, id: index * 10 + step + 1, level: step + 1, need: needs[step]! })),
);

const newDay = () => ({ skipped: 0, taken: null });

const taskOf = (id: number) => tasks.find((task) => task.id === id)!;

function entry(id: number, cnt = 0, isClaimed = false): GuildTaskEntry {
  const { desc, need, exp, guildCoin, level } = taskOf(id);
  return { id, desc, need, exp, guildCoin, level, cnt, got: Number(isClaimed) };
}

function takenTask({ player }: Visit) {
  const { taken } = player.guildTask;
  return taken && entry(taken.id, taken.cnt, taken.isClaimed);
}

/** Each player goes through all tasks that they can do in an order of the day. */
function offers(visit: Visit) {
  const { player } = visit;
  const open = tasks.filter(
    ({ feature, deed }) =>
      (!feature || player.unlocks.opened.some((name) => name === feature)) && placeOf(visit, deed) !== null,
  );
  // The order depends on player and day, so while the same tasks are open, asking again shows the
  // same offer until `skipped` grows, and `/guild/task-get` can look up the id in it. The
  // remainder starts the order again after its last task.
  const order = fixedRandom(player.uid, `guildTasks${player.day}`).shuffle(open);
  return { taskList: [entry(order[player.guildTask.skipped % order.length]!.id)] };
}

const ownBoard = (visit: Visit) => boardOf(visit, membership(visit).guild);

function requireNoTask(visit: Visit) {
  membership(visit);
  if (visit.player.guildTask.taken) throw new Refusal("guild_taskTaken");
}

function runningTask(visit: Visit) {
  membership(visit);
  const { taken } = visit.player.guildTask;
  if (!taken) throw new Refusal("guild_noTask");
  if (taken.isClaimed) throw new Refusal("guild196");
  return taken;
}

/** Marks the finished task as claimed, gives the guild its stars and returns its coins. */
function finish(visit: Visit, taken: TakenTask): Rewards {
  const { exp, guildCoin } = taskOf(taken.id);
  taken.isClaimed = true;
  addStars(visit, membership(visit).guild, visit.player.uid, exp);
  return { guildCoin };
}

const isFinished = ({ id, cnt }: TakenTask) => cnt >= taskOf(id).need;

function countDeed(visit: Visit, deed: Deed, count: number) {
  const { taken } = visit.player.guildTask;
  if (!taken || taken.isClaimed || !visit.player.guildId) return;
  const task = taskOf(taken.id);
  if (task.deed !== deed) return;
  // Only the deed that reaches the target pushes the dot: with a target of 20, going from 15 to 25
  // does, and from 25 to 30 does not.
  if (taken.cnt < task.need && taken.cnt + count >= task.need) visit.push("guild:dot-task", "");
  taken.cnt += count;
}

function contribution(visit: Visit, uid: number): TaskContributionEntry {
  const exp = ownBoard(visit).stars[uid];
  if (exp) return { uid, status: TaskStatus.done, exp };
  // A townsperson's running task is a 0 on the board, while a player's is found in their own
  // record. A player whose stars went to another guild today shows as not having taken one here.
  const isRunning = isTownsperson(uid) ? exp === 0 : visit.of(uid)?.player.guildTask.taken?.isClaimed === false;
  return { uid, status: isRunning ? TaskStatus.running : TaskStatus.notTaken, exp: 0 };
}

/** The first box lacks one star. */
function veteran(visit: Visit) {
  // The stars 3 + 2 + 0 make 5 of the 6 needed, and the 0 shows the third townsperson as still at
  // a task. A board that has entries is left alone, so a later veteran adds nothing.
  const guild = guildOf(visit);
  if (!guild || Object.keys(ownBoard(visit).stars).length > 0) return;
  for (const [index, { uid }] of townspeopleIn(guild).slice(0, 3).entries())
    addStars(visit, guild, uid, [3, 2, 0][index]!);
}

/** One task a day for each member; their stars fill the guild's three boxes. */
export const guildTasks = {
  player: { guildTask: newDay },
  midnight: ({ player }) => {
    player.guildTask = newDay();
  },
  leftovers: [
    {
      until: everyDay,
      inGuild: true,
      // Pays for a task that was finished but not claimed, since `midnight` throws it away.
      // `finish` marks it as claimed, so a second call gives nothing.
      take: (visit) => {
        const { taken } = visit.player.guildTask;
        return taken && !taken.isClaimed && isFinished(taken) && guildOf(visit) ? finish(visit, taken) : {};
      },
    },
  ],
  deed: countDeed,
  places: { guildTask: "guild" },
  veteran,
  ticks: [
    {
      ...townTasks,
      run: (turn, at) => {
        for (const guild of guildsWithPlayers(turn)) playTownspeople(turn, guild, at);
      },
    },
  ],

  guild: {
    dots: (visit) => {
      const task = takenTask(visit);
      return { task: Number(task !== null && !task.got && task.cnt >= task.need) };
    },
    stars: taskStar,
    disbanded: (scene, { id }) => scene.records("guildTasks").delete(id),
  },

  handlers: {
    "/guild/task-show": (visit) => ({ ...boxOf(ownBoard(visit)), ...offers(visit), task: takenTask(visit) }),

    "/guild/task-get": (visit, params) => {
      requireNoTask(visit);
      if (isResting(ownBoard(visit))) throw new Refusal("guild198");
      const task = byId(offers(visit).taskList, params.id);
      visit.player.guildTask.taken = { id: task.id, cnt: 0, isClaimed: false };
      return { task };
    },

    "/guild/task-refresh": (visit) => {
      requireNoTask(visit);
      visit.player.guildTask.skipped++;
      return offers(visit);
    },

    "/guild/task-giveup": (visit) => {
      runningTask(visit);
      // Giving up counts as a skip, so the offer moves on to the next task in the order.
      visit.player.guildTask = { skipped: visit.player.guildTask.skipped + 1, taken: null };
      return offers(visit);
    },

    "/guild/task-finish": (visit) => {
      const taken = runningTask(visit);
      if (!isFinished(taken)) throw new Refusal("guild_taskUnfinished");
      const rewards = finish(visit, taken);
      visit.did("guildTask");
      return { ...grantInGuild(visit, rewards), ...boxOf(ownBoard(visit)) };
    },

    "/guild/task-contribute": (visit) => {
      const list = membership(visit).guild.members.map(({ uid }) => contribution(visit, uid));
      return { list: list.sort((a, b) => b.status - a.status || b.exp - a.exp) };
    },
  },
} satisfies Feature;
