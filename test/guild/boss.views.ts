/*
 * Provides the ways to the guild boss's tab and dialogs, along with two helpers that the boss
 * tests share. Most ways set the server's state in `prepare`, go to the boss and then tap. A boss
 * still on its way is made on the client instead, and another member's attack is announced while
 * the tab is open.
 */
import { guildOctopusData } from "#guild/boss/record.ts";
import { BossScene } from "#guild/boss/scene/BossScene.tsx";
import { OctopusEventType, OctopusRunEventType } from "#guild/boss/wireKinds.ts";
import type { Visit } from "../../server/core/visit.ts";
import { announce, bossOf } from "../../server/guild/boss/boss.ts";
import { membership } from "../../server/guild/guilds.ts";
import type { Player } from "../driver/Player.ts";
import type { Views, Way } from "../driver/ways.ts";

/** Puts one kind of item on every cell, so that any roll lands on it. */
export const fillRing = ({ player }: Visit, kind: OctopusEventType) => void player.bossFight.ring.fill(kind);

/**
 * The pause lets the bar slide in before the stop. It returns right after the second tap, so
 * callers wait for the roll's end themselves.
 */
export async function startAndStop(game: Player) {
  await game.tap("Boss/BtnStart");
  await game.play(0.8);
  await game.tap("Boss/BtnStop");
}

/**
 * Gives just the route and the tap, to be spread into a way that adds its own state.
 */
const onBoss = (tap: string) => ({ goto: "guildMonster", taps: [`Boss/${tap}`] });

export const bossTab: Way[] = [
  { state: "boss", goto: "guildMonster", taps: ["Boss/grid_6/GuildOctopusDropItem"] },
  {
    state: "boss, roll bar",
    prepare: ({ player: { bossFight } }) => {
      bossFight.fire.remain = bossFight.time.remain = bossFight.bet = 2;
      bossFight.cell = 8;
    },
    ...onBoss("BtnStart"),
  },
  {
    state: "boss, on its way",
    goto: "guildMonster",
    // Ways begin at 10:00, long after the boss has arrived.
    open: async (game) => {
      // Only the client's record changes. The countdown must be set before `showArrival` draws it.
      const scene = (await game.see("Boss/Scene")).getComponent(BossScene)!;
      guildOctopusData.remain = 1500;
      scene.arrival.set(guildOctopusData.remain);
      scene.showArrival();
    },
  },
  {
    state: "boss, defeated",
    prepare: (visit) => {
      const boss = bossOf(visit, membership(visit).guild);
      // A boss counts as defeated once the damage equals its whole blood.
      boss.hurt = boss.totalBlood;
    },
    goto: "guildMonster",
    taps: ["Boss/BtnCannon"],
    wait: 0.6,
  },
  {
    state: "boss, another member's attack",
    goto: "guildMonster",
    // Names the guild's first member as the attacker, so the tab shows somebody else's bomb.
    happens: (visit) => {
      const { guild } = membership(visit);
      announce(visit, guild, guild.members[0]!.uid, [{ eventType: OctopusRunEventType.Bomb, damage: 100 }]);
    },
    wait: 0.5,
  },
];

export const views: Views = {
  GuildOctopusOpenView: {
    prepare: ({ player }) => (player.bossFight.hasSeenBoss = false),
    goto: "guildMonster",
    wait: 0.1,
  },
  GuildOctopusUpgradeView: {
    // A hammer on every cell leads to the upgrade view wherever the pointer stops.
    prepare: (visit) => fillRing(visit, OctopusEventType.Hammer),
    goto: "guildMonster",
    open: startAndStop,
    wait: 2.95,
  },
  GuildOctopusRankView: onBoss("BtnRank"),
  GuildOctopusHelpView: onBoss("BtnHelp"),
  GuildOctopusFreeEnergy: { goto: "guildOctopusMoreSpirit" },
};
