import type {
  ClientDaily,
  CoinsReply,
  Flag,
  Head,
  PlayerRecord,
  Rewards,
  TotalsReply,
  UnlockReply,
} from "#core/data/wire.ts";

export interface MailRecord {
  id: number;
  /** 2 is a reward mail; every other type is a message. */
  type: number;
  /** A reward mail has been claimed, or a message opened. */
  got: Flag;
  title: string;
  /** When it was sent, in seconds since 1970. */
  at: number;
}

export interface MailDetailRecord {
  /** Rich text. */
  content: string;
  /** Seconds until the mail expires. */
  leftTime: number;
  rewards?: Rewards;
  got: Flag;
  mailDot: Flag;
}

export interface MailClaimReply extends TotalsReply, Partial<Pick<PlayerRecord, "vipRemain" | "totalPaid">> {
  rewards: Rewards;
  mailDot: Flag;
  payRechargeDot?: Flag;
  /** A purchase that the Android shell of some channels logs. */
  reportInfo?: { uid: number };
}

/** What another player has done, with that player's head. */
export interface NewsEntry extends Head {
  /** A text key; `params` fill its `{1}` to `{4}`. */
  content: string;
  params: { val: string | number; isKey: boolean }[];
  /** In seconds since 1970. */
  at: number;
  /** 1 attack, 2 theft, 3 advert, 4 wanted card; 0 when no harm was meant. */
  beAttackType: number;
  /** The gold that the harm has cost. */
  loss?: number;
}

export interface NoticeRecord {
  title: string;
  /** Rich text. */
  content: string;
}

export interface AvatarFrameEntry {
  id: number;
  unlock: Flag;
  /** Text keys: its name, and how to get it. */
  name: string;
  des: string;
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/player/notice-show": { reply: { list: NoticeRecord[] } };
    /** Takes name and head from a host's or a social account's profile; the reply has them as they were stored. */
    "/player/auth": {
      params: { name: string; headImg?: string; gender: number };
      reply: TotalsReply & { rewards: Rewards; name: string; headImg?: string };
    };
    "/player/show-avatar-frames": { reply: { avatarFrameList: AvatarFrameEntry[] } };
    "/player/choose-avatar-frame": { params: { id: number }; reply: { nowAvatarFrame: number } };
    "/player/redeem/get-reward": {
      params: { redeem: string };
      reply: TotalsReply & { rewards: Rewards; mailDot: Flag };
    };
    "/player/del-account": { reply: object };
    "/third-account/bound": { params: { idToken: string; type: "apple" } };
    "/third-account/bind-facebook": {
      params: { fbToken: string; fbUserId: string; name: string };
      reply: { fbUname: string; fbGotReward: Flag; name?: string; headImg?: string };
    };
    "/third-account/got-facebook-rewards": { reply: TotalsReply & { rewards: Rewards; fbGotReward: Flag } };
    "/player/got-discord-rewards": { reply: TotalsReply & { rewards: Rewards } };
    "/player/setting": { params: { type: keyof PlayerRecord["setting"] }; reply: Pick<PlayerRecord, "setting"> };
    "/player/change-language": { params: { language: string } };
    "/player/set-name": {
      params: { name: string; headImg: string; gender: number; price?: number };
      reply: CoinsReply & { statRename: number };
    };
    /** Proposals for a name. */
    "/player/random-name": { params: { cnt: number }; reply: string[] };
    /** Sets a daily counter that the client keeps on the server. */
    "/player/set-client-daily": {
      params: { key: keyof ClientDaily; val: number };
      reply: Pick<PlayerRecord, "clientDaily">;
    };
    "/mail/show": { reply: { list: MailRecord[] } };
    "/mail/detail": { params: { id: number }; reply: MailDetailRecord };
    "/mail/get": { params: { id: number }; reply: MailClaimReply };
    "/mail/del": { params: { id: number }; reply: { list: MailRecord[] } };
    /** With `offline`, only the harm that was done during the latest absence. */
    "/msg/show": { params: { offline?: 1 }; reply: { list: NewsEntry[] } };
    "/system-unlock/unlock": { params: { system: string }; reply: UnlockReply };
  }

  interface Pushes {
    /** A feature's key, perhaps followed by "_" and the key of its name. */
    systemUnlock: string;
    "msg:dot": "";
    "notice:dot": "";
    "shop:mailDot": "";
    "avatarFrame:dot": "";
  }
}
