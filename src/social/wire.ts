import type { FriendBlock } from "#core/data/wire.ts";
import type { FriendRequest } from "#core/net/pushes.ts";
import type { Jigsaws } from "#games/wire.ts";

declare module "#core/data/wire.ts" {
  interface FriendBlock {
    /** The newest first. Told when the list of friends is opened. */
    friendRequests?: FriendRequest[];
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/chat/show-world-msg": { params: { showWorldMsg: boolean }; reply: { jigsaws?: Jigsaws } };
    "/friend/show": { reply: FriendBlock };
  }
}
