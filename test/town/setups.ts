/*
 * Puts a player's town into situations that the view tests need: an absence, a raid, a video
 * offer, a running boost. The functions change the `Visit` they get, directly or through the
 * server's own functions, and count times back or on from `visit.now`.
 */
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { allTownspeople } from "../../server/core/directory.ts";
import { sendNews } from "../../server/core/news.ts";
import type { Visit } from "../../server/core/visit.ts";
import { setGuideStep } from "../../server/guide/progress.ts";
import { startBuff } from "../../server/town/boosts.ts";
import type { OfferType } from "../../server/town/videoOffers/tables.ts";

/**
 * Times are in milliseconds, so 3,600,000 is one hour. All three stamps get the same moment, which
 * keeps them in agreement about the absence.
 */
export function leaveForAnHour({ player: { town, presence }, now }: Visit) {
  town.seenAt = town.countedAt = presence.leftAt = now - 3_600_000;
}

/**
 * Needs at least three townspeople, since each piece of news names another one as its sender.
 */
export function beRaidedWhileAway(visit: Visit) {
  leaveForAnHour(visit);
  const [thief, rival, vandal] = allTownspeople(visit);
  sendNews(visit, { from: thief!, content: "ui_msg9", params: [5200], harm: "steal", loss: 5200 });
  sendNews(visit, { from: rival!, content: "ui_msg24", params: [12], harm: "ad", loss: 800 });
  sendNews(visit, { from: vandal!, content: "ui_msg4", harm: "attack", loss: 1500 });
}

/** The next offer is the first, with its guide. */
export function forgetOffers(visit: Visit) {
  visit.player.town.offersTaken = 0;
  setGuideStep(visit, GuideEventType.GuideVideo);
}

/**
 * Called in two steps: the first fixes the offer, the second is the preparation that gets the
 * visit. The offer is stored before the push, so it is in place when the message goes out.
 */
export const offerVideo =
  (type: OfferType, gold = 0) =>
  (visit: Visit) => {
    visit.player.town.offer = { type, gold };
    visit.push("video:buff", "");
  };

export const boostIncome = ({ player: { town }, now }: Visit) => startBuff(town, "output", 15, now);
