import type { CoinsReply, Flag, Rewards, TotalsReply } from "#core/data/wire.ts";
import type { TextKey } from "#core/tables/TextKey.ts";

export interface AvatarFrameEntry {
  id: number;
  unlock: Flag;
  /** It is new, or newly on offer. */
  dot: Flag;
  /** Text keys: its name, and how to get it. */
  name: TextKey;
  des: TextKey;
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/player/set-name": {
      params: { name: string; headImg: string; gender: number };
      /** A newcomer's head follows the figure. */
      reply: CoinsReply & { statRename: number; headImg?: string };
    };
    /** Proposals for a name. */
    "/player/random-name": { params: { cnt: number }; reply: string[] };
    /** Takes name and head from a host's or a social account's profile; the reply has them as they were stored. */
    "/player/auth": {
      params: { name: string; headImg?: string; gender: number };
      reply: TotalsReply & { rewards: Rewards; name: string; headImg?: string };
    };
    "/player/show-avatar-frames": { reply: { avatarFrameList: AvatarFrameEntry[] } };
    "/player/choose-avatar-frame": { params: { id: number }; reply: { nowAvatarFrame: number } };
  }

  interface Pushes {
    "avatarFrame:dot": "";
  }
}
