import type { PlayerRecord } from "#core/data/wire.ts";
import { minute } from "../../core/clock.ts";

export const energy = { max: 50, everyMs: 5 * minute };

/** What a new player owns. */
export const firstBag: Record<string, number> = {
  gold: 20_000,
  diamond: 100,
  wood: 100,
  energy: energy.max,
  horn: 5,
  petFood: 100,
  petToy: 10,
  petBoxKey1: 1,
};

/** How long the veteran of tests has played, and what they own. */
export const veteran = {
  days: 30,
  bag: { gold: 50_000_000, diamond: 20_000, wood: 20_000, horn: 20, petFood: 5000, petToy: 200 },
};

/** How many renames are free, and what each further one costs in diamonds. */
export const freeRenames = 2;
export const renameCost = 100;

/** How often a day a view takes a share in place of a video. */
export const dayShareCnt = 3;

/** Settings that the client reads as texts. */
export const envConf: PlayerRecord["envConf"] = {
  discordURL: "",
  // A live server names the addresses of real codes.
  groupCode: "image/dialogs/sampleCode",
  officialCode: "image/dialogs/sampleCode",
  bannerScore: "3",
  qq_ios: "",
  qq_android: "",
  shareLimitMinTime: "1800",
  shareLimitTime: "3000",
  dirShare: "true",
  newGiftCdLimit: "3",
  showVipBroadCnt: "3",
  // The survey opens when this goal begins.
  popCommentNewGoalId: "60",
};

export const constConfig: PlayerRecord["constConfig"] = {
  directShareLimit: 5,
  fixSpeedUpPerSecond: 60,
  interstitialAdFactor1: 0.8,
  interstitialAdFactor2: 5,
  joinDiscordDiamond: 50,
};
