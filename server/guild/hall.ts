/*
 * Answers requests to show the guild, sign in for the day and claim the boxes that signatures and
 * activity open. Every claim first checks membership and the state of the box, then marks it as
 * claimed and grants the rewards. The reply is put together after the mark, so it shows the new
 * state.
 */
import type { Handlers } from "../core/feature.ts";
import { byId } from "../core/params.ts";
import { Refusal } from "../core/refusal.ts";
import { useToday } from "../core/today.ts";
import { grant } from "../core/wallet.ts";
import { expBoxes, markBoxClaimed, signIn, tellSigns } from "./activity.ts";
import { membership } from "./guilds.ts";
import { guildCoins, guildDots, guildRecord, signBoxKey, signKey, signsOf } from "./replies.ts";
import { signing } from "./tables/guild.ts";

export const hallHandlers = {
  "/guild/show": guildRecord,

  "/guild/sign": (visit) => {
    const { guild, member } = membership(visit);
    // `sign` is 1 once the player has signed in today, in whichever guild that was.
    if (signsOf(visit, guild).sign) throw new Refusal("guild153");
    useToday(visit, signKey, 1);
    signIn(guild, member, visit.now);
    tellSigns(visit, guild);
    const granted = grant(visit, signing.rewards);
    return { ...granted, ...signsOf(visit, guild), exp: guild.exp, ...guildCoins(visit), ...guildDots(visit) };
  },

  "/guild/got-sign-box": (visit, { id }) => {
    const { guild } = membership(visit);
    const { signCnt, signBoxs } = signsOf(visit, guild);
    const box = byId(signBoxs, id);
    if (box.got) throw new Refusal("guild189");
    // `signCnt` counts the guild's signatures: with 7 of them, a box that needs 5 opens and one
    // that needs 10 is refused.
    if (signCnt < box.need) throw new Refusal("guild_boxLocked");
    useToday(visit, signBoxKey(box.id), 1);
    return { ...grant(visit, box.rewards), ...signsOf(visit, guild), ...guildCoins(visit), ...guildDots(visit) };
  },

  "/guild/got-exp-box": (visit, { id }) => {
    const { guild, member } = membership(visit);
    const box = byId(expBoxes(guild, member).expBoxs, id);
    if (box.got) throw new Refusal("guild189");
    if (!box.unlock) throw new Refusal("guild_boxLocked");
    // Has to come before `expBoxes` below, or the reply would still offer the box.
    markBoxClaimed(member, box.id);
    return { ...grant(visit, box.rewards), ...expBoxes(guild, member), ...guildCoins(visit), ...guildDots(visit) };
  },
} satisfies Handlers;
