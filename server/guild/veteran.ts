/*
 * Seats a veteran in the first guild with room and, if a townsperson led it, hands over the lead
 * and fills the guild with things to do.
 */
import { GuildPosition, JoinRule } from "#guild/wireRules.ts";
import { dayOf, minute } from "../core/clock.ts";
import { isTownsperson } from "../core/townspeople.ts";
import type { Visit } from "../core/visit.ts";
import { grant } from "../core/wallet.ts";
import { allGuilds, leaderOf, membership, townspeopleIn } from "./guilds.ts";
import { isFull, seat } from "./membership.ts";
import { guildTalk } from "./tables.ts";
import { candidates, talk } from "./townLife.ts";

/** The first veteran leads a guild of townspeople, with applicants and boxes waiting. Later ones are its members. */
export function makeVeteran(visit: Visit) {
  const guild = allGuilds(visit).find((guild) => !isFull(guild));
  if (!guild) return;
  const leader = leaderOf(guild);
  seat(visit, guild);
  grant(visit, { guildCoin: 3000 });
  const { member } = membership(visit);
  // `nextBox` is the first unclaimed box, so lowering it by two opens two earlier boxes, and
  // `firstBox` 1 counts those as theirs.
  Object.assign(member, { firstBox: 1, nextBox: member.nextBox - 2 });
  if (!isTownsperson(leader.uid)) return;

  leader.position = GuildPosition.elite;
  member.position = GuildPosition.leader;
  guild.verify = JoinRule.approval;
  // These stay waiting, because `answerApplicants` serves only guilds that a townsperson leads.
  guild.applicants = candidates(visit, guild)
    .slice(0, 2)
    .map(({ uid }) => uid);
  guild.signs = { day: dayOf(visit.now), uids: townspeopleIn(guild).map(({ uid }) => uid) };
  for (const [index, line] of guildTalk.slice(0, 3).entries())
    talk(visit, guild, [line], visit.now - (3 - index) * minute);
}
