/** The most packs of a shop item that one request may buy. */
export const mostPacks = 99;
