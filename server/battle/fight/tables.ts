import type { LoginReply } from "#core/data/wire.ts";
import type { Way } from "../../resources/tables/shortages.ts";

/** What a nature adds to a pet's own abilities: brave, lively, gentle, loyal. */
export const natureAddConfig: LoginReply["natureAddConfig"] = {
  1: { endurance: 0.1 },
  2: { astute: 0.1 },
  3: { intelligence: 0.1 },
  4: { endurance: 0.04, astute: 0.04, intelligence: 0.04 },
};

/** What pets of one nature add to their whole team. Loyal ones raise all three abilities, by a third each. */
const byCount = { 2: 0.05, 3: 0.1, 4: 0.15, 5: 0.2, 6: 0.3 };
const loyalByCount = { 2: 0.02, 3: 0.03, 4: 0.05, 5: 0.07, 6: 0.1 };

export const teamNatureAddConfig: LoginReply["teamNatureAddConfig"] = {
  1: { type: ["endurance"], add: byCount },
  2: { type: ["astute"], add: byCount },
  3: { type: ["intelligence"], add: byCount },
  4: { type: ["endurance", "astute", "intelligence"], add: loyalByCount },
};

export const fightRules = {
  teamSize: 6,
  mostWaves: 10,
  /** The share of its power with which a side hits; `lead` is how far it is ahead in the wave's attribute, 0 to 1. */
  hit: (lead: number) => 0.28 + 0.6 * lead,
  hitInDraw: 0.15,
};

/** How strong the pets that hold a shop are, as a townsperson's progress from 0 to 1. */
export const holderProgress = (islandId: number, shopsBuilt: number) =>
  Math.min(1, 0.06 * (islandId - 1) + 0.005 * shopsBuilt);

/** What may help after a lost fight. */
export const remedies: Required<Pick<Way, "icon" | "des" | "goto" | "system">>[] = [
  { icon: "comIcon/comIcon_petFood", des: "get_resource21", goto: "pet", system: "pet" },
  { icon: "comIcon/comIcon_heart", des: "mergeDes198", goto: "merge", system: "merge" },
];
