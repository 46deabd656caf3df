import type { ChatMsgRecord } from "#social/chat/wire.ts";

/** A line of the guild's chat, or something that has happened in the guild. */
export interface GuildChatLine extends ChatMsgRecord {
  id: number;
  uid: number;
  content: string;
}

declare module "#core/net/wire.ts" {
  interface Pushes {
    "guild:chat": GuildChatLine;
  }
}
