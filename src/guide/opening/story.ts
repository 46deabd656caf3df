/*
 * Describes the opening story as data: an ordered list of skeletons, each with the captions,
 * sounds and light effects timed against it. `Scene` names positions in that list, and
 * `stormLines` holds further texts in their order.
 */
import { SoundType } from "#core/sound/SoundType.ts";
import type { TextKey } from "#core/tables/TextKey.ts";

/** One picture of the opening story. Times are seconds from the start of its skeleton. */
export interface StoryStep {
  skeleton: string;
  bubbles?: { text: TextKey; maxWidth: number; bone: string; delay: number }[];
  sounds?: [sound: string, at: number][];
  lightAt?: number;
  flashAt?: number;
}

/**
 * The defaults suit a caption on the bone `frame`, 420 wide; `bubble("guide_start3", 4.3,
 * "frame2", 320)` replaces both and appears after 4.3 seconds.
 */
const bubble = (text: TextKey, delay: number, bone = "frame", maxWidth = 420) => ({ text, maxWidth, bone, delay });

/**
 * The order matters to `Scene`: a step inserted before the storm moves it from index 4 to 5, and
 * the enum has to follow.
 */
export const story: StoryStep[] = [
  {
    skeleton: "spine/story/rc_dh01",
    bubbles: [bubble("guide_start1", 0)],
    sounds: [[SoundType.guide_sound_cheer, 0]],
    lightAt: 0.5,
  },
  {
    skeleton: "spine/story/rc_dh02",
    bubbles: [bubble("guide_start2", 0.4), bubble("guide_start3", 4.3, "frame2", 320)],
    sounds: [[SoundType.guide_sound_boat, 3.6]],
  },
  {
    skeleton: "spine/story/rc_dh03",
    bubbles: [bubble("guide_start5", 0)],
    sounds: [[SoundType.guide_sound_photo, 1.7]],
    lightAt: 1.7,
    flashAt: 1.9,
  },
  { skeleton: "spine/story/rc_dh04" },
  {
    skeleton: "spine/story/rc_dh05",
    sounds: [
      [SoundType.guide_sound_rain, 0],
      [SoundType.guide_sound_thunder, 0],
    ],
  },
  { skeleton: "spine/story/rc_dh06", bubbles: [bubble("guide_start13", 2.8)] },
  { skeleton: "spine/story/rc_dh07", bubbles: [bubble("guide_start14", 2.2)] },
];

/** The indices of the steps that do more than play their skeleton. */
export enum Scene {
  /**
   * Counted from 0, so 2 is the third step, `rc_dh03`.
   */
  arrival = 2,
  album = 3,
  storm = 4,
}

export const stormLines: TextKey[] = [
  "guide_start6",
  "guide_start7",
  "guide_start8",
  "guide_ani3",
  "guide_start9",
  "guide_start10",
  "guide_start11",
  "guide_start12",
];
