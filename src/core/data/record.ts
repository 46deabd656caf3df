import type { Feature } from "../feature.ts";
import { platform } from "../platform.ts";
import { SoundManager } from "../sound/SoundManager.ts";
import { rereadState } from "./intake.ts";

const milestone = (type: string) => ({ run: () => platform.afLog(type), isWhole: true as const });

/** The login blocks and pushes that belong to no feature. */
export const record: Feature = {
  name: "record",
  takes: {
    setting: (setting) => SoundManager._ins.takeSetting(setting),
  },
  pushes: {
    // A new day greets nobody who is playing, and must not keep the greetings from a player who is just coming back.
    zeroTime: { run: rereadState, isWhole: true },
    /** The player has done something on another device. */
    elsewhere: { run: rereadState, isWhole: true },

    af_lv40: milestone("af_lv40"),
    af_time30: milestone("af_time30"),
    af_time60: milestone("af_time60"),
  },
  // Each push is sent once, so a new day, an unlock or a reached goal may have been missed.
  reconnected: rereadState,
};
