/** What the client and the server both know of guilds. */

/** A member's post; a smaller number is a higher one. */
export enum GuildPosition {
  /** In rankings: has left the guild. */
  former = -1,
  leader = 1,
  viceLeader = 2,
  elite = 3,
  member = 4,
}

export enum JoinRule {
  anyone = 0,
  approval = 1,
  closed = 2,
}

export const memberLimit = 20;
export const flagCount = 12;

/** In diamonds. */
export const foundPrice = 100;
export const renamePrice = 100;

/** A Chinese character counts twice. */
export const textWidths = { name: 16, notice: 138, contact: 40 };

export const longestRecruitText = 60;

export const postLimits: Partial<Record<GuildPosition, number>> = {
  [GuildPosition.leader]: 1,
  [GuildPosition.viceLeader]: 2,
  [GuildPosition.elite]: 5,
};

/** Whether an officer may move a member from one post to another. */
export const mayAppoint = (own: GuildPosition, from: GuildPosition, to: GuildPosition) =>
  own === GuildPosition.leader || (from > own && to > own);
