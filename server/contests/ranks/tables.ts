import type { Prize } from "../../core/ranking.ts";
import type { TextKey } from "../../core/texts.ts";

/** The places that a list shows, and that win a prize in a zone. */
export const listedPlaces = 50;

/** The zone lists are settled every week; the next competition opens a day later. */
export const rankWeek = { days: 7, phases: { resting: 0, competing: 24 } };

/** `frame` is the avatar frame that a listed place wins; `notice` the title of the notice of lost places. */
export const zoneLists = {
  speed: { name: "rankzone05", notice: "rankzone013", frame: 5 },
  pet: { name: "rankzone06", notice: "rankzone014", frame: 9 },
} as const;

export const weeklyPrizes: Prize[] = [
  { upTo: 1, rewards: { diamond: 100 } },
  { upTo: 3, rewards: { diamond: 60 } },
  { upTo: 10, rewards: { diamond: 30 } },
  { upTo: listedPlaces, rewards: { diamond: 10 } },
];

/** `perDay` counts for each list. A townsperson who has finished the game begins with some `ofTownspeople` likes; a player among the first gets some `perNight`. */
export const likes = {
  places: 3,
  perDay: 1,
  rewards: { diamond: 5 },
  ofTownspeople: 400,
  perNight: [6, 16] satisfies [number, number],
};

/** A smaller drop is not worth a notice. */
export const leastDecline = 3;

/** The ways to a higher pet score, each listed once its feature is unlocked. The first tells the player when pets are. */
export const petScoreWays: { title: TextKey; icon: string; goto: string; system?: string }[] = [
  { title: "ui_pets414", icon: "comIcon/comIcon_petFood", goto: "pet" },
  { title: "ui_pets02", icon: "comIcon/comIcon_heart", goto: "worldMating", system: "pet" },
  { title: "ui_pets439", icon: "comIcon/comIcon_petBox3", goto: "petBoxView", system: "pet" },
  { title: "ui_pets211", icon: "comIcon/comIcon_petCoin", goto: "petRoller", system: "pet" },
  { title: "ui_pets375", icon: "comIcon/comIcon_randomLittlePetAll", goto: "littlePetView", system: "merge" },
];
