import type { TextKey } from "../../core/texts.ts";

interface SpecialVisitor {
  id: number;
  name: TextKey;
  about: TextKey;
  /** The satisfaction that attracts them, in percent. */
  need: number;
  /** In each shop they spend as much as this many others. */
  bet: number;
  addHappy: number;
}

export const specialVisitors: SpecialVisitor[] = [
  { id: 1, name: "ad_visitor11", about: "ui_satisfy_role1", need: 30, bet: 20, addHappy: 2 },
  { id: 2, name: "ad_visitor12", about: "ui_satisfy_role2", need: 50, bet: 40, addHappy: 3 },
  { id: 3, name: "ad_visitor13", about: "ui_satisfy_role3", need: 70, bet: 80, addHappy: 4 },
  { id: 4, name: "ad_visitor14", about: "ui_satisfy_role4", need: 90, bet: 160, addHappy: 5 },
];

/** The stages of a special visit. */
export const visitMinutes = { announced: 15, onTheWay: 0.5, arrived: 5 };

/** How far special visitors and quests can move an island's satisfaction, in percent. */
export const goodwillLimit = 20;
