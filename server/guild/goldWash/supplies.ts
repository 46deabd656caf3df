/*
 * Handles the requests that claim pass rewards, make wishes and feed bones. Each handler looks up
 * the player's group first, then changes the player, and builds the reply last, so that the reply
 * shows the new state.
 */
import { bets } from "#guild/goldWash/wireKinds.ts";
import type { Handlers } from "../../core/feature.ts";
import { oneOf } from "../../core/params.ts";
import { charge, grant } from "../../core/wallet.ts";
import { guildCoins } from "../replies.ts";
import { ownGroup } from "./groups.ts";
import { pushChanges } from "./news.ts";
import { pass } from "./pass.ts";
import { ownUpdate } from "./replies.ts";
import { renewDefence } from "./requests.ts";
import { feedBones } from "./teams.ts";
import { makeWishes } from "./wishes.ts";

/** The score pass and the wish wall, where supplies are won, and the feeding of bones. */
export const supplyHandlers = {
  "/guild-gold-wash/got-score-rewards": (visit) => {
    const group = ownGroup(visit);
    return { ...grant(visit, pass.claimAll(visit)), ...guildCoins(visit), ...ownUpdate(visit, group) };
  },

  "/guild-gold-wash/roll": (visit, { bet }) => {
    const group = ownGroup(visit);
    const won = makeWishes(visit, oneOf(bet, bets));
    // Won gold is announced to the others on the map with an empty list, as no block has changed.
    if (won.rewardsList.some(({ type }) => type === "goldWashGold")) pushChanges(visit, group, []);
    return { ...won, ...ownUpdate(visit, group) };
  },

  "/guild-gold-wash/upgrade-score": (visit, { bet }) => {
    const group = ownGroup(visit);
    const count = oneOf(bet, bets);
    // Too few bones make this throw, so it has to come before the feeding.
    charge(visit, { goldWashBone: count });
    feedBones(visit, count);
    // A posted defence holds a copy of the team, which new gains do not reach by themselves.
    return renewDefence(visit, group);
  },
} satisfies Handlers;
