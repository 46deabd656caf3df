import type { CoinsReply, DailyRemain, EnergyReply, PlayerRecord, Rewards } from "#core/data/wire.ts";

/** What the "wx" host may remind the player of. */
export type SubscriptionKind = "sign" | "dailyEnergy" | "dice" | "mergeEnergy" | "guildGoldWashBegin";

/** The configuration that is fetched before the sign-in. Versions are strings such as "2.8.34". */
export interface StartConfig {
  /** Mini-games: the version that is under review. */
  version?: string;
  ttVersion?: string;
  /** Native builds: the released version, and the store's newest with its page. */
  iosProdVersion?: string;
  googleProdVersion?: string;
  iosAppStoreVersion?: string;
  googleAppStoreVersion?: string;
  iosAppStoreURL?: string;
  googleAppStoreURL?: string;
  /** The devices that are updated first; all when it is empty. */
  updateWhiteList?: string[];
}

declare module "#core/data/wire.ts" {
  interface LoginParams {
    /** Sent by "wx" and "tt". */
    code?: string;
    isMini?: 0 | 1;
    /** Sent by "qq". */
    openid?: string;
    sign?: string;
    isIOS?: 0 | 1;
    /** Sent by native builds, depending on the sign-in method. */
    isApp?: boolean;
    uid?: string;
    wxData?: string;
    deviceID?: string;
    openId?: string;
    unionid?: string;
    debug?: string;
    fbToken?: string;
    fbUserId?: string;
    fbUname?: string;
    idToken?: string;
    user?: string;
    guest?: 0 | 1;
    isIos?: 0 | 1;
    /** Where the player came from. */
    channel?: string;
    shareCode?: string;
    shareType?: string;
    adId?: string;
    clue_token?: string;
    ad_id?: string;
    creative_id?: string;
    zijie_adid?: string;
    zijie_creativeid?: string;
    zijie_creativetype?: string;
    zijie_clickid?: string;
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/get-config": { reply: StartConfig };
    /** Refuses minors with the code 41000. */
    "/player/check-id-card": { params: { name: string; idCard: string } };
    "/player/set-device-token": { params: { deviceToken: string } };
    "/wx/subscribe-callback": {
      params: { success: 0 | 1; tmpId: SubscriptionKind; tmpStatus?: string; failErrCode?: number };
      reply: Pick<PlayerRecord, "wxSubscribe">;
    };
    /** Pays for a card that was shared with one friend. */
    "/invite/direct-share": {
      reply: CoinsReply & EnergyReply & { dailyRemain: DailyRemain; rewards: Rewards };
    };
    /** A friend has asked for help with a pet, and the player has followed the link. */
    "/pet/boost/help": { params: { shareCode: string } };
  }
}
