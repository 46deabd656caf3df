/** Where a player card was opened. One from a ranking allows no friend request, chat or block. */
export enum PlayerInfoFrom {
  FromChat = 1,
  FromFriendList = 2,
  FromFriendRequest = 3,
  FromRank = 4,
}
