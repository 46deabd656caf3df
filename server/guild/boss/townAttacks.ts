import { OctopusRunEventType as Event } from "#guild/boss/wireKinds.ts";
import { everyDay, roundAt } from "../../core/calendar.ts";
import { minute } from "../../core/clock.ts";
import { sumBy } from "../../core/numbers.ts";
import type { Random } from "../../core/random.ts";
import { fixedRandom } from "../../core/townspeople.ts";
import type { Scene } from "../../core/turn.ts";
import { guildsWithPlayers, playersIn, townspeopleIn } from "../guilds.ts";
import type { Guild, Member } from "../state.ts";
import { announce, arrivalOn, bossOf, type Hits, strike } from "./boss.ts";
import { bombs, cannon, townAttacks, townFinish } from "./tables.ts";

const bomb = { eventType: Event.Bomb, damage: bombs.bomb.damage };
const fireBomb = { eventType: Event.FireBegin, damage: bombs.fireBomb.damage };
const timeBomb = { eventType: Event.TimeEnd, damage: bombs.timeBomb.damage };
const cannonball = { eventType: Event.BaseBomb, damage: cannon.damage };

const typicalRolls: Hits[] = [[bomb], [bomb], [bomb, cannonball], [fireBomb], [fireBomb, cannonball], [timeBomb]];

/** Strikes unless that would take more than a share of the boss's health. */
function attack(scene: Scene, guild: Guild, uid: number, random: Random, at: number, mostShare: number) {
  const hits = random.pick(typicalRolls);
  const { hurt, totalBlood } = bossOf(scene, guild, at);
  const left = totalBlood * mostShare - hurt;
  if (left <= 0 || (mostShare < 1 && left < sumBy(hits, ({ damage }) => damage))) return;
  strike(scene, guild, uid, hits, at);
  // Ticks that are made up for after a pause are not shown.
  if (scene.now - at < minute) announce(scene, guild, uid, hits);
}

export function playTownspeople(scene: Scene, at: number) {
  if (at < arrivalOn(at)) return;
  const isLate = at >= roundAt(everyDay, at).begins + townFinish.from * minute;
  for (const guild of guildsWithPlayers(scene)) {
    const random = fixedRandom(guild.id, `boss${at}`);
    const { today } = bossOf(scene, guild, at);
    const damageOf = ({ uid }: Member) => today[uid] ?? 0;
    const members = townspeopleIn(guild);
    const finishes = isLate && playersIn(guild).some(damageOf);
    // Those who have done least finish the boss, so that the player keeps their place in the ranking.
    if (finishes) members.sort((one, other) => damageOf(one) - damageOf(other)).splice(Math.ceil(members.length / 2));
    const [chance, share] = finishes ? [townFinish.chance, 1] : [townAttacks.chance, townAttacks.mostShare];
    for (const { uid } of members) if (random.chance(chance)) attack(scene, guild, uid, random, at, share);
  }
}

/** Lets the townspeople attack until that share of the boss's health is gone. */
export function wearDown(scene: Scene, guild: Guild, share: number) {
  const boss = bossOf(scene, guild);
  const random = fixedRandom(guild.id, "bossVeteran");
  const members = townspeopleIn(guild);
  while (members.length > 0 && boss.hurt < boss.totalBlood * share)
    strike(scene, guild, random.pick(members).uid, random.pick(typicalRolls));
}
