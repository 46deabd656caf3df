import type { Feature } from "#core/feature.ts";
import { countDown } from "#core/flows/seconds.ts";
import { QipanInfoData } from "../model/DiceProxy.ts";

/** The three-day race. */
export const threeDayRace: Feature = {
  name: "threeDayRace",
  everySecond: () => countDown(QipanInfoData.day3, "endRemain"),
};
