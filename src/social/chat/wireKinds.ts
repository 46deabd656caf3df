/** The kinds of chat messages. The numbers travel in records and requests. */
export enum ChatType {
  // World
  WorldMsgNormal = 1,
  WorldMsgJigsawExchange = 2,
  WorldMsgPetMating = 3,
  WorldMsgPetMatingInvalid = 4,
  WorldMsgGuildRecruit = 5,

  // Private: jigsaw pieces and blocks
  ChatMsgRequestSendJigsaw = 11,
  ChatMsgRevokeSendJigsaw = 12,
  ChatMsgAgreeSendJigsaw = 13,
  ChatMsgExpireSendJigsaw = 14,
  ChatMsgRequestAskJigsaw = 21,
  ChatMsgRevokeAskJigsaw = 22,
  ChatMsgAgreeAskJigsaw = 23,
  ChatMsgRejectAskJigsaw = 24,
  ChatMsgExpireAskJigsaw = 25,
  ChatMsgCancelBlockByFriend = 26,
  ChatMsgRequestExchangeJigsaw = 31,
  ChatMsgAgreeExchangeJigsaw = 32,
  ChatMsgRejectExchangeJigsaw = 33,
  ChatMsgBlock = 34,
  ChatMsgCancelBlock = 35,
  ChatMsgFailedByBlock = 36,
  ChatMsgFailedByFriendBlock = 37,
  ChatMsgBlockTip = 38,
  ChatMsgFriendBlockTip = 39,

  // Guild
  /** A ready text; only `ChatMsgItem` draws it. */
  ChatGuildMsgSystem = 41,
  ChatGuildMsgChat = 42,
  ChatGuildMsgAsking = 43,
  ChatGuildMsgAskCancel = 44,
  ChatGuildMsgAskForHelp = 45,
  ChatGuildMsgAskGot = 46,
  ChatGuildMsgJoin = 47,
  ChatGuildMsgFire = 48,
  ChatGuildMsgQuit = 49,
  ChatGuildMsgPost = 50,
  ChatGuildMsgOpenGift = 51,
  ChatGuildMsgUpdateName = 52,
  ChatGuildMsgUpdateNotice = 53,
  ChatGuildMsgFruitAsking = 54,
  ChatGuildMsgFruitAsked = 55,
  ChatGuildMsgImpeach = 56,
  ChatGuildMsgWanted = 57,
  ChatGuildMsgUpdateContact = 58,

  // Private: pet pairing
  ChatMsgPetFirst = 71,
  ChatMsgPetFirstFinish = 72,
  ChatMsgPetFirstCancel = 73,
  ChatMsgPetSecond = 74,
  ChatMsgPetSecondFinish = 75,
  ChatMsgPetSecondCancel = 76,
  ChatMsgPetThird = 77,
  ChatMsgPetThirdFinish = 78,
  ChatMsgPetRefuse = 79,
  ChatMsgPetCanGotChild = 80,
  ChatMsgPetMatingWithOther = 81,

  // Private: slingshot gifts
  ChatMsgRequestSendSlingshot = 91,
  ChatMsgRevokeSendSlingshot = 92,
  ChatMsgAgreeSendSlingshot = 93,
  ChatMsgExpireSendSlingshot = 94,

  // Guild: map battle
  ChatGuildMsgGoldWashRequest = 101,
  ChatGuildMsgGoldWashDefenseSuccess = 102,
  ChatGuildMsgGoldWashDefenseFailed = 103,
  ChatGuildMsgGoldWashFightSuccess = 104,
}

export enum Channel {
  none = -1,
  world = 1,
  guild = 2,
  private = 3,
}

/** The state of the pet pairing with a private partner. */
export enum MateStatus {
  outside = -1,
  none = 0,
  offered = 1,
  underWay = 2,
  awaitingCollection = 3,
}

/** The `type` of a private request that accepts every offer of the conversation. */
export const acceptAllOffers = 110;

/** Gifts that wait to be accepted. */
export const offerKinds = [ChatType.ChatMsgRequestSendJigsaw, ChatType.ChatMsgRequestSendSlingshot];

/** The most characters in a message. */
export const longestMessage = 100;

/** The most pieces or items in one gift. */
export const mostPerOffer = 5;

/** Only a guild's leader and vice leaders see members come and go. */
export const memberChanges = [ChatType.ChatGuildMsgJoin, ChatType.ChatGuildMsgFire, ChatType.ChatGuildMsgQuit];
