import type { Rewards } from "#core/data/wire.ts";
import type { Schedule } from "../core/calendar.ts";
import type { TextKey } from "../core/texts.ts";

/** Opens on Monday noon and ends with the week. */
export const season: Schedule<"waiting" | "open"> = { days: 7, phases: { waiting: 0, open: 12 } };

/** What a video takes off the wait for the opening. */
export const speedUpHours = 6;

export const siteIds = [1, 2, 3];

interface CarLevel {
  name: TextKey;
  protectMinutes: number;
  /** Includes the protected time. */
  earnHours: number;
  /** Points a minute; a multiple of 12, so that a step earns whole points at home too. */
  output: number;
  /** The price of the next level. */
  parts: number;
}

export const carLevels: CarLevel[] = [
  { name: "park25", protectMinutes: 10, earnHours: 4, output: 12, parts: 10 },
  { name: "park26", protectMinutes: 15, earnHours: 4, output: 24, parts: 20 },
  { name: "park27", protectMinutes: 20, earnHours: 5, output: 36, parts: 30 },
  { name: "park28", protectMinutes: 25, earnHours: 5, output: 48, parts: 45 },
  { name: "park29", protectMinutes: 30, earnHours: 6, output: 60, parts: 60 },
  { name: "park30", protectMinutes: 40, earnHours: 6, output: 72, parts: 80 },
  { name: "park31", protectMinutes: 50, earnHours: 7, output: 84, parts: 100 },
  { name: "park32", protectMinutes: 60, earnHours: 7, output: 96, parts: 130 },
  { name: "park33", protectMinutes: 75, earnHours: 8, output: 120, parts: 160 },
  { name: "park34", protectMinutes: 90, earnHours: 8, output: 144, parts: 0 },
];

export const levelOf = (lvl: number) => carLevels[lvl - 1]!;

/** The points that unlock each car. The car that waits for a newcomer earns enough for the second. */
export const carThresholds = [0, 3000, 15_000, 40_000, 90_000, 180_000, 320_000];

export const earning = { stepSeconds: 10, homeFactor: 1.5 };
/** `dropWeight` is how often a barrel drops onto the dice board, compared with other things. */
export const fuel = { max: 5, refillSeconds: 1800, dropWeight: 8 };

/** The shares of a car's points that go to whoever does this to it. */
export const shares = { ticket: 0.1, expel: 0.5, grab: 0.2 };

/** Gives a car's owner time to move it. */
export const minutesBetweenTickets = 5;

/** The chance of a grab, in percent. */
export const odds = { even: 50, perLevel: 10, least: 10, most: 90 };

export const partsTask = { need: 50, rewardParts: 10, rewardGas: 1 };

/** The ladder shows each one's first reward. The first milestone pays for the upgrade that the guide asks for. */
export const milestones: { need: number; rewards: Rewards }[] = [
  { need: 2000, rewards: { parkParts: 20, energy: 10 } },
  { need: 10_000, rewards: { energy: 20, parkExpelCard: 1 } },
  { need: 25_000, rewards: { parkParts: 40, parkGas: 3 } },
  { need: 50_000, rewards: { diamond: 20, parkParts: 30 } },
  { need: 90_000, rewards: { energy: 25, parkExpelCard: 2 } },
  { need: 150_000, rewards: { parkParts: 100, parkGas: 5 } },
  { need: 230_000, rewards: { diamond: 25, parkParts: 60 } },
  { need: 330_000, rewards: { energy: 30, parkExpelCard: 3 } },
  { need: 450_000, rewards: { diamond: 30, parkParts: 100 } },
  { need: 600_000, rewards: { diamond: 60, energy: 50 } },
];

/** What each level of each car is worth when the event ends. */
export const goldPerCarLevel = 5000;

export const limits = { offered: 12, offeredFriends: 6, guests: 20, messages: 30, watchers: 10 };

/** How townspeople take part. Minutes are averages. */
export const traffic = {
  guestMinutes: 25,
  /** They leave the player at least one site. */
  mostGuests: 2,
  rivalMinutes: 50,
  /** What a rival does on their own car park; elsewhere they can only grab. */
  deeds: { ticket: 6, expel: 1, grab: 2 },
  /** How long the cars that a visitor finds may have stood there. */
  longestStayMinutes: 200,
};
