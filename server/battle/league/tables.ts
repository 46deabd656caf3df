import type { PlayerRecord, Rewards } from "#core/data/wire.ts";
import type { TextKey } from "../../core/texts.ts";

export const league = {
  unlockNeedPet: 6,
  ticketCost: 10,
  /** Given when the league is first entered, and when a season begins. */
  firstTickets: 30,
  /** The opponent is one of this many people whose teams are closest in strength. */
  rivals: 8,
  /** The ticket cell of the dice board; the tickets are multiplied by the bet. */
  drop: { weight: 15, tickets: 2 },
  keptFights: 20,
  listedRanks: 50,
  /** From this grade up a loss costs a star. */
  riskyGrade: 4,
  /** A player who ends a season in `from` or higher begins the next in `grade`; all others begin at the bottom. */
  restart: { from: 5, grade: 4 },
};

export const gradeNames: TextKey[] = [
  "ui_pets278",
  "ui_pets279",
  "ui_pets280",
  "ui_pets281",
  "ui_pets282",
  "ui_pets283",
  "ui_pets284",
];
export const stages = 3;
export const starsPerStage = 3;

/** Three stages a grade; the last grade has but one. */
export const gradeConfigs: PlayerRecord["gradeConfigs"] = gradeNames.flatMap((name, index) =>
  Array.from({ length: index + 1 < gradeNames.length ? stages : 1 }, (_, stage) => ({
    id: index * stages + stage + 1,
    grade: index + 1,
    stage: stage + 1,
    levelCnt: starsPerStage,
    name,
  })),
);

export const ticketOffers = {
  video: { limit: 5, ticket: 10 },
  diamond: { limit: 5, ticket: 30, cost: 30 },
};

export const giftPack = {
  id: "purchase11001",
  price: 6,
  limit: 1,
  rewards: { petTicket: 100, diamond: 60, petFood: 600 },
};

/** What the box after a win holds. */
export const boxRewards: { weight: number; rewards: Rewards }[] = [
  { weight: 40, rewards: { petFood: 60 } },
  { weight: 15, rewards: { petFood: 150 } },
  { weight: 2, rewards: { petCoin: 1 } },
  { weight: 15, rewards: { energy: 5 } },
  { weight: 10, rewards: { diamond: 5 } },
];

/** Mailed for the best grade of a season, from the lowest grade up. */
export const seasonPrizes: Rewards[] = [
  { diamond: 10, petFood: 200 },
  { diamond: 20, petFood: 400 },
  { diamond: 40, petFood: 800, petCoin: 1 },
  { diamond: 70, petFood: 1200, petCoin: 2 },
  { diamond: 110, petFood: 2000, petCoin: 4 },
  { diamond: 180, petFood: 3000, petCoin: 6 },
  { diamond: 300, petFood: 5000, petCoin: 10 },
];

/** The stars that a townsperson ends a season with, by their progress from 0 to 1. */
export const finalStars = (progress: number) => 1 + Math.floor(75 * progress);

/** `pastFights` has the strength of each opponent, as a townsperson's progress. */
export const veteranLeague = {
  stars: 26,
  wins: 26,
  losses: 11,
  tickets: 120,
  passPoints: 250,
  pastFights: [0.1, 1, 0.2],
};
