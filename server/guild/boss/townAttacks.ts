import { OctopusRunEventType as Event } from "#guild/boss/wireKinds.ts";
import { minute } from "../../core/clock.ts";
import { sumBy } from "../../core/numbers.ts";
import type { Random } from "../../core/random.ts";
import { fixedRandom } from "../../core/townspeople.ts";
import type { Scene } from "../../core/turn.ts";
import { guildsWithPlayers, townspeopleIn } from "../guilds.ts";
import type { Guild } from "../state.ts";
import { announce, arrivalOn, bossOf, type Hits, strike } from "./boss.ts";
import { bombs, cannon, townAttacks } from "./tables.ts";

const bomb = { eventType: Event.Bomb, damage: bombs.bomb.damage };
const fireBomb = { eventType: Event.FireBegin, damage: bombs.fireBomb.damage };
const timeBomb = { eventType: Event.TimeEnd, damage: bombs.timeBomb.damage };
const cannonball = { eventType: Event.BaseBomb, damage: cannon.damage };

const typicalRolls: Hits[] = [[bomb], [bomb], [bomb, cannonball], [fireBomb], [fireBomb, cannonball], [timeBomb]];

function attack(scene: Scene, guild: Guild, uid: number, random: Random, at: number) {
  const hits = random.pick(typicalRolls);
  const { hurt, totalBlood } = bossOf(scene, guild, at);
  if (hurt + sumBy(hits, ({ damage }) => damage) > totalBlood * townAttacks.mostShare) return;
  strike(scene, guild, uid, hits, at);
  // Ticks that are made up for after a pause are not shown.
  if (scene.now - at < minute) announce(scene, guild, uid, hits);
}

export function playTownspeople(scene: Scene, at: number) {
  if (at < arrivalOn(at)) return;
  for (const guild of guildsWithPlayers(scene)) {
    const random = fixedRandom(guild.id, `boss${at}`);
    for (const { uid } of townspeopleIn(guild))
      if (random.chance(townAttacks.chance)) attack(scene, guild, uid, random, at);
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
