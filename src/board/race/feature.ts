/*
 * Passes on the arrival of `qipanInfo` as a refresh event and counts the race's remaining time
 * down.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { countDown } from "#core/flows/seconds.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { QipanInfoData } from "../model/DiceProxy.ts";

/** The three-day race. */
export const threeDayRace: Feature = {
  name: "threeDayRace",
  /** The board itself has stored it. */
  takes: { qipanInfo: () => EventCenter.dispatchEvent(EventConst.ActivityDay3Refresh) },
  // `dealActivityDay3` replaces the `day3` object, so it is read anew each second.
  everySecond: () => countDown(QipanInfoData.day3, "endRemain"),
};
