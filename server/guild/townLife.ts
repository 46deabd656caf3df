import { GuildPosition, JoinRule, memberLimit } from "#guild/wireRules.ts";
import { ChatType } from "#social/chat/wireKinds.ts";
import type { Tick } from "../core/catchUp.ts";
import { dayLength, unixTime } from "../core/clock.ts";
import { allTownspeople, findPerson, type Person } from "../core/directory.ts";
import { sendMail } from "../core/mail.ts";
import type { Random } from "../core/random.ts";
import { fixedRandom, isTownsperson } from "../core/townspeople.ts";
import type { Scene, Turn } from "../core/turn.ts";
import type { Visit } from "../core/visit.ts";
import { publishToGuild } from "../social/chat/guild.ts";
import { isTurnedDown } from "../social/turnedDown.ts";
import { addActivity, signersAt, signIn, tellSigns } from "./activity.ts";
import {
  allGuilds,
  findGuild,
  guildsWithPlayers,
  leaderOf,
  memberOf,
  playersIn,
  townspeopleIn,
  townspeopleOnline,
} from "./guilds.ts";
import { admit, apply, dropApplication, isFull, leave, obstacle, replaceLeader } from "./membership.ts";
import { autoQuitOptions } from "./settings/tables.ts";
import type { Guild, Member } from "./state.ts";
import { guildLife, guildTalk, impeachDays, welcomes } from "./tables.ts";

/** Guild life has random numbers of its own, so that it does not change anybody's dice. */
const randomFor = (guild: Guild, time: number) => fixedRandom(guild.id, `life${time}`);

/** Lets one of the guild's townspeople say one of the lines, if any is online. */
export function talk(scene: Scene, guild: Guild, lines: string[], time: number) {
  const speakers = townspeopleOnline(guild, time);
  if (speakers.length === 0) return;
  const random = randomFor(guild, time);
  const draft = { type: ChatType.ChatGuildMsgChat, content: random.pick(lines), at: unixTime(time) };
  publishToGuild(scene, guild, findPerson(scene, random.pick(speakers).uid)!, draft);
}

export const welcome = (scene: Scene, guild: Guild) => talk(scene, guild, welcomes, scene.now);

/** Whether a townsperson would leave their guild for another: no player would miss them there. */
function mayChange(scene: Scene, { uid, guildId }: Person) {
  const guild = findGuild(scene, guildId);
  if (!guild || playersIn(guild).length > 0 || guild.members.length <= guildLife.leastMembers) return false;
  return memberOf(guild, uid)?.position === GuildPosition.member;
}

/** The townspeople who could apply to this guild: those without one, or else members of others who may change. */
export function candidates(scene: Scene, guild: Guild) {
  const willing = allTownspeople(scene).filter(
    (who) =>
      !obstacle(guild, who) && !guild.applicants.includes(who.uid) && !isTurnedDown(scene, `guild${guild.id}`, who.uid),
  );
  const unbound = willing.filter(({ guildId }) => !guildId);
  return unbound.length > 0 ? unbound : willing.filter((who) => mayChange(scene, who));
}

function attractOne(scene: Scene, guild: Guild, random: Random, visitOf: (uid: number) => Visit | null) {
  if (guild.applicants.length >= guildLife.mostWaiting) return;
  if (guild.members.length >= memberLimit - guildLife.seatsKept) return;
  const [who] = random.shuffle(candidates(scene, guild));
  if (!who) return;
  if (guild.verify === JoinRule.approval) return apply(scene, guild, who.uid);
  const visit = visitOf(who.uid);
  if (visit) admit(visit, guild);
}

export function attractRecruits(visit: Visit, guild: Guild) {
  const random = randomFor(guild, visit.now);
  for (let count = 0; count < guildLife.recruits; count++) attractOne(visit, guild, random, (uid) => visit.of(uid));
}

function live(turn: Turn, at: number) {
  for (const guild of allGuilds(turn)) {
    // Older databases hold guilds that have lost their leader.
    if (!leaderOf(guild)) replaceLeader(turn, guild, playersIn(guild).length > 0 ? playersIn(guild) : guild.members);
    const random = randomFor(guild, at);
    for (const member of townspeopleIn(guild)) {
      if (random.chance(guildLife.signChance) && !signersAt(guild, at).includes(member.uid)) signIn(guild, member, at);
      if (random.chance(guildLife.playChance)) addActivity(guild, member, random.whole(...guildLife.playPoints), at);
    }
    if (playersIn(guild).length === 0) continue;
    tellSigns(turn, guild);
    if (random.chance(guildLife.talkChance)) talk(turn, guild, guildTalk, at);
    if (random.chance(guildLife.applyChance)) attractOne(turn, guild, random, (uid) => turn.find(uid));
  }
}

/** A townsperson who leads a guild accepts everybody while there is room. */
function answerApplicants(turn: Turn) {
  const isTheirs = ({ members }: Guild) =>
    members.some(({ position, uid }) => position === GuildPosition.leader && isTownsperson(uid));
  for (const guild of allGuilds(turn).filter(isTheirs)) {
    for (const uid of guild.applicants) {
      const applicant = turn.find(uid);
      if (isFull(guild) || !applicant) {
        dropApplication(turn, guild, uid);
        continue;
      }
      admit(applicant, guild);
      welcome(turn, guild);
    }
  }
}

export const guildTicks: Tick[] = [
  { minutes: guildLife.minutes, atMost: guildLife.atMost, run: live },
  { minutes: 1, run: answerApplicants },
];

/** Lets the members claim what is left of the day, before the next one's signatures and stars take its place. */
export function endDay(turn: Turn) {
  for (const { uid } of guildsWithPlayers(turn).flatMap(playersIn)) turn.find(uid);
  const { world, now } = turn;
  const nights = Math.round((now - world.guildsCheckedAt) / dayLength);
  world.guildsCheckedAt = now;
  // After days without the server, everybody has one to return.
  if (nights === 1) dealWithAbsent(turn);
}

/**
 * Lets another player lead where the leader has stayed away too long, and removes absent members where the guild asks
 * for it. Townspeople would never give the post back, so a guild without other players waits for its leader.
 */
function dealWithAbsent(turn: Turn) {
  const daysAway = ({ uid }: Member) => (turn.now - (turn.find(uid)?.player.presence.seenAt ?? turn.now)) / dayLength;
  for (const guild of guildsWithPlayers(turn)) {
    const players = playersIn(guild);
    const leader = leaderOf(guild);
    const days = autoQuitOptions.find(({ id }) => id === guild.autoQuit)?.days || Number.POSITIVE_INFINITY;
    const present = players.filter((one) => daysAway(one) < Math.min(days, impeachDays));
    if (players.includes(leader) && daysAway(leader) >= impeachDays && present.length > 0) {
      replaceLeader(turn, guild, present);
      sendMail(turn.visit(leader.uid)!, { title: "mail_guildLeft1", content: "mail_guildHeir", params: [guild.name] });
    }
    for (const member of players) {
      if (member !== leader && member !== leaderOf(guild) && daysAway(member) >= days)
        leave(turn.visit(member.uid)!, ChatType.ChatGuildMsgFire);
    }
  }
}
