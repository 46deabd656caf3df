/*
 * Moves people in and out of guilds and changes their positions. Belonging is recorded twice, in
 * the guild's member list and in the player's guildId and guildName, and both must change
 * together. Joining by request and being admitted by an officer meet in one step that refuses,
 * clears applications, seats and then runs the hooks of other features. Leaving runs in the
 * opposite order: leftovers and hooks come first, while the player still belongs, and the records
 * go last if nobody remains.
 */
import { GuildPosition, JoinRule, memberLimit } from "#guild/wireRules.ts";
import { ChatType } from "#social/chat/wireKinds.ts";
import { findPerson } from "../core/directory.ts";
import { leaveWithLeftovers } from "../core/leftovers.ts";
import { sendMail } from "../core/mail.ts";
import { isAway } from "../core/presence.ts";
import { Refusal } from "../core/refusal.ts";
import type { TextKey } from "../core/texts.ts";
import { isTownsperson } from "../core/townspeople.ts";
import type { Scene } from "../core/turn.ts";
import type { Visit } from "../core/visit.ts";
import { postToGuild, publishToGuild } from "../social/chat/guild.ts";
import { allGuilds, guildOf, isOfficer, leaderOf, membership, newMember, playersIn } from "./guilds.ts";
import { guildHooks } from "./hooks.ts";
import { joining } from "./joining/tables.ts";
import type { Guild, Member } from "./state.ts";

export const isFull = (guild: Guild) => guild.members.length >= memberLimit;

/** Why somebody may neither join nor apply; null when they may. */
export function obstacle(guild: Guild, { prestige }: { prestige: number }): TextKey | null {
  // The first reason that applies wins, so a full guild that is also closed reports that it is
  // full. Prestige equal to the guild's demand is enough: 500 against 500 passes, 499 does not.
  if (isFull(guild)) return "guild223";
  if (guild.verify === JoinRule.closed) return "guild_closed";
  return prestige < guild.prestige ? "guild_lowPrestige" : null;
}

const officersOf = (guild: Guild) => playersIn(guild).filter(isOfficer);

/**
 * Call this after changing the list, since the dot is 1 while any applicant is left and 0 once the
 * last is gone.
 */
function tellOfApplicants(scene: Scene, guild: Guild) {
  const content = { memberDot: Number(guild.applicants.length > 0) };
  for (const { uid } of officersOf(guild)) scene.pushes.push({ toUid: uid, fromUid: 0, type: "guild:verify", content });
}

export function apply(scene: Scene, guild: Guild, uid: number) {
  // Applying twice is silently ignored, so officers get no second push and a full list does not
  // refuse somebody who is already on it.
  if (guild.applicants.includes(uid)) return;
  if (guild.applicants.length >= joining.mostApplicants) throw new Refusal("guild_manyApplicants");
  guild.applicants.push(uid);
  for (const { uid } of officersOf(guild))
    scene.pushes.push({ toUid: uid, fromUid: 0, type: "guild:dot-member", content: "" });
  tellOfApplicants(scene, guild);
}

export function dropApplication(scene: Scene, guild: Guild, uid: number) {
  // Seating calls this for every guild, and this return spares the officers of guilds the player
  // never applied to a needless push.
  if (!guild.applicants.includes(uid)) return;
  guild.applicants = guild.applicants.filter((other) => other !== uid);
  tellOfApplicants(scene, guild);
}

/** Makes somebody a member without a word in the chat, and withdraws all their applications. */
export function seat(visit: Visit, guild: Guild, position = GuildPosition.member) {
  const { player } = visit;
  if (player.guildId) throw new Refusal("guild248");
  if (isFull(guild)) throw new Refusal("guild223");
  // Comes after both refusals, so a player who is turned away here keeps their applications.
  for (const other of allGuilds(visit)) dropApplication(visit, other, player.uid);
  guild.members.push(newMember(guild, player.uid, position));
  // Must precede the hooks: the race's one looks up its team through the player's own guild and
  // refuses a player without one.
  Object.assign(player, { guildId: guild.id, guildName: guild.name });
  for (const { joined } of guildHooks(visit)) joined?.(visit, guild);
}

const joinLine = ({ player }: Visit) => ({ type: ChatType.ChatGuildMsgJoin, content: String(player.uid) });

/** Joins by the player's own request. Only the others get the push: the player has the reply. */
export function join(visit: Visit, guild: Guild) {
  publishToGuild(visit, guild, findPerson(visit, visit.player.uid)!, joinLine(visit));
  seat(visit, guild);
}

/** Accepts an applicant, who learns of it by the push. Townspeople may come from another guild. */
export function admit(applicant: Visit, guild: Guild) {
  const { uid } = applicant.player;
  const former = isTownsperson(uid) && guildOf(applicant);
  // A townsperson who leads a guild is not taken out of it, so seating then refuses them with
  // guild248, as it does a player who has a guild.
  if (former && leaderOf(former).uid !== uid) leave(applicant, ChatType.ChatGuildMsgQuit);
  seat(applicant, guild);
  postToGuild(applicant, joinLine(applicant));
}

/** Takes a member out of their guild. The last one disbands it. */
export function leave(visit: Visit, how: ChatType.ChatGuildMsgQuit | ChatType.ChatGuildMsgFire) {
  const { guild, member } = membership(visit);
  leaveWithLeftovers(visit);
  const hooks = guildHooks(visit);
  // The hooks run before the member is removed; the race's one hands back the running task and
  // notes how many tasks the player has used.
  for (const { leaving } of hooks) leaving?.(visit, guild);
  const line = { type: how, content: String(member.uid) };
  if (how === ChatType.ChatGuildMsgFire && isAway(visit))
    sendMail(visit, { title: "mail_guildLeft1", content: "mail_guildLeft2", params: [guild.name] });
  // One who quits must not get the push, which would make their client fetch the guild.
  if (how === ChatType.ChatGuildMsgFire) postToGuild(visit, line);
  // Compares the objects themselves, so the member must be the very entry of this list and not a
  // copy.
  guild.members = guild.members.filter((other) => other !== member);
  if (how === ChatType.ChatGuildMsgQuit) publishToGuild(visit, guild, findPerson(visit, member.uid)!, line);
  Object.assign(visit.player, { guildId: 0, guildName: "" });
  if (guild.members.length > 0) return;
  // Lets features drop what they keep under the guild's id, such as its race team, before the
  // guild's own records go.
  for (const { disbanded } of hooks) disbanded?.(visit, guild);
  visit.records("guildChat").delete(guild.id);
  visit.records("guild").delete(guild.id);
}

export function appoint(
  scene: Scene,
  guild: Guild,
  member: Member,
  position: GuildPosition,
  type = ChatType.ChatGuildMsgPost,
) {
  member.position = position;
  publishToGuild(scene, guild, findPerson(scene, member.uid)!, { type, content: String(position) });
}

/** Makes the highest of these members the leader. */
export function replaceLeader(scene: Scene, guild: Guild, heirs: readonly Member[]) {
  // A lower number is a higher position. Of heirs at 3, 2 and 2 the first with 2 is chosen, as the
  // sort keeps equals in order; the copy leaves the caller's list alone.
  const [heir] = [...heirs].sort((a, b) => a.position - b.position);
  if (!heir) return;
  const former = leaderOf(guild);
  // Demotes first and appoints after, so there are not two leaders, and an heir who already led
  // ends up leader again.
  if (former) former.position = GuildPosition.member;
  appoint(scene, guild, heir, GuildPosition.leader, ChatType.ChatGuildMsgImpeach);
}
