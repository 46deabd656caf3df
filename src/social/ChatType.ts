/** What a chat line is, or tells of. */
export enum ChatType {
  WorldMsgPetMating = 3,
  WorldMsgGuildRecruit = 5,
  ChatGuildMsgChat = 42,
  ChatGuildMsgAsking = 43,
  ChatGuildMsgJoin = 47,
  ChatGuildMsgFire = 48,
  ChatGuildMsgQuit = 49,
  ChatGuildMsgPost = 50,
  ChatGuildMsgUpdateName = 52,
  ChatGuildMsgUpdateNotice = 53,
  ChatGuildMsgFruitAsking = 54,
  ChatGuildMsgImpeach = 56,
  ChatGuildMsgUpdateContact = 58,
}
