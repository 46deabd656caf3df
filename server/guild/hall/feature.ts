/*
 * Pays members for signing in each day and for the activity that they bring to the guild. Deeds
 * become points and signatures are counted, and both open boxes. A box is claimed by request or
 * handed over later through `leftovers`; both ways set the same marks, so neither pays a box that
 * the other has paid. The daily marks are kept with the player, the activity boxes with their
 * member record.
 */
import type { Rewards } from "#core/data/wire.ts";
import type { GuildSigns } from "#guild/hall/wire.ts";
import { everyDay } from "../../core/calendar.ts";
import type { Feature } from "../../core/feature.ts";
import { byId } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { leftToday, useToday } from "../../core/today.ts";
import type { Visit } from "../../core/visit.ts";
import { sumRewards } from "../../core/wallet.ts";
import { addActivity, expBoxes, markBoxClaimed, signCount, signIn, tellSigns } from "../activity.ts";
import { guildOf, membership } from "../guilds.ts";
import { grantInGuild } from "../replies.ts";
import type { Guild } from "../state.ts";
import { activity, signBoxes, signing } from "./tables.ts";

/** Keys of the daily limits. They are the player's, so changing guilds does not renew them. */
const signKey = "guildSign";
/**
 * Each box has its own daily limit: box 2 uses "guildSignBox2".
 */
const signBoxKey = (id: number) => `guildSignBox${id}`;

/**
 * One use a day is allowed, so `1 - leftToday` turns what is left into a flag: 1 left gives 0,
 * none left gives 1.
 */
const signsOf = (visit: Visit, guild: Guild): GuildSigns => ({
  sign: 1 - leftToday(visit, signKey, 1),
  signCnt: signCount(guild, visit.now),
  signRewards: signing.rewards,
  signBoxs: signBoxes.map((box) => ({ ...box, got: 1 - leftToday(visit, signBoxKey(box.id), 1) })),
});

function hasReward(visit: Visit) {
  const { guild, member } = membership(visit);
  const { sign, signCnt, signBoxs } = signsOf(visit, guild);
  // Signing in is itself news, so the boxes are looked at only after that. With 12 signatures and
  // box 1 claimed, box 2 (needs 10) still counts as news, but box 3 (needs 15) does not.
  return (
    !sign ||
    signBoxs.some(({ got, need }) => !got && signCnt >= need) ||
    expBoxes(guild, member).expBoxs.some(({ got, unlock }) => !got && unlock)
  );
}

/** Whoever has signed in gets the boxes that the day's signatures have opened. */
function takeSignBoxes(visit: Visit): Rewards {
  const guild = guildOf(visit);
  // Returns nothing instead of refusing, because this runs without a request from the player. One
  // use left means that they have not signed in.
  if (!guild || leftToday(visit, signKey, 1)) return {};
  const { signCnt, signBoxs } = signsOf(visit, guild);
  // With 12 signatures and nothing claimed, boxes 1 and 2 are due. The list is fixed before the
  // marks are set.
  const due = signBoxs.filter(({ got, need }) => !got && signCnt >= need);
  for (const { id } of due) useToday(visit, signBoxKey(id), 1);
  return sumRewards(due.map(({ rewards }) => rewards));
}

function takeExpBoxes(visit: Visit): Rewards {
  const { guild, member } = membership(visit);
  const taken: Rewards[] = [];
  // Looks the boxes up anew after every claim, since a claim can change which are shown. The loop
  // ends because `markBoxClaimed` takes the box out of this search.
  const next = () => expBoxes(guild, member).expBoxs.find(({ got, unlock }) => !got && unlock);
  for (let box = next(); box; box = next()) {
    markBoxClaimed(member, box.id);
    taken.push(box.rewards);
  }
  return sumRewards(taken);
}

/** The members' activity and daily sign-in, and the boxes that both open. */
export const guildHall = {
  deed: (visit, deed, count) => {
    const points = activity.points[deed];
    // Deeds that earn no points and players without a guild are passed over here; `membership`
    // below would refuse the latter and so disturb an unrelated action. Spending 30 energy gives
    // 30 points.
    if (!points || !guildOf(visit)) return;
    const { guild, member } = membership(visit);
    addActivity(guild, member, points * count, visit.now);
  },

  leftovers: [
    { until: everyDay, inGuild: true, take: takeSignBoxes },
    { inGuild: true, take: takeExpBoxes },
  ],

  guild: {
    show: (visit, guild) => ({
      exp: guild.exp,
      ...expBoxes(guild, membership(visit).member),
      ...signsOf(visit, guild),
    }),
    hasNews: hasReward,
  },

  handlers: {
    "/guild/sign": (visit) => {
      const { guild, member } = membership(visit);
      // This check comes first so that a repeated request adds neither a signature nor guild
      // experience.
      if (signsOf(visit, guild).sign) throw new Refusal("guild153");
      useToday(visit, signKey, 1);
      signIn(guild, member, visit.now);
      tellSigns(visit, guild);
      return { ...grantInGuild(visit, signing.rewards), ...signsOf(visit, guild), exp: guild.exp };
    },

    "/guild/got-sign-box": (visit, { id }) => {
      const { guild } = membership(visit);
      const { signCnt, signBoxs } = signsOf(visit, guild);
      const box = byId(signBoxs, id);
      if (box.got) throw new Refusal("guild189");
      if (signCnt < box.need) throw new Refusal("guild_boxLocked");
      useToday(visit, signBoxKey(box.id), 1);
      return { ...grantInGuild(visit, box.rewards), ...signsOf(visit, guild) };
    },

    "/guild/got-exp-box": (visit, { id }) => {
      const { guild, member } = membership(visit);
      // The box is sought among those shown to this member, which start at their own `firstBox`
      // and not at the guild's first.
      const box = byId(expBoxes(guild, member).expBoxs, id);
      if (box.got) throw new Refusal("guild189");
      if (!box.unlock) throw new Refusal("guild_boxLocked");
      markBoxClaimed(member, box.id);
      return { ...grantInGuild(visit, box.rewards), ...expBoxes(guild, member) };
    },
  },
} satisfies Feature;
