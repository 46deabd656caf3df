/** The most packs of a shop item that one request may buy. */
export const mostPacks = 99;

/** The code of a refusal because what the player saw is out of date, such as a price. */
export const outdated = 101;

/** The code of a refusal because the server does not know the player's token (any more). */
export const signedOut = 102;
