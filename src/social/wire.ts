import type { Flag, FriendBlock } from "#core/data/wire.ts";

export interface FriendRequest {
  uid: number;
  requestDot: Flag;
}

declare module "#core/data/wire.ts" {
  interface FriendBlock {
    /** The newest first. Told when the list of friends is opened. */
    friendRequests?: FriendRequest[];
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/friend/show": { reply: FriendBlock };
  }

  interface Pushes {
    "friend:dot": { donateDot: Flag; requestDot: Flag };
    "friend:request": FriendRequest;
  }
}
