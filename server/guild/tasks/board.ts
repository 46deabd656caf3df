import type { GuildTaskBox } from "#guild/tasks/wire.ts";
import { everyWeek, roundIdAt } from "../../core/calendar.ts";
import { dayOf } from "../../core/clock.ts";
import { sumOf } from "../../core/numbers.ts";
import { fixedRandom } from "../../core/townspeople.ts";
import type { Scene } from "../../core/turn.ts";
import { bestMember } from "../activity.ts";
import { addBox } from "../boxes/boxes.ts";
import { townspeopleIn } from "../guilds.ts";
import type { Guild } from "../state.ts";
import { taskBoxes, taskLevels, townTasks } from "./tables.ts";

/** What a guild's members have done together. */
interface TaskBoard {
  day: number;
  /** Today's stars by uid; 0 for a townsperson who is still at their task. */
  stars: Record<number, number>;
  /** Stars by the id of the week and by uid; this week's and the last are kept. */
  weeks: Record<number, Record<number, number>>;
}

declare module "../../core/state.ts" {
  interface Collections {
    /** By guild id. */
    guildTasks: TaskBoard;
  }
}

export function boardOf(scene: Scene, { id }: Guild, time = scene.now): TaskBoard {
  const boards = scene.records("guildTasks");
  const board = boards.get(id);
  const day = dayOf(time);
  if (!board || board.day < day) boards.set(id, { day, stars: {}, weeks: board?.weeks ?? {} });
  return boards.get(id)!;
}

/** The box that today's stars are filling. After the last one it stays full. */
export function boxOf({ stars }: TaskBoard): GuildTaskBox {
  let left = sumOf(Object.values(stars));
  for (const [index, { need }] of taskBoxes.entries()) {
    if (left < need) return { taskBoxsLvl: index + 1, taskBoxsExp: left, taskBoxsNeedExp: need };
    left -= need;
  }
  const { need } = taskBoxes.at(-1)!;
  return { taskBoxsLvl: taskBoxes.length + 1, taskBoxsExp: need, taskBoxsNeedExp: need };
}

export const isResting = (board: TaskBoard) => boxOf(board).taskBoxsLvl > taskBoxes.length;

/** Adds the stars of a finished task, and gives the guild the boxes that they fill. */
export function addStars(scene: Scene, guild: Guild, uid: number, count: number, time = scene.now) {
  const board = boardOf(scene, guild, time);
  const week = roundIdAt(everyWeek, time);
  const ofWeek = board.weeks[week] ?? {};
  board.weeks = { [week - 1]: board.weeks[week - 1] ?? {}, [week]: { ...ofWeek, [uid]: (ofWeek[uid] ?? 0) + count } };
  const before = boxOf(board).taskBoxsLvl;
  board.stars[uid] = count;
  for (const { kind } of taskBoxes.slice(before - 1, boxOf(board).taskBoxsLvl - 1)) addBox(scene, guild, kind);
}

export function taskStar(scene: Scene, guild: Guild, week: number) {
  const stars = scene.records("guildTasks").get(guild.id)?.weeks[week];
  return { starTask: bestMember(guild, ({ uid }) => stars?.[uid] ?? 0) };
}

export function playTownspeople(scene: Scene, guild: Guild, at: number) {
  const random = fixedRandom(guild.id, `tasks${at}`);
  const board = boardOf(scene, guild, at);
  for (const { uid } of townspeopleIn(guild)) {
    const stars = board.stars[uid];
    if (stars === undefined && !isResting(board) && random.chance(townTasks.takeChance)) board.stars[uid] = 0;
    else if (stars === 0 && random.chance(townTasks.finishChance))
      addStars(scene, guild, uid, random.pick(taskLevels).exp, at);
  }
}
