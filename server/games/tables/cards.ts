import type { TextKey } from "../../core/texts.ts";

/** The staff whose cards the player collects. */
export const cardConfigs: { id: number; name: TextKey }[] = [
  { id: 101, name: "card_role101" },
  { id: 102, name: "card_role102" },
  { id: 103, name: "card_role103" },
  { id: 201, name: "card_role201" },
  { id: 202, name: "card_role202" },
  { id: 203, name: "card_role203" },
  { id: 204, name: "card_role204" },
  { id: 301, name: "card_role301" },
  { id: 302, name: "card_role302" },
  { id: 303, name: "card_role303" },
  { id: 401, name: "card_role401" },
  { id: 402, name: "card_role402" },
  { id: 501, name: "card_role501" },
  { id: 502, name: "card_role502" },
  { id: 503, name: "card_role503" },
  { id: 504, name: "card_role504" },
  { id: 505, name: "card_role505" },
  { id: 506, name: "card_role506" },
  { id: 507, name: "card_role507" },
  { id: 508, name: "card_role508" },
];
