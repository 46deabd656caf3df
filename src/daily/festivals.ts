/*
 * Adds four optional festivals to the type of the activities, and maps reward names to the explore
 * button as the place they belong to.
 */
import type { Flag, TimedEvent } from "#core/data/wire.ts";
import type { Feature } from "#core/feature.ts";
import { countDown } from "#core/flows/seconds.ts";
import { exploreButton } from "#core/kit/rewards/rewardPlace.ts";
import { LoginData } from "#core/state/LoginData.ts";

declare module "#core/data/wire.ts" {
  interface Activities {
    christmas?: TimedEvent;
    holiday?: TimedEvent;
    springFestival?: TimedEvent;
    nian?: { nianDot: Flag; endRemain: number };
  }
}

/** The server may announce festivals, but none has views yet. */
export const festivals: Feature = {
  name: "festivals",
  rewardPlaces: {
    holidaySocks: exploreButton,
    holidaySnow: exploreButton,
    "christmas*": exploreButton,
    "char_*": exploreButton,
  },
  // The argument is undefined as long as no spring festival is announced, because the field is
  // optional.
  everySecond: () => countDown(LoginData.activity.springFestival, "endRemain"),
};
