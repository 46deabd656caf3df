import { accept } from "#core/data/freshness.ts";
import { served } from "#core/data/served.ts";
import type { LoginReply } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import type { Season } from "../league/wire.ts";

export type SeasonRecord = Season & Pick<LoginReply, "natureAddConfig" | "teamNatureAddConfig">;

const blank = (): SeasonRecord => ({
  dot: 0,
  petTicket: 0,
  ticketCost: 10,
  month: 1,
  grade: 1,
  stage: 1,
  star: 0,
  highGrade: 1,
  highStage: 1,
  historyHighMonth: 1,
  historyHighGrade: 1,
  historyHighStage: 1,
  historyHighStar: 0,
  fightResult: [0, 0],
  fightRewards: {},
  video: { limit: 0, cnt: 0, ticket: 0 },
  diamondTicket: { limit: 0, cnt: 0, ticket: 0, cost: 0 },
  seasonRewards: [],
  team: { score: 0, nature: { endurance: [0, 0, 0], astute: [0, 0, 0], intelligence: [0, 0, 0] }, list: [] },
  natureAddConfig: {},
  teamNatureAddConfig: {},
  battlePassDot: 0,
  battlePassTaskDot: [0, 0],
  battlePassNew: {
    totalScore: 0,
    hasBuy: 0,
    unlockType: "",
    orderId: "",
    price: 0,
    configScores: [0, 0, 0],
    rewards: [],
    final: { cnt: 0, max: 1, limit: 0, rewards: [] },
    dailyTask: [],
    seasonTask: [],
  },
  old: { month: 0, grade: 0, stage: 0, star: 0, seasonRewards: null, des: "" },
});

export const smash = { Data: blank() };

/** The season, and its pass and tasks, as views that stay open over midnight read them again. */
export const seasonRecord = served("/pet-fight/show", {});
export const passRecord = served("/pet-fight/battle-pass-show", {});

let owner = 0;

/** Empties the record when another account signs in. */
export function takeUid(uid: number) {
  if (uid !== owner) smash.Data = blank();
  owner = uid;
}

/** Replaces the fields that a reply carries, unless a later reply has set them, and passes the dot on to the entry. */
export function refreshData(reply: Partial<SeasonRecord> | null | undefined) {
  for (const [field, value] of Object.entries(reply ?? {})) {
    if (!Object.hasOwn(smash.Data, field) || value === undefined || value === null) continue;
    // Other features use the same field names; only the tickets are a total of the player record.
    if (accept(reply!, field === "petTicket" ? field : `smash.${field}`)) Object.assign(smash.Data, { [field]: value });
  }
  const { petFight } = LoginData.activity;
  if (petFight) petFight.dot = smash.Data.dot;
}

/** The same for a reply that may have changed red dots. */
export function takeSeason(reply: Partial<SeasonRecord>) {
  refreshData(reply);
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
}
