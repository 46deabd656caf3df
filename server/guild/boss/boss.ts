import type { OctopusAttackPush } from "#guild/boss/wire.ts";
import { everyDay, everyWeek, roundAt, roundIdAt } from "../../core/calendar.ts";
import { dayOf, minute } from "../../core/clock.ts";
import { findPerson, headOf } from "../../core/directory.ts";
import { sumBy } from "../../core/numbers.ts";
import { Refusal } from "../../core/refusal.ts";
import type { Scene } from "../../core/turn.ts";
import { addBox } from "../boxes/boxes.ts";
import { playersIn } from "../guilds.ts";
import type { Guild } from "../state.ts";
import { bossBoxes, bossRules } from "./tables.ts";

/** Damage by uid. */
export type Tally = Record<number, number>;

export type Hits = NonNullable<OctopusAttackPush["events"]>;

export interface Boss {
  day: number;
  totalBlood: number;
  hurt: number;
  today: Tally;
  /** By the id of the week; this week's and the last are kept. */
  weeks: Record<number, Tally>;
}

declare module "../../core/state.ts" {
  interface Collections {
    /** By guild id. */
    guildBoss: Boss;
  }
}

/** When the boss of that day arrives. */
export const arrivalOn = (time: number) => roundAt(everyDay, time).begins + bossRules.arrival * minute;

/** The guild's boss of that day. Its health is fixed when it is first asked for. */
export function bossOf(scene: Scene, guild: Guild, time = scene.now): Boss {
  const records = scene.records("guildBoss");
  const last = records.get(guild.id);
  if (last?.day === dayOf(time)) return last;
  const week = roundIdAt(everyWeek, time);
  records.set(guild.id, {
    day: dayOf(time),
    totalBlood: Math.max(guild.members.length * bossRules.healthPerMember, bossRules.leastHealth),
    hurt: 0,
    today: {},
    weeks: { [week - 1]: last?.weeks[week - 1] ?? {}, [week]: last?.weeks[week] ?? {} },
  });
  return records.get(guild.id)!;
}

export function refuseDefeated({ hurt, totalBlood }: Boss) {
  if (hurt >= totalBlood) throw new Refusal("guildOctopus9");
}

export const weekTally = (scene: Scene, guild: Guild, week = roundIdAt(everyWeek, scene.now)): Tally =>
  scene.records("guildBoss").get(guild.id)?.weeks[week] ?? {};

export const boxesOn = ({ totalBlood }: Boss) =>
  bossBoxes.map((box) => ({ ...box, score: Math.round(totalBlood * box.share) }));

/** Books a member's damage, at most what the boss has left, and gives the guild the boxes that it opens. */
export function strike(scene: Scene, guild: Guild, uid: number, hits: Hits, time = scene.now) {
  const boss = bossOf(scene, guild, time);
  const before = boss.hurt;
  boss.hurt = Math.min(before + sumBy(hits, ({ damage }) => damage), boss.totalBlood);
  for (const tally of [boss.today, boss.weeks[roundIdAt(everyWeek, time)]!])
    tally[uid] = (tally[uid] ?? 0) + boss.hurt - before;
  for (const { score, kind } of boxesOn(boss)) if (before < score && score <= boss.hurt) addBox(scene, guild, kind);
}

/** Shows a member's attack to the other players of the guild. */
export function announce(scene: Scene, guild: Guild, fromUid: number, events: Hits) {
  const content = { totalHurt: bossOf(scene, guild).hurt, player: headOf(findPerson(scene, fromUid)!), events };
  for (const { uid } of playersIn(guild).filter(({ uid }) => uid !== fromUid))
    scene.pushes.push({ toUid: uid, fromUid, type: "guildOctopus:attack", content });
}
