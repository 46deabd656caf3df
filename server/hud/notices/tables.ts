import type { TextKey } from "../../core/texts.ts";

/** Newest first. A higher id than a player has read lights their dot. One with `afterMinutes` waits for that much play. */
export const notices: { id: number; title: TextKey; content: TextKey; afterMinutes?: number }[] = [
  { id: 3, title: "ui_notice_rest", content: "ui_notice_rest_text", afterMinutes: 120 },
  { id: 2, title: "ui_notice_gift", content: "ui_notice_gift_text" },
  { id: 1, title: "ui_notice_fair", content: "ui_notice_fair_text" },
];
