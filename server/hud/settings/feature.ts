/*
 * Handles the player's own switches and two kinds of one-time reward. Each reward leaves a record
 * with the player, the code in `account.redeemed` or `community.isRewarded`, and that record is
 * what stops a second payment.
 */
import type { Rewards } from "#core/data/wire.ts";
import { languages } from "#core/tables/languages.ts";
import { constConfig } from "../../account/tables/settings.ts";
import type { Feature } from "../../core/feature.ts";
import { flag, keyOf, oneOf } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { grant } from "../../core/wallet.ts";
import { mailDot } from "../mail/feature.ts";
import { giftCodes } from "./tables.ts";

declare module "../../core/state.ts" {
  interface PlayerParts {
    community: { isRewarded: boolean };
  }
}

/** Sound, language, gift codes, and the reward for joining the players' community. */
export const settings = {
  player: { community: () => ({ isRewarded: false }) },

  handlers: {
    "/player/change-language": ({ player }, { language }) => {
      player.language = oneOf(language, languages);
      return {};
    },

    "/player/setting": ({ player: { account } }, params) => {
      const type = keyOf(params.type, account.setting);
      // Without `isOn` the switch flips, so a repeat undoes it; with `isOn` the given state is set
      // and a repeat changes nothing.
      account.setting[type] = params.isOn === undefined ? !account.setting[type] : flag(params.isOn);
      return { setting: account.setting };
    },

    "/player/redeem/get-reward": (visit, { redeem = "" }) => {
      const { redeemed } = visit.player.account;
      // Only the input is trimmed and put in upper case, so a code in the table must be written in
      // upper case to be found.
      const gift = giftCodes.find(({ code }) => code === redeem.trim().toUpperCase());
      if (!gift) throw new Refusal("ui_set_bad_code");
      if (redeemed.includes(gift.code)) throw new Refusal("ui_set44");
      redeemed.push(gift.code);
      // The dot is worked out after `grant` has run, so it takes in whatever the payout did.
      return { ...grant(visit, gift.rewards), mailDot: mailDot(visit) };
    },

    /** Asked again after a lost reply, it pays nothing more but still lets the client finish. */
    "/player/got-discord-rewards": (visit) => {
      const { community } = visit.player;
      // Chosen before the mark is set below; the other way round even the first request would get
      // the empty rewards.
      const rewards: Rewards = community.isRewarded ? {} : { diamond: constConfig.joinDiscordDiamond };
      community.isRewarded = true;
      return grant(visit, rewards);
    },
  },
} satisfies Feature;
