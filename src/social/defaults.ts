/*
 * Supplies a starting world chat history of one record for the feature's `defaults`.
 */
import type { Feature } from "#core/feature.ts";

export const defaults: Feature["defaults"] = {
  worldChatMsg: [
    {
      at: 1626348165,
      content: null,
      gender: 1,
      headImg: "12",
      isVip: 1,
      name: "123123",
      prestige: 545,
      type: 1,
      uid: 315,
    },
  ],
};
