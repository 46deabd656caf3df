import type { Flag, PlayerRecord, Rewards, TotalsReply } from "#core/data/wire.ts";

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

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/mail/show": { reply: { list: MailRecord[]; mailDot: Flag } };
    "/mail/detail": { params: { id: number }; reply: MailDetailRecord };
    "/mail/get": { params: { id: number }; reply: MailClaimReply };
    "/mail/del": { params: { id: number }; reply: { list: MailRecord[] } };
  }

  interface Pushes {
    "shop:mailDot": "";
  }
}
