import { randomBytes } from "node:crypto";
import type { ClientDaily } from "#core/data/wire.ts";
import { languageOf } from "#core/tables/languages.ts";
import { dayOf } from "../core/clock.ts";
import { energyFields } from "../core/energy.ts";
import type { Feature } from "../core/feature.ts";
import { loginDots, wholeState } from "../core/join.ts";
import { sendMail } from "../core/mail.ts";
import { keyOf, text, whole } from "../core/params.ts";
import { Refusal } from "../core/refusal.ts";
import { flagOf } from "../core/replies.ts";
import { shareCodeOf } from "../core/shareCodes.ts";
import { isPlainName, withoutMarkup } from "../core/texts.ts";
import type { Visit } from "../core/visit.ts";
import { charge, holdings } from "../core/wallet.ts";
import { zoneOf } from "../core/zones.ts";
import { followInvitation } from "../daily/invite/feature.ts";
import { welcomeMail } from "../hud/mail/tables.ts";
import { newcomerNames } from "../people/tables/people.ts";
import { followClient } from "../town/visit.ts";
import { unbindAll } from "./bindings.ts";
import { avatarFrameDot, frameHandlers } from "./frames.ts";
import { identities } from "./identities.ts";
import { itemConfigs } from "./tables/items.ts";
import { authRewards, frames, mayorHeads } from "./tables/profile.ts";
import { constConfig, dayShareCnt, envConf, firstBag, freeRenames, renameCost, veteran } from "./tables/settings.ts";
import { titleAt } from "./tables/titles.ts";

declare module "../core/state.ts" {
  interface WorldParts {
    /** The highest uid that a visitor has ever got. */
    lastVisitor: { uid: number };
  }
  interface PlayerParts {
    account: {
      /** The calendar day of the first sign-in. */
      bornOn: number;
      isNew: boolean;
      /** A sign-in has been answered, but the reply may have been lost; see `noteArrival`. */
      isArriving: boolean;
      name: string;
      headImg: string;
      gender: number;
      frame: number;
      /** The frames that the player owned when they last looked at them. */
      seenFrames: number[];
      renames: number;
      /** The profile of a host or a social account has been taken. */
      isAuthorised: boolean;
      hasApple: boolean;
      facebookName: string;
      hasFacebookReward: boolean;
      redeemed: string[];
      setting: { beijing: boolean; sound: boolean };
    };
    clientDaily: ClientDaily;
  }
}

const noClientDaily = (): ClientDaily => ({
  fbDayShow: 0,
  offlineViewShare: 0,
  WindfallShare: 0,
  FreeEnergyOrGoldShare: 0,
  ShopWheelShare: 0,
  VideoViewShare: 0,
  GetGoldViewShare: 0,
  MergeEnergyShare: 0,
});

/** Whoever plays on past midnight comes by a re-entry. `today.login` is the sign-in, which shows the day's calendar. */
function noteDayOfPlay(visit: Visit) {
  const { today } = visit.player;
  if (!today.played) visit.did("login");
  today.played = 1;
}

/** Who the player is, what they own, and what the client is told at its start. */
export const account = {
  player: {
    // The token stays valid as long as the account exists: otherwise every new sign-in would lock out a second tab, or
    // the last requests of a page that is closing.
    token: ({ uid }) => `${uid}-${randomBytes(32).toString("base64url")}`,
    language: () => "zh",
    bag: () => ({ ...firstBag }),
    energyAt: () => 0,
    day: ({ now }) => dayOf(now),
    today: () => ({}),
    account: ({ now, random }) => ({
      bornOn: dayOf(now),
      isNew: true,
      isArriving: false,
      name: random.pick(newcomerNames),
      headImg: "1",
      gender: 0,
      frame: 1,
      seenFrames: [frames.plain],
      renames: 0,
      isAuthorised: false,
      hasApple: false,
      facebookName: "",
      hasFacebookReward: false,
      redeemed: [],
      setting: { beijing: true, sound: true },
    }),
    clientDaily: noClientDaily,
  },

  world: { lastVisitor: () => ({ uid: 0 }) },

  login: (visit) => {
    const { uid, token, account, clientDaily, day, today } = visit.player;
    return {
      uid,
      token,
      name: account.name,
      headImg: account.headImg,
      gender: account.gender,
      nowAvatarFrame: account.frame,
      title: titleAt(visit.player.bag.prestige),
      myZoneId: zoneOf(uid),
      channel: "web",
      shareCode: shareCodeOf(uid),
      isNew: flagOf(account.isNew),
      newUser: account.isNew,
      auth: flagOf(account.isAuthorised),
      authDot: account.isAuthorised ? 0 : 1,
      authRewards,
      avatarFrameDot: avatarFrameDot(visit),
      stat: { rename: account.renames },
      renameCost,
      bindGoogle: 0,
      bindApple: flagOf(account.hasApple),
      fbUname: account.facebookName,
      fbGotReward: flagOf(account.hasFacebookReward),
      setting: account.setting,
      ...holdings(visit),
      loginDot: loginDots(visit),
      manageDay: { cnt: day - account.bornOn + 1, isFirst: today.login ? 0 : 1 },
      clientDaily,
      dayShareCnt,
      envConf,
      constConfig,
      itemConfigs,
    };
  },

  settled: ({ player: { account } }) => {
    account.isNew = false;
    account.renames = 1;
  },

  veteran: ({ player: { account, bag } }) => {
    account.bornOn -= veteran.days;
    Object.assign(bag, veteran.bag);
  },

  midnight: ({ player }) => {
    player.clientDaily = noClientDaily();
  },

  deleting: unbindAll,

  deed: (visit, deed) => {
    if (deed.startsWith("gain:avatarFrame")) visit.push("avatarFrame:dot", "");
  },

  handlers: {
    ...frameHandlers,
    ...identities,
    "/basic/login": (visit, { language, shareCode }) => {
      const { player } = visit;
      followInvitation(visit, shareCode);
      if (language) player.language = languageOf(language);
      const { account } = player;
      if (account.isNew && !account.isArriving) sendMail(visit, welcomeMail);
      account.isArriving = true;
      noteDayOfPlay(visit);
      return wholeState(visit);
    },
    "/player/re-enter": (visit, { shareCode, islandId }) => {
      followInvitation(visit, shareCode);
      followClient(visit, islandId);
      noteDayOfPlay(visit);
      return wholeState(visit);
    },
    "/player/sync-energy": ({ player, now }) => energyFields(player, now),
    "/player/random-name": ({ random }, { cnt }) => random.shuffle(newcomerNames).slice(0, whole(cnt, 1, 20)),
    "/player/set-name": (visit, params) => {
      const { account } = visit.player;
      // Who chooses a head agrees to no price, and may not have heard of a rename on another device.
      if (account.renames && params.price === undefined)
        Object.assign(params, { name: account.name, gender: String(account.gender) });
      if (!params.name?.trim()) throw new Refusal("ui_set_no_name");
      // A name that came from a host's profile may be longer than one that is typed.
      const name = params.name === account.name ? account.name : text(params.name, 1, 14, "ui_set_long_name");
      if (withoutMarkup(name) !== name || !isPlainName(name)) throw new Refusal("ui_set32");
      const gender = whole(params.gender, 0, 1);
      // A newcomer has chosen a figure, and no head yet.
      const hasNoHead =
        account.renames === 0 && params.headImg === account.headImg && mayorHeads.includes(account.headImg);
      const headImg = (hasNoHead ? mayorHeads[gender] : params.headImg) ?? "";
      if (headImg !== account.headImg && !/^\d{1,2}$/.test(headImg)) throw new Refusal("tips16");
      // The same request changes the head alone. The very first name counts even when it is the proposed one.
      const isRename = name !== account.name || account.renames === 0;
      const price = isRename && account.renames >= freeRenames ? renameCost : 0;
      const paid = price ? charge(visit, { diamond: price }) : {};
      if (isRename) account.renames++;
      Object.assign(account, { name, headImg, gender });
      return { ...paid, statRename: account.renames, headImg };
    },
    "/player/set-client-daily": ({ player: { clientDaily } }, params) => {
      const key = keyOf(params.key, clientDaily);
      if (whole(params.val) > clientDaily[key]!) clientDaily[key]!++;
      return { clientDaily };
    },
    // The state cannot be removed within its own turn: the request's caller does that afterwards.
    "/player/del-account": (visit) => {
      for (const { deleting } of visit.features) deleting?.(visit);
      return {};
    },
    "/player/tga-log": () => ({}),
  },
} satisfies Feature;
