import type { Schedule } from "../../core/calendar.ts";

/** A round lasts a week and rests on Sunday evening. Pieces are kept from round to round. */
export const schedule = { days: 7, phases: { open: 0, rest: 164 } } satisfies Schedule;

/** What a completed picture brings, and how often in a round. Gold is given in rolls. */
export const prize = { goldRolls: 30, others: { energy: 30, redBag1: 1 }, perRound: 10 };

/** How pieces are found. The first visit brings the `starter`, so that the guide has something to place. */
export const finds = { dropWeight: 20, universalChance: 0.05, videosPerDay: 2, starter: 5 };

export const askSeconds = 300;

/** How often a townsperson asks the world for a piece, and how townspeople answer a player's request. */
export const townHelp = { askMinutes: 40, answerMinutes: 1, answerChance: 0.6, giftsPerDay: 3 };

export const veteranPieces = { placed: [1, 1, 0, 1, 0, 0, 2, 0, 0], held: { jigsaw5: 2, jigsaw9: 1, nbJigsaw: 2 } };
