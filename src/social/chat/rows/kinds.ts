/*
 * Registers which row class draws which message kinds, and builds a pool of rows for each class.
 * `msgPrefabs` is the table to extend for a new row. `msgPrefabsPools` is derived from it when the
 * module loads, so a lookup by a message's type leads straight to the pool, and a type without an
 * entry gives `undefined`.
 */
import { instantiate, Pool } from "#engine";
import { ChatType } from "../wireKinds.ts";
import type { ChatBaseItem } from "./ChatBaseItem.ts";
import { MsgChat } from "./MsgChat.tsx";
import { MsgFruitAsk } from "./MsgFruitAsk.ts";
import { MsgGoldWashDefenseRequest } from "./MsgGoldWashDefenseRequest.tsx";
import { goldWashTipKinds, MsgGoldWashTip } from "./MsgGoldWashTip.tsx";
import { guildAskKinds, MsgGuildJigsawAsk } from "./MsgGuildJigsawAsk.ts";
import { MsgGuildRecruit } from "./MsgGuildRecruit.tsx";
import { MsgJigsawAsk } from "./MsgJigsawAsk.tsx";
import { jigsawOfferKinds, MsgJigsawHelp } from "./MsgJigsawHelp.tsx";
import { MsgPetNode, petCardKinds } from "./MsgPetNode.tsx";
import { MsgPetTip } from "./MsgPetTip.tsx";
import { MsgSlingshotHelp, slingshotOfferKinds } from "./MsgSlingshotHelp.tsx";
import { MsgSysMute } from "./MsgSysMute.tsx";
import { MsgSystem, systemKinds } from "./MsgSystem.tsx";

/** Each kind row with the message kinds that it draws. A kind that is not listed shows nothing. */
export const msgPrefabs: [row: new () => ChatBaseItem, kinds: ChatType[]][] = [
  [
    MsgChat,
    [
      ChatType.WorldMsgNormal,
      ChatType.ChatGuildMsgChat,
      ChatType.ChatMsgFailedByBlock,
      ChatType.ChatMsgFailedByFriendBlock,
    ],
  ],
  [MsgGoldWashDefenseRequest, [ChatType.ChatGuildMsgGoldWashRequest]],
  [MsgGoldWashTip, goldWashTipKinds],
  [MsgSysMute, [ChatType.ChatMsgBlockTip, ChatType.ChatMsgFriendBlockTip]],
  [MsgSystem, systemKinds],
  [MsgPetNode, petCardKinds],
  [MsgPetTip, [ChatType.ChatMsgPetRefuse, ChatType.ChatMsgPetMatingWithOther]],
  [MsgJigsawAsk, [ChatType.WorldMsgJigsawExchange]],
  [MsgGuildJigsawAsk, guildAskKinds],
  [MsgFruitAsk, [ChatType.ChatGuildMsgFruitAsking, ChatType.ChatGuildMsgFruitAsked]],
  [MsgJigsawHelp, jigsawOfferKinds],
  [MsgSlingshotHelp, slingshotOfferKinds],
  [MsgGuildRecruit, [ChatType.WorldMsgGuildRecruit]],
];

/** The idle rows by message kind; one pool for each kind row, shared by all lists. */
export const msgPrefabsPools = new Map(
  msgPrefabs.flatMap(([row, kinds]) => {
    // Made once per row class, outside the inner `map`, so that its kinds share it. Both kinds of
    // `MsgSysMute`, for instance, lead to the same pool, and an idle row can serve either.
    const pool = new Pool(() => instantiate(row));
    // A kind should stand under one row only: in a `Map` the later of two equal keys replaces the
    // earlier.
    return kinds.map((kind) => [kind, pool] as const);
  }),
);
