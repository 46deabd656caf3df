/*
 * Builds the two ways of signing in. Each returned function asks the host for the account, adds
 * where the player came from and posts both to the same server address. Nothing is caught here, so
 * a failing step rejects the promise and the caller decides about a retry.
 */
import type { LoginReply } from "#core/data/wire.ts";
import { ask } from "#core/net/ask.ts";
import { Global } from "#core/state/Global.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { isTT } from "#core/utils/channel.ts";
import type { CodeHostApi } from "./CodeHostApi.ts";
import type { HostApi } from "./HostApi.ts";
import { readChannel, readQuery } from "./launch.ts";
import type { QQAPI } from "./QQAPI.ts";

/** Signs in with the host's account. */
export type SignIn = () => Promise<LoginReply>;

/** How the player got here. Values that the link lacks are sent empty. */
function readOrigin(api: HostApi) {
  const launch = api.getLaunchOptionsSync();
  const query = readQuery(launch);
  // `channel` is never missing: without a usable `path` in the link it is the scene as text, or
  // else empty.
  const origin = { channel: readChannel(launch), language: Global.language, shareCode: query.shareCode ?? "" };
  return { query, origin };
}

/**
 * The link's names shift on the way: its `path` is sent as `channel` and its `channel` as `adId`.
 * A link with path "forum" and channel "ad" gives channel "forum" and adId "ad".
 */
export const wxLogin =
  (api: CodeHostApi): SignIn =>
  async () => {
    const { code } = await api.login();
    const { query, origin } = readOrigin(api);
    const form = {
      code,
      isMini: isTT() ? 1 : 0,
      ...origin,
      shareType: query.shareType ?? "",
      adId: query.channel ?? "",
      clue_token: query.clue_token ?? "",
      ad_id: query.ad_id ?? "",
      creative_id: query.creative_id ?? "",
      zijie_adid: query.adid ?? "",
      zijie_creativeid: query.creativeid ?? "",
      zijie_creativetype: query.creativetype ?? "",
      zijie_clickid: query.clickid ?? "",
    } as const;
    return ask(ServerMsg.user_login, form, "POST");
  };

export const qqLogin =
  (api: QQAPI): SignIn =>
  async () => {
    const { openid, sign } = (await api.login()).user;
    // Needs `Global.WxSystemInfo`, so the host's system information has to be read before the
    // sign-in.
    const isIOS = Global.WxSystemInfo.system.startsWith("iOS") ? 1 : 0;
    return ask(ServerMsg.user_login, { openid, sign, ...readOrigin(api).origin, isIOS }, "POST");
  };
