import type { Handlers } from "../core/feature.ts";
import { oneOf, whole } from "../core/params.ts";
import { Refusal } from "../core/refusal.ts";
import { flagOf } from "../core/replies.ts";
import { isPlainName, withoutMarkup } from "../core/texts.ts";
import { grant } from "../core/wallet.ts";
import { bind, verifyToken } from "./bindings.ts";
import { authRewards, facebookRewards, pictureHosts } from "./tables/profile.ts";

const longestName = 16;

/** The player cannot correct a name that comes from elsewhere, so it is trimmed to fit instead of being refused. */
function outsideName(name = "") {
  const fitted = [...withoutMarkup(name).replaceAll(/\p{C}/gu, "").trim()].slice(0, longestName).join("");
  return isPlainName(fitted) ? fitted : "";
}

/** Any other server would learn from everybody who sees the head when and where they play. */
function isHostsPicture(address: string) {
  if (!/^https:\/\/\S{1,500}$/.test(address) || !URL.canParse(address)) return false;
  const { hostname } = new URL(address);
  return pictureHosts.some((host) => hostname === host || hostname.endsWith(`.${host}`));
}

/** Profiles and accounts that the player has elsewhere. */
export const identities = {
  "/player/auth": (visit, { name, headImg = "", gender }) => {
    const { account } = visit.player;
    const rewards = account.isAuthorised ? {} : authRewards;
    account.isAuthorised = true;
    account.name = outsideName(name) || account.name;
    account.gender = whole(gender, 0, 1);
    if (isHostsPicture(headImg)) account.headImg = headImg;
    return { ...grant(visit, rewards), name: account.name, headImg: account.headImg };
  },

  "/third-account/bound": (visit, { idToken, type }) => {
    bind(visit, verifyToken(oneOf(type, ["apple"] as const), idToken));
    return {};
  },

  "/third-account/bind-facebook": (visit, { fbToken, fbUserId, name }) => {
    const { account } = visit.player;
    bind(visit, verifyToken("facebook", fbToken, fbUserId));
    account.name = account.facebookName = outsideName(name) || account.name;
    return { fbUname: account.facebookName, fbGotReward: flagOf(account.hasFacebookReward), name: account.name };
  },

  /** Asked again after a lost reply, it pays nothing more but still lets the client finish. */
  "/third-account/got-facebook-rewards": (visit) => {
    const { account } = visit.player;
    if (!account.facebookName) throw new Refusal("tips11");
    const rewards = account.hasFacebookReward ? {} : facebookRewards;
    account.hasFacebookReward = true;
    return { ...grant(visit, rewards), fbGotReward: 1 };
  },
} satisfies Handlers;
