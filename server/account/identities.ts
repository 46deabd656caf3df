import { createHash } from "node:crypto";
import type { Handlers } from "../core/feature.ts";
import { oneOf, text, whole } from "../core/params.ts";
import { Refusal } from "../core/refusal.ts";
import { withoutMarkup } from "../core/texts.ts";
import type { Visit } from "../core/visit.ts";
import { grant } from "../core/wallet.ts";
import { authRewards, facebookRewards } from "./tables/profile.ts";

declare module "../core/state.ts" {
  interface Collections {
    /** The player whom an outside account is tied to, by a hash of that account. */
    binding: { uid: number };
  }
}

const longestName = 16;

/** The player cannot correct a name that comes from elsewhere, so it is trimmed to fit instead of being refused. */
const outsideName = (name = "") => [...withoutMarkup(name).trim()].slice(0, longestName).join("");

/** As at the sign-in, this server takes the stand-in's word for who the outside account is. */
function bind(visit: Visit, way: string, identity: string) {
  const key = createHash("sha256").update(`${way}:${identity}`).digest("hex");
  const bindings = visit.records("binding");
  const { uid } = visit.player;
  const owner = bindings.get(key)?.uid;
  if (owner !== undefined && owner !== uid && visit.of(owner)) throw new Refusal("ui_set27");
  bindings.set(key, { uid });
}

/** Profiles and accounts that the player has elsewhere. */
export const identities = {
  "/player/auth": (visit, { name, headImg = "", gender }) => {
    const { account } = visit.player;
    const rewards = account.isAuthorised ? {} : authRewards;
    account.isAuthorised = true;
    account.name = outsideName(name) || account.name;
    account.gender = whole(gender, 0, 1);
    if (/^https:\/\/\S{1,500}$/.test(headImg)) account.headImg = headImg;
    return { ...grant(visit, rewards), name: account.name, headImg: account.headImg };
  },

  "/third-account/bound": (visit, { idToken, type }) => {
    bind(visit, oneOf(type, ["apple"]), text(idToken, 1, 4096, "ui_set26"));
    visit.player.account.hasApple = true;
    return {};
  },

  "/third-account/bind-facebook": (visit, { fbToken, fbUserId, name }) => {
    const { account } = visit.player;
    if (!fbToken) throw new Refusal("ui_set26");
    bind(visit, "facebook", text(fbUserId, 1, 64, "ui_set26"));
    account.name = account.facebookName = outsideName(name) || account.name;
    return { fbUname: account.facebookName, fbGotReward: account.hasFacebookReward ? 1 : 0, name: account.name };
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
