export const limits = { friends: 50, notifications: 50, blocks: 200, remarks: 200, remarkLength: 24 };

/** A gift costs its sender nothing; each friend can be sent one a day. */
export const energyGift = { energy: 1, collectedPerDay: 50 };

/** Pieces and slingshot items that are given in a private conversation. */
export const itemGifts = { waitingPerConversation: 20, hoursToAccept: 72 };

export const townFriends = {
  /** How often townspeople answer requests and gifts. */
  answerMinutes: 1,
  /** The share of friend requests that they refuse. */
  refuseChance: 0.1,
  /** How often one asks a player, while the player has fewer friends and requests than `askUpTo`. */
  askMinutes: 45,
  askUpTo: 8,
  /** How often a friend sends energy, and how often an item. */
  giftMinutes: 60,
  itemMinutes: 240,
};

export const veteranFriends = { friends: 6, gifts: 2, requests: 2, items: { jigsaw1: 3, jigsaw2: 1, slingshot1: 7 } };
