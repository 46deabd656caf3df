import type { Rewards } from "#core/data/wire.ts";

/** The heads that belong to the two figures, by gender. */
export const mayorHeads = ["1", "2"];

/** For taking the profile of a mini-game host, once. */
export const authRewards = { diamond: 100 };
export const facebookRewards: Rewards = { diamond: 100 };

/**
 * The servers, with their subdomains, from which a host's profile may bring a picture. A live server lists those of its
 * channels; the stand-ins send no picture.
 */
export const pictureHosts: string[] = [];

/** Frames are numbered from 1. Any feature gives one as the reward `avatarFrame<id>`; these few come by rule. */
export const frames = { count: 16, plain: 1, vip: 2, lastingVip: 3 };

/** The frames for top results, and the worst place that wins one. */
export const prizeFrames = {
  prestige: { id: 6, upTo: 10 },
  guildRace: { id: 7, upTo: 1 },
  goldWash: { id: 8, upTo: 1 },
  /** Its place is the season's best grade, counted from the highest. */
  league: { id: 10, upTo: 1 },
  peak: { id: 11, upTo: 1 },
};

/** No event gives these at present, so only their owners see them listed. */
export const festivalFrames = [12, 13, 15];
