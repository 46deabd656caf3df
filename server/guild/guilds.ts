import type { GuildSettings } from "#guild/settings/wire.ts";
import { GuildPosition } from "#guild/wireRules.ts";
import { everyWeek, roundIdAt } from "../core/calendar.ts";
import { dayOf } from "../core/clock.ts";
import { isTownspersonOnline } from "../core/presence.ts";
import { Refusal } from "../core/refusal.ts";
import { fixedRandom, isTownsperson, townspeople, townspersonIndex } from "../core/townspeople.ts";
import type { Scene } from "../core/turn.ts";
import type { Visit } from "../core/visit.ts";
import { names } from "../people/tables/people.ts";
import { activity } from "./hall/tables.ts";
import type { Guild, Member } from "./state.ts";
import { firstGuildId, townGuilds, townNotice } from "./tables.ts";

const seats = townGuilds.flatMap(({ size, name }, index) =>
  Array.from({ length: size }, () => ({ id: firstGuildId + index, name })),
);
const noGuild = { id: 0, name: "" };
const homes = fixedRandom(0, "guilds").shuffle(names.map((_, index) => seats[index] ?? noGuild));

/** The guild that somebody begins in; id 0 for players and for the townspeople who have none. */
export const homeGuild = (uid: number) => homes[townspersonIndex(uid)] ?? noGuild;

export function newMember(guild: Pick<Guild, "exp">, uid: number, position: GuildPosition): Member {
  // Boxes that the guild opened before are not theirs, or changing guilds would pay.
  const firstBox = Math.floor(guild.exp / activity.pointsPerBox) + 1;
  return { uid, position, activity: {}, firstBox, nextBox: firstBox, gotBoxes: [] };
}

const newGuild = (id: number, name: string, settings: GuildSettings): Guild => ({
  ...settings,
  id,
  name,
  notice: "",
  contact: "",
  recruitNotice: "",
  hasFreeRecruit: false,
  exp: 0,
  members: [],
  applicants: [],
  signs: { day: 0, uids: [] },
});

function makeTownGuilds(scene: Scene) {
  const { leader, viceLeader, elite, member } = GuildPosition;
  const posts = [leader, viceLeader, elite, elite, elite];
  const strongestFirst = townspeople(scene).reverse();
  for (const [index, { name, exp, icon, verify, prestige }] of townGuilds.entries()) {
    const id = firstGuildId + index;
    const guild = newGuild(id, name, { icon, verify, prestige, autoQuit: 1, raceAcceptLimit: 1 });
    const uids = strongestFirst.filter((who) => homeGuild(who.uid).id === id).map(({ uid }) => uid);
    const members = uids.map((uid, rank) => ({
      ...newMember({ exp }, uid, posts[rank] ?? member),
      activity: { [roundIdAt(everyWeek, scene.now)]: fixedRandom(uid, "activity").whole(20, 300) },
    }));
    const signs = { day: dayOf(scene.now), uids: uids.filter((_, rank) => rank % 2 === 0) };
    scene.records("guild").set(id, { ...guild, exp, members, signs, notice: townNotice });
    scene.world.lastGuildId = id;
  }
}

function records(scene: Scene) {
  if (!scene.world.lastGuildId) makeTownGuilds(scene);
  return scene.records("guild");
}

export const findGuild = (scene: Scene, id: number) => (id ? records(scene).get(id) : undefined);

/** Oldest first. */
export const allGuilds = (scene: Scene) => records(scene).values();

/** Stores a guild that has no members yet. */
export function addGuild(scene: Scene, name: string, settings: GuildSettings): Guild {
  const guilds = records(scene);
  const guild = newGuild(++scene.world.lastGuildId, name, settings);
  guilds.set(guild.id, guild);
  return guild;
}

export const memberOf = (guild: Guild, uid: number) => guild.members.find((member) => member.uid === uid);

export const leaderOf = (guild: Guild) => guild.members.find(({ position }) => position === GuildPosition.leader)!;

export const playersIn = (guild: Guild) => guild.members.filter(({ uid }) => !isTownsperson(uid));

export const townspeopleIn = (guild: Guild) => guild.members.filter(({ uid }) => isTownsperson(uid));

/** Those whom the members list shows as online: only they talk, ask and give. */
export const townspeopleOnline = (guild: Guild, at: number) =>
  townspeopleIn(guild).filter(({ uid }) => isTownspersonOnline(uid, at));

/** Townspeople act only where a player can see it. */
export const guildsWithPlayers = (scene: Scene) => allGuilds(scene).filter((guild) => playersIn(guild).length > 0);

/** The player's guild, if any. */
export const guildOf = (visit: Visit) => findGuild(visit, visit.player.guildId);

/** The player's guild and their record in it. Refuses a player who has none, or whose post is below `lowest`. */
export function membership(visit: Visit, lowest = GuildPosition.member) {
  const guild = guildOf(visit);
  const member = guild && memberOf(guild, visit.player.uid);
  if (!guild || !member) throw new Refusal("guild282");
  if (member.position > lowest) throw new Refusal("guild126");
  return { guild, member };
}

export const isOfficer = ({ position }: Member) => position <= GuildPosition.viceLeader;
